import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { EnvCtrl } from '@core/env-ctrl';
import { DashboardOpcoesPage } from './opcoes/opcoes.page';
import { DashboardServicosPage } from './servicos/servicos.page';

type Customer = Partial<Record<keyof EnvCtrl, unknown>> & { ios?: boolean };

/** The menu titles that a customer sees on a hub page. */
function titles(page: typeof DashboardOpcoesPage | typeof DashboardServicosPage, { ios = false, ...env }: Customer) {
  TestBed.configureTestingModule({
    providers: [{ provide: Platform, useValue: { is: (name: string) => ios && name === 'ios' } }],
  });
  Object.assign(TestBed.inject(EnvCtrl), env);
  const { menuItems } = TestBed.createComponent<DashboardOpcoesPage | DashboardServicosPage>(page).componentInstance;
  return menuItems()
    .filter(({ shown }) => shown !== false)
    .map(({ title }) => title);
}

const BASE = ['Lista de Contatos', 'Habilitação de Token', 'Habilitação de Biometria'];
const business = { envAppCnpj: true };

it.each<[string, Customer, string[]]>([
  ['a person', {}, ['Indicar Amigos', ...BASE]],
  ['a person with an iPhone', { ios: true }, BASE],
  [
    'a customer with coupons',
    { activeFeatures: ['transfer-coupon'] },
    ['Indicar Amigos', ...BASE, 'Cupom de Transferência'],
  ],
  ["a company's user whose role is not yet known", business, ['Indicar Amigos', ...BASE]],
  [
    "a company's holder",
    { ...business, isSubUser: false },
    ['Folha de Pagamento', 'Aprovações', 'Meus Usuários', 'Indicar Amigos', ...BASE],
  ],
  [
    'an invited user who may pay',
    { ...business, isSubUser: true, permissions: ['ted', 'ask-for-pix-transfer'] },
    ['Aprovações', 'Indicar Amigos', ...BASE],
  ],
  [
    'an invited user who may only request payments',
    { ...business, isSubUser: true, permissions: ['ask-for-payment'] },
    ['Indicar Amigos', ...BASE],
  ],
])('Serviços shows %s the right entries', (_, customer, expected) => {
  expect(titles(DashboardServicosPage, customer)).toEqual(expected);
});

it.each<[string, Customer, string[]]>([
  [
    'the holder',
    {},
    [
      'Meus Dados',
      'Configurar Marketplace',
      'Meu Cartão',
      'QRCode',
      'Autorização de Dependentes',
      'Pergunta de Segurança',
      'Meus Limites',
    ],
  ],
  [
    'an invited user',
    { isSubUser: true },
    ['Meus Dados', 'QRCode', 'Pergunta de Segurança', 'Meus Limites', 'Autorização de Dependentes'],
  ],
])('Opções shows %s the right entries as soon as it opens', (_, customer, first) => {
  const rest = ['Central de Privacidade', 'Status da Conta', 'Sair da Conta'];
  expect(titles(DashboardOpcoesPage, { activeFeatures: ['dependents'], ...customer })).toEqual([...first, ...rest]);
});
