import { EnvironmentInjector, Injectable, type Type, createEnvironmentInjector } from '@angular/core';
import type { ModalController } from '@ionic/angular/modal-controller';

/**
 * Small windows over a page, the calendar say. A whole page that hands something back is opened by `NavCtrl.ask`.
 * What draws them loads with the first one.
 */
@Injectable({ providedIn: 'root' })
export class ModalCtrl {
  private controller?: Promise<ModalController>;

  constructor(private readonly injector: EnvironmentInjector) {}

  /** Gives what the page handed to `close`; undefined when the customer left it otherwise. */
  async open<Result>(page: Type<unknown>, navParams?: unknown, cssClass?: string): Promise<Result | undefined> {
    this.controller ??= this.load();
    const componentProps = navParams === undefined ? {} : { navParams };
    const modal = await (await this.controller).create({ component: page, componentProps, cssClass });
    await modal.present();
    return (await modal.onDidDismiss<Result>()).data;
  }

  /** Closes the one on top. */
  async close(result?: unknown) {
    await (await this.controller)?.dismiss(result);
  }

  /** Also the dialog of a camera or a photo, and the sheet of a list, which open without this service. */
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
