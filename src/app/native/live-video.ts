/**
 * Browser builds: the camera's live picture, to play in a dialog; `stop` releases the camera. The browser asks the
 * customer for permission first: undefined if `isWanted` is false by the time it is granted.
 */
export async function liveVideo(width: number, isWanted: () => boolean) {
  const stream = await navigator.mediaDevices.getUserMedia({
    video: { facingMode: 'environment', width: { ideal: width } },
  });
  const stop = () => stream.getTracks().forEach((track) => track.stop());
  if (!isWanted()) {
    stop();
    return undefined;
  }
  const video = Object.assign(document.createElement('video'), { srcObject: stream, muted: true, playsInline: true });
  const canvas = document.createElement('canvas');
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  return {
    video,
    /** Draws the current frame on the canvas. */
    capture: () => {
      Object.assign(canvas, { width: video.videoWidth, height: video.videoHeight });
      context.drawImage(video, 0, 0);
      return { canvas, context };
    },
    stop,
  };
}
