import { Injectable, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { CustomerRecord } from '@core/customer-record';
import { Events } from '@core/events';
import { PageLeft, PageLife } from '@core/page-life';
import type { UserInfo } from '@core/user-info';
import { UtilToasts } from '@core/util-toasts';
import { Camera } from '@native/camera';
import { Crop } from '@native/crop';
import { Storage } from '@native/storage';

/** Loads and changes the customer's picture, and keeps it, so that the home page shows it at once when reopened. */
@Injectable({ providedIn: 'root' })
export class ProfilePicture {
  /** A data URL. */
  readonly profilePicture = signal<string | undefined>(undefined);
  readonly updatingPicture = signal(false);
  private address?: string | null;
  private isChoosing = false;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly camera: Camera,
    private readonly crop: Crop,
    private readonly customerRecord: CustomerRecord,
    private readonly life: PageLife,
    private readonly storage: Storage,
    private readonly utilToasts: UtilToasts,
    events: Events,
  ) {
    events.subscribe('user:gone', () => {
      this.address = undefined;
      this.profilePicture.set(undefined);
      this.updatingPicture.set(false);
    });
  }

  async action__getProfilePicture(user: UserInfo | null): Promise<void> {
    const address = user?.profilepicture;
    if (address === this.address && this.profilePicture()) return;
    this.address = address;
    const isElsewhere = !!address?.startsWith('https://');
    this.updatingPicture.set(isElsewhere);
    this.profilePicture.set(address?.startsWith('data:image/') ? address : undefined);
    if (!isElsewhere) return;
    const picture = await asDataAddress(address!);
    if (address !== this.address) return;
    this.profilePicture.set(picture);
    this.updatingPicture.set(false);
  }

  async action__updateProfilePicture(): Promise<void> {
    if (this.isChoosing || this.updatingPicture()) return;
    this.isChoosing = true;
    try {
      const picture = await this.crop.crop(await this.life.here(this.camera.getPicture('library')));
      if (picture) await this.send(picture.split(';base64,')[1]);
    } catch (error) {
      if (error instanceof PageLeft || (error as Error | undefined)?.message === 'No Image Selected') return;
      void this.utilToasts.say(
        'error',
        'Ops! Ocorreu um erro ao alterar imagem. Por favor, tente novamente mais tarde.',
      );
    } finally {
      this.isChoosing = false;
    }
  }

  private async send(imageData: string) {
    const sender = await this.storage.get('general:data:user_info');
    this.updatingPicture.set(true);
    const result = await this.apiCtrl.c(
      'userdata:UpdateProfilePicture',
      { imageData },
      { showLoader: false, forSession: true },
    );
    const user = await this.storage.get('general:data:user_info');
    // Somebody else may have signed in since.
    if (user?.id !== sender?.id) return;
    this.updatingPicture.set(false);
    if (result.status === 'error' || !user) return;
    const { profilepicture } = result.data;
    this.customerRecord.change({ profilepicture });
    this.address = undefined; // the new picture may have the address of the old one
    await this.action__getProfilePicture({ ...user, profilepicture });
  }
}

/** A remote picture as a data URL; undefined if it cannot be loaded. */
async function asDataAddress(address: string): Promise<string | undefined> {
  const image = Object.assign(new Image(), { crossOrigin: 'anonymous', src: address });
  try {
    await image.decode();
    const canvas = document.createElement('canvas');
    canvas.width = image.naturalWidth;
    canvas.height = image.naturalHeight;
    canvas.getContext('2d')!.drawImage(image, 0, 0);
    return canvas.toDataURL(`image/${address.split(/[./]/).pop()}`);
  } catch {
    return undefined;
  }
}
