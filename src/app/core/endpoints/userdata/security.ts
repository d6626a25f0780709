import { Endpoint } from '../../endpoint';
import { WRONG_PASSWORD } from '../../error-mapping';
import { path } from '../../path';
import { CPF_UNKNOWN } from './errors';

/** The soft-token data of a company's sub-user. */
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
  /** Bare base64. */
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

/** The security question and what stands behind the soft token. */
export class SecurityActions extends Endpoint {
  /** Sends the customer the code that a new security question asks for. */
  action__SendTokenToChangeSecurityQuestion(arg: { confirmationType: 'email' | 'sms' }) {
    return this.send({ path: path`userdata/sendcode/${arg.confirmationType}`, untyped: true });
  }

  /** Whether that code is right. */
  action__ValidateTokenValue({ userCode }: { userCode: string }) {
    return this.done({ method: 'POST', path: 'userdata/validatecode', body: { userCode } });
  }

  /** How many business hours a requested security question takes. */
  action__GetSecurityRequestTime() {
    return this.send<{ value: number }>({
      path: 'userdata/automated-recovery-release-time',
      answer: { value: 0 },
      untyped: true,
    });
  }

  /** A sub-user's soft-token data; an empty list when there are none. */
  action__VerifyPJCustomerData(cpf: string) {
    return this.send<SubUserSecurityRecord[]>({
      path: path`userdata/verify-pj-customer-data/${cpf}`,
      answer: [{}],
      untyped: true,
    });
  }

  /** What the server knows of the soft token's registration. */
  action__Get2faRequestInfo() {
    return this.send({ path: 'userdata/get-2fa-request-info' });
  }

  /** Asks for a new security question when the old answer is forgotten. */
  action__RequestSecurityQuestionChange(arg: SecurityQuestionRequest) {
    return this.send({ method: 'POST', path: 'userdata/request-security-question-change', body: arg });
  }

  /** Changes the security question. */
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
    // Without a session this one has a name of its own.
    if (result.status === 'error' && result.errorType === 'serverError') result.errorType = 'auth_failed';
    return result;
  }

  /** A sub-user's security question and what the soft token needs besides. */
  action__UpdatePJCustomerData(arg: SubUserSecurityData) {
    return this.send({ method: 'PUT', path: 'userdata/update-pj-customer', body: arg });
  }
}
