import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Camera as Plugin, CameraDirection } from '@capacitor/camera';

@Injectable({ providedIn: 'root' })
export class Camera {
  /** A new photo, or one from the library; fails with "No Image Selected" when the customer gives none. */
  async getPicture(source: 'camera' | 'library' = 'camera'): Promise<Blob> {
    if (source === 'camera' && !Capacitor.isNativePlatform()) await import('./camera-modal');
    try {
      const photo =
        source === 'camera'
          ? await Plugin.takePhoto({ quality: 30, correctOrientation: true, cameraDirection: CameraDirection.Rear })
          : (await Plugin.chooseFromGallery({ targetWidth: 1200, targetHeight: 1200 })).results[0];
      return (await fetch(photo.webPath!)).blob();
    } catch (error) {
      const { code, message } = error as { code?: string; message?: string };
      const cancelled =
        ['OS-PLUG-CAMR-0006', 'OS-PLUG-CAMR-0020'].includes(code ?? '') ||
        /cancelled|No files? selected/.test(message ?? '');
      throw cancelled ? new Error('No Image Selected') : error;
    }
  }
}
/** Fits the photo to a box of 1200 x 1200 (small ones grow) and gives the JPEG's Base64 text. */
export async function fit(photo: Blob, box = 1200) {
  const image = await createImageBitmap(photo);
  const factor = Math.min(box / image.width, box / image.height);
  const canvas = document.createElement('canvas');
  canvas.width = Math.trunc(image.width * factor);
  canvas.height = Math.trunc(image.height * factor);
  canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', 0.5).split(',')[1];
}
