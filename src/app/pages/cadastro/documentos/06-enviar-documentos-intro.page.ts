import { Component, type OnInit, input, signal } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { DOCUMENT_TIPS } from '@kit/photo/document-tips';
import { PhotoTips } from '@kit/photo/photo-tips';
import { Notice } from '@kit/views/notice';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { type SignupParams, SignupStep } from '../signup-step';

/** Tips for the photos of the identity document, and the camera for its front; once it is approved, only a message. */
@Component({
  selector: 'page-cadastro-06-enviar-documentos-intro',
  templateUrl: './06-enviar-documentos-intro.page.html',
  imports: [PAGE_FRAME, Notice, DOCUMENT_TIPS, PhotoTips],
})
export class Cadastro06EnviarDocumentosIntroPage implements OnInit {
  readonly navParams = input<SignupParams & { isLogin?: boolean }>();
  readonly pages = { 'confirmar-foto': screens.Cadastro06ConfirmarFotoPage, dashboard: screens.DashboardHomePage };
  readonly approvedDocuments = signal(false);
  readonly hasWayBack = signal(false);

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly gates: Gates,
    private readonly signupStep: SignupStep,
    private readonly storage: Storage,
  ) {}

  async ngOnInit() {
    this.hasWayBack.set(this.navCtrl.canGoBack());
    await this.action__checkDocumentStage();
  }

  /** Checks only the signed-in customer's own documents. Refused ones are skipped: the server counts them as sent. */
  async action__checkDocumentStage() {
    const user = await this.storage.get('general:data:user_info');
    if (user?.id !== (await this.signupStep.userID(this.navParams()))) return;
    if (user?.refusedReason || user?.status === 'refused') return;
    const isComplete = await this.gates.documentsState({ displayToasts: true });
    this.approvedDocuments.set(isComplete === true);
  }

  async action__continue(base64Image: string) {
    const userID = await this.signupStep.userID(this.navParams());
    const isLogin = this.navParams()?.isLogin;
    await this.navCtrl.setRoot(this.pages['confirmar-foto'], { userID, isLogin, base64Image });
  }
}
