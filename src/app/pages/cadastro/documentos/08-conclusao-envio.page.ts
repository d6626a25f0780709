import { Component, type OnInit, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import type { PhotoParams } from './document-images';

/** Says that the documents are under review, and how long that can take. */
@Component({
  selector: 'page-cadastro-08-conclusao-envio',
  template: `
    <notice
      picture="pages/login/09-documentations-approval/in-process/processo"
      main="Entendi!"
      [headings]="['Seus documentos foram enviados para análise']"
      (mainTapped)="action__continue()"
    >
      <p>O processo é rápido, e serve para garantir sua segurança para realizar e receber suas transações.</p>
      @if (deadline(); as deadline) {
        <p>Sua conta ficará em análise por no máximo {{ deadline.quantity }} {{ deadline.unit }}.</p>
      }
    </notice>
  `,
  imports: [Notice],
})
export class Cadastro08ConclusaoEnvioPage implements OnInit {
  readonly navParams = input.required<PhotoParams>();
  readonly pages = { 'completar-dados': screens.Cadastro09CompletarDadosPage, tracking: screens.Login07TrackingPage };
  readonly deadline = signal<{ quantity: number; unit: string } | undefined>(undefined);

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
  ) {}

  async ngOnInit() {
    const result = await this.apiCtrl.c('userdata:GetAdhesionValidationProcessDeadline');
    if (result.status === 'success') this.deadline.set(result.data);
  }

  async action__continue() {
    const { userID, isLogin } = this.navParams();
    if (isLogin) await this.navCtrl.setRoot(this.pages.tracking);
    else await this.navCtrl.setRoot(this.pages['completar-dados'], { userID });
  }
}
