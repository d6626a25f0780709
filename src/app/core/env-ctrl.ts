import { Injectable, signal } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { edition } from './edition';

/** The edition's settings, and what the app has learnt about the signed-in customer. */
@Injectable({ providedIn: 'root' })
export class EnvCtrl {
  readonly testerCPF = edition.testerCPF;
  readonly partnerID = edition.partnerID;
  /** 0 in a browser, 1 on a phone. */
  readonly envType: 0 | 1 = Capacitor.isNativePlatform() ? 1 : 0;
  readonly envAppCnpj = edition.envAppCnpj;
  readonly appVersion = edition.appVersion;
  readonly baseURL = this.envType === 0 ? '/api' : edition.apiURL;
  readonly appName = edition.appName;
  readonly ios_link = edition.ios_link;
  readonly android_link = edition.android_link;
  readonly attendance_email = edition.attendance_email;
  readonly chatbot_link = edition.chatbot_link;
  readonly whatsapp_link = edition.whatsapp_link;
  readonly subUserToken = edition.subUserToken;
  readonly ownInstitutionIspb = edition.ownInstitutionIspb;
  readonly ipLookup = edition.ipLookup;

  /** Permission keys of a signed-in sub-user. */
  permissions: string[] = [];
  private readonly features = signal<string[]>([]);
  /** What the server has switched on for this partner; pages on screen follow when it arrives. */
  get activeFeatures() {
    return this.features();
  }
  set activeFeatures(features: string[]) {
    this.features.set(features);
  }
  /** The server has sent a home menu of the partner's own. */
  featuresCustomized = false;
  partnerShortName = '';
  affiliateCode = '';
  /** Selfies sent since the app was started. */
  photoLimit = 0;
  /** Not known until the home page of a business edition has asked. */
  isSubUser?: boolean;
}
