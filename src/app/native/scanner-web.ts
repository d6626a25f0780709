import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

prepareZXingModule({ overrides: { locateFile: (file: string) => `assets/${file}` } }); // else from a public CDN

/** Browser builds: reads the camera in a dialog until it sees a code; null when the customer cancels. */
export async function readCamera(formats?: 'QR_CODE'): Promise<string | null> {
  const dialog = document.createElement('dialog');
  dialog.className = 'scanner';
  dialog.innerHTML = '<video playsinline muted></video><form method="dialog"><button>Cancelar</button></form>';
  document.body.append(dialog);
  dialog.showModal();
  let stream: MediaStream | undefined;
  try {
    stream = await navigator.mediaDevices.getUserMedia({
      video: { facingMode: 'environment', width: { ideal: 1280 } },
    });
    const video = Object.assign(dialog.querySelector('video')!, { srcObject: stream });
    await video.play();
    const canvas = new OffscreenCanvas(video.videoWidth, video.videoHeight);
    const context = canvas.getContext('2d', { willReadFrequently: true })!;
    while (dialog.open) {
      context.drawImage(video, 0, 0);
      const image = context.getImageData(0, 0, canvas.width, canvas.height);
      const [code] = await readBarcodes(image, {
        formats: formats ? ['QRCode'] : ['QRCode', 'ITF'],
        maxNumberOfSymbols: 1,
      });
      if (code && dialog.open) return code.text;
      await new Promise((next) => setTimeout(next, 100));
    }
    return null;
  } finally {
    stream?.getTracks().forEach((track) => track.stop());
    dialog.remove();
  }
}
