import { Endpoint } from '../../endpoint';
import { WRONG_PASSWORD } from '../../error-mapping';
import { path } from '../../path';

export interface LoginCredentials {
  /** The company's CNPJ, in business editions. */
  cnpj?: string;
  /** The CPF of the person who signs in. */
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
/** Business editions send the company's CNPJ, the signed-in user's CPF, or both. */
interface PasswordCheckRequest {
  cnpj?: string | null;
  cpf?: string;
  /** Six digits. */
  password: string;
}
/** Personal editions send the customer's CPF as `cnpj`. */
export interface LoginDocuments {
  cnpj: string;
  cpf?: string;
}
/** Identifies the person who requests a new password. Invited users give no mother's name. */
export interface PasswordRecoveryPayload extends LoginDocuments {
  motherName?: string | null;
  /** "YYYY-MM-DD" */
  birthDate: string;
}
interface PasswordResetRequest extends LoginDocuments {
  /** "latitude,longitude" or "unknown" */
  localization: string;
  /** Shows the person holding the identity document. Base64 without a "data:" prefix. */
  selfie: string;
  /** The new password: six digits. */
  password: string;
}
interface RecoveryCodeCheck extends LoginDocuments {
  /** Six digits. */
  userCode: string;
}
interface FirstPassword {
  cpf: string;
  /** The password from the invitation. */
  password: string;
  newPassword: string;
  birthDate: string;
  securityAnswer: string;
  securityQuestion: string;
}

/** Sign-in, and the recovery of a forgotten password. */
export class SignInActions extends Endpoint {
  /** Signs the customer in. */
  action__Login(arg: LoginCredentials) {
    const documents = arg.cnpj ? 'CNPJ ou CPF' : 'CPF';
    return this.reply<LoginReply>({
      method: 'POST',
      path: 'userdata/login',
      answer: { token: '' },
      auth: 'partner',
      // Longer versions are test builds, which the server only knows by this name.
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

  /** Checks the password by signing in again. The app keeps its current session. */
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

  /** Whether the documents belong to a company's invited user. */
  action__CheckIfUserIsSubUser({ documents: { cnpj, cpf } }: { documents: LoginDocuments }) {
    return this.send<{ data: boolean }>({
      path: cpf ? path`userdata/check-sub-user/${cnpj}/${cpf}` : path`userdata/check-sub-user/${cnpj}`,
      answer: { data: true },
      auth: 'partner',
      untyped: true,
    });
  }

  /** Replaces the password from an invited user's invitation with one of their own. */
  action__UpdatePJUserPassword(arg: FirstPassword) {
    return this.send({ method: 'POST', path: 'userdata/define-first-pj-password', auth: 'partner', body: arg });
  }

  /** How many business hours pass until a requested password takes effect. */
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

  /** Checks the code that was sent for a new password. */
  action__ValidateCodePasswordRequest(arg: RecoveryCodeCheck) {
    return this.send({ method: 'POST', path: 'userdata/validatecode/password-request', auth: 'partner', body: arg });
  }

  /** Requests a new password. Staff review the request first. */
  action__SendRequestPassowordChange(arg: PasswordResetRequest) {
    return this.send({ method: 'POST', path: 'userdata/request-password-change', auth: 'partner', body: arg });
  }

  /** Tells the server whether the customer signs in with a fingerprint. */
  action__SetTouchIdStatus({ status }: { status: boolean }) {
    return this.done({ method: 'PATCH', path: 'userdata/touch-id', body: { touchId: status } });
  }
}
