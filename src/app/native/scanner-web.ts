import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import { openDialog } from './dialog';
import { liveVideo } from './live-video';

// Without this, the scanner's WebAssembly file would be loaded from a public server.
prepareZXingModule({ overrides: { locateFile: (file: string) => `assets/${file}` } });

/** Watches the camera until it shows a code; null when the customer cancels. */
export async function readCamera(onlyQrCodes: boolean, isWanted: () => boolean): Promise<string | null> {
  const live = await liveVideo(1280, isWanted);
  if (!live) return null;
  const { video, capture, stop } = live;
  const dialog = openDialog({
    title: onlyQrCodes ? 'Aponte a câmera para o QR Code' : 'Aponte a câmera para o código',
    content: video,
  });
  let watching = true;
  void dialog.answer.then(() => (watching = false));
  try {
    // The customer can cancel even while the camera shows no picture.
    await Promise.race([video.play(), dialog.answer]);
    while (watching) {
      const { canvas, context } = capture();
      const [code] = await readBarcodes(context.getImageData(0, 0, canvas.width, canvas.height), {
        formats: onlyQrCodes ? ['QRCode'] : ['QRCode', 'ITF'],
        maxNumberOfSymbols: 1,
      });
      if (code && watching) return code.text;
      await Promise.race([dialog.answer, new Promise((next) => setTimeout(next, 100))]);
    }
    return null;
  } finally {
    dialog.close();
    stop();
  }
}
