import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import type { HomeBanner } from '@core/endpoints/userdata';
import { html, textMarkup } from '@core/markup';
import { UtilAlerts } from '@core/util-alerts';
import { Storage } from '@native/storage';
import { HomeRoutes } from './home-routes';

const STATE = 'general:banner';
interface BannerState {
  id: string;
  /** Closed since it was last shown. */
  clickedOk: boolean;
  doNotShowAgain: boolean;
}

/** The partner's campaign, shown over the home page. */
@Injectable({ providedIn: 'root' })
export class Banner {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly routes: HomeRoutes,
    private readonly storage: Storage,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  /** The banner to show, unless the customer has asked not to see it again. */
  async action__getBannerInfo(): Promise<HomeBanner | undefined> {
    const [state, result] = await Promise.all([
      this.storage.get(STATE),
      this.apiCtrl.c('userdata:GetBannerInfo', undefined, SILENT),
    ]);
    const banner = result.status === 'success' ? result.data[0] : undefined;
    return banner && state?.id === banner.id && state.doNotShowAgain ? undefined : banner;
  }

  async action__showBanner({ id, title, message, image, link, parameters }: HomeBanner): Promise<void> {
    await this.remember({ id, clickedOk: false, doNotShowAgain: false });
    this.utilAlerts.createBanner({
      image,
      title: textMarkup(title),
      message: textMarkup(message),
      okButton: {
        label: html`${parameters?.okButton || 'Vamos lá!'}`,
        // Some links have an argument after a space, which no page of the home menu needs.
        action: () => link && this.routes.go(link.split(' ')[0]),
      },
      cancelButton: { label: 'Não exibir novamente', action: () => this.askNever(id) },
      closeButton: { action: () => this.action__remindBannerLaterOrNever(id, 'later') },
    });
  }

  private askNever(id: string) {
    this.utilAlerts.create({
      message: 'Você tem certeza de que não quer ver este banner novamente?',
      okButton: { label: 'Me lembre depois', action: () => this.action__remindBannerLaterOrNever(id, 'later') },
      cancelButton: {
        label: 'Não mostrar este banner novamente',
        action: () => this.action__remindBannerLaterOrNever(id, 'never'),
      },
      escape: 'ok',
    });
  }

  private action__remindBannerLaterOrNever(id: string, mode: 'later' | 'never') {
    return this.remember({ id, clickedOk: true, doNotShowAgain: mode === 'never' });
  }

  private remember(state: BannerState) {
    return this.storage.set(STATE, state);
  }
}
