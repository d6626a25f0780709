import { type ErrorHandler, Injectable } from '@angular/core';
import { isLostCode, offerReload } from './lost-code';
import { PageLeft } from './page-life';
import { UtilAlerts } from './util-alerts';
import { UtilToasts } from './util-toasts';

/** Shows a toast for unexpected errors, such as a page that fails to load or a response without its fields. */
@Injectable()
export class AppErrorHandler implements ErrorHandler {
  constructor(
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  handleError(error: unknown) {
    if (error instanceof PageLeft) return;
    console.error(error);
    // Angular wraps events without an error object. They come from elsewhere, such as a script of the browser's own.
    if ((error as Error | undefined)?.cause instanceof ErrorEvent) return;
    void this.utilToasts.create('serverError');
    if (isLostCode(error)) void offerReload(this.utilAlerts, this.utilToasts);
  }
}
