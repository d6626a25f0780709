import { Component, type OnInit, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { Session } from '@kit/session/session';
import { SavedSignup, type SignupDraft } from '@kit/session/signup-draft';
import { Notice } from '@kit/views/notice';

/** The end of a signup: the phone forgets it, but not before a minor's responsible adult has been asked. */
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
  /** What the phone still keeps. */
  private draft?: SignupDraft;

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
    this.draft = draft;
    await this.busy.run(this, () => this.close());
  }

  private async close() {
    if (!this.draft || !(await this.requestDependency(this.draft))) return;
    await this.savedSignup.forget();
    this.draft = undefined;
  }

  /** False while nobody knows whether the adult was asked: it is sent again, also when the app has been closed. */
  private async requestDependency({ info }: SignupDraft): Promise<boolean> {
    const { responsibleDocument: responsibleCPF } = info;
    if (!responsibleCPF) return true;
    const request = { customerId: this.navParams().userID, responsibleCPF };
    const result = await this.apiCtrl.c('userdata:DependencyRequest', request);
    if (result.status === 'error') return !result.uncertain && !result.unsent;
    void this.utilToasts.say('success', 'Solicitação de dependência enviada com sucesso!', 3500);
    return true;
  }

  async finish() {
    await this.busy.run(this, async () => {
      await this.close();
      if (!this.draft) await this.session.end();
    });
  }
}
