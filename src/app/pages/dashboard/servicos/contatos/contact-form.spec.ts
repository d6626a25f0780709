import { TestBed } from '@angular/core/testing';
import { ApiCtrl } from '@core/api-ctrl';
import type { Contact, SentContact } from '@core/endpoints/userdata/contacts';
import { settled } from '@kit/forms/testing/forms-page';
import { ContactForm } from './contact-form';

const NOTHING = {
  description: '',
  birthdate: '',
  email: '',
  cellphone: '',
  zipCode: '',
  addressLine1: '',
  addressLine2: '',
  addressLine3: '',
  neighbourhood: '',
  city: '',
  state: '',
  pixType: '',
  pixKey: '',
  bankCode: '',
  accountType: '0',
  branch: '',
  account: '',
  accountDigit: '',
};

/** Opens the form with this contact, lets `touch` change it, submits it, and returns what was sent. */
async function sent(value: Partial<Contact>, touch?: (root: HTMLElement) => void) {
  const fixture = TestBed.createComponent(ContactForm);
  const root = fixture.nativeElement as HTMLElement;
  document.body.replaceChildren(root);
  for (const [name, input] of Object.entries({ formKey: 'test', submit: 'Salvar', second: 'Cancelar', value }))
    fixture.componentRef.setInput(name, input);
  const contacts: SentContact[] = [];
  fixture.componentInstance.submitted.subscribe((contact) => contacts.push(contact));
  for (const act of [() => undefined, () => touch?.(root), () => find(root, 'Salvar').click()]) {
    act();
    await fixture.whenStable();
    await settled();
  }
  return contacts;
}

const find = (root: HTMLElement, text: string) =>
  [...root.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === text)!;

describe('the contact form', () => {
  beforeEach(() => {
    const banks = { status: 'success', data: [{ code: '341', name: 'Itaú Unibanco S.A.' }] };
    TestBed.configureTestingModule({
      providers: [{ provide: ApiCtrl, useValue: { c: () => Promise.resolve(banks) } }],
    });
  });

  it('sends the unchanged details of a person as they were loaded, without the picture', async () => {
    const person = {
      ...NOTHING,
      name: 'Zé',
      cpf: '11111100349',
      birthdate: '1990-05-10',
      cellphone: '11911100349',
      zipCode: '01310100',
      addressLine1: 'Avenida Paulista',
      addressLine2: 'Apto 3',
      addressLine3: '1000',
      pixType: 'evp' as const,
      pixKey: '123e4567e89b42d3a456426614174000',
      bankCode: '341',
      accountType: '1' as const,
    };
    const picture = { id: '1', profilepicture: 'https://example.com/ze.jpg' };
    expect(await sent({ ...person, ...picture })).toEqual([person]);
  });

  it('keeps a bank that is missing from the list, and a Pix key without a type', async () => {
    const person = { ...NOTHING, name: 'Zé', cpf: '', pixKey: 'ze@example.com', bankCode: '999' };
    expect(await sent({ ...person, id: '1', pixType: null, accountType: null })).toEqual([
      { ...person, profilePicture: '' },
    ]);
  });

  it('sends the empty fields of a saved company, and keeps it a company', async () => {
    const company = { id: '1', name: null, businessName: 'Cometa Ltda', cnpj: '99999993000114' };
    const image = 'data:image/jpeg;base64,AAAA';
    const whole = { ...NOTHING, businessName: 'Cometa Ltda', cnpj: '99999993000114' };
    expect(await sent({ ...company, profilepicture: image })).toEqual([{ ...whole, profilePicture: 'AAAA' }]);
    const withoutPicture = await sent({ ...company, profilepicture: image }, (root) =>
      find(root, 'Remover foto').click(),
    );
    expect(withoutPicture).toEqual([{ ...whole, profilePicture: '' }]);
  });

  it.each([
    ['', {}, { name: 'Íris Prado' }],
    [
      '111.111.003-49',
      { cellphone: '11911100349' },
      { name: 'Íris Prado', cpf: '11111100349', cellphone: '11911100349' },
    ],
    ['99.999.993/0001-14', {}, { businessName: 'Íris Prado', cnpj: '99999993000114' }],
  ])('sends only the filled-in fields of a new contact: "%s", %o', async (document, known, contact) => {
    const type = (root: HTMLElement) =>
      (root.querySelector<HTMLInputElement>('[data-name=cpf-cnpj] input')!.value = document);
    expect(await sent({ name: 'Íris Prado', ...known }, type)).toEqual([{ ...contact, accountType: '0' }]);
  });
});
