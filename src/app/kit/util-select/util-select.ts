import { Component, computed, effect, type ElementRef, input, type OnInit, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { ApiCtrl } from '@core/api-ctrl';
import { PageLeft } from '@core/page-life';
import { UtilToasts } from '@core/util-toasts';
import { Contacts } from '@native/contacts';
import { ListSkeleton } from '../lists/list-skeleton';
import { Rows } from '../lists/rows';
import { NavCtrl } from '../nav-ctrl';
import { normalize } from '../text';
import { type LocalContact, searchTypes, type SelectOption, type SelectTerm } from './lists';

/** The lists whose values are strings: only these can be used in a form. */
export type TextTerm = Exclude<SelectTerm, 'general:local_contacts'>;
/** The list to pick from, and the callback that gets the choice once the page is closed. */
export type SelectParams =
  | {
      selectTerm: TextTerm;
      onSelect: (option: { label: string; value: string }) => unknown;
      /** The brand whose models "userdata:models" lists. */
      params?: { brand?: string };
    }
  | {
      selectTerm: 'general:local_contacts';
      onSelect: (option: { label: string; value: LocalContact }) => unknown;
      params?: undefined;
    };

/** The app's one picker for long lists. */
@Component({
  selector: 'page-util-select',
  templateUrl: './util-select.html',
  imports: [IonContent, IonHeader, IonToolbar, ListSkeleton, Rows],
})
export class UtilSelectPage implements OnInit {
  readonly navParams = input.required<SelectParams>();

  readonly stored_optionsList = signal<SelectOption[]>([]);
  readonly loading = signal(true);
  readonly optionsList = computed(() => {
    // Phone keyboards add a space after a suggested word.
    const wanted = plain((this.search() ?? '').trim());
    return this.stored_optionsList().filter(({ label }) => plain(label).includes(wanted));
  });
  /** Whether to say that nothing was found: once the customer searches, and at once for Pix contacts. */
  readonly empty = computed(
    () =>
      !this.optionsList().length && (this.search() !== undefined || this.navParams().selectTerm === 'pix:pix_contacts'),
  );

  private readonly search = signal<string | undefined>(undefined);
  private readonly failed = signal(false);
  /** Whether the page is on top, with nothing chosen yet. */
  private readonly open = signal(false);
  private readonly searchBar = viewChild.required<ElementRef<HTMLInputElement>>('searchBar');
  private readonly content = viewChild.required(IonContent);

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly contacts: Contacts,
    private readonly utilToasts: UtilToasts,
    private readonly apiCtrl: ApiCtrl,
  ) {
    // Waits until the page is open before closing it: the list may fail to load while the page is still opening.
    effect(() => {
      if (this.failed()) void this.close();
    });
  }

  async ngOnInit() {
    await this.setup__list();
  }

  ionViewDidEnter() {
    this.open.set(true);
    this.searchBar().nativeElement.focus();
  }

  ionViewWillLeave() {
    this.open.set(false);
  }

  async setup__list() {
    const { selectTerm, params } = this.navParams();
    const { apiCtrl, contacts, utilToasts } = this;
    try {
      const options = await searchTypes[selectTerm]({ apiCtrl, contacts, utilToasts, brand: params?.brand });
      this.stored_optionsList.set(options ?? []);
      this.failed.set(!options);
    } catch (error) {
      if (error instanceof PageLeft) return;
      void utilToasts.create('serverError');
      this.failed.set(true);
    }
    this.loading.set(false);
  }

  onInput(text: string) {
    this.search.set(text);
    // The search bar is always visible, so the list may be scrolled down when new results appear at its top.
    void this.content().scrollToTop();
  }

  async onCancel() {
    await this.close();
  }

  async action__choose({ label, value }: SelectOption) {
    if (await this.close()) this.navParams().onSelect({ label, value: value as string & LocalContact });
  }

  /** Resolves with true only for the call that closes the page. */
  private async close(): Promise<boolean> {
    if (!this.open()) return false;
    this.open.set(false);
    await this.navCtrl.pop();
    return true;
  }
}

const plain = (text: string) => normalize(text).toLowerCase();
