/**
 * The least that an answer must hold, as an example of it: `''` is a text or a number that is there, `0` an amount,
 * `[…]` a list whose every row holds as much. `'name?'` may be missing, null or empty, as its type says.
 *
 * It names the id by which a record is acted on, every amount that is shown, added or compared, and what else no page
 * can do without. What the server may leave out is optional in the type too, so that its readers mind it. Of a change
 * it names only what the next page needs and, where money moves, what proves that it did: any other answer leaves open
 * whether the change was made. One row that lacks something refuses the whole list, for a statement without one of its
 * payments would be false; where a row can be spared, its reader leaves it out.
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

/** For an answer that has several forms. */
export type Test = (answer: unknown) => boolean;
/** An action whose type promises something must say what of it is needed. */
export type Answer<T> = object extends T ? unknown : { answer: Example<T> | Test };

/** Amounts that came as text become numbers on the way; nothing else is touched. */
export function holds(answer: unknown, example: unknown): boolean {
  if (typeof example === 'function') return (example as Test)(answer);
  if (example === '') return answer !== '' && (typeof answer === 'string' || typeof answer === 'number');
  if (example === 0) return Number.isFinite(answer);
  if (Array.isArray(example)) return Array.isArray(answer) && answer.every((row) => holds(row, example[0]));
  if (typeof example !== 'object') return typeof answer === typeof example;
  if (typeof answer !== 'object' || !answer || Array.isArray(answer)) return false;
  const record = answer as Record<string, unknown>;
  return Object.entries(example as object).every(([name, part]) => {
    const field = name.replace('?', '');
    const value = record[field] ?? '';
    if (value === '' && field !== name) return true;
    if (part === 0 && typeof value === 'string' && value.trim()) record[field] = Number(value);
    return holds(record[field], part);
  });
}
