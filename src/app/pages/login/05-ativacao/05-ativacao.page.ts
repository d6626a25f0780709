import { Component, type OnInit, signal } from '@angular/core';
import type { CreatedBillet } from '@core/endpoints/boleto';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { addWeekdays, formatDate } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { Gates } from '@kit/gates';
import { BoletoIssue } from '@kit/money/boleto-issue';
import { BoletoLine } from '@kit/money/boleto-line';
import { Fees } from '@kit/money/fees';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';

/** The first deposit, which activates the account: a boleto to pay within four weekdays. */
@Component({
  selector: 'page-login-05-ativacao',
  templateUrl: './05-ativacao.page.html',
  imports: [PAGE_FRAME, AmountField, BoletoLine, FormStep],
})
export class Login05AtivacaoPage implements OnInit {
  readonly pages = {
    'enviar-documentos-alerta': screens.Login06EnviarDocumentosAlertaPage,
    tracking: screens.Login07TrackingPage,
  };
  readonly boleto = signal<CreatedBillet | undefined>(undefined);

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly boletoIssue: BoletoIssue,
    private readonly busy: Busy,
    private readonly fees: Fees,
    private readonly gates: Gates,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    await this.fees.get(); // loads the minimum amount before the customer types one
  }

  async action__handleSubmit({ amount }: { amount: number }) {
    const due_date = formatDate('YMD', addWeekdays(new Date(), 4));
    // A new object instead of this page: `Once` accepts an operation once per page, but a boleto may be issued again.
    const issued = await this.boletoIssue.issue({}, { type: 'deposit', amount, due_date });
    if (issued) this.boleto.set(issued.data);
  }

  /** Goes on to the documents, unless they are complete. */
  async action__continue() {
    await this.busy.run(this, async () => {
      const isComplete = await this.gates.documentsState();
      const page = this.pages[isComplete ? 'tracking' : 'enviar-documentos-alerta'];
      if (isComplete === undefined) void this.utilToasts.create('serverError');
      else await this.navCtrl.setRoot(page);
    });
  }
}
