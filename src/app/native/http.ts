import { Injectable } from '@angular/core';
import { Capacitor, CapacitorHttp } from '@capacitor/core';

export interface HttpRequest {
  url: string;
  method: string;
  headers?: Record<string, string>;
  /** JSON text. */
  body?: string;
  /** Milliseconds until a server that does not answer counts as gone. */
  timeout: number;
}

/**
 * `data` is the text of the reply, or its record or list where the phone's client has parsed it already; undefined when
 * the client could not read it.
 */
export interface HttpReply {
  status: number;
  data: unknown;
}

/** Any answer of the server resolves, whatever its status; no answer, or half of one, rejects. */
@Injectable({ providedIn: 'root' })
export class Http {
  async request({ url, method, headers, body, timeout }: HttpRequest): Promise<HttpReply> {
    if (Capacitor.isNativePlatform()) {
      const isIos = Capacitor.getPlatform() === 'ios';
      // Android waits as long for each address of the server in turn; an iPhone takes this for the limit of the whole.
      const connectTimeout = isIos ? timeout : Math.min(timeout, 10_000);
      // The text as it stands: out of a record, an iPhone would write 0.1 as 0.10000000000000001.
      const request = { url, method, headers, data: body, connectTimeout, readTimeout: timeout };
      const reply = await CapacitorHttp.request(request);
      const { status, data } = reply as HttpReply;
      // Of JSON that it cannot read an iPhone makes a sentence in the phone's language, and of an empty answer, too.
      const isUnread = isIos && /json/i.test(reply.headers['content-type'] ?? '') && data && typeof data === 'string';
      if (!isUnread) return { status, data };
      return { status, data: status === 204 || reply.headers['content-length'] === '0' ? '' : undefined };
    }
    // Through its cache a browser holds a request back while the same one is under way, and keeps the answer on disk.
    const signal = AbortSignal.timeout(timeout);
    const reply = await fetch(url, { method, headers, body, signal, cache: 'no-store' });
    return { status: reply.status, data: await reply.text() };
  }
}
