import { Component, type OnInit, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { SavedSignup } from '@kit/signup-draft';
import { Session } from '@kit/session';
import { Notice } from '@kit/views/notice';

/** The end of a signup: the phone forgets it, and a minor's account waits for the responsible adult. */
@Component({
  selector: 'page-cadastro-10-conclusao-final',
  template: `
    <notice
      picture="pages/cadastro/10-conclusao-final/illustration.png"
      main="Entendi"
      [headings]="['Você completou todas as etapas do cadastro!']"
      (mainTapped)="finish()"
    />
  `,
  imports: [Notice],
})
export class Cadastro10ConclusaoFinalPage implements OnInit {
  readonly navParams = input.required<{ userID: string }>();
  /** The CPF of the adult who has not been asked yet. */
  private responsibleCPF?: string;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly session: Session,
    private readonly savedSignup: SavedSignup,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    const draft = await this.savedSignup.get();
    // Somebody else may have left a signup on this phone.
    if (draft?.id !== this.navParams().userID) return;
    this.responsibleCPF = draft.info.responsibleDocument;
    void this.requestDependency();
    await this.savedSignup.forget();
  }

  private async requestDependency() {
    const { responsibleCPF } = this;
    if (!responsibleCPF) return;
    const request = { customerId: this.navParams().userID, responsibleCPF };
    const result = await this.apiCtrl.c('userdata:DependencyRequest', request);
    if (result.status === 'error') return;
    this.responsibleCPF = undefined;
    void this.utilToasts.say('success', 'Solicitação de dependência enviada com sucesso!', 3500);
  }

  /** A request that has failed is sent once more. */
  async finish() {
    await this.busy.run(this, async () => {
      await this.requestDependency();
      await this.session.end();
    });
  }
}
