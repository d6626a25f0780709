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

  /** Opens an address that comes from a server, a merchant or a customer, in the phone's browser. */
  async openAddress(address: string) {
    try {
      await this.iab.create(address);
    } catch {
      void this.utilToasts.say('error', 'Não foi possível abrir este endereço.');
    }
  }

  /** Takes a photo. Returns the Base64 text of a JPEG that fits 1200 x 1200, or false if there is none. */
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
