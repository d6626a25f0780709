import { Injectable } from '@angular/core';
import { UtilAlerts } from '@core/util-alerts';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';

/** The permissions that a company's invited users need to move cashback, and to pay with it. */
export const TO_MOVE = {
  anyOf: ['ted', 'approve-ted', 'payment', 'approve-payment'],
  purpose: 'movimentar cashback',
};
export const TO_PAY = { anyOf: ['payment', 'approve-payment'], purpose: 'pagar com cashback' };

/** Alerts about the approved documents that moving cashback requires. */
@Injectable({ providedIn: 'root' })
export class CashbackDocuments {
  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  /** `purpose` stands between "… para conseguir" and "cashback". */
  tellMissing(purpose: string) {
    this.utilAlerts.create({
      message: `Você precisa ter a documentação aprovada para conseguir ${purpose} cashback.`,
      okButton: {
        label: 'Enviar Documentos',
        action: () => this.navCtrl.setRoot(screens.Login06EnviarDocumentosAlertaPage),
      },
      cancelButton: { label: 'Voltar' },
    });
  }

  /** For a failed check: customers with approved documents must not read that they are missing. */
  tellUnknown() {
    this.utilAlerts.create({
      message:
        'Não foi possível verificar a sua documentação.</p><p>Por favor, verifique a sua conexão com a internet e tente novamente.',
      okButton: { label: 'Entendi' },
    });
  }
}
