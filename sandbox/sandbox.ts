import { createAdaptorServer, type HttpBindings } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { Hono } from 'hono';
import { once } from 'node:events';
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { settleReviews } from './accounts.ts';
import { settleCashIns } from './areas/creditcard.ts';
import { areas } from './areas/index.ts';
import { settleQuestions } from './areas/userdata/security-question.ts';
import { respondWithFailure, refusal, type Failure } from './failure.ts';
import { settleOrders } from './orders.ts';
import { readCall, type On, type RequestName } from './operation.ts';
import { Mistake, Refusal } from './refusal.ts';
import { createState, who } from './state.ts';

const API = '/api/';

export type Sandbox = ReturnType<typeof createSandbox>;

/** Creates a stand-in for the platform's server, with fresh customers and its state in memory. */
export function createSandbox({ now = Date.now, log = console.log as (line: string) => void } = {}) {
  const state = createState(now, log);
  const api = new Hono().basePath(API);
  const failures = new Map<RequestName, Failure[]>();
  const received: RequestName[] = [];
  /** Requests that the app should never have sent, and faults of the sandbox itself. */
  const mistakes: string[] = [];

  const on: On = (request, form, handle) => {
    const [method, path] = request.split(' ');
    failures.set(request, []);
    api.on(method, path, async (c) => {
      received.push(request);
      settleOrders(state);
      settleCashIns(state);
      settleReviews(state);
      settleQuestions(state);
      const call = await readCall(c, form, state);
      const run = async () => {
        const answer = await handle(call);
        return answer === undefined ? new Response() : Response.json(answer);
      };
      const failure = failures.get(request)?.shift();
      return failure ? respondWithFailure(failure, run) : run();
    });
  };
  for (const area of areas) area(on);
  api.all('*', () => {
    throw new Mistake('the sandbox does not serve this yet', 501);
  });

  api.onError((error, c) => {
    if (error instanceof Refusal) return refusal(error.status, error.message, error.data);
    const [status, message] = error instanceof Mistake ? [error.status, error.message] : [500, error.stack];
    const mistake = `${c.req.method} ${c.req.path.slice(API.length)}: ${message}`;
    mistakes.push(mistake);
    log(`✖ ${mistake}`);
    return refusal(status, mistake);
  });

  async function fetch(request: Request, connection?: HttpBindings): Promise<Response> {
    const response = await api.fetch(request, connection);
    if (response !== RESPONSE_ALREADY_SENT) return response;
    if (!connection) throw new TypeError('The connection was cut.');
    connection.incoming.socket.destroy();
    return response;
  }

  return {
    state,
    mistakes,
    fetch,
    who: (firstName: string) => who(state, firstName),

    /** How many requests for an operation have arrived, also those that were refused. */
    received: (request: RequestName) => received.filter((name) => name === request).length,

    /** Spoils the next response to an operation, by its registered name: `failNext('POST pix/transfer/v2', …)`. */
    failNext(request: RequestName, failure: Failure) {
      const waiting = failures.get(request);
      if (!waiting) throw new Error(`The sandbox does not know "${request}".`);
      waiting.push(failure);
    },

    /** Serves the built app from `www` and this server at one address. Tries the next port while one is in use. */
    async listen({ port = 0, www = 'www' } = {}) {
      const site = new Hono();
      const root = fileURLToPath(new URL(`../${www}`, import.meta.url));
      // The page names the files of its build, so browsers must not keep an old page.
      site.get(
        '*',
        serveStatic({ root, precompressed: true, onFound: (_path, c) => c.header('cache-control', 'no-cache') }),
      );
      site.notFound((c) => c.text('Not found. Is the app built? npm run build', 404));

      const server = createAdaptorServer({
        fetch: (request, connection) =>
          new URL(request.url).pathname.startsWith(API)
            ? fetch(request, connection as HttpBindings)
            : site.fetch(request),
      }) as Server;
      // Browsers repeat a request by themselves when it fails on a reused connection.
      server.maxRequestsPerSocket = 1;

      for (let free = port; !server.listening; free++) {
        server.listen(free, '127.0.0.1');
        await once(server, 'listening').catch((error: NodeJS.ErrnoException) => {
          if (error.code !== 'EADDRINUSE') throw error;
        });
      }
      return {
        url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
        close: async () => {
          server.close();
          server.closeAllConnections();
          await once(server, 'close');
        },
      };
    },
  };
}
