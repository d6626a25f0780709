import { Injectable, signal } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { edition } from './edition';

/** The edition's settings, and what the server has said about the partner and the signed-in customer. */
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
  readonly links = edition.links;
  readonly phoneInsuranceContact = edition.phoneInsuranceContact;
  readonly dentalPhone = edition.dentalPhone;
  readonly subUserToken = edition.subUserToken;
  readonly ownInstitutionIspb = edition.ownInstitutionIspb;
  readonly institutionName = edition.institutionName;
  readonly operator = edition.operator;
  readonly ipLookup = edition.ipLookup;

  // `rights`, `invited` and `features` are signals, so that open pages update when the values arrive.
  private readonly rights = signal<string[]>([]);
  /** Permission keys of a signed-in invited user. */
  get permissions() {
    return this.rights();
  }
  set permissions(names: string[]) {
    this.rights.set(names);
  }
  private readonly invited = signal<boolean | undefined>(undefined);
  /** Undefined while nobody is signed in to a company's account. */
  get isSubUser() {
    return this.invited();
  }
  set isSubUser(isSubUser: boolean | undefined) {
    this.invited.set(isSubUser);
  }
  /** Whether the signed-in user may make at least one of these kinds of payment, rather than only request it. */
  mayPay(...operations: readonly string[]): boolean {
    const { isSubUser, permissions } = this;
    return (
      !isSubUser ||
      operations.some((operation) => permissions.includes(operation) || permissions.includes(`approve-${operation}`))
    );
  }
  private readonly features = signal<string[]>([]);
  /** The features that the server has switched on for this partner. */
  get activeFeatures() {
    return this.features();
  }
  set activeFeatures(features: string[]) {
    this.features.set(features);
  }
  /** Whether the server has sent the partner's own home menu. */
  featuresCustomized = false;
  partnerShortName = '';
  affiliateCode = '';
  /** The number of selfies that the server has judged since the app started. */
  photoLimit = 0;
}
