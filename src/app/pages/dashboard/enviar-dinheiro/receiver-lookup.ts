import { Component, ElementRef, Injector, afterNextRender, input, output, signal, viewChild } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { CustomerLookup } from '@core/endpoints/userdata';
import type { Contact } from '@core/endpoints/userdata/contacts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { callByDocument } from '@kit/documents';
import { VectorComponent } from '@kit/elements/vector.component';
import { UtilForms } from '@kit/forms/util-forms';
import { NavCtrl, announce } from '@kit/nav-ctrl';
import { digits } from '@kit/text';
import { uniqueId } from '@kit/unique-id';
import type { TextTerm } from '@kit/util-select/util-select';
import { screens } from '@screens';

export interface Receiver {
  /** The digits of a CPF or CNPJ. */
  document: string;
  /** Undefined when no customer has this document. */
  customer?: CustomerLookup;
  /** The contact that the document was taken from, if any. */
  contact?: Contact;
}

/** Finds the receiver by CPF or CNPJ, which the customer types or takes from a contact. */
@Component({
  selector: 'receiver-lookup',
  imports: [VectorComponent],
  host: { class: 'contents' },
  templateUrl: './receiver-lookup.html',
})
export class ReceiverLookup {
  readonly formKey = input.required<string>();
  /** The contacts to pick from. */
  readonly list = input.required<TextTerm>();
  /** Hides the "Confirmar" button: the page recognises the typed document by itself. */
  readonly isKnown = input(false);
  /** Emits the digits in the field at every change. */
  readonly typed = output<string>();
  /** Emits undefined when the document changes, and when the look-up fails. */
  readonly found = output<Receiver | undefined>();

  readonly id = uniqueId('receiver');
  readonly answered = signal(false);
  private readonly form = viewChild.required<ElementRef<HTMLElement>>('form');
  private document = '';
  private contact?: Contact;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly utilForms: UtilForms,
    private readonly utilToasts: UtilToasts,
    private readonly element: ElementRef<HTMLElement>,
    private readonly injector: Injector,
  ) {
    afterNextRender(() => {
      const onSubmit = (_form: HTMLElement, values: { 'cpf-cnpj': string }) => this.action__find(values['cpf-cnpj']);
      utilForms.setup(element.nativeElement, [{ key: this.formKey(), gatherData: true, onSubmit }]);
    });
  }

  action__type(text: string) {
    this.document = digits(text);
    // Otherwise money for another receiver would go to this contact's bank account.
    if (this.contact && documentOf(this.contact) !== this.document) this.contact = undefined;
    this.tell(undefined);
    this.typed.emit(this.document);
  }

  async action__selectContact() {
    await this.navCtrl.push(screens.UtilSelectPage, {
      selectTerm: this.list(),
      onSelect: ({ value }: { value: string }) => this.action__fillContact(value),
    });
  }

  private async action__fillContact(contactId: string) {
    const result = await this.busy.run(this, () => this.apiCtrl.c('userdata:GetContact', { contactId }, QUIET));
    if (result?.status !== 'success') return;
    const document = documentOf(result.data);
    if (!document) {
      void this.utilToasts.say('error', 'O contato selecionado não possui um número de CPF ou CNPJ cadastrado.');
      return;
    }
    this.utilForms.selectChange(this.element.nativeElement, document, this.formKey(), 'cpf-cnpj');
    this.contact = result.data;
    await this.action__find(document);
  }

  private async action__find(document: string) {
    const result = await this.busy.run(this, () =>
      this.apiCtrl.c(callByDocument(document), { userLogin: document }, QUIET),
    );
    if (!result || document !== this.document) return;
    const { contact } = this;
    if (result.status === 'success') this.tell({ document, contact, customer: result.data });
    else this.tell(result.errorType === 'user_not_found' ? { document, contact } : undefined);
    // Scrolls to the options that the page now shows below, and announces them: the button with the focus is gone.
    const show = () => {
      this.form().nativeElement.scrollIntoView({ behavior: 'smooth' });
      const answer = this.element.nativeElement.nextElementSibling;
      if (answer) announce(answer as HTMLElement);
    };
    afterNextRender(show, { injector: this.injector });
  }

  private tell(receiver: Receiver | undefined) {
    this.answered.set(!!receiver);
    this.found.emit(receiver);
  }
}

const documentOf = ({ cpf, cnpj }: Contact) => (cpf || cnpj)?.replace(/\D/g, '');
