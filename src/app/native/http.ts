import { Injectable } from '@angular/core';
import { Capacitor, CapacitorHttp } from '@capacitor/core';

export interface HttpRequest {
  url: string;
  method: string;
  headers?: Record<string, string>;
  /** JSON text. */
  body?: string;
  /** Milliseconds to wait for the response. */
  timeout: number;
}

/**
 * `data` is the text of the response, or its value if the phone's client has already parsed it; undefined if the client
 * could not parse it.
 */
export interface HttpReply {
  status: number;
  data: unknown;
}

/** Resolves with any complete response, whatever its status; rejects if there is none, or only a part. */
@Injectable({ providedIn: 'root' })
export class Http {
  async request({ url, method, headers, body, timeout }: HttpRequest): Promise<HttpReply> {
    if (Capacitor.isNativePlatform()) {
      const isIos = Capacitor.getPlatform() === 'ios';
      // Android waits this long for each address of the server in turn; on iPhones it limits the whole request.
      const connectTimeout = isIos ? timeout : Math.min(timeout, 10_000);
      // Sent as text: given an object, an iPhone would write 0.1 as 0.10000000000000001.
      const request = { url, method, headers, data: body, connectTimeout, readTimeout: timeout };
      const reply = await CapacitorHttp.request(request);
      const { status, data } = reply as HttpReply;
      // For JSON that it cannot parse, or that is empty, an iPhone returns an error message in the phone's language.
      const isUnread = isIos && /json/i.test(reply.headers['content-type'] ?? '') && data && typeof data === 'string';
      if (!isUnread) return { status, data };
      return { status, data: status === 204 || reply.headers['content-length'] === '0' ? '' : undefined };
    }
    // With a cache, browsers delay a request while an identical one is pending, and keep the response on disk.
    const signal = AbortSignal.timeout(timeout);
    const reply = await fetch(url, { method, headers, body, signal, cache: 'no-store' });
    return { status: reply.status, data: await reply.text() };
  }
}
