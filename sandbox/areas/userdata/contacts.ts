import { randomUUID } from 'node:crypto';
import * as z from 'zod';
import { cnpj, cpf, day, picture } from '../../fields.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer } from '../../state.ts';

export interface Contact {
  id: string;
  /** A person's name. Companies have `businessName` instead. */
  name: string | null;
  businessName: string | null;
  cpf?: string;
  cnpj?: string;
  description?: string;
  birthdate?: string;
  email?: string;
  cellphone?: string;
  zipCode?: string;
  addressLine1?: string;
  addressLine2?: string;
  addressLine3?: string;
  neighbourhood?: string;
  city?: string;
  state?: string;
  pixType?: 'document' | 'email' | 'evp' | 'cellphone';
  pixKey?: string;
  bankCode?: string;
  /** "0" checking, "1" savings */
  accountType?: '0' | '1';
  branch?: string;
  account?: string;
  accountDigit?: string;
  profilepicture?: string;
}

const text = z.string().min(1).optional();
const fields = {
  name: text,
  businessName: text,
  cpf: cpf.optional(),
  cnpj: cnpj.optional(),
  description: z.string().min(1).max(25).optional(),
  birthdate: day.optional(),
  email: text,
  cellphone: text,
  zipCode: text,
  addressLine1: text,
  addressLine2: text,
  addressLine3: text,
  neighbourhood: text,
  city: text,
  state: text,
  pixType: z.enum(['document', 'email', 'evp', 'cellphone']).optional(),
  pixKey: text,
  bankCode: text,
  accountType: z.enum(['0', '1']).optional(),
  branch: text,
  account: text,
  accountDigit: text,
  profilePicture: picture.optional(),
};
/** Fields that the customer has cleared arrive as empty text. */
const changes = Object.fromEntries(
  Object.entries(fields).map(([name, field]) => [name, z.preprocess((value) => value || undefined, field)]),
) as unknown as typeof fields;

/** The people and companies that a customer has saved. */
export function contacts(on: On) {
  on('GET userdata/contact', {}, ({ customer }) => customer.contacts);

  on('GET userdata/contact/:contactId', {}, ({ customer, params }) => find(customer, params.contactId));

  on('POST userdata/contact', { body: fields }, ({ customer, body }) => {
    const { name = null, businessName = null, profilePicture, ...rest } = body;
    const contact: Contact = { id: randomUUID(), name, businessName, ...rest };
    if (profilePicture) contact.profilepicture = sourceOf(profilePicture);
    return add(customer, contact);
  });

  on('PUT userdata/contact/:contactId', { body: changes }, ({ customer, params, body }) => {
    const contact = find(customer, params.contactId);
    const { profilePicture, ...rest } = body;
    const changed = { ...contact, ...rest };
    if ('profilePicture' in body) changed.profilepicture = profilePicture && sourceOf(profilePicture);
    for (const other of customer.contacts) if (other !== contact) checkIsAnother(changed, other);
    Object.assign(contact, changed);
    return contact;
  });

  on('DELETE userdata/contact/:contactId', {}, ({ customer, params }) => {
    const contact = find(customer, params.contactId);
    customer.contacts = customer.contacts.filter((other) => other !== contact);
    return {};
  });
}

const sourceOf = (base64: string) => `data:image/jpeg;base64,${base64}`;

function find({ contacts }: Customer, contactId: string): Contact {
  const contact = contacts.find(({ id }) => id === contactId);
  if (!contact) throw new Refusal(404, 'Contact not found');
  return contact;
}

function add(customer: Customer, contact: Contact): Contact {
  for (const other of customer.contacts) checkIsAnother(contact, other);
  customer.contacts.push(contact);
  return contact;
}

/** Saves the receiver of a payment as a contact, unless it conflicts with an existing one. */
export function saveContact(
  customer: Customer,
  { name, document, ...rest }: { name: string; document: string } & Partial<Contact>,
) {
  const isPerson = document.length === 11;
  const contact = {
    ...rest,
    id: randomUUID(),
    name: isPerson ? name : null,
    businessName: isPerson ? null : name,
    ...(isPerson ? { cpf: document } : { cnpj: document }),
  };
  try {
    add(customer, contact);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
  }
}

function checkIsAnother(contact: Contact, other: Contact) {
  const isSame = (field: keyof Contact) => !!contact[field] && contact[field] === other[field];
  if (isSame('pixKey')) throw new Refusal(409, 'This contact already exists');
  if (!isSame('cpf') && !isSame('cnpj')) return;
  if (isSame('bankCode')) throw new Refusal(409, 'This bank is already registered for this CPF');
  if (isSame('description')) throw new Refusal(409, 'This description is already registered for this CPF');
}
