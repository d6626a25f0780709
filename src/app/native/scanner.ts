import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

interface NativeScanner {
  scanBarcode(options: object): Promise<{ ScanResult: string }>;
}
const native = registerPlugin<NativeScanner>('CapacitorBarcodeScanner'); // importing the package costs 108 kB

@Injectable({ providedIn: 'root' })
export class BarcodeScanner {
  async scan({ formats, orientation }: { formats?: 'QR_CODE'; orientation?: 'landscape' } = {}) {
    if (!Capacitor.isNativePlatform()) {
      const text = await (await import('./scanner-web')).readCamera(formats);
      return { text: text ?? '', cancelled: text === null };
    }
    try {
      // iOS refuses the call when one of these is missing; hint 0 is QR code, 17 any
      const { ScanResult: text } = await native.scanBarcode({
        hint: formats ? 0 : 17,
        scanOrientation: orientation ? 2 : 3,
        cameraDirection: 1,
        scanInstructions: ' ',
        scanButton: false,
        scanText: ' ',
      });
      return { text, cancelled: false };
    } catch (error) {
      if ((error as { code?: string }).code === 'OS-PLUG-BARC-0006') return { text: '', cancelled: true };
      throw error;
    }
  }
}
