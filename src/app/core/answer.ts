/**
 * The minimum that a response must contain, written as an example: `''` is a non-empty text or a number, `0` an amount,
 * `[…]` a list in which every row matches. A field `'name?'` may be missing, null or empty.
 *
 * An example lists the id that later requests refer to, every amount that is shown, added or compared, and whatever
 * else pages cannot do without. Fields that the server may omit are optional in the type, too, so that callers handle
 * their absence. For an operation that changes data, the example lists only what the next page needs and, where money
 * moves, the proof that it has moved: any other response leaves the outcome unknown. One incomplete row invalidates the
 * whole list, because a statement must not lack a payment. Where a row is dispensable, the example lets it pass, and
 * the calling code skips it.
 */
export type Example<T> = [T] extends [number]
  ? 0
  : [T] extends [boolean]
    ? true
    : [T] extends [string | number]
      ? ''
      : T extends readonly (infer Row)[]
        ? readonly [Example<Row>]
        : { readonly [K in Sure<T>]?: Example<T[K]> } & {
            readonly [K in Exclude<keyof T, Sure<T>> & string as `${K}?`]?: Example<NonNullable<T[K]>>;
          };
type Sure<T> = { [K in keyof T]-?: null extends T[K] ? never : undefined extends T[K] ? never : K }[keyof T];

/** For a response that comes in several forms. */
export type Test = (answer: unknown) => boolean;
/** Makes `answer` mandatory for an action whose type has required fields. */
export type Answer<T> = object extends T ? unknown : { answer: Example<T> | Test };

/** Whether a response matches an example. Converts amounts sent as text to numbers, and changes nothing else. */
export function matchesExample(answer: unknown, example: unknown): boolean {
  if (typeof example === 'function') return (example as Test)(answer);
  if (example === '') return answer !== '' && (typeof answer === 'string' || typeof answer === 'number');
  if (example === 0) return Number.isFinite(answer);
  if (Array.isArray(example)) return Array.isArray(answer) && answer.every((row) => matchesExample(row, example[0]));
  if (typeof example !== 'object') return typeof answer === typeof example;
  if (typeof answer !== 'object' || !answer || Array.isArray(answer)) return false;
  const record = answer as Record<string, unknown>;
  return Object.entries(example as object).every(([name, part]) => {
    const field = name.replace('?', '');
    const value = record[field] ?? '';
    if (value === '' && field !== name) return true;
    if (part === 0 && typeof value === 'string' && value.trim()) record[field] = Number(value);
    return matchesExample(record[field], part);
  });
}
