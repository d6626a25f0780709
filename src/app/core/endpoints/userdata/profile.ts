import { Endpoint, withToken } from '../../endpoint';
import { WRONG_PASSWORD } from '../../error-mapping';
import { path } from '../../path';
import { INVALID_PICTURE } from './errors';

export interface TermsOfUseStatus {
  result: {
    /** "pending" until the customer has accepted the latest version. */
    status: string;
    termOfUse: { id: string; url: string };
    /** Whether the customer may postpone the decision. */
    canSkip: boolean;
  };
}
export interface TermsOfUseApproval {
  customerId: string;
  termOfUseId: string;
  /** "latitude, longitude" */
  location: string;
  customerIp: string;
  /** Manufacturer and model. */
  device: string;
}
interface OwnDataChangeRequest {
  /** The customer's id. */
  id: string;
  /** Where the confirmation message is sent. */
  confirmationType: 'email' | 'sms' | 'both';
  password: string;
  newEmail?: string;
  /** Digits. */
  newCellphone?: string;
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
/** The settings as stored on the server. */
interface SavedPrivacySettings extends Partial<PrivacySettings> {
  id: string;
  customerId: string;
}

/** The customer's own data, the terms of use and the privacy settings. */
export class ProfileActions extends Endpoint {
  /** Resends the message that confirms the e-mail address. */
  action__ResendEmailConfirmation() {
    return this.send({ path: 'userdata/resend-email-confirmation-notification', untyped: true });
  }

  /** Resends the message that confirms the phone number. */
  action__ResendSMSConfirmation() {
    return this.send({ path: 'userdata/resend-sms-confirmation-notification', untyped: true });
  }

  /** Whether the customer still has to accept new terms of use. */
  action__GetTermsOfUseStatus(customerId: string) {
    return this.send<TermsOfUseStatus>({
      path: path`userdata/termsOfUse/${customerId}/status`,
      answer: { result: { status: '', termOfUse: { id: '', url: '' } } },
      untyped: true,
    });
  }

  /** The terms that the customer has accepted. */
  action__GetTermsAndUseConditions() {
    return this.send<{ termsOfUseAccepted: { url: string } }>({
      path: 'userdata/customer/terms-of-use-accepted',
      answer: { termsOfUseAccepted: { url: '' } },
      untyped: true,
    });
  }

  /** The messages and uses of data that the customer agrees to. */
  action__GetPrivacySettings() {
    return this.send<{ privacySettings: SavedPrivacySettings }>({
      path: 'userdata/customer/privacy-settings',
      answer: { privacySettings: {} },
      untyped: true,
    });
  }

  /** Accepts the terms of use. */
  action__ApproveTermsOfUse({ customerId, termOfUseId, ...body }: TermsOfUseApproval) {
    return this.send({
      method: 'POST',
      path: path`userdata/termsOfUse/${customerId}/approve/${termOfUseId}`,
      body,
    });
  }

  action__SetPrivacySettings(arg: PrivacySettings) {
    return this.send<{ privacySettings?: SavedPrivacySettings | null }>({
      method: 'POST',
      path: 'userdata/customer/privacy-settings',
      body: arg,
    });
  }

  /** Requests the transfer of the customer's data to another company. */
  action__DataPortabilityRequest() {
    return this.send({ method: 'POST', path: 'userdata/customer/request-data-portability' });
  }

  /** Requests access to the data stored about the customer. */
  action__CustomerDataUsageRequest() {
    return this.send({
      method: 'POST',
      path: 'userdata/customer/request-usage-data',
      errors: {
        0: { errorMessage: 'Ainda não recebemos a confirmação da sua solicitação. Por favor, tente novamente.' },
      },
    });
  }

  /** Changes the customer's picture. `imageData` is Base64 without a "data:" prefix. */
  action__UpdateProfilePicture({ imageData }: { imageData: string }) {
    return this.send<{ profilepicture: string }>({
      method: 'PATCH',
      path: 'userdata/add-customer-picture',
      answer: { profilepicture: '' },
      body: { image: imageData },
      errors: {
        413: {
          errorType: 'image_too_large',
          errorMessage: 'A foto selecionada é muito grande. Por favor, selecione outra.',
        },
        503: INVALID_PICTURE,
      },
    });
  }

  /** Changes the customer's data directly. */
  action__Update(arg: Record<string, unknown>) {
    return this.done({
      method: 'PATCH',
      path: 'userdata/changeUserdata',
      gate: true,
      body: (token) => ({ ...arg, token }),
      errors: {
        401: WRONG_PASSWORD,
        409: {
          errorType: 'email_or_cellphone_exist',
          errorMessage: 'O e-mail ou número de telefone informado já existe.',
        },
      },
    });
  }

  /** Requests a new e-mail address or phone number, which the customer then confirms. */
  action__UserUpdateOwnData({ id, ...body }: OwnDataChangeRequest) {
    return this.send({
      method: 'PATCH',
      path: path`userdata/update-customer/${id}`,
      body: withToken(body),
      errors: {
        409: {
          errorType: 'not_unique',
          errorMessage: 'Seu número de celular deve ser único e não estar entre seus contatos.',
        },
      },
    });
  }
}
