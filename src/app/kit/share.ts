import { Injectable } from '@angular/core';
import type { ApiResult, Voucher } from '@core/api-types';
import { PageLeft, PageLife } from '@core/page-life';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Clipboard } from '@native/clipboard';
import { SocialSharing } from '@native/social-sharing';
import { Busy } from './busy';
import { NavCtrl } from './nav-ctrl';

export interface ShareRequest {
  /** The document: its address, or the call that gives it. */
  url?: string | (() => Promise<ApiResult<Voucher>>);
  /** Plain text, shared with the document or alone. */
  message?: string;
  /** A question to ask before sharing, answered by "Baixar PDF" or "Cancelar". */
  ask?: string;
  /** Toast texts, as markup; an empty one shows no toast. */
  done?: string;
  failed?: string;
  /** `root` goes back to the first page of the stack once the document is shared. */
  then?: 'stay' | 'root';
}

const DONE = 'PDF gerado com sucesso!';
const FAILED = 'Ocorreu um erro com a criação do PDF. Por favor, tente acessá-lo mais tarde em suas Consultas.';

/** Hands documents and texts to other apps. */
@Injectable({ providedIn: 'root' })
export class Share {
  constructor(
    private readonly socialSharing: SocialSharing,
    private readonly clipboard: Clipboard,
    private readonly busy: Busy,
    private readonly life: PageLife,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Shares a document. A toast shows the outcome, unless the customer has closed the share sheet. */
  async document(request: ShareRequest): Promise<void> {
    const share = () => this.busy.run(this.life.top, () => this.send(request));
    if (!request.ask) return share();
    this.utilAlerts.create({
      message: request.ask,
      okButton: { label: 'Baixar PDF', action: share },
      cancelButton: { label: 'Cancelar' },
    });
  }

  /** Copies a text to the clipboard, a confidential one only `briefly`. The toast shows only if that worked. */
  async copy(text: string, toast: string, { briefly = false } = {}): Promise<void> {
    try {
      await (briefly ? this.clipboard.copyBriefly(text) : this.clipboard.copy(text));
    } catch {
      return;
    }
    void this.utilToasts.say('success', toast, 6000);
  }

  private async send({ url, message = '', done = DONE, failed = FAILED, then }: ShareRequest) {
    if (typeof url === 'function') {
      const result = await url();
      if (result.status === 'error') return; // the API client has shown the error
      url = result.data.url ?? ''; // a response without an address is a failure
    }
    let shared: boolean;
    try {
      if (url !== undefined && !/^(https|data):/i.test(url)) throw new Error('unsafe_address');
      // A document may arrive late: it is shared only while its own page is on top.
      const share = await this.life.here(this.socialSharing.prepare(message, '', url));
      shared = await this.life.here(share());
    } catch (error) {
      if (error instanceof PageLeft) throw error;
      void this.utilToasts.say('error', failed);
      return;
    }
    if (!shared) return;
    void this.utilToasts.say('success', done, 6000);
    if (then === 'root') await this.navCtrl.popToRoot();
  }
}
