/** Browser builds: the camera window that @capacitor/camera looks for. */
export class CameraModal extends HTMLElement {
  facingMode = 'environment';
  private stream?: MediaStream;
  async componentOnReady() {
    this.stream = await navigator.mediaDevices.getUserMedia({
      video: { facingMode: this.facingMode, width: { ideal: 1920 } },
    });
  }
  async present() {
    this.innerHTML =
      '<dialog class="scanner"><video playsinline muted autoplay></video><button type="button">Cancelar</button><button type="button" disabled>Tirar foto</button></dialog>';
    const video = this.querySelector('video')!;
    const [cancel, take] = this.querySelectorAll('button');
    const done = (detail: Blob | null) => this.dispatchEvent(new CustomEvent('onPhoto', { detail }));
    video.onplaying = () => (take.disabled = false);
    video.srcObject = this.stream!;
    cancel.onclick = () => done(null);
    this.querySelector('dialog')!.oncancel = () => done(null);
    take.onclick = async () => {
      const canvas = new OffscreenCanvas(video.videoWidth, video.videoHeight);
      canvas.getContext('2d')!.drawImage(video, 0, 0);
      done(await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 }));
    };
    this.querySelector('dialog')!.showModal();
  }
  dismiss() {
    this.stream?.getTracks().forEach((track) => track.stop());
  }
}
customElements.define('pwa-camera-modal', CameraModal);
