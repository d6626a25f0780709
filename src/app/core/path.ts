/**
 * Builds a request path; each value becomes one encoded segment.
 * Null when a value is missing, or would lead to another path, as ".." does: such a request is never sent.
 */
export function path(strings: TemplateStringsArray, ...values: unknown[]): string | null {
  const segments = values.map((value) => (typeof value === 'string' || typeof value === 'number' ? String(value) : ''));
  if (segments.some((segment) => ['', '.', '..', 'NaN'].includes(segment.trim()))) return null;
  return String.raw({ raw: strings }, ...segments.map(encodeURIComponent));
}
