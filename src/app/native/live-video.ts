/**
 * The camera's picture, to play in a dialog; `stop` lets go of the camera. Browser builds only. A browser asks for leave
 * first: nothing when nobody wants the camera by the time it is given.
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
    /** Draws the frame on show. */
    capture: () => {
      Object.assign(canvas, { width: video.videoWidth, height: video.videoHeight });
      context.drawImage(video, 0, 0);
      return { canvas, context };
    },
    stop,
  };
}
