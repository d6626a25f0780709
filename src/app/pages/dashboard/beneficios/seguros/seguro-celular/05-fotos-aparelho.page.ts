import { Component, input, linkedSignal } from '@angular/core';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { UtilNative } from '@kit/util-native';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import type { CellphoneParams } from './cellphone';

const SIDES = [
  { side: 'front', title: 'Foto da frente do aparelho' },
  { side: 'back', title: 'Foto do verso do aparelho' },
] as const;

/** Takes the photos that show the insurer the phone's condition. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-05-fotos-aparelho',
  imports: [PAGE_FRAME, DashboardTabsComponent],
  template: `
    <page-header title="Faça sua cotação" />
    <ion-content>
      <p>Para a proteção completa do seguro, precisamos das fotos frente e verso do seu aparelho.</p>
      <div class="list">
        @for (entry of sides; track entry.side) {
          @let isTaken = !!cellphonePhotos()[entry.side];
          <button
            type="button"
            [attr.aria-label]="entry.title + (isTaken ? ': tirada' : '')"
            (click)="action__takePicture(entry.side)"
          >
            <vector src="pages/dashboard/beneficios/photo-camera" />
            <span class="text">{{ entry.title }}</span>
            @if (isTaken) {
              <vector src="general/check" />
            }
          </button>
        }
      </div>
      <p>Para tirar as fotos, você pode utilizar um espelho para te ajudar.</p>
      <div class="actions">
        <div class="action"><button type="button" (click)="action__go()">Prosseguir</button></div>
      </div>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosSeguroCelular05FotosAparelhoPage {
  readonly pages = { 'dados-usuario': screens.DashboardSegurosSeguroCelular06DadosUsuarioPage };
  readonly navParams = input.required<CellphoneParams>();

  readonly sides = SIDES;
  readonly cellphonePhotos = linkedSignal(() => this.navParams().cellphoneData.photos);

  constructor(
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly utilNative: UtilNative,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__takePicture(side: 'front' | 'back') {
    const photo = await this.busy.run(this, () => this.utilNative.takePicture());
    if (!photo) return;
    this.cellphonePhotos.update((photos) => ({ ...photos, [side]: photo }));
    this.navParams().cellphoneData.photos = this.cellphonePhotos();
  }

  async action__go() {
    const { front, back } = this.cellphonePhotos();
    if (front && back) return this.navCtrl.push(this.pages['dados-usuario'], this.navParams());
    void this.utilToasts.say(
      'error',
      'Precisamos de fotos de ambos os lados para examinar o estado seu aparelho. Por favor, verifique-as e tente novamente.',
    );
  }
}
