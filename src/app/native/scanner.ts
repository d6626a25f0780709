import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';
import { askForCamera } from './camera';

/** Importing the package would add 108 kB for its browser scanner. */
const plugin = registerPlugin<{ scanBarcode(options: object): Promise<{ ScanResult: string }> }>(
  'CapacitorBarcodeScanner',
);

interface ScanOptions {
  /** Without it, the barcodes of boletos are read as well. */
  formats?: 'QR_CODE';
  orientation?: 'landscape';
  /** Checked when the camera is ready, in browsers only. */
  isWanted?: () => boolean;
}

/** Reads a code with the camera; fails if the camera is not available. */
@Injectable({ providedIn: 'root' })
export class BarcodeScanner {
  async scan({ formats, orientation, isWanted = () => true }: ScanOptions = {}): Promise<{
    text: string;
    cancelled: boolean;
  }> {
    if (!Capacitor.isNativePlatform()) {
      const { readCamera } = await import('./scanner-web');
      const text = await readCamera(formats === 'QR_CODE', isWanted);
      return { text: text ?? '', cancelled: text === null };
    }
    await askForCamera();
    try {
      // iOS refuses the call when one of these is missing. Hint: 0 QR code, 17 any; orientation: 2 landscape, 3 free.
      const { ScanResult } = await plugin.scanBarcode({
        hint: formats ? 0 : 17,
        scanOrientation: orientation ? 2 : 3,
        cameraDirection: 1,
        scanInstructions: ' ',
        scanButton: false,
        scanText: ' ',
      });
      return { text: ScanResult, cancelled: false };
    } catch (error) {
      if ((error as { code?: string }).code === 'OS-PLUG-BARC-0006') return { text: '', cancelled: true };
      throw error;
    }
  }
}
