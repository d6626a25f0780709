import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { SentContact } from '@core/endpoints/userdata/contacts';
import { html } from '@core/markup';
import { UtilToasts } from '@core/util-toasts';
import { NO_SUCH_KEY, normalizePixKey } from '@kit/forms/pix-key';

/** Checks that a contact's Pix key exists before it is saved. */
@Injectable({ providedIn: 'root' })
export class KnownKey {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** True if the key exists or the contact has none. Otherwise, a toast tells the customer what is wrong. */
  async check({ pixType, pixKey }: SentContact): Promise<boolean> {
    if (!pixType || !pixKey) return true;
    const result = await this.apiCtrl.c('pix:GetKeyInfo', { key: normalizePixKey(pixType, pixKey) });
    if (result.status === 'success') return true;
    const message = result.errorType === 'bad_request' ? NO_SUCH_KEY : result.errorMessage;
    if (message) void this.utilToasts.say('error', html`${message}`);
    else void this.utilToasts.create('serverError');
    return false;
  }
}
