import { Component, input } from '@angular/core';
import { Busy } from '@kit/busy';
import { NavCtrl } from '@kit/nav-ctrl';
import { UtilNative } from '@kit/util-native';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import type { DocumentImages, PhotoParams } from './document-images';

/** Explains what the selfie must show, and opens the camera. */
@Component({
  selector: 'page-cadastro-07-enviar-selfie-intro',
  template: `
    <notice
      main="Tirar foto"
      [headings]="['Envie uma foto sua de forma que possamos identificar facilmente seu rosto.']"
      (mainTapped)="action__takePicture()"
    >
      <div class="frame"><img src="assets/imgs/pages/cadastro/07-enviar-selfie-intro/illustration.png" alt="" /></div>
    </notice>
  `,
  imports: [Notice],
})
export class Cadastro07EnviarSelfieIntroPage {
  readonly navParams = input.required<PhotoParams & { documentImages: DocumentImages }>();
  readonly pages = { 'confirmar-foto': screens.Cadastro07ConfirmarFotoPage };

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly busy: Busy,
    private readonly utilNative: UtilNative,
  ) {}

  async action__takePicture() {
    await this.busy.run(this, async () => {
      const selfie = await this.utilNative.takePicture();
      if (!selfie) return;
      const { documentImages, ...whose } = this.navParams();
      await this.navCtrl.setRoot(this.pages['confirmar-foto'], {
        ...whose,
        documentImages: { ...documentImages, selfie },
      });
    });
  }
}
