import { Component, type OnInit, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { type CallOptions, SILENT } from '@core/api-types';
import type { PrivacySettings } from '@core/endpoints/userdata';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PrivacyTerms } from './privacy-terms';

const ALL_OFF: PrivacySettings = {
  promoPush: false,
  promoSms: false,
  promoEmail: false,
  promoCall: false,
  promoWhatsapp: false,
  totalPrivacyMode: false,
  profileBasedDecisions: false,
};

/** Picks the settings out of the server's record. What the customer has never agreed to is off. */
const settingsOf = (record: Partial<PrivacySettings>) =>
  Object.fromEntries(
    Object.keys(ALL_OFF).map((key) => [key, !!record[key as keyof PrivacySettings]]),
  ) as unknown as PrivacySettings;

interface Switch {
  key: keyof PrivacySettings;
  label: string;
  explanation?: string;
}
const PROMOTIONS: Switch[] = [
  { key: 'promoPush', label: 'Push e SMS' },
  { key: 'promoEmail', label: 'E-mail' },
  { key: 'promoCall', label: 'Ligação' },
  { key: 'promoWhatsapp', label: 'Whatsapp' },
];
const USE_OF_DATA: Switch[] = [
  {
    key: 'totalPrivacyMode',
    label: 'Modo de privacidade total',
    explanation:
      'Essa opção limita o uso de todos os dados que não são imprescindíveis ao seu uso no APP, como por exemplo o envio de notificações promocionais.',
  },
  {
    key: 'profileBasedDecisions',
    label: 'Decisões baseadas no meu perfil',
    explanation:
      'Desativar essa opção faz com que nenhuma ação ou informação seja enviada a você com base no seu padrão de uso do aplicativo. Isso inclui sugestões de aumento de limite, recomendações na loja, e outros.',
  },
];

/** The customer's consent to messages and uses of data. Each switch is saved immediately. */
@Component({
  selector: 'page-dashboard-opcoes-central-privacidade-configuracao-privacidade-geral',
  templateUrl: './configuracao-privacidade-geral.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, PrivacyTerms],
})
export class DashboardOpcoesCentralPrivacidadeConfiguracaoPrivacidadeGeralPage implements OnInit {
  readonly sections = [
    { heading: 'Recebimento de promoções e informativos', switches: PROMOTIONS },
    { heading: '', switches: USE_OF_DATA },
  ];
  /** The settings on the server, which must always be sent together. Undefined while they are unknown. */
  readonly stored = signal<PrivacySettings | undefined>(undefined);
  /** The change that is being saved. */
  readonly change = signal<Partial<PrivacySettings>>({});
  /** What the switches show. */
  readonly items = computed(() => ({ ...ALL_OFF, ...this.stored(), ...this.change() }));
  readonly failed = signal(false);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
  ) {}

  async ngOnInit() {
    await this.action__getPrivacitySetting();
  }

  async action__getPrivacitySetting(options?: CallOptions) {
    const result = await this.apiCtrl.c('userdata:GetPrivacySettings', undefined, options);
    this.stored.set(result.status === 'success' ? settingsOf(result.data.privacySettings) : undefined);
    this.failed.set(!this.stored());
  }

  async action__handleToggleChange(value: boolean, key: keyof PrivacySettings) {
    // Customers who left now would never learn that a consent could not be withdrawn.
    await this.busy.hold(this, async () => {
      this.change.set({ [key]: value, ...(key === 'promoPush' && { promoSms: value }) });
      try {
        await this.action__save();
      } finally {
        this.change.set({});
      }
    });
  }

  private async action__save() {
    const wanted = this.items();
    const result = await this.apiCtrl.c('userdata:SetPrivacySettings', wanted);
    if (result.status === 'success') this.stored.set(settingsOf(result.data.privacySettings ?? wanted));
    else await this.action__getPrivacitySetting(SILENT); // the change may have been saved despite the error
  }
}
