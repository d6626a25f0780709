import { Component, type OnInit, input } from '@angular/core';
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
    private readonly busy: Busy,
    private readonly session: Session,
    private readonly savedSignup: SavedSignup,
  ) {}

  async ngOnInit() {
    const draft = await this.savedSignup.get();
    // Somebody else may have left a signup on this phone.
    if (draft?.id !== this.navParams().userID) return;
    this.draft = draft;
    await this.busy.run(this, () => this.close());
  }

  private async close() {
    if (this.draft && (await this.savedSignup.close(this.draft))) this.draft = undefined;
  }

  async finish() {
    await this.busy.run(this, async () => {
      await this.close();
      if (!this.draft) await this.session.end();
    });
  }
}
