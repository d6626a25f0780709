import { Secret, TOTP } from 'otpauth';
import { enrolSoftToken } from './access.ts';
import type { lookUp } from './areas/pix/directory.ts';
import { createSandbox, type Sandbox } from './sandbox.ts';
import { COMMON } from './seeds.ts';

const NOON = Date.parse('2026-03-10T12:00:00-03:00');

/** A sandbox with its clock in hand, and ways to send requests as the app does. */
export function setUp() {
  const clock = { now: NOON };
  const lines: string[] = [];
  const sandbox = createSandbox({ now: () => clock.now, log: (line) => lines.push(line) });
  return { sandbox, clock, lines, ...phonesOf(sandbox) };
}

/** Other customers of a sandbox: `const send = await phonesOf(sandbox).withToken('Carla')`. */
export function phonesOf(sandbox: Pick<Sandbox, 'fetch' | 'who' | 'state'>) {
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
  /** Sends the requests of somebody who is signed in. */
  async function as(name: string) {
    const { token } = (await signIn(name)).data;
    return (request: string, body?: object, headers?: Record<string, string>) =>
      send(name, request, body, { authorization: token, ...headers });
  }
  type Place = (credentials: object) => object;
  /** The same from a phone with a soft token: its code of the moment and the time go with every body, or where a function puts them. */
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

/** A Pix as the app sends it, from what it has looked up. */
export function pixOrder({ key, pspIdentification, endToEndId, accountHolder, ...rest }: KeyInfo, transfer: object) {
  const account = rest.accountAdditionalInformation;
  const receiver = { ...accountHolder, key, pspIdentification, endToEndIdQuery: endToEndId, account };
  return {
    password: COMMON.password,
    transfer: { name: 'Orvane transfer from wallet', description: '-', initiationForm: 'DICT', receiver, ...transfer },
  };
}
