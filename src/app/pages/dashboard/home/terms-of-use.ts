import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET, SILENT } from '@core/api-types';
import type { TermsOfUseApproval, TermsOfUseStatus } from '@core/endpoints/userdata';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { dayjs } from '@kit/dates';
import { Position } from '@kit/position';
import { Share } from '@kit/share';
import { Device } from '@native/device';
import { NetworkInterface } from '@native/network-interface';
import { Storage } from '@native/storage';

const POSTPONED = 'general:termOfUse:lastCheck';
const today = () => dayjs().format('DD/MM/YYYY');

/** Asks the customer to accept a new version of the terms of use. The server records the place and the phone. */
@Injectable({ providedIn: 'root' })
export class TermsOfUse {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly device: Device,
    private readonly networkInterface: NetworkInterface,
    private readonly position: Position,
    private readonly share: Share,
    private readonly storage: Storage,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Resolves once the customer has answered or nothing is asked. `isWelcome` tells whether an alert may appear now. */
  async action__getTermsOfUseInfo(customerId: string, isWelcome: () => boolean): Promise<void> {
    if ((await this.storage.get(POSTPONED)) === today()) return;
    const answer = await this.apiCtrl.c('userdata:GetTermsOfUseStatus', customerId, SILENT);
    if (answer.status === 'error' || answer.data.result?.status !== 'pending' || !isWelcome()) return;
    const location = await this.action__getUserLocation(isWelcome);
    const customerIp = location && (await this.action__getUserIp());
    if (!customerIp || !isWelcome()) return;
    await this.action__showTermOfUseAlert(answer.data.result, { customerId, location, customerIp });
  }

  /** A phone can take long to report that it has no position: the customer may be on another page by then. */
  private async action__getUserLocation(isWelcome: () => boolean): Promise<string | undefined> {
    const reason =
      'Para registro do aceite de termos de uso, precisamos acessar sua localização. Por favor, permita o acesso nas configurações do app em seu aparelho.';
    let position = await this.position.get({});
    while (!position && isWelcome() && (await this.position.offerSettings(reason))) {
      position = await this.position.get({});
    }
    return position && `${position.lat}, ${position.lng}`;
  }

  /** The public IP address, else the phone's local one. */
  private async action__getUserIp(): Promise<string | undefined> {
    return (await this.apiCtrl.getIp('v4'))?.data.trim() || this.networkInterface.getIPAddress();
  }

  private action__showTermOfUseAlert(
    { termOfUse, canSkip }: TermsOfUseStatus['result'],
    customer: Pick<TermsOfUseApproval, 'customerId' | 'location' | 'customerIp'>,
  ): Promise<void> {
    return new Promise((answer) => {
      const alert = this.utilAlerts.create({
        message: 'Atualizamos nosso <u>termo de uso</u>.<br/>Veja o que mudou!',
        okButton: {
          label: 'Aceitar',
          action: () => {
            answer();
            return this.action__approveTermOfUse({ ...customer, termOfUseId: termOfUse.id });
          },
        },
        cancelButton: canSkip
          ? {
              label: 'Ler em outro momento',
              action: () => {
                answer();
                return this.storage.set(POSTPONED, today());
              },
            }
          : undefined,
        tapOnly: true,
      });
      alert.querySelector('.message')?.addEventListener('click', () =>
        this.share.document({
          url: termOfUse.url,
          done: 'Termo de uso baixado com sucesso!',
          failed: 'Ocorreu um erro ao baixar o termo de uso.',
        }),
      );
    });
  }

  private async action__approveTermOfUse(approval: Omit<TermsOfUseApproval, 'device'>): Promise<void> {
    const { manufacturer, model } = await this.device.getInfo();
    const result = await this.apiCtrl.c(
      'userdata:ApproveTermsOfUse',
      { ...approval, device: `${manufacturer} ${model}` },
      QUIET,
    );
    if (result.status === 'error') return;
    void this.utilToasts.say('success', 'Termo de uso aprovado com sucesso');
  }
}
