import { openDialog } from './dialog';
import { liveVideo } from './live-video';

/** Browser builds: takes a photo with the camera; null when the customer cancels. */
export async function takePhoto(isWanted: () => boolean): Promise<Blob | null> {
  const live = await liveVideo(1920, isWanted);
  if (!live) return null;
  const { video, capture, stop } = live;
  const dialog = openDialog({ title: 'Enquadre a foto', content: video, confirm: 'Tirar foto' });
  try {
    dialog.yes!.disabled = true;
    // Fails if the camera cannot show a picture. While none comes, the customer can still cancel.
    await Promise.race([video.play(), dialog.answer]);
    dialog.yes!.disabled = false;
    if (!(await dialog.answer)) return null;
    const { canvas } = capture();
    return await new Promise((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.9));
  } finally {
    dialog.close();
    stop();
  }
}
