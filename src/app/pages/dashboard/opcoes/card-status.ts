import { Component, type OnInit, booleanAttribute, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { AccountCard } from '@core/user-info';
import { FormStep } from '@kit/forms/form-step';
import type { FormValues } from '@kit/forms/util-forms';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordField } from '@kit/password/password-field';
import { CardDigits } from './card-digits';
import { CardFace } from './card-face';

/**
 * A card and the password field that confirms a change to it, as a page's whole content. Of the projected content, an
 * `h2` goes above the card, a `p` below the password, and everything else in between.
 */
@Component({
  selector: 'card-status',
  imports: [CardDigits, CardFace, FormStep, IonContent, PasswordField],
  host: { class: 'contents' },
  template: `
    <ion-content>
      <form-step
        second="Voltar"
        [formKey]="formKey()"
        [submit]="submit()"
        [danger]="danger()"
        (submitted)="submitted.emit($event)"
        (secondTapped)="navCtrl.pop()"
      >
        <ng-content select="h2" />
        @if (typed()) {
          <card-digits rule="number-simple" />
        } @else {
          <card-face [number]="card().lastFourDigits" />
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
  /** Marks the submit button as destructive, for cancelling or deleting a card. */
  readonly danger = input<'submit'>();
  /** The verb for the alert that asks for a soft token: "bloquear". */
  readonly verb = input.required<string>();
  /** Asks for the card's last digits, as `lastDigits`, instead of showing them. */
  readonly typed = input(false, { transform: booleanAttribute });
  /** The account's password and the values of the other fields. */
  readonly submitted = output<FormValues>();

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly gates: Gates,
  ) {}

  async ngOnInit() {
    const message = `Você precisa habilitar o seu Token para conseguir ${this.verb()} seu cartão.`;
    await this.gates.softToken({ message, back: 'leave' });
  }
}
