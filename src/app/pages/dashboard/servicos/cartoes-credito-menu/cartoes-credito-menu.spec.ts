import { TestBed } from '@angular/core/testing';
import { ApiCtrl } from '@core/api-ctrl';
import { EnvCtrl } from '@core/env-ctrl';
import { Events } from '@core/events';
import { Gates } from '@kit/gates';
import { Fees } from '@kit/money/fees';
import { NavCtrl } from '@kit/nav-ctrl';
import { DashboardServicosCartoesCreditoMenuPage } from './cartoes-credito-menu.page';
import { DashboardServicosCashInPage } from '../cash-in/cash-in.page';

const CARD = { id: '1', status: 'active', lastDigits: '4321', master: true, holderName: '', cardBrand: '' };

function setUp(answer: unknown) {
  const calls: unknown[] = [];
  const pushed: unknown[] = [];
  const yes = () => Promise.resolve(true);
  const provide = (type: unknown, useValue: object) => ({ provide: type, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(ApiCtrl, { c: (...call: unknown[]) => (calls.push(call.slice(0, 2)), Promise.resolve(answer)) }),
      provide(Fees, { ofCustomer: () => Promise.resolve(undefined) }),
      provide(Gates, { holder: () => true, softToken: yes, documents: yes, documentsState: yes }),
      provide(NavCtrl, { push: (_: unknown, params: unknown) => pushed.push(params) }),
    ],
  });
  return { calls, pushed };
}

it('uses the receiver named by an event for later taps too, and ignores events once the page is closed', async () => {
  const { pushed } = setUp({ status: 'success', data: [CARD] });
  const menu = TestBed.createComponent(DashboardServicosCartoesCreditoMenuPage);
  const split = { documentNumber: '11111100349' };
  const events = TestBed.inject(Events);
  events.publish('cartoes-credito:go', 'cash-in', split);
  await menu.whenStable();
  await new Promise((resolve) => setTimeout(resolve));
  await menu.componentInstance.go('cash-in');
  expect(pushed).toEqual([
    { mainCard: CARD, split },
    { mainCard: CARD, split },
  ]);
  menu.destroy();
  events.publish('cartoes-credito:go', 'cash-in');
  await new Promise((resolve) => setTimeout(resolve));
  expect(pushed).toHaveLength(2);
});

it.each([
  ['11111100349', 'userdata:GetUserByCpf', { fullname: ' Carla Moreira Dias ' }, 'CARLA MOREIRA DIAS'],
  ['99999993000114', 'userdata:GetUserByCnpj', { socialname: 'Cometa', fullname: 'Zé' }, 'COMETA'],
])('shows the name of the receiver with document %s', async (documentNumber, call, data, name) => {
  const { calls } = setUp({ status: 'success', data });
  const page = TestBed.createComponent(DashboardServicosCashInPage);
  page.componentRef.setInput('navParams', { mainCard: CARD, split: { documentNumber } });
  await page.whenStable();
  expect(calls).toEqual([[call, { userLogin: documentNumber }]]);
  expect((page.nativeElement as HTMLElement).querySelector('h2')?.textContent).toContain(`na conta de ${name} usando`);
});

it('hides the cash-in entry from invited users', () => {
  setUp(undefined);
  TestBed.inject(EnvCtrl).isSubUser = true;
  const menu = TestBed.createComponent(DashboardServicosCartoesCreditoMenuPage);
  menu.detectChanges();
  const text = (menu.nativeElement as HTMLElement).textContent;
  expect(text).toContain('Cadastrar Cartão de Crédito');
  expect(text).not.toContain('Cash-in por Cartão');
});
