import { Injectable } from '@angular/core';
import { addDays, addWeekdays, type DateRange, formatDate, isInRange } from './dates';
import { isDocument } from './documents';
import { limitMessage } from './money/limit-message';
import { isQRCodeDynamic, isUuid } from './money/payment-code';
import type { NavCtrl } from './nav-ctrl';
import { type PasswordStrength, passwordStrength } from './password/strength';
import { formatCurrency, formatMask, normalize } from './text';

/** The small rules that every screen shares. */
@Injectable({ providedIn: 'root' })
export class Util {
  readonly normalize = normalize;
  readonly format__Currency = formatCurrency;
  readonly format__Mask = formatMask;

  readonly date__formatDate = formatDate;
  readonly date__addDays = addDays;
  readonly date__addWeekdays = addWeekdays;

  readonly build__transactionLimitMessage = limitMessage;

  /** The next weekday after today, as "DD/MM/YYYY". */
  date__getNextWeekDay(): string {
    return formatDate('DMY', addWeekdays(new Date(), 1));
  }

  async date__checkRange(range: DateRange): Promise<boolean> {
    return isInRange(range);
  }

  /** An ISO date text as "DD/MM/YYYY", by the day that it names. */
  parser(text?: string | null): string {
    return text ? text.split('T')[0].split('-').reverse().join('/') : 'Em Processamento';
  }

  validateUserDocument({ document, type }: { document: string; type: string }): boolean {
    return isDocument(document, type === 'cnpj' ? 'cnpj' : 'cpf');
  }

  async validatePasswordStrength(password: string, birthDate: Date | string): Promise<PasswordStrength> {
    return passwordStrength(password, birthDate);
  }

  readonly isUuid = isUuid;
  readonly isQRCodeDynamic = isQRCodeDynamic;

  /** Takes pages off directly below the one on top. */
  removePages(navCtrl: NavCtrl, count: number): Promise<void> {
    return navCtrl.dropBelow(count);
  }

  /** A picture from elsewhere as a data address; nothing when it cannot be loaded. */
  async convert__imageToBase64(address: string): Promise<string | undefined> {
    const image = Object.assign(new Image(), { crossOrigin: 'anonymous', src: address });
    try {
      await image.decode();
      const canvas = document.createElement('canvas');
      canvas.width = image.naturalWidth;
      canvas.height = image.naturalHeight;
      canvas.getContext('2d')!.drawImage(image, 0, 0);
      return canvas.toDataURL(`image/${address.split(/[./]/).pop()}`);
    } catch {
      return undefined;
    }
  }
}
