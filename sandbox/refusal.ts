/** The server's answer to a request that it understands and does not grant. */
export class Refusal extends Error {
  readonly status: number;
  readonly data: unknown;

  constructor(status: number, message: string, data?: unknown) {
    super(message);
    this.status = status;
    this.data = data;
  }
}

/** A request that the app should never send: refused with its name, and told on the console as well. */
export class Mistake extends Error {
  readonly status: number;

  constructor(message: string, status = 400) {
    super(message);
    this.status = status;
  }
}
