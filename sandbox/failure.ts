import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { setTimeout as sleep } from 'node:timers/promises';

/** What goes wrong with one response. */
export interface Failure {
  /**
   * What the app gets instead of the response: a refusal, half of the response, an HTML page with status 200 as a
   * proxy sends it, or nothing because the connection is cut. If left out, the right response arrives, only late.
   */
  answer?: { status: number; message?: string; data?: unknown } | 'half' | 'markup' | 'cut';
  /** The operation runs all the same; only its response is lost. */
  done?: boolean;
  /** Milliseconds to wait before the operation or, with `done`, after it. */
  delay?: number;
}

export const refusal = (statusCode: number, message?: string, data?: unknown) =>
  Response.json({ statusCode, message, data }, { status: statusCode });

/** Responds as the failure says. If the operation runs and refuses, its refusal is the response. */
export async function respondWithFailure(
  { answer, done = false, delay = 0 }: Failure,
  run: () => Promise<Response>,
): Promise<Response> {
  if (!done) await sleep(delay);
  const right = done || !answer ? await run() : undefined;
  if (done) await sleep(delay);
  if (!answer) return right!;

  if (answer === 'cut') return RESPONSE_ALREADY_SENT;
  if (answer === 'markup') {
    const page = '<!DOCTYPE html><title>Manutenção</title><h1>Voltamos em instantes.</h1>';
    return new Response(page, { headers: { 'content-type': 'text/html; charset=utf-8' } });
  }
  if (answer === 'half') {
    const text = (await right?.text()) || '{"id":"1"}';
    return new Response(text.slice(0, text.length / 2), { headers: { 'content-type': 'application/json' } });
  }
  return refusal(answer.status, answer.message, answer.data);
}
