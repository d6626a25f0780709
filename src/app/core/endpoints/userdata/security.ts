import { Endpoint } from '../../endpoint';
import { path } from '../../path';

/** The soft-token data of a company's sub-user. */
export interface SubUserSecurityRecord {
  secretquestion: string;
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
    return this.send<{ value: number }>({ path: 'userdata/automated-recovery-release-time', untyped: true });
  }

  /** A sub-user's soft-token data; an empty list when there are none. */
  action__VerifyPJCustomerData(cpf: string) {
    return this.send<SubUserSecurityRecord[]>({
      path: path`userdata/verify-pj-customer-data/${cpf}`,
      untyped: true,
    });
  }

  /** What the server knows of the soft token's registration. */
  action__Get2faRequestInfo() {
    return this.send({ path: 'userdata/get-2fa-request-info' });
  }
}
