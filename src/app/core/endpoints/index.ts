/** The areas of the platform's server. Each is loaded on its first call. */
export const endpoints = {
  '2fa': () => import('./two-fa').then((m) => m.TwoFaEndpoint),
  boleto: () => import('./boleto').then((m) => m.BoletoEndpoint),
  payment: () => import('./payment').then((m) => m.PaymentEndpoint),
  plan: () => import('./plan').then((m) => m.PlanEndpoint),
  signup: () => import('./signup').then((m) => m.SignupEndpoint),
  statement: () => import('./statement').then((m) => m.StatementEndpoint),
  transfers: () => import('./transfers').then((m) => m.TransfersEndpoint),
  userdata: () => import('./userdata').then((m) => m.UserdataEndpoint),
  creditcard: () => import('./creditcard').then((m) => m.CreditcardEndpoint),
  pix: () => import('./pix').then((m) => m.PixEndpoint),
  customs: () => import('./customs').then((m) => m.CustomsEndpoint),
};

export type Areas = typeof endpoints;
export type EndpointOf<A extends keyof Areas> = InstanceType<Awaited<ReturnType<Areas[A]>>>;
type ActionsOf<E> = { [M in keyof E]: M extends `action__${infer A}` ? A : never }[keyof E] & string;
/** Every action, as "area:Action". */
export type CallKey = { [A in keyof Areas]: `${A}:${ActionsOf<EndpointOf<A>>}` }[keyof Areas];
