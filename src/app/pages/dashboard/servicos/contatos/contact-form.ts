import { Component, computed, input, linkedSignal, output } from '@angular/core';
import type { Contact, SentContact } from '@core/endpoints/userdata/contacts';
import { PageLife } from '@core/page-life';
import { formatDate } from '@kit/dates';
import { VectorComponent } from '@kit/elements/vector.component';
import { AddressFields } from '@kit/forms/address-fields';
import { BankFields } from '@kit/forms/bank-fields';
import { FormStep } from '@kit/forms/form-step';
import { PixKeyField } from '@kit/forms/pix-key-field';
import { uniqueId } from '@kit/unique-id';
import { Camera } from '@native/camera';
import { Crop } from '@native/crop';

interface PlainField {
  name: keyof SentContact | 'cpf-cnpj';
  label: string;
  placeholder: string;
  rule?: string;
  length?: number;
  required?: boolean;
  inputMode?: 'numeric' | 'email' | 'tel';
}

/** The name and document fields. For a new contact, the document decides between person and company. */
const IDENTITY: Record<'new' | 'person' | 'company', PlainField[]> = {
  new: [
    {
      name: 'name',
      label: 'Nome ou Razão Social',
      placeholder: 'Digite o nome ou Razão Social',
      required: true,
    },
    {
      name: 'cpf-cnpj',
      label: 'CPF ou CNPJ',
      placeholder: 'Digite o CPF ou CNPJ',
      rule: 'cpf-cnpj',
      inputMode: 'numeric',
    },
  ],
  person: [
    { name: 'name', label: 'Nome', placeholder: 'Digite o nome do contato', required: true },
    { name: 'cpf', label: 'CPF', placeholder: '000.000.000-00', rule: 'cpf', inputMode: 'numeric' },
  ],
  company: [
    {
      name: 'businessName',
      label: 'Razão Social',
      placeholder: 'Digite a Razão Social do contato',
      required: true,
    },
    { name: 'cnpj', label: 'CNPJ', placeholder: '00.000.000/0000-00', rule: 'cnpj', inputMode: 'numeric' },
  ],
};
const GENERAL: PlainField[] = [
  {
    name: 'description',
    label: 'Descrição para diferenciar contato',
    placeholder: 'Ex: Nome do banco',
    length: 25,
  },
  {
    name: 'birthdate',
    label: 'Data de nascimento',
    placeholder: 'DD/MM/AAAA',
    rule: 'date-full',
    inputMode: 'numeric',
  },
  { name: 'email', label: 'E-mail', placeholder: 'Digite o e-mail do contato', rule: 'email', inputMode: 'email' },
  { name: 'cellphone', label: 'Celular', placeholder: '(00) 00000-0000', rule: 'phone', inputMode: 'tel' },
];

/** The form for a new or saved contact. */
@Component({
  selector: 'contact-form',
  imports: [AddressFields, BankFields, FormStep, PixKeyField, VectorComponent],
  host: { class: 'contents' },
  templateUrl: './contact-form.html',
})
export class ContactForm {
  readonly formKey = input.required<string>();
  readonly submit = input.required<string>();
  readonly second = input.required<string>();
  /** Marks the second button as destructive. */
  readonly danger = input<'second'>();
  /** Initial values. With an `id`, this is a saved contact, which can't change between person and company. */
  readonly value = input({}, { transform: (contact?: Partial<Contact>): Partial<Contact> => contact ?? {} });
  /** The contact to send. Empty fields are left out of a new one; for a saved one, they clear the old values. */
  readonly submitted = output<SentContact>();
  readonly secondTapped = output();

  readonly id = uniqueId('contact');
  readonly isSaved = computed(() => !!this.value().id);
  readonly fields = computed(() => {
    const kind = this.isSaved() ? (this.value().name === null ? 'company' : 'person') : 'new';
    return [...IDENTITY[kind], ...GENERAL].map((field) => ({ ...field, text: this.textOf(field.name) }));
  });
  readonly address = computed(() => {
    const { zipCode, addressLine1, addressLine2, addressLine3, neighbourhood, city, state } = this.value();
    return {
      cep: zipCode,
      street: addressLine1,
      number: addressLine3,
      complement: addressLine2,
      district: neighbourhood,
      city,
      state,
    };
  });
  readonly pixKey = computed(() => {
    const { pixType: kind, pixKey: key } = this.value();
    return key ? { kind: kind ?? undefined, key } : undefined;
  });
  /** An image's `src`. */
  readonly picture = linkedSignal(() => this.value().profilepicture);

  constructor(
    private readonly camera: Camera,
    private readonly crop: Crop,
    private readonly life: PageLife,
  ) {}

  async action__selectProfilePicture() {
    if (this.picture()) return this.picture.set(undefined);
    // Choosing no picture is not an error.
    const picture = await this.life
      .here(this.camera.getPicture('library'))
      .then((photo) => this.crop.crop(photo))
      .catch(() => null);
    if (picture) this.picture.set(picture);
  }

  action__submit(values: Record<string, string>) {
    const picture = this.picture();
    const profilePicture = picture ? picture.split(';base64,').at(1) : '';
    this.submitted.emit(
      this.isSaved()
        ? // A picture that is still the server's URL is unchanged, and not sent.
          { ...values, ...(profilePicture !== undefined && { profilePicture }) }
        : newContact({ ...values, profilePicture: profilePicture ?? '' }),
    );
  }

  private textOf(name: PlainField['name']) {
    const text = name === 'cpf-cnpj' || name === 'profilePicture' ? '' : (this.value()[name] ?? '');
    return name === 'birthdate' ? formatDate('DMY', text) : text;
  }
}

function newContact({ 'cpf-cnpj': document, name, ...others }: Record<string, string>): SentContact {
  const identity = document.length > 11 ? { businessName: name, cnpj: document } : { name, cpf: document };
  return Object.fromEntries(Object.entries({ ...identity, ...others }).filter(([, text]) => text));
}
