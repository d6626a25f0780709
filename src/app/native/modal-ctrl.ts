import { EnvironmentInjector, Injectable, type Type, createEnvironmentInjector } from '@angular/core';
import type { ModalController } from '@ionic/angular/modal-controller';

/**
 * Opens small windows over a page, such as the calendar. For a whole page that returns a result, use `NavCtrl.ask`.
 * Ionic's code for modals loads with the first window.
 */
@Injectable({ providedIn: 'root' })
export class ModalCtrl {
  private controller?: Promise<ModalController>;

  constructor(private readonly injector: EnvironmentInjector) {}

  /** Returns the result given to `close`; undefined if the customer dismisses the window. */
  async open<Result>(
    page: Type<unknown>,
    navParams: unknown,
    cssClass: string,
    label: string,
  ): Promise<Result | undefined> {
    this.controller ??= this.load();
    const componentProps = { navParams };
    const htmlAttributes = { 'aria-label': label };
    const modal = await (await this.controller).create({ component: page, componentProps, cssClass, htmlAttributes });
    await modal.present();
    return (await modal.onDidDismiss<Result>()).data;
  }

  /** Closes the window on top. */
  async close(result?: unknown) {
    await (await this.controller)?.dismiss(result);
  }

  /** Also closes the dialogs for camera and photos, and the sheets of lists, which open without this service. */
  async closeAll() {
    for (const dialog of document.querySelectorAll('dialog.tool')) dialog.dispatchEvent(new Event('cancel'));
    for (const sheet of document.querySelectorAll('ion-action-sheet')) void sheet.dismiss();
    const controller = await this.controller;
    while (await controller?.getTop()) await controller?.dismiss();
  }

  private async load() {
    const { ModalController } = await import('@ionic/angular/modal-controller');
    return createEnvironmentInjector([ModalController], this.injector).get(ModalController);
  }
}
