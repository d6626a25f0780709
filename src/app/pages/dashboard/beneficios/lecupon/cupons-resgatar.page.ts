import { Component, type OnInit, computed, input, linkedSignal, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { BACKGROUND, QUIET } from '@core/api-types';
import type {
  LecuponAuth,
  LecuponBranch,
  LecuponOrganization,
  LecuponTicket,
  LecuponTicketDetails,
} from '@core/endpoints/customs';
import { html } from '@core/markup';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { Scanner } from '@kit/scanner';
import { Share } from '@kit/share';
import { UtilNative } from '@kit/util-native';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { confirmationKey } from './club';

interface Redemption extends LecuponAuth {
  organization: LecuponOrganization;
  branch: LecuponBranch;
  ticket: LecuponTicket;
  template: string;
}

const CODE = '1. Clique em gerar código para ganhar seu código exclusivo.';
const SHOP = '1. Clique no botão "ir para a Loja" e faça suas compras normalmente.';
/** The steps to redeem a coupon, by its template. */
const STEPS: Record<string, string[] | undefined> = {
  link: [SHOP, '2. Antes de finalizar a compra digite o código promocional abaixo e resgate seu cupom!'],
  link_without_code: [SHOP],
  default: ['1. Informe seu CPF no caixa da filial.'],
  coupon_code: [CODE, '2. Para garantir o resgate do cupom vá até a filial antes que a promoção acabe!'],
  qrcode: [
    '1. Clique no botão "Abrir Scanner" para abrir o leitor de QRCode.',
    '2. Aponte sua câmera para o código disponível na filial participante.',
    CODE.replace('1', '3'),
  ],
};

/** Shows how to redeem a coupon, with the code, link or scanner that it needs. */
@Component({
  selector: 'page-dashboard-beneficios-lecupon-cupons-resgatar',
  templateUrl: './cupons-resgatar.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, RecordList],
})
export class DashboardBeneficiosLecuponCuponsResgatarPage implements OnInit {
  readonly navParams = input.required<Redemption>();
  readonly template = linkedSignal(() => this.navParams().template);
  readonly steps = computed(() => STEPS[this.template()]);
  /** The loading state of the coupon's details, which only online stores have. */
  readonly state = signal<'waiting' | 'failed' | 'ready'>('ready');
  readonly ticketDetails = signal<LecuponTicketDetails | undefined>(undefined);
  readonly isOnline = computed(() => this.template().startsWith('link'));
  /** The code generated for this customer. */
  readonly code = signal('');
  /** From the QR code displayed at the branch. */
  readonly confirmation_key = signal('');
  readonly isScanNeeded = computed(() => this.template() === 'qrcode' && !this.confirmation_key());

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly scanner: Scanner,
    private readonly share: Share,
    private readonly utilNative: UtilNative,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    if (this.isOnline()) await this.handleTicketDetails();
  }

  handleClose() {
    return this.navCtrl.pop();
  }

  async handleTicketDetails() {
    const { authData, organization, ticket } = this.navParams();
    this.state.set('waiting');
    const request = { authData, organization_id: organization.id, id: ticket.id };
    const result = await this.apiCtrl.c('customs:ListTicketsDetails', request, QUIET);
    this.state.set(result.status === 'success' ? 'ready' : 'failed');
    if (result.status === 'error') return;
    this.template.set(result.data.code ? 'link' : 'link_without_code');
    this.ticketDetails.set(result.data);
    this.handleRedeemedTickets();
  }

  action__copyTicketCode(code: string) {
    return this.share.copy(code, 'Codigo copiado com sucesso!');
  }

  action__openTicketlink(address: string) {
    return this.utilNative.openAddress(address);
  }

  /** Each customer gets a limited number of codes, so nobody can leave the page before the code arrives. */
  async action__getTicketCode() {
    const { authData, organization, ticket } = this.navParams();
    const confirmation_key = this.confirmation_key();
    await this.busy.hold(this, async () => {
      const result = await this.apiCtrl.c('customs:GetTicketCode', {
        authData,
        organization_id: organization.id,
        coupon_id: ticket.id,
        ...(confirmation_key && { confirmation_key }),
      });
      if (result.status === 'error') return;
      const { error, coupon_number: code } = result.data;
      if (error) return void this.utilToasts.say('error', html`${error}`, 6000);
      if (!code) return void this.utilToasts.create('serverError');
      this.code.set(code);
      this.handleRedeemedTickets();
    });
  }

  async handleReadQrcode() {
    const text = await this.scanner.read({ format: 'qr' });
    if (text === undefined) return;
    const key = confirmationKey(text);
    if (key) this.confirmation_key.set(key);
    else void this.utilToasts.say('error', 'Este QRCode não é de um cupom. Por favor, tente novamente.');
  }

  /** Records the redemption for the club. Silent on failure: the customer has the coupon in any case. */
  private handleRedeemedTickets() {
    const { organization, branch, ticket } = this.navParams();
    const code = this.code();
    void this.apiCtrl.c(
      'customs:SaveRedeemedTickets',
      {
        organization_id: organization.id,
        organization_name: organization.name,
        branchId: branch.branchId || 0,
        ticketId: ticket.id,
        template: this.template(),
        ...(code && { code }),
      },
      BACKGROUND,
    );
  }
}
