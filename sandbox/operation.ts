import type { Context } from 'hono';
import * as z from 'zod';
import { checkCode } from './access.ts';
import { sixDigits } from './fields.ts';
import { Mistake, Refusal } from './refusal.ts';
import type { Partner, Session, State } from './state.ts';

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
/** "GET userdata/contact/:contactId": the method, and the path below the server's address with its parameters. */
export type RequestName = `${Method} ${string}`;
type ParamsOf<R extends string> = R extends `${string}:${infer Name}/${infer Rest}`
  ? Record<Name, string> & ParamsOf<Rest>
  : R extends `${string}:${infer Name}`
    ? Record<Name, string>
    : unknown;

/** Who sends a request, by the headers that it must carry. A superfluous header is a mistake as well. */
interface Senders {
  /** `authorization` and `partner` */
  session: Session & { partner: Partner };
  /** `partner` alone */
  partner: { partner: Partner };
  none: unknown;
}

type Shape = z.ZodRawShape;
type Nothing = Record<never, never>;
type Fields<S extends Shape> = z.output<z.ZodObject<S, z.core.$strict>>;

export interface Form<A extends keyof Senders, B extends Shape, Q extends Shape> {
  /** `session` by default. */
  auth?: A;
  query?: Q;
  /** The fields of a write, no more and no fewer. */
  body?: B;
  /** The body also carries the soft token's current code, as `token`; the handler does not see it. */
  code?: boolean;
}

type Call<R extends string, A extends keyof Senders, B extends Shape, Q extends Shape> = Senders[A] & {
  state: State;
  params: ParamsOf<R>;
  query: Fields<Q>;
  body: Fields<B>;
};

/**
 * Registers an operation. What `handle` returns is sent as JSON; if it returns nothing, the response is empty.
 * To refuse, it throws a `Refusal`.
 */
export type On = <
  R extends RequestName,
  A extends keyof Senders = 'session',
  B extends Shape = Nothing,
  Q extends Shape = Nothing,
>(
  request: R,
  form: Form<A, B, Q>,
  handle: (call: Call<R, A, B, Q>) => unknown,
) => void;

/** Checks a request against the form of its operation, and returns the handler's argument. */
export async function readCall(
  c: Context,
  { auth = 'session', query, body: fields, code }: Form<keyof Senders, Shape, Shape>,
  state: State,
): Promise<never> {
  const isWrite = !['GET', 'DELETE'].includes(c.req.method);
  const type = c.req.header('content-type') ?? 'missing';
  if (isWrite && !/^application\/json(;|$)/i.test(type)) throw new Mistake(`content-type is ${type}`);
  const text = await c.req.text();
  if (!isWrite && text) throw new Mistake('a read has no body');
  const body = isWrite ? read('body', code ? { ...fields, token: sixDigits } : fields, parse(text)) : {};

  const sender = readSender(c, auth, state);
  if (code) {
    checkCode(state, (sender as Session).user, body.token as string);
    delete body.token;
  }
  return { ...sender, state, params: c.req.param(), query: read('query', query, c.req.query()), body } as never;
}

function readSender(c: Context, auth: keyof Senders, state: State): Partial<Senders['session']> {
  const partnerId = c.req.header('partner');
  const token = c.req.header('authorization');
  if (auth === 'none' && partnerId !== undefined) throw new Mistake('header partner is one too many');
  if (auth !== 'session' && token !== undefined) throw new Mistake('header authorization is one too many');
  if (auth === 'none') return {};

  const partner = state.partners.find(({ id }) => id === partnerId);
  if (!partner) throw new Mistake(`header partner is ${partnerId ?? 'missing'}`);
  if (auth === 'partner') return { partner };

  if (!token) throw new Mistake('header authorization is missing');
  const session = state.sessions.get(token);
  if (session?.customer.partnerId !== partner.id) throw new Refusal(401, 'Unauthorized');
  return { partner, ...session };
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    throw new Mistake('body is no JSON');
  }
}

/** Validates fields. Errors name the wrong fields but never their values, which may be secrets. */
function read(where: string, shape: Shape = {}, values: unknown): Record<string, unknown> {
  const { data, error } = z.strictObject(shape).safeParse(values);
  if (data) return data;
  throw new Mistake(error.issues.map(({ path, message }) => `${[where, ...path].join('.')}: ${message}`).join('; '));
}
