import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { deletePhotos } from './temporary-files';

@Injectable({ providedIn: 'root' })
export class Camera {
  /**
   * A new photo, or one from the library; fails with "No Image Selected" when the customer gives none, or no longer
   * wants one when the camera is ready.
   */
  async getPicture(source: 'camera' | 'library' = 'camera', isWanted = () => true): Promise<Blob> {
    const photo = await (source === 'library' ? choosePhoto() : takePhoto(isWanted));
    if (!photo) throw new Error('No Image Selected');
    return photo;
  }
}

/**
 * A picture from the device's files, on phones too: Android's gallery service can leave its waiting screen over the app.
 * Nothing is waited for before: Safari opens the files only while it handles the tap.
 */
async function choosePhoto(): Promise<Blob | null> {
  // By name: Android's web view can't read the HEIC that some phones keep, and an iPhone makes a JPEG of it only so.
  const accept = 'image/jpeg,image/png,image/webp';
  const input = Object.assign(document.createElement('input'), { type: 'file', accept, hidden: true });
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

async function takePhoto(isWanted: () => boolean): Promise<Blob | null> {
  if (!Capacitor.isNativePlatform()) return (await import('./camera-web')).takePhoto(isWanted);
  await askForCamera();
  const { Camera: plugin, CameraDirection } = await import('@capacitor/camera');
  try {
    const options = { quality: 30, correctOrientation: true, cameraDirection: CameraDirection.Rear };
    const { webPath } = await plugin.takePhoto(options);
    return webPath ? await (await fetch(webPath)).blob() : null;
  } catch (error) {
    // The customer leaves without a photo.
    if ((error as { code?: string }).code === 'OS-PLUG-CAMR-0006') return null;
    throw error;
  } finally {
    // Documents and faces do not stay on the phone.
    void deletePhotos().catch(() => undefined);
  }
}

/** Before a phone's service opens the camera; it would say in English that it may not. Fails when the customer refuses. */
export async function askForCamera(): Promise<void> {
  const { Camera: plugin } = await import('@capacitor/camera');
  const { camera } = await plugin.requestPermissions({ permissions: ['camera'] });
  if (camera !== 'granted') throw new Error('The camera was refused.');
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
