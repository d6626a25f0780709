import { Endpoint } from '../../endpoint';
import { WRONG_PASSWORD } from '../../error-mapping';
import { path } from '../../path';

export interface LoginCredentials {
  /** The company's, in business editions. */
  cnpj?: string;
  /** The customer's; in business editions the operator's. */
  cpf: string;
  /** Six digits. */
  password: string;
  appVersion: string;
  /** The phone's public address. */
  lastIp?: string | null;
  /** "latitude, longitude" or "unknown" */
  location?: string;
}
export interface LoginReply {
  /** The session token. */
  token: string;
  firstLogin?: boolean;
}
/** Business editions name the company, and most pages the operator too. */
interface PasswordCheckRequest {
  cnpj?: string | null;
  cpf?: string;
  /** Six digits. */
  password: string;
}
/** Personal editions give the customer's CPF as `cnpj`. */
export interface LoginDocuments {
  cnpj: string;
  cpf?: string;
}
/** Who asks for a new password; sub-users give no mother's name. */
export interface PasswordRecoveryPayload extends LoginDocuments {
  motherName?: string | null;
  /** "YYYY-MM-DD" */
  birthDate: string;
}
interface PasswordResetRequest extends LoginDocuments {
  /** "latitude,longitude" or "unknown" */
  localization: string;
  /** With the document in hand, as bare base64. */
  selfie: string;
  /** The new one: six digits. */
  password: string;
}
interface RecoveryCodeCheck extends LoginDocuments {
  /** Six digits. */
  userCode: string;
}
interface FirstPassword {
  cpf: string;
  /** The one that came with the invitation. */
  password: string;
  newPassword: string;
  birthDate: string;
  securityAnswer: string;
  securityQuestion: string;
}

/** Coming in: sign-in, the password and its recovery. */
export class SignInActions extends Endpoint {
  /** Signs the customer in. */
  action__Login(arg: LoginCredentials) {
    const documents = arg.cnpj ? 'CNPJ ou CPF' : 'CPF';
    return this.reply<LoginReply>({
      method: 'POST',
      path: 'userdata/login',
      answer: { token: '' },
      auth: 'partner',
      // The server knows every longer version by this name.
      body: { ...arg, appVersion: arg.appVersion.length > 8 ? 'HML1.0.00' : arg.appVersion },
      errors: {
        401: WRONG_PASSWORD,
        404: {
          errorType: 'invalid_credentials',
          errorMessage: `O número de ${documents} ou a senha informados estão incorretos.`,
        },
        428: {
          errorType: 'precondition_required',
          errorMessage: 'Você deve definir sua primeira senha antes de efetuar o login.',
        },
      },
    });
  }

  /** Whether the password is right; the session stays as it is. */
  action__Password(arg: PasswordCheckRequest) {
    return this.reply<LoginReply>({
      method: 'POST',
      path: 'userdata/login',
      answer: { token: '' },
      auth: 'partner',
      body: arg,
      errors: {
        401: WRONG_PASSWORD,
        404: { errorType: 'invalid_credentials', errorMessage: 'A senha informada está incorreta.' },
      },
    });
  }

  /** Whether the documents belong to a sub-user of a company. */
  action__CheckIfUserIsSubUser({ documents: { cnpj, cpf } }: { documents: LoginDocuments }) {
    return this.send<{ data: boolean }>({
      path: cpf ? path`userdata/check-sub-user/${cnpj}/${cpf}` : path`userdata/check-sub-user/${cnpj}`,
      answer: { data: true },
      auth: 'partner',
      untyped: true,
    });
  }

  /** The first password of an invited sub-user. */
  action__UpdatePJUserPassword(arg: FirstPassword) {
    return this.send({ method: 'POST', path: 'userdata/define-first-pj-password', auth: 'partner', body: arg });
  }

  /** How many business hours a requested password takes. */
  action__CheckPasswordRequestTime() {
    return this.send<{ value: number }>({
      path: 'userdata/automated-recovery-release-time/automated-password-changing-delay',
      answer: { value: 0 },
      auth: 'partner',
      untyped: true,
    });
  }

  /** Sends a code to someone who has forgotten the password. */
  action__SendCodeToPasswordChangeRequest(arg: { type: 'email' | 'sms'; requestData: PasswordRecoveryPayload }) {
    return this.send({
      method: 'POST',
      path: path`userdata/sendcode-requestpassword/${arg.type}`,
      auth: 'partner',
      body: arg.requestData,
    });
  }

  /** Whether that code is right. */
  action__ValidateCodePasswordRequest(arg: RecoveryCodeCheck) {
    return this.send({ method: 'POST', path: 'userdata/validatecode/password-request', auth: 'partner', body: arg });
  }

  /** Asks for a new password, which people look at first. */
  action__SendRequestPassowordChange(arg: PasswordResetRequest) {
    return this.send({ method: 'POST', path: 'userdata/request-password-change', auth: 'partner', body: arg });
  }

  /** Tells the server whether the customer signs in with a fingerprint. */
  action__SetTouchIdStatus({ status }: { status: boolean }) {
    return this.done({ method: 'PATCH', path: 'userdata/touch-id', body: { touchId: status } });
  }
}
