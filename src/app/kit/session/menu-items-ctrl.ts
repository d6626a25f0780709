import { Injectable, computed, signal } from '@angular/core';
import { BACKGROUND } from '@core/api-types';
import { Platform } from '@ionic/angular/platform';
import { ApiCtrl } from '@core/api-ctrl';
import type { AvailableFeatures, MenuTile } from '@core/endpoints/userdata';
import { EnvCtrl } from '@core/env-ctrl';
import { Events } from '@core/events';
import { PageLife } from '@core/page-life';

const tile = (title: string, key: string): MenuTile => ({ title, key, tick: false });

/** The home menu. Loading it also puts the partner's features and name into `EnvCtrl`. */
@Injectable({ providedIn: 'root' })
export class MenuItemsCtrl {
  private readonly rows = signal<MenuTile[][]>([]);
  private readonly qrTitle = signal<string | undefined>(undefined);
  /** Whether the server has sent the partner's features in this session. */
  isKnown = false;

  /** Each row is a slide; empty until the first load of the session. */
  readonly menuItems = computed(() => {
    const title = this.qrTitle();
    return this.rows().map((row) =>
      row.map((entry) => (title && entry.key === 'meu-qrcode' ? { ...entry, title } : entry)),
    );
  });

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly life: PageLife,
    private readonly platform: Platform,
    events: Events,
  ) {
    events.subscribe('user:gone', () => {
      this.rows.set([]);
      this.isKnown = false;
    });
  }

  /** A company's menu depends on who has signed in: `subUserInfo` is the look-up to wait for. */
  loadMenu(subUserInfo?: Promise<unknown>): Promise<void> {
    return this.life.here(this.load(subUserInfo));
  }

  private async load(subUserInfo?: Promise<unknown>) {
    void this.loadPartnerName();
    const [result] = await Promise.all([
      this.apiCtrl.c('userdata:GetAvailableFeatures', undefined, BACKGROUND),
      subUserInfo,
    ]);
    if (result.status === 'success') this.isKnown = true;
    this.rows.set(this.build(result.status === 'success' ? result.data : undefined));
  }

  private build(answer?: AvailableFeatures | string[]): MenuTile[][] {
    const { activeFeatures, featuresCustomized }: Partial<AvailableFeatures> = Array.isArray(answer)
      ? { activeFeatures: answer }
      : (answer ?? {});
    if (activeFeatures) this.envCtrl.activeFeatures = activeFeatures;
    if (featuresCustomized?.length) {
      this.envCtrl.featuresCustomized = true;
      return this.platform.is('ios') ? featuresCustomized.map(withoutDonations) : featuresCustomized;
    }
    const rows = this.defaultRows();
    if (activeFeatures) applyFeatures(rows, activeFeatures);
    if (this.envCtrl.envAppCnpj) this.applyCompany(rows);
    return rows;
  }

  private defaultRows(): [MenuTile[], MenuTile[]] {
    return [
      [
        tile('Colocar Dinheiro', 'colocar-dinheiro'),
        tile('Enviar Dinheiro', 'enviar-dinheiro'),
        tile('Consultas', 'consultas'),
        tile('Pagar Contas', 'pagar-contas'),
        tile('Emitir Cobrança', 'emitir-boleto'),
        tile('Benefícios', 'beneficios'),
      ],
      [
        tile('QRCode', 'meu-qrcode'),
        tile('Extrato', 'extrato'),
        tile('Meu Cartão', 'meu-cartao'),
        tile('Boletos Bancários Emitidos', 'boletos-emitidos'),
        tile('Pagamentos Realizados', 'pagamentos-realizados'),
        this.platform.is('ios')
          ? tile('Transf. Realizadas', 'transferencias-realizadas')
          : tile('Transf. do Bem', 'realizar-doacoes'),
      ],
    ];
  }

  private applyCompany([first, second]: [MenuTile[], MenuTile[]]) {
    const { isSubUser, permissions } = this.envCtrl;
    withoutBenefits([first, second]);
    if (isSubUser) second.shift(); // removes the company's own payment code
    if (permissions.includes('ask-for-ted')) first[1] = tile('Cadastrar TED', 'cadastrar-ted');
    if (permissions.includes('ask-for-payment')) first[3] = tile('Cadastrar Faturas', 'cadastrar-faturas');
  }

  private async loadPartnerName() {
    const result = await this.apiCtrl.c('userdata:GetPartnerInfo', this.envCtrl.partnerID, {
      showLoader: false,
      forSession: true,
    });
    const shortName = result.status === 'success' && result.data.shortName;
    if (shortName) this.envCtrl.partnerShortName = shortName;
    this.qrTitle.set(`${this.envCtrl.envAppCnpj ? 'Vender' : 'Receber'} Via ${shortName || 'QRCode'}`);
  }
}

function applyFeatures([first, second]: [MenuTile[], MenuTile[]], features: string[]) {
  if (!features.includes('insurance') && !features.includes('mag')) withoutBenefits([first, second]);
  if (features.includes('corvento-cashback')) {
    second[4] = first[0];
    first[0] = tile('Cashback', 'cashback');
  }
}

function withoutBenefits([first, second]: [MenuTile[], MenuTile[]]) {
  first[5] = tile('Meu Cartão', 'meu-cartao');
  second[2] = tile('2ª Via de Recibos', 'pagamentos-realizados');
}

/** The app takes no donations on iPhones. */
function withoutDonations(row: MenuTile[]): MenuTile[] {
  const index = row.findIndex(({ title }) => title === 'Transf. do Bem');
  return row.map((entry, position) =>
    position === index ? { ...entry, title: 'Transf. Realizadas', key: 'transferencias-realizadas' } : entry,
  );
}
