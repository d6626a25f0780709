import { Component, computed, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { Events } from '@core/events';
import type { UserInfo } from '@core/user-info';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { receiptTime } from '../dates';
import { accountDocument } from '../documents';
import { NavCtrl, type PageRef } from '../nav-ctrl';
import { Share } from '../share';
import { formatDocument } from '../text';
import type { DetailRow } from '../views/detail-rows';
import { Receipt, type ReceiptSection } from '../views/receipt';

/** The receiver's name and document. */
export const receiverRows = (name: string, document: string): DetailRow[] => [
  { label: 'Nome do destinatário:', value: name },
  { label: `${document.length === 11 ? 'CPF' : 'CNPJ'} do destinatário:`, value: formatDocument(document) },
];

/** The receipt of a transfer, with buttons to share it and to begin another transfer. */
@Component({
  selector: 'transfer-receipt',
  imports: [Receipt],
  host: { class: 'contents' },
  template: `
    <receipt
      [again]="again()"
      [headline]="headline()"
      [sections]="sections()"
      [at]="at()"
      [id]="id()"
      [share]="id() && 'Gerar PDF'"
      (shareTapped)="action__generateVoucher()"
      (restarted)="action__restart()"
    >
      <ng-content />
    </receipt>
  `,
})
export class TransferReceipt {
  readonly headline = input.required<string>();
  readonly kind = input.required<'internal' | 'external' | 'sms'>();
  /** Missing if the transfer is only scheduled. */
  readonly id = input<string>();
  /** When the transfer was made. */
  readonly date = input<Date | string>();
  /** The rows about the transfer, its receiver and its amount. */
  readonly summary = input.required<readonly DetailRow[]>();
  readonly receiver = input.required<readonly DetailRow[]>();
  readonly amount = input.required<readonly DetailRow[]>();
  /** Shows the account holder as the sender, even if the account is a company's. */
  readonly fullName = input(false);
  /** The label of the button for another transfer, and the page that it opens: "Enviar Dinheiro" by default. */
  readonly again = input('Nova transferência');
  readonly start = input<PageRef>();

  readonly at = computed(() => {
    const date = this.date();
    return date ? receiptTime(date) : 'Próximo dia útil';
  });
  readonly sections = computed<ReceiptSection[]>(() => [
    { heading: this.id() ? 'Dados do comprovante:' : 'Dados do agendamento:', rows: this.summary() },
    { heading: 'Conta de saída:', rows: this.sender() },
    { heading: 'Conta de destino:', rows: this.receiver() },
    { rows: this.amount() },
  ]);
  private readonly user = signal<UserInfo | null>(null);
  private readonly sender = computed<DetailRow[]>(() => {
    const user = this.user();
    if (!user) return [];
    return [
      { label: 'Nome do remetente:', value: (!this.fullName() && user.socialname) || user.fullname },
      {
        label: `${this.apiCtrl.envAppCnpj ? 'CNPJ' : 'CPF'} do remetente:`,
        value: formatDocument(accountDocument(user)),
      },
    ];
  });

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly events: Events,
    private readonly navCtrl: NavCtrl,
    private readonly share: Share,
    storage: Storage,
  ) {
    void storage.get('general:data:user_info').then((user) => this.user.set(user));
  }

  async action__generateVoucher() {
    const transfer = { transferType: this.kind(), transferId: this.id() ?? '' };
    await this.share.document({
      url: () => this.apiCtrl.c('transfers:GenerateVoucher', transfer, QUIET),
      then: 'root',
    });
  }

  async action__restart() {
    const start = this.start();
    if (start) return this.navCtrl.rootThenPush(screens.DashboardServicosPage, start);
    await this.navCtrl.popToRoot();
    this.events.publish('dashboard:go', 'enviar-dinheiro');
  }
}
