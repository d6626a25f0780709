import { AndroidTouch, IosTouch } from '../touch';
import { BarcodeScanner } from '../scanner';
import { Camera, fit } from '../camera';
import { Clipboard } from '../clipboard';
import { Crop } from '../crop';
import { Http } from '../http';
import { deviceToken } from '../push';
import { SecureStore } from '../secure-store';

/** The phone's services in their browser form. Browser tests load this into the page to call them directly. */
const secureStore = new SecureStore();
const phone = {
  androidTouch: new AndroidTouch(new IosTouch(secureStore), secureStore),
  barcodeScanner: new BarcodeScanner(),
  camera: new Camera(),
  clipboard: new Clipboard(),
  crop: new Crop(),
  deviceToken: () => deviceToken(secureStore),
  fit,
  http: new Http(),
  secureStore,
};
Object.assign(globalThis, { phone });
