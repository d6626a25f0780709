import type { ErrorList } from '../../api-types';
import { Endpoint } from '../../endpoint';
import { byMessage } from '../../error-mapping';
import { path } from '../../path';
import { INVALID_PICTURE } from './errors';

/** What the customer saves about a person or a company. Numbers and documents contain only digits. */
interface ContactData {
  /** A person's name. A company has a `businessName` instead. */
  name?: string;
  businessName?: string;
  cpf?: string;
  cnpj?: string;
  /** Tells apart two contacts with the same CPF or CNPJ. */
  description?: string;
  /** "YYYY-MM-DD" */
  birthdate?: string;
  email?: string;
  cellphone?: string;
  zipCode?: string;
  addressLine1?: string;
  /** Apartment, block and the like. */
  addressLine2?: string;
  /** The house number. */
  addressLine3?: string;
  neighbourhood?: string;
  city?: string;
  state?: string;
  pixType?: 'document' | 'email' | 'evp' | 'cellphone';
  pixKey?: string;
  /** Three digits. */
  bankCode?: string;
  /** "0" is a checking account, "1" a savings account. */
  accountType?: '0' | '1';
  branch?: string;
  account?: string;
  accountDigit?: string;
}
/** A contact as sent to the server. */
export interface SentContact extends ContactData {
  /** Base64 without a "data:" prefix. */
  profilePicture?: string;
}
/** A saved contact. Fields that were never filled in are null. */
export type Contact = { [F in keyof ContactData]: ContactData[F] | null } & {
  id: string;
  /** The `src` of an image. */
  profilepicture?: string | null;
};

const CONTACT_ERRORS: ErrorList = {
  409: byMessage(
    {
      'This bank is already registered for this CPF': {
        errorType: 'contact_bank_exists',
        errorMessage: 'O banco e CPF informados já foram cadastrados em outro contato.',
      },
      'This description is already registered for this CPF': {
        errorType: 'contact_description_exists',
        errorMessage: 'A descrição e CPF informados já foram cadastrados em outro contato.',
      },
    },
    { errorType: 'contact_exists', errorMessage: 'O contato informado já foi cadastrado.' },
  ),
  503: INVALID_PICTURE,
};

/** The customer's contact book. */
export class ContactActions extends Endpoint {
  action__GetContacts() {
    return this.send<Contact[]>({ path: 'userdata/contact', answer: [{ id: '' }], untyped: true });
  }

  action__GetContact(arg: { contactId: string }) {
    return this.send<Contact>({ path: path`userdata/contact/${arg.contactId}`, answer: { id: '' } });
  }

  action__CreateContact(arg: SentContact) {
    return this.send<Contact>({
      method: 'POST',
      path: 'userdata/contact',
      answer: {},
      body: arg,
      errors: CONTACT_ERRORS,
    });
  }

  action__UpdateContact({ contactId, requestData }: { contactId: string; requestData: SentContact }) {
    return this.send({
      method: 'PUT',
      path: path`userdata/contact/${contactId}`,
      body: requestData,
      errors: CONTACT_ERRORS,
    });
  }

  action__DeleteContact(id: string) {
    return this.send({ method: 'DELETE', path: path`userdata/contact/${id}`, untyped: true });
  }
}
