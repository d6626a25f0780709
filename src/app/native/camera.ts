import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { deletePhotos } from './temporary-files';

@Injectable({ providedIn: 'root' })
export class Camera {
  /**
   * Takes a photo, or lets the customer choose one. Fails with "No Image Selected" when the customer cancels, or when
   * `isWanted` is false by the time the camera is ready.
   */
  async getPicture(source: 'camera' | 'library' = 'camera', isWanted = () => true): Promise<Blob> {
    const photo = await (source === 'library' ? choosePhoto() : takePhoto(isWanted));
    if (!photo) throw new Error('No Image Selected');
    return photo;
  }
}

/**
 * Lets the customer choose a picture from the device's files, on phones too: Android's gallery plugin can leave its
 * waiting screen over the app. Awaits nothing first, because Safari opens the files only while it handles the tap.
 */
async function choosePhoto(): Promise<Blob | null> {
  // Not "image/*": Android's web view can't read HEIC photos, and iPhones convert them to JPEG only for such a list.
  const accept = 'image/jpeg,image/png,image/webp';
  const input = Object.assign(document.createElement('input'), { type: 'file', accept, hidden: true });
  // Safari may discard a field outside the document, and with it the picture that the customer is choosing.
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
    // The customer has cancelled.
    if ((error as { code?: string }).code === 'OS-PLUG-CAMR-0006') return null;
    throw error;
  } finally {
    // Photos of documents and faces must not stay on the phone.
    void deletePhotos().catch(() => undefined);
  }
}

/** Asks for permission before a plugin opens the camera: its own message is in English. Fails if refused. */
export async function askForCamera(): Promise<void> {
  const { Camera: plugin } = await import('@capacitor/camera');
  const { camera } = await plugin.requestPermissions({ permissions: ['camera'] });
  if (camera !== 'granted') throw new Error('The camera was refused.');
}

/** Scales a photo up or down to fit 1200 x 1200 pixels, and returns it as a Base64 JPEG. */
export async function fit(photo: Blob, box = 1200): Promise<string> {
  const image = await createImageBitmap(photo);
  const factor = Math.min(box / image.width, box / image.height);
  const canvas = document.createElement('canvas');
  canvas.width = Math.trunc(image.width * factor);
  canvas.height = Math.trunc(image.height * factor);
  canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', 0.5).split(',')[1];
}
