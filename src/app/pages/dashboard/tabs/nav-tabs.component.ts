import { Component, input } from '@angular/core';
import { UtilToasts } from '@core/util-toasts';
import { NavCtrl, type PageRef } from '@kit/nav-ctrl';

export interface NavTab {
  key: string;
  title: string;
  /** False for a tab that does nothing. Without a value, a tap shows that the function is unavailable. */
  route?: PageRef | false;
}

/** A tab bar for the given pages. No page uses it. */
@Component({
  selector: 'dashboard-navTabs',
  template: `
    <div class="tabs">
      @for (page of pages(); track page.key) {
        <button
          type="button"
          [class.active]="page.key === active()"
          [attr.aria-current]="page.key === active() ? 'page' : null"
          (click)="action__go(page.route)"
        >
          {{ page.title }}
        </button>
      }
    </div>
  `,
})
export class DashboardNavTabsComponent {
  readonly pages = input.required<readonly NavTab[]>();
  readonly active = input<string>();

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__go(route: NavTab['route']) {
    if (route) await this.navCtrl.setRoot(route);
    else if (route !== false) void this.utilToasts.say('tip', 'Funcionalidade indisponível no momento.', 6000);
  }
}
