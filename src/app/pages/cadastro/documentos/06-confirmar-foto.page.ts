import { Component, input, linkedSignal, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { DocumentPhoto } from '@core/endpoints/signup';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { DocumentTips } from '@kit/photo/document-tips';
import { UtilNative } from '@kit/util-native';
import { screens } from '@screens';
import { PhotoConfirm } from '../photo-confirm';
import { type DocumentImages, type PhotoParams, refusalOf } from './document-images';

/** Shows the photo of the document's front for confirmation and sends it, then does the same with the back. */
@Component({
  selector: 'page-cadastro-06-confirmar-foto',
  template: `
    <page-header title="Confirme se a foto ficou boa" [back]="false" />
    <photo-confirm
      [photo]="documentImages()[currentStage()]"
      [confirm]="currentStage() === 'front' ? 'Ok! Tirar foto do verso' : 'Ficou perfeita'"
      [refusal]="refusal()"
      (retaken)="keep(currentStage(), $event)"
      (confirmed)="currentStage() === 'front' ? action__continue() : action__finish()"
    >
      <section document-tips></section>
    </photo-confirm>
  `,
  imports: [PAGE_FRAME, DocumentTips, PhotoConfirm],
})
export class Cadastro06ConfirmarFotoPage {
  readonly navParams = input.required<PhotoParams & { base64Image: string }>();
  readonly pages = { 'enviar-selfie-intro': screens.Cadastro07EnviarSelfieIntroPage };
  readonly currentStage = signal<'front' | 'back'>('front');
  readonly refusal = signal<string | undefined>(undefined);
  readonly documentImages = linkedSignal<DocumentImages>(() => ({
    front: this.navParams().base64Image,
    back: '',
    selfie: '',
  }));

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly utilNative: UtilNative,
  ) {}

  keep(stage: 'front' | 'back', photo: string) {
    this.refusal.set(undefined);
    this.documentImages.update((images) => ({ ...images, [stage]: photo }));
  }

  async action__continue() {
    await this.busy.run(this, async () => {
      const isSent = await this.send({ frontDocumentPhoto: this.documentImages().front });
      const back = isSent && (await this.utilNative.takePicture());
      if (!back) return;
      this.keep('back', back);
      this.currentStage.set('back');
    });
  }

  async action__finish() {
    await this.busy.run(this, async () => {
      const { userID, isLogin } = this.navParams();
      const documentImages = this.documentImages();
      if (!(await this.send({ rearDocumentPhoto: documentImages.back }))) return;
      await this.navCtrl.setRoot(this.pages['enviar-selfie-intro'], { userID, isLogin, documentImages });
    });
  }

  private async send(photo: DocumentPhoto): Promise<boolean> {
    const { userID } = this.navParams();
    const result = await this.apiCtrl.c('signup:UserSignup_SeparatedDocumentImages', photo, { params: { userID } });
    this.refusal.set(refusalOf(result));
    return result.status === 'success';
  }
}
