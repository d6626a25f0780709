import { Endpoint } from '../../endpoint';
import { WRONG_PASSWORD } from '../../error-mapping';
import { path } from '../../path';
import { CPF_UNKNOWN } from './errors';

/** The security data that an invited user needs to enable the soft token. */
export interface SubUserSecurityRecord {
  secretquestion?: string | null;
}
export interface SecurityQuestion {
  securityQuestion: string;
  securityAnswer: string;
  password: string;
}
interface SecurityQuestionRequest {
  /** "latitude,longitude" */
  localization: string;
  /** Base64 without a "data:" prefix. */
  selfie: string;
  question: string;
  answer: string;
  password: string;
}
interface SubUserSecurityData extends SecurityQuestion {
  birthDate: string;
  name: string | null;
  email: string;
  cellphone: string;
}

/** The security question, and the data behind the soft token. */
export class SecurityActions extends Endpoint {
  /** Sends the customer the code that is needed to request a new security question. */
  action__SendTokenToChangeSecurityQuestion(arg: { confirmationType: 'email' | 'sms' }) {
    return this.send({ path: path`userdata/sendcode/${arg.confirmationType}`, untyped: true });
  }

  /** Checks the code that was sent to the customer. */
  action__ValidateTokenValue({ userCode }: { userCode: string }) {
    return this.done({ method: 'POST', path: 'userdata/validatecode', body: { userCode } });
  }

  /** How many business hours pass until a requested security question takes effect. */
  action__GetSecurityRequestTime() {
    return this.send<{ value: number }>({
      path: 'userdata/automated-recovery-release-time',
      answer: { value: 0 },
      untyped: true,
    });
  }

  /** An invited user's security data. The list is empty until the user has provided it. */
  action__VerifyPJCustomerData(cpf: string) {
    return this.send<SubUserSecurityRecord[]>({
      path: path`userdata/verify-pj-customer-data/${cpf}`,
      answer: [{}],
      untyped: true,
    });
  }

  /** What the server knows about the soft token's registration. */
  action__Get2faRequestInfo() {
    return this.send({ path: 'userdata/get-2fa-request-info' });
  }

  /** Requests a new security question for a customer who has forgotten the old answer. */
  action__RequestSecurityQuestionChange(arg: SecurityQuestionRequest) {
    return this.send({ method: 'POST', path: 'userdata/request-security-question-change', body: arg });
  }

  /** Changes the security question immediately. */
  async action__UpdateSecurityQuestion(arg: SecurityQuestion) {
    const result = await this.done({
      method: 'PATCH',
      path: 'userdata/changeSecurityQuestion',
      gate: true,
      body: { ...arg, now: new Date().toISOString() },
      errors: {
        401: WRONG_PASSWORD,
        404: CPF_UNKNOWN,
        412: { errorType: 'precondition_failed' },
      },
    });
    // This action has its own error type for a missing session.
    if (result.status === 'error' && result.errorType === 'serverError') result.errorType = 'auth_failed';
    return result;
  }

  /** Saves an invited user's security question and the other data that the soft token needs. */
  action__UpdatePJCustomerData(arg: SubUserSecurityData) {
    return this.send({ method: 'PUT', path: 'userdata/update-pj-customer', body: arg });
  }
}
