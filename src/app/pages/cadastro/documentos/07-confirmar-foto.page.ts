import { Component, input, linkedSignal, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Position } from '@kit/position';
import { screens } from '@screens';
import { PhotoConfirm } from '../photo-confirm';
import { type DocumentImages, type PhotoParams, refusalOf } from './document-images';

/** How many selfies the server may judge until the app is restarted, for all applicants together. */
const MAX_SELFIES = 8;

/** Shows the selfie for confirmation and sends it. The server then compares it with the document. */
@Component({
  selector: 'page-cadastro-07-confirmar-foto',
  template: `
    <page-header title="Confirme se a foto ficou boa" [back]="false" />
    <photo-confirm
      confirm="Ficou perfeita"
      [photo]="selfie()"
      [refusal]="refusal()"
      (retaken)="action__replace($event)"
      (confirmed)="action__finish()"
    >
      <p>
        Envie uma foto sua de forma que possamos identificar facilmente seu rosto.
        <button type="button" class="link" (click)="action__restart()">Fotografar o documento de novo</button>
      </p>
    </photo-confirm>
  `,
  imports: [PAGE_FRAME, PhotoConfirm],
})
export class Cadastro07ConfirmarFotoPage {
  readonly navParams = input.required<PhotoParams & { documentImages: DocumentImages }>();
  readonly pages = {
    'conclusao-envio': screens.Cadastro08ConclusaoEnvioPage,
    'enviar-documentos-intro': screens.Cadastro06EnviarDocumentosIntroPage,
  };
  readonly selfie = linkedSignal(() => this.navParams().documentImages.selfie);
  readonly refusal = signal<string | undefined>(undefined);

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly busy: Busy,
    private readonly position: Position,
    private readonly utilToasts: UtilToasts,
  ) {}

  action__replace(selfie: string) {
    this.refusal.set(undefined);
    this.selfie.set(selfie);
  }

  /** Starts over with the document: its photos may be the reason for the refusal. */
  async action__restart() {
    const { userID, isLogin } = this.navParams();
    await this.navCtrl.setRoot(this.pages['enviar-documentos-intro'], { userID, isLogin });
  }

  async action__finish() {
    await this.busy.run(this, async () => {
      if (this.envCtrl.photoLimit >= MAX_SELFIES) {
        const message =
          'Você atingiu o limite de fotos por enquanto. Para tentar novamente, feche o aplicativo e abra-o outra vez.';
        return void this.utilToasts.create('error', { message });
      }
      const result = await this.apiCtrl.c(
        'signup:UserSignup_SeparatedDocumentImages',
        { selfie: this.selfie() },
        { params: { userID: this.navParams().userID } },
      );
      this.refusal.set(refusalOf(result));
      const isAccepted = result.status === 'success' && (await this.validatePictures());
      // A lost connection or an unknown position does not count as an attempt.
      if (isAccepted || this.refusal()) this.envCtrl.photoLimit++;
    });
  }

  private async validatePictures(): Promise<boolean> {
    const place = await this.position.get({
      options: { enableHighAccuracy: false, timeout: 8000, maximumAge: 0 },
      alert:
        'Para sua segurança precisamos da sua localização para enviar as fotos! Por favor, altere as configurações de permissão e ative o GPS.',
    });
    if (!place) return false;
    const { userID, isLogin } = this.navParams();
    const result = await this.apiCtrl.c(
      'signup:UserSignup_ValidateDocumentImages',
      { localization: `${place.lat},${place.lng}` },
      { params: { userID } },
    );
    this.refusal.set(refusalOf(result));
    if (result.status === 'error') return false;
    await this.navCtrl.setRoot(this.pages['conclusao-envio'], { userID, isLogin });
    return true;
  }
}
