import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import type { SupportTicket } from '@core/endpoints/userdata';
import { EnvCtrl } from '@core/env-ctrl';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { PickListField } from '@kit/forms/pick-list';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { InAppBrowser } from '@native/browser';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../tabs/tabs.component';

/** Sends a message to customer support, or opens its WhatsApp. */
@Component({
  selector: 'page-dashboard-atendimento-01-dados',
  templateUrl: './01-dados.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, PickListField, TextField],
})
export class DashboardAtendimento01DadosPage implements OnInit {
  readonly pages = { sucesso: screens.DashboardAtendimento02SucessoPage };
  readonly _userName = signal('');
  /** Empty for partners without one. */
  readonly partnerWhatsapp = signal('');
  readonly attendanceTime = signal('');

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly busy: Busy,
    private readonly storage: Storage,
    private readonly iab: InAppBrowser,
  ) {}

  async ngOnInit() {
    void this.getPartnerWhatsappNumber();
    void this.getAttendenceTimePartner();
    // A company's record has the holder's name, even when an invited user is signed in.
    const subUser = await this.storage.get('general:data:subuser_login');
    const user = await this.storage.get('general:data:user_info');
    this._userName.set((subUser?.name ?? user?.fullname ?? '').trim().split(' ')[0]);
  }

  private async getPartnerWhatsappNumber() {
    const result = await this.apiCtrl.c('userdata:GetParameters', { names: ['partner-whatsapp'] }, SILENT);
    if (result.status === 'success') this.partnerWhatsapp.set(result.data.at(0)?.value ?? '');
  }

  private async getAttendenceTimePartner() {
    const result = await this.apiCtrl.c('userdata:GetPartnerInfo', this.envCtrl.partnerID, SILENT);
    if (result.status === 'error') return;
    const { attendanceStartTime: start, attendanceEndTime: end } = result.data;
    if (start && end) this.attendanceTime.set(`${start} às ${end}`);
  }

  async action__handleSubmit({ type, description }: SupportTicket) {
    await this.busy.run(this, async () => {
      const result = await this.apiCtrl.c('userdata:SubmitSupportTicket', { type, description });
      if (result.status === 'success') await this.navCtrl.setRoot(this.pages.sucesso);
    });
  }

  async redirectToWhatsapp() {
    const phone = encodeURIComponent(this.partnerWhatsapp());
    await this.iab.create(`${this.envCtrl.whatsapp_link}/send?phone=${phone}`);
  }
}
