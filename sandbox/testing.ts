import { Secret, TOTP } from 'otpauth';
import { enrolSoftToken } from './access.ts';
import type { lookUp } from './areas/pix/directory.ts';
import { createSandbox, type Sandbox } from './sandbox.ts';
import { COMMON } from './seeds.ts';

const NOON = Date.parse('2026-03-10T12:00:00-03:00');

/** A sandbox whose clock the test sets, and functions that send requests as the app does. */
export function setUp() {
  const clock = { now: NOON };
  const lines: string[] = [];
  const sandbox = createSandbox({ now: () => clock.now, log: (line) => lines.push(line) });
  return { sandbox, clock, lines, ...clientsOf(sandbox) };
}

/** Sends requests as any customer of a sandbox: `const send = await clientsOf(sandbox).withToken('Carla')`. */
export function clientsOf(sandbox: Pick<Sandbox, 'fetch' | 'who' | 'state'>) {
  async function send(name: string, request: string, body?: object, headers: Record<string, string> = {}) {
    const { customer } = sandbox.who(name);
    const [method, path] = request.split(' ');
    const reply = await sandbox.fetch(
      new Request(`http://sandbox/api/${path}`, {
        method,
        headers: { partner: customer.partnerId, ...(body && { 'content-type': 'application/json' }), ...headers },
        body: body && JSON.stringify(body),
      }),
    );
    const text = await reply.text();
    const isWhole = text.startsWith('{') && text.endsWith('}');
    return { status: reply.status, text, data: (isWhole ? JSON.parse(text) : {}) as Record<string, string> };
  }
  const signIn = (name: string, password = COMMON.password) => {
    const { customer, user } = sandbox.who(name);
    return send(name, 'POST userdata/login', { cpf: user.cpf, cnpj: customer.cnpj ?? undefined, password });
  };
  /** Signs somebody in, and returns a function that sends their requests. */
  async function as(name: string) {
    const { token } = (await signIn(name)).data;
    return (request: string, body?: object, headers?: Record<string, string>) =>
      send(name, request, body, { authorization: token, ...headers });
  }
  type Place = (credentials: object) => object;
  /**
   * Like `as`, but from a phone with a soft token. Every body also carries the current code and the time; a body that
   * is a function places them itself.
   */
  async function withToken(name: string) {
    const request = await as(name);
    const totp = new TOTP({ secret: Secret.fromBase32(enrolSoftToken(sandbox.who(name).user, 'phone')) });
    return async <T = Record<string, string>>(operation: string, body?: object | Place) => {
      const now = sandbox.state.now();
      const stamp = { token: totp.generate({ timestamp: now }), now: new Date(now).toISOString() };
      const { status, text } = await request(
        operation,
        operation.startsWith('GET')
          ? undefined
          : typeof body === 'function'
            ? (body as Place)(stamp)
            : { ...stamp, ...body },
      );
      return { status, data: JSON.parse(text) as T };
    };
  }
  return { send, signIn, as, withToken };
}

export type KeyInfo = ReturnType<typeof lookUp>;

/** The body of a Pix as the app sends it, built from a key's look-up. */
export function pixOrder({ key, pspIdentification, endToEndId, accountHolder, ...rest }: KeyInfo, transfer: object) {
  const account = rest.accountAdditionalInformation;
  const receiver = { ...accountHolder, key, pspIdentification, endToEndIdQuery: endToEndId, account };
  return {
    password: COMMON.password,
    transfer: { name: 'Orvane transfer from wallet', description: '-', initiationForm: 'DICT', receiver, ...transfer },
  };
}
