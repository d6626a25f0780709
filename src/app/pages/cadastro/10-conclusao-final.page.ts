import { Component, type OnInit, input } from '@angular/core';
import { Busy } from '@kit/busy';
import { Session } from '@kit/session/session';
import { SavedSignup, type SignupDraft } from '@kit/session/signup-draft';
import { Notice } from '@kit/views/notice';

/** The end of a signup. Its draft stays on the phone until a minor's responsible adult has been asked. */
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
  /** The applicant's draft, until it is deleted. */
  private draft?: SignupDraft;

  constructor(
    private readonly busy: Busy,
    private readonly session: Session,
    private readonly savedSignup: SavedSignup,
  ) {}

  async ngOnInit() {
    const draft = await this.savedSignup.get();
    // The draft on this phone may be another applicant's.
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
