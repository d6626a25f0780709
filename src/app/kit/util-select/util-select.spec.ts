import { TestBed } from '@angular/core/testing';
import banks from '../../../assets/data/banks.json';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { Contacts } from '@native/contacts';
import { NavCtrl } from '../nav-ctrl';
import { UtilSelectPage } from './util-select';

type Answers = Record<string, unknown>;
const refused = { status: 'error' };

describe('UtilSelectPage', () => {
  // Draws all rows, as if each were close to the screen.
  beforeEach(() =>
    vi.stubGlobal(
      'IntersectionObserver',
      class {
        constructor(private readonly tell: (entries: object[]) => void) {}
        observe = () => queueMicrotask(() => this.tell([{ isIntersecting: true }]));
        disconnect = () => undefined;
      },
    ),
  );
  afterEach(() => vi.unstubAllGlobals());

  /** Opens a list. The server answers the calls in `answers` and refuses all others. */
  async function open(selectTerm: string, answers: Answers = {}, find = () => Promise.reject(new Error('denied'))) {
    const toasts: string[] = [];
    const order: string[] = [];
    const onSelect = vi.fn(() => order.push('chosen'));
    const c = vi.fn((key: string, _argument?: unknown) =>
      Promise.resolve(key in answers ? { status: 'success', data: answers[key], list: answers[key] } : refused),
    );
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiCtrl, useValue: { c } },
        {
          provide: UtilToasts,
          useValue: { create: (type: string) => toasts.push(type), say: (type: string) => toasts.push(type) },
        },
        { provide: Contacts, useValue: { find } },
        { provide: NavCtrl, useValue: { pop: async () => void order.push('closed') } },
      ],
    });
    const fixture = TestBed.createComponent(UtilSelectPage);
    fixture.componentRef.setInput('navParams', { selectTerm, onSelect, params: { brand: 'apple' } });
    const page = fixture.nativeElement as HTMLElement;
    fixture.autoDetectChanges();
    await vi.waitFor(() => expect(fixture.componentInstance.loading()).toBe(false));
    fixture.componentInstance.ionViewDidEnter();
    await fixture.whenStable();
    const rows = () => [...page.querySelectorAll<HTMLElement>('.option')];
    const texts = () => rows().map((row) => [...row.children].map((part) => part.textContent).join(' | '));
    const search = async (text: string) => {
      const bar = page.querySelector('input')!;
      bar.value = text;
      bar.dispatchEvent(new Event('input'));
      await fixture.whenStable();
    };
    return { page, rows, texts, search, toasts, order, onSelect, c };
  }

  const contact = { id: 'c1', name: 'Zélia', businessName: null, cpf: null, cnpj: null, description: 'prima' };
  const contacts = [
    contact,
    { ...contact, id: 'c2', name: null, businessName: 'Ateliê', cnpj: '11222333000181', description: null },
    { ...contact, id: 'c3', name: 'Bia', cpf: '52998224725', pixKey: 'bia@example.com', pixType: 'email' },
  ];
  const customer = { id: 'x', socialname: null, fullname: 'Abrigo', cnpj: null, cpf: null };

  it.each<[string, Answers, string[]]>([
    ['general:account_contacts', { 'userdata:GetContacts': contacts }, ['Ateliê', 'Bia | prima', 'Zélia | prima']],
    ['transfers:contacts_cpf', { 'userdata:GetContacts': contacts }, ['Ateliê', 'Bia | prima']],
    ['pix:pix_contacts', { 'userdata:GetContacts': contacts }, ['Bia | Email']],
    [
      'signup:occupations',
      {
        'signup:CBOCode_GetOccupationsList': [
          { name: 'MÚSICOS', code: '2' },
          { name: 'médicos', code: '1' },
        ],
      },
      ['Médicos', 'Músicos'],
    ],
    [
      'transfers:financial_institutions',
      { 'userdata:GetBanks': ['003', '637', '001', '999'].map((code) => ({ code, name: `Banco ${code}` })) },
      ['Banco 001 | 001', 'Banco 637 | 637', 'Banco 003 | 003', 'Banco 999 | 999'],
    ],
    ['userdata:institutions', { 'userdata:GetInstitutionsList': [{ id: 'i', __customer__: customer }] }, ['Abrigo']],
    ['userdata:models', { 'userdata:GetModelsList': [{ description: 'Modelo B', ebaoCode: 'b' }] }, ['Modelo B']],
    [
      'customs:occupations_category',
      {
        'customs:GetMagOccupationCategoryList': {
          occupationCategories: [
            { id: 10, name: 'Saúde' },
            { id: 9, name: 'Ensino' },
          ],
        },
      },
      ['Ensino', 'Saúde'],
    ],
  ])('lists the entries of %s', async (selectTerm, answers, expected) => {
    expect((await open(selectTerm, answers)).texts()).toEqual(expected);
  });

  it('offers the banks bundled with the app when the server sends none', async () => {
    vi.stubGlobal('fetch', async () => Response.json(banks));
    const { texts, order } = await open('transfers:financial_institutions');
    expect(texts()).toHaveLength(196);
    expect(texts().slice(0, 2)).toEqual(['Banco do Brasil S.A. | 001', 'Banco Santander (Brasil) S.A. | 033']);
    expect(order).toEqual([]);
  });

  it.each([
    ['general:account_contacts', [], true],
    ['transfers:contacts_cpf', [], false],
    ['userdata:brands', ['serverError'], true],
    ['general:local_contacts', ['error'], true],
    ['general:unheard_of', ['serverError'], true],
  ])('when %s fails to load, shows the toasts %j and closes the page: %s', async (selectTerm, messages, closes) => {
    const { toasts, order, onSelect } = await open(selectTerm);
    expect(toasts).toEqual(messages);
    expect(order).toEqual(closes ? ['closed'] : []);
    expect(onSelect).not.toHaveBeenCalled();
  });

  it('ignores accents and case, says when nothing matches, and shows all rows for an empty search', async () => {
    const { page, texts, search } = await open('general:account_contacts', { 'userdata:GetContacts': contacts });
    await search('ZELIA');
    expect(texts()).toEqual(['Zélia | prima']);
    await search('xyz');
    expect(page.textContent).toContain('Nenhum resultado encontrado.');
    await search('');
    expect(texts()).toHaveLength(3);
  });

  it.each([
    ['pix:pix_contacts', true],
    ['general:account_contacts', false],
  ])('says at once that %s is empty: %s', async (selectTerm, says) => {
    const { page } = await open(selectTerm, { 'userdata:GetContacts': [] });
    expect(page.textContent?.includes('Nenhum resultado encontrado.')).toBe(says);
  });

  it('reports the choice once, after the page has closed', async () => {
    const banks = { 'userdata:GetBanks': [{ code: '001', name: 'Banco do Brasil' }] };
    const { rows, order, onSelect } = await open('transfers:financial_institutions', banks);
    rows()[0].click();
    rows()[0].click();
    await vi.waitFor(() => expect(order).toEqual(['closed', 'chosen']));
    expect(onSelect).toHaveBeenCalledWith({ label: 'Banco do Brasil', value: '001' });
  });

  it('reports a contact from the phone as an object', async () => {
    const ana = { name: { formatted: 'Ana' }, emails: [], phoneNumbers: [{ value: '11987654321' }] };
    const { rows, onSelect } = await open('general:local_contacts', {}, (() => Promise.resolve([ana])) as never);
    rows()[0].click();
    await vi.waitFor(() => expect(onSelect).toHaveBeenCalled());
    expect(onSelect).toHaveBeenCalledWith({
      label: 'Ana',
      value: { name: ana.name, email: [], phone: ana.phoneNumbers },
    });
  });
});
