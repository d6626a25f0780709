import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { setTimeout as sleep } from 'node:timers/promises';

/** What goes wrong with one answer. */
export interface Failure {
  /**
   * A refusal; or half of an answer; or a page of markup with status 200, as a proxy sends it; or nothing at all,
   * because the connection is cut. Without it the right answer comes, only late.
   */
  answer?: { status: number; message?: string; data?: unknown } | 'half' | 'markup' | 'cut';
  /** The operation is done all the same, and only its answer is lost. */
  done?: boolean;
  /** Milliseconds to wait: before the operation, or with `done` after it. */
  delay?: number;
}

export const refusal = (statusCode: number, message?: string, data?: unknown) =>
  Response.json({ statusCode, message, data }, { status: statusCode });

/** Answers an operation as its failure says; when the operation itself refuses, that is the answer. */
export async function answerWrongly(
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
