import { Endpoint } from '../../endpoint';
import { path } from '../../path';

export interface TermsOfUseStatus {
  result: {
    /** "pending" when a new version awaits the customer. */
    status: string;
    termOfUse: { id: string; url: string };
    /** The customer may put it off. */
    canSkip: boolean;
  };
}
export interface PrivacySettings {
  promoPush: boolean;
  promoSms: boolean;
  promoEmail: boolean;
  promoCall: boolean;
  promoWhatsapp: boolean;
  totalPrivacyMode: boolean;
  profileBasedDecisions: boolean;
}
/** As the server keeps them. */
export interface SavedPrivacySettings extends PrivacySettings {
  id: string;
  customerId: string;
}

/** The customer's own data, the terms of use and what the customer agreed to. */
export class ProfileActions extends Endpoint {
  /** Sends the message that confirms the e-mail address once more. */
  action__ResendEmailConfirmation() {
    return this.send({ path: 'userdata/resend-email-confirmation-notification', untyped: true });
  }

  /** Sends the message that confirms the cellphone once more. */
  action__ResendSMSConfirmation() {
    return this.send({ path: 'userdata/resend-sms-confirmation-notification', untyped: true });
  }

  /** Whether new terms of use await the customer. */
  action__GetTermsOfUseStatus(customerId: string) {
    return this.send<TermsOfUseStatus>({ path: path`userdata/termsOfUse/${customerId}/status`, untyped: true });
  }

  /** The terms that the customer has accepted. */
  action__GetTermsAndUseConditions() {
    return this.send<{ termsOfUseAccepted: { url: string } }>({
      path: 'userdata/customer/terms-of-use-accepted',
      untyped: true,
    });
  }

  /** Which messages and uses of data the customer agrees to. */
  action__GetPrivacySettings() {
    return this.send<{ privacySettings: SavedPrivacySettings }>({
      path: 'userdata/customer/privacy-settings',
      untyped: true,
    });
  }
}
