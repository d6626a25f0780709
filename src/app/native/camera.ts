import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { deletePhotos } from './temporary-files';

/** What the phone's camera and library say when the customer leaves without a picture. */
const LEFT = ['OS-PLUG-CAMR-0006', 'OS-PLUG-CAMR-0020'];

@Injectable({ providedIn: 'root' })
export class Camera {
  /**
   * A new photo, or one from the library; fails with "No Image Selected" when the customer gives none, or no longer
   * wants one when the camera is ready.
   */
  async getPicture(source: 'camera' | 'library' = 'camera', isWanted = () => true): Promise<Blob> {
    const photo = Capacitor.isNativePlatform() ? await fromPhone(source) : await fromBrowser(source, isWanted);
    if (!photo) throw new Error('No Image Selected');
    return photo;
  }
}

async function fromBrowser(source: 'camera' | 'library', isWanted: () => boolean) {
  // Nothing is waited for before: Safari opens the files only while it handles the tap.
  if (source === 'library') return choosePhoto();
  const { takePhoto } = await import('./camera-web');
  return takePhoto(isWanted);
}

/** A picture from the device's files. */
async function choosePhoto(): Promise<Blob | null> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept: 'image/*', hidden: true });
  // Safari may clear away a field that stands nowhere, and with it the picture that the customer is choosing.
  document.body.append(input);
  const photo = await new Promise<Blob | null>((resolve) => {
    input.onchange = () => resolve(input.files?.[0] ?? null);
    input.oncancel = () => resolve(null);
    input.click();
  });
  input.remove();
  return photo;
}

async function fromPhone(source: 'camera' | 'library') {
  const { Camera: plugin, CameraDirection } = await import('@capacitor/camera');
  try {
    const photo =
      source === 'camera'
        ? await plugin.takePhoto({ quality: 30, correctOrientation: true, cameraDirection: CameraDirection.Rear })
        : (await plugin.chooseFromGallery({ targetWidth: 1200, targetHeight: 1200 })).results[0];
    return photo?.webPath ? await (await fetch(photo.webPath)).blob() : null;
  } catch (error) {
    if (LEFT.includes((error as { code?: string }).code ?? '')) return null;
    throw error;
  } finally {
    // Documents and faces do not stay on the phone.
    void deletePhotos().catch(() => undefined);
  }
}

/** Fits the photo to a box of 1200 x 1200 (small ones grow) and gives the JPEG's Base64 text. */
export async function fit(photo: Blob, box = 1200): Promise<string> {
  const image = await createImageBitmap(photo);
  const factor = Math.min(box / image.width, box / image.height);
  const canvas = document.createElement('canvas');
  canvas.width = Math.trunc(image.width * factor);
  canvas.height = Math.trunc(image.height * factor);
  canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', 0.5).split(',')[1];
}
