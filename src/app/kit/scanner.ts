import { Injectable } from '@angular/core';
import { PageLeft, PageLife } from '@core/page-life';
import { UtilToasts } from '@core/util-toasts';
import { BarcodeScanner } from '@native/scanner';

/** Reads a code with the camera. */
@Injectable({ providedIn: 'root' })
export class Scanner {
  private isOpen = false;

  constructor(
    private readonly barcodeScanner: BarcodeScanner,
    private readonly life: PageLife,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Returns undefined if the customer cancels or the camera cannot be used. */
  async read({ format, landscape }: { format: 'qr' | 'barcode'; landscape?: boolean }): Promise<string | undefined> {
    // A double tap would open a second camera behind the first.
    if (this.isOpen) return undefined;
    this.isOpen = true;
    // Otherwise, three failures in a row would leave three toasts to close.
    this.utilToasts.clear('errors');
    const scan = this.barcodeScanner
      .scan({
        formats: format === 'qr' ? 'QR_CODE' : undefined,
        orientation: landscape ? 'landscape' : undefined,
        isWanted: this.life.staying(),
      })
      .finally(() => (this.isOpen = false));
    try {
      const { text, cancelled } = await this.life.here(scan);
      return cancelled ? undefined : text;
    } catch (error) {
      if (error instanceof PageLeft) throw error;
      void this.utilToasts.create('error', {
        message: 'Ocorreu um erro ao tentar acessar a câmera. Por favor, tente novamente mais tarde.',
      });
      return undefined;
    }
  }
}
