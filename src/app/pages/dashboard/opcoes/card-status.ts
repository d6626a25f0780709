import { Component, type OnInit, booleanAttribute, input, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { AccountCard } from '@core/user-info';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import type { FormValues } from '@kit/forms/util-forms';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordField } from '@kit/password/password-field';
import { CardFace } from './card-face';

/**
 * A card and the password that changes it, as the page's whole content. The page's own parts find their places: an `h2`
 * above the card, a `p` at the end, fields between the card and the password.
 */
@Component({
  selector: 'card-status',
  imports: [CardFace, FormStep, IonContent, PasswordField, TextField],
  host: { class: 'contents' },
  template: `
    <ion-content>
      <form-step
        second="Voltar"
        [formKey]="formKey()"
        [submit]="submit()"
        (submitted)="submitted.emit($event)"
        (secondTapped)="navCtrl.pop()"
      >
        <ng-content select="h2" />
        <card-face [number]="typed() ? digits() : card().lastFourDigits" />
        @if (typed()) {
          <text-field
            label="Informe os últimos 4 dígitos do cartão:"
            name="lastDigits"
            rule="number-simple"
            placeholder="0000"
            maxlength="4"
            (input)="action__showDigits($event)"
          />
        }
        <ng-content />
        <password-field label="Senha do aplicativo" />
        <ng-content select="p" />
      </form-step>
    </ion-content>
  `,
})
export class CardStatus implements OnInit {
  readonly card = input.required<Pick<AccountCard, 'lastFourDigits'>>();
  readonly formKey = input.required<string>();
  readonly submit = input.required<string>();
  /** What needs a soft token: "bloquear". */
  readonly verb = input.required<string>();
  /** The customer types the card's last digits as `lastDigits`, from the card in their hand. */
  readonly typed = input(false, { transform: booleanAttribute });
  /** The account's password, and what the other fields hold. */
  readonly submitted = output<FormValues>();

  readonly digits = signal('');

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly gates: Gates,
  ) {}

  async ngOnInit() {
    const message = `Você precisa habilitar o seu Token para conseguir ${this.verb()} seu cartão.`;
    await this.gates.softToken({ message, back: 'leave' });
  }

  action__showDigits({ target }: Event) {
    this.digits.set((target as HTMLInputElement).value);
  }
}
