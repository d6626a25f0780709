import type { ApiFailure } from '../api-types';
import type { Areas, EndpointOf } from '../endpoints';
import { recorder, refusal, SESSION } from './recorder';

type ActionNames<A extends keyof Areas> = {
  [M in keyof EndpointOf<A>]: M extends `action__${infer N}` ? N : never;
}[keyof EndpointOf<A>] &
  string;

/** `session` stands for the partner, the session token and the content type; the others omit some of them. */
type HeaderForm = 'session' | 'session untyped' | 'partner' | 'partner untyped' | 'none';
const HEADERS: Record<HeaderForm, (partner: string) => Record<string, string>> = {
  session: (partner) => ({ 'Content-Type': 'application/json', partner, authorization: SESSION }),
  'session untyped': (partner) => ({ partner, authorization: SESSION }),
  partner: (partner) => ({ 'Content-Type': 'application/json', partner }),
  'partner untyped': (partner) => ({ partner }),
  none: () => ({ 'Content-Type': 'application/json' }),
};
/** Match the soft-token code and the time of sending in an expected body. */
export const CODE = expect.stringMatching(/^\d{6}$/) as string;
export const NOW = expect.stringMatching(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/) as string;

/** Argument and expected request; then the body of a write, and the headers if they differ from `session`. */
type Row = [argument: unknown, request: string, ...(object | HeaderForm | undefined)[]];

interface Catalogue<A extends keyof Areas> {
  /** One row per action. */
  requests: Record<ActionNames<A>, Row>;
  /** Action, status and message of the server; then the expected error type and message. */
  refusals?: [
    action: ActionNames<A>,
    status: number,
    message: string | undefined,
    errorType: string | undefined,
    errorMessage: string | false | undefined,
  ][];
  /** Actions that a blocked password stops; all others must still be sent. */
  gated?: ActionNames<A>[];
  /** The call option `params`, for areas whose actions read it. */
  params?: Record<string, unknown>;
}

/** Tests the request of every action in an area, and the given refusals. */
export function describeArea<A extends keyof Areas>(
  area: A,
  { requests, refusals = [], gated = [], params }: Catalogue<A>,
) {
  const call = (client: ReturnType<typeof recorder>, action: string, argument: unknown) =>
    (client.apiCtrl as unknown as { c(...args: unknown[]): Promise<unknown> }).c(`${area}:${action}`, argument, {
      params,
    });

  describe(`area ${area}`, () => {
    it.each(Object.entries<Row>(requests))('%s', async (action, [argument, request, ...rest]) => {
      const headers = rest.find((part) => typeof part === 'string') ?? 'session';
      const body = rest.find((part) => typeof part === 'object');
      const client = recorder();
      await client.storage.set('general:status:password_is_blocked', !(gated as string[]).includes(action));
      const before = structuredClone(argument);
      await call(client, action, argument);
      const { partnerID } = client.apiCtrl;
      const isWrite = !/^(GET|DELETE) /.test(request);
      expect(area === '2fa' ? [...client.checks, ...client.sent] : client.sent).toEqual([
        { request, headers: HEADERS[headers](partnerID), body: isWrite ? (body ?? {}) : undefined },
      ]);
      expect(argument).toEqual(before); // the caller may send it again
    });

    if (refusals.length) {
      it.each(refusals)('%s explains status %i "%s"', async (action, status, message, errorType, errorMessage) => {
        const client = recorder(refusal(status, message));
        const row = (requests as Record<string, Row>)[action];
        const result = (await call(client, action, row[0])) as ApiFailure;
        expect(result).toMatchObject({ status: 'error' });
        expect([result.errorType, result.errorMessage]).toEqual([errorType, errorMessage]);
      });
    }

    if (gated.length) {
      it.each(gated)('%s is stopped by a blocked password', async (action) => {
        vi.useFakeTimers({ toFake: ['setTimeout'] });
        const client = recorder();
        await client.storage.set('general:status:password_is_blocked', true);
        const result = call(client, action, (requests as Record<string, Row>)[action][0]);
        await vi.advanceTimersByTimeAsync(500);
        vi.useRealTimers();
        expect(await result).toEqual({ status: 'error', errorType: 'password_is_blocked' });
        expect(client.sent).toEqual([]);
      });
    }
  });
}
