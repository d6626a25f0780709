import { Injectable } from '@angular/core';
import { PageLeft, PageLife } from '@core/page-life';
import { UtilToasts } from '@core/util-toasts';
import { InAppBrowser } from '@native/browser';
import { Camera, fit } from '@native/camera';

@Injectable({ providedIn: 'root' })
export class UtilNative {
  constructor(
    private readonly camera: Camera,
    private readonly life: PageLife,
    private readonly utilToasts: UtilToasts,
    private readonly iab: InAppBrowser,
  ) {}

  /** An address that the app has from a server, a shop or a customer, in the browser of the phone. */
  async openAddress(address: string) {
    try {
      await this.iab.create(address);
    } catch {
      void this.utilToasts.say('error', 'Não foi possível abrir este endereço.');
    }
  }

  /** A new photo as the Base64 text of a JPEG that fits 1200 x 1200; false when there is none. */
  async takePicture(): Promise<string | false> {
    try {
      return await fit(await this.life.here(this.camera.getPicture('camera', this.life.staying())));
    } catch (error) {
      if (error instanceof PageLeft) throw error;
      if ((error as Error | undefined)?.message !== 'No Image Selected') {
        void this.utilToasts.create('error', {
          message: 'Ocorreu um erro ao tentar acessar a câmera. Por favor, tente novamente mais tarde.',
        });
      }
      return false;
    }
  }
}
