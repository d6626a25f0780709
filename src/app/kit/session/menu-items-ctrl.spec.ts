import type { Platform } from '@ionic/angular/platform';
import type { ApiCtrl } from '@core/api-ctrl';
import type { ApiResult } from '@core/api-types';
import type { AvailableFeatures } from '@core/endpoints/userdata';
import { EnvCtrl } from '@core/env-ctrl';
import { Events } from '@core/events';
import { PageLife } from '@core/page-life';
import { MenuItemsCtrl } from './menu-items-ctrl';

interface Case {
  answer?: AvailableFeatures | string[];
  company?: boolean;
  isSubUser?: boolean;
  permissions?: string[];
  ios?: boolean;
  shortName?: string;
}

const done = <T>(data?: T): Promise<ApiResult<T>> =>
  Promise.resolve(data === undefined ? { status: 'error' } : { status: 'success', data });

function setUp({ answer, company = false, isSubUser, permissions = [], ios = false, shortName = 'Orvane' }: Case) {
  const envCtrl = Object.assign(new EnvCtrl(), { envAppCnpj: company, isSubUser, permissions });
  const apiCtrl = {
    c: (key: string) => (key === 'userdata:GetPartnerInfo' ? done({ shortName }) : done(answer)),
  } as unknown as ApiCtrl;
  const menuItemsCtrl = new MenuItemsCtrl(
    apiCtrl,
    envCtrl,
    new PageLife(),
    { is: () => ios } as unknown as Platform,
    new Events(),
  );
  const titles = () => menuItemsCtrl.menuItems().map((row) => row.map(({ title }) => title).join(', '));
  return { menuItemsCtrl, envCtrl, titles };
}

const PERSON = 'Colocar Dinheiro, Enviar Dinheiro, Consultas, Pagar Contas, Emitir Cobrança';
const LISTS = 'Boletos Bancários Emitidos, Pagamentos Realizados, Transf. do Bem';

it.each<[string, Case, string[]]>([
  [
    'a person whose partner sells no insurance',
    { answer: ['pix'] },
    [`${PERSON}, Meu Cartão`, `Receber Via Orvane, Extrato, 2ª Via de Recibos, ${LISTS}`],
  ],
  [
    'a person whose partner sells insurance',
    { answer: { activeFeatures: ['mag'] } },
    [`${PERSON}, Benefícios`, `Receber Via Orvane, Extrato, Meu Cartão, ${LISTS}`],
  ],
  [
    'a person while the features and the name of the partner are unknown',
    { shortName: '' },
    [`${PERSON}, Benefícios`, `Receber Via QRCode, Extrato, Meu Cartão, ${LISTS}`],
  ],
  [
    'a company with cashback',
    { company: true, isSubUser: false, answer: ['insurance', 'corvento-cashback'] },
    [
      'Cashback, Enviar Dinheiro, Consultas, Pagar Contas, Emitir Cobrança, Meu Cartão',
      'Vender Via Orvane, Extrato, 2ª Via de Recibos, Boletos Bancários Emitidos, Colocar Dinheiro, Transf. do Bem',
    ],
  ],
  [
    'an invited user who may only ask for TEDs and payments, on an iPhone',
    { company: true, isSubUser: true, permissions: ['ask-for-ted', 'ask-for-payment'], ios: true },
    [
      'Colocar Dinheiro, Cadastrar TED, Consultas, Cadastrar Faturas, Emitir Cobrança, Meu Cartão',
      'Extrato, 2ª Via de Recibos, Boletos Bancários Emitidos, Pagamentos Realizados, Transf. Realizadas',
    ],
  ],
])('builds the same menu at every load for %s', async (_, given, expected) => {
  const { menuItemsCtrl, titles } = setUp(given);
  for (const load of [1, 2, 3]) {
    await menuItemsCtrl.loadMenu();
    expect(titles(), `load ${load}`).toEqual(expected);
  }
});

it("shows the partner's own menu, but renames the payment code and replaces donations on iPhones", async () => {
  const menu = [
    [
      { title: 'Transf. do Bem', key: 'realizar-doacoes', tick: true },
      { title: 'QRCode', key: 'meu-qrcode', tick: false },
    ],
  ];
  const answer = { activeFeatures: ['corvento-cashback'], featuresCustomized: menu };
  const { menuItemsCtrl, envCtrl, titles } = setUp({ answer, company: true, isSubUser: true, ios: true });
  await menuItemsCtrl.loadMenu();
  expect(titles()).toEqual(['Transf. Realizadas, Vender Via Orvane']);
  expect(menuItemsCtrl.menuItems()[0][0]).toMatchObject({ key: 'transferencias-realizadas', tick: true });
  expect(envCtrl).toMatchObject({ featuresCustomized: true, activeFeatures: ['corvento-cashback'] });
});

it('shows no company menu before it is known who has signed in', async () => {
  const { menuItemsCtrl, envCtrl, titles } = setUp({ company: true, answer: [] });
  let found!: () => void;
  const load = menuItemsCtrl.loadMenu(new Promise<void>((resolve) => (found = resolve)));
  await new Promise((resolve) => setTimeout(resolve));
  expect(titles()).toEqual([]);
  envCtrl.isSubUser = true;
  found();
  await load;
  expect(titles()[1]).toMatch(/^Extrato/);
});
