import { Component, type OnInit, computed, signal } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import type { MenuTile } from '@core/endpoints/userdata';
import { EnvCtrl } from '@core/env-ctrl';
import type { UserInfo } from '@core/user-info';
import { UtilAlerts } from '@core/util-alerts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Pager } from '@kit/elements/pager';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { Fees } from '@kit/money/fees';
import { MenuItemsCtrl } from '@kit/session/menu-items-ctrl';
import { Storage } from '@native/storage';
import { DashboardTabsComponent } from '../tabs/tabs.component';
import { Banner } from './banner';
import { HomeCustomer } from './home-customer';
import { HomeRoutes } from './home-routes';
import { ProfilePicture } from './profile-picture';
import { TermsOfUse } from './terms-of-use';

/** The customer's home: balance, menu and notifications. Each part shows as soon as its own data is there. */
@Component({
  selector: 'page-dashboard-home',
  templateUrl: './home.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, IonSpinner, Pager, ViewBalanceComponent],
})
export class DashboardHomePage implements OnInit {
  readonly showCashback = computed(() => this.envCtrl.activeFeatures.includes('balance-cashback'));
  /** True until a menu tile is opened for the first time; until then, the sixth one is marked as new. */
  readonly hasClicked = signal(false);
  readonly menuItems = computed(() => {
    const [first, ...others] = this.menuItemsCtrl.menuItems();
    return first ? [this.markNew(first), ...others] : [];
  });

  private readonly userInfo: Promise<UserInfo | null>;
  private isOnTop = true;

  constructor(
    readonly envCtrl: EnvCtrl,
    readonly customer: HomeCustomer,
    readonly picture: ProfilePicture,
    readonly routes: HomeRoutes,
    private readonly menuItemsCtrl: MenuItemsCtrl,
    private readonly fees: Fees,
    private readonly termsOfUse: TermsOfUse,
    private readonly banner: Banner,
    private readonly storage: Storage,
    private readonly utilAlerts: UtilAlerts,
  ) {
    this.userInfo = customer.setup__userInfo();
  }

  async ngOnInit() {
    const user = await this.userInfo;
    const menu = this.setup__menu(user);
    void this.picture.action__getProfilePicture(user);
    void this.customer.action__getUserSignupStage();
    void this.storage.set('onSignup', false); // whoever gets here has an account
    await menu;
    void this.fees.load();
    void this.fees.hours();
    await this.setup__prompts(user);
  }

  async ionViewWillEnter() {
    const isBack = !this.isOnTop;
    this.isOnTop = true;
    const user = await this.userInfo;
    // Tries again: without the server's list of features, Pix and others are missing.
    if (isBack && !this.menuItemsCtrl.isKnown) void this.setup__menu(user);
    await this.customer.loadNotifications();
  }

  ionViewWillLeave() {
    this.isOnTop = false;
  }

  /** Reloads the menu. Until then, the one from the sign-in or from an earlier home page is shown. */
  private async setup__menu(user: UserInfo | null) {
    const subUserInfo = this.envCtrl.envAppCnpj && user ? this.customer.setup__subUserInfo(user) : undefined;
    this.hasClicked.set((await this.storage.get('general:hasClicked')) === null);
    await this.menuItemsCtrl.loadMenu(subUserInfo);
  }

  /** Shows new terms of use, then the banner; neither over an open alert nor over another page. */
  private async setup__prompts(user: UserInfo | null) {
    const isWelcome = () => this.isOnTop && !this.utilAlerts.isOpen();
    const campaign = this.banner.action__getBannerInfo();
    if (user) await this.termsOfUse.action__getTermsOfUseInfo(user.id, isWelcome);
    const banner = await campaign;
    if (banner && isWelcome()) await this.banner.action__showBanner(banner);
  }

  private markNew(row: MenuTile[]): MenuTile[] {
    if (this.envCtrl.featuresCustomized || !row[5]) return row;
    return row.with(5, { ...row[5], tick: this.hasClicked() });
  }
}
