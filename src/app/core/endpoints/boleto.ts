import type { Example } from '../answer';
import type { ApiFailure, ApiResult, ErrorList, Period, RequestError, Voucher } from '../api-types';
import { Endpoint, period } from '../endpoint';
import { path } from '../path';

export interface CreateBilletRequest {
  /** A deposit into the customer's own account, or a charge to a contact. */
  type: 'deposit' | 'billing';
  /** Printed on the boleto. */
  message?: string;
  /** "YYYY-MM-DD" */
  due_date: string;
  amount: number;
  /** The contact who pays a charge. */
  contact_id?: string;
}
interface CreateBilletInsuranceRequest extends CreateBilletRequest {
  skipPdf: boolean;
  investmentId: string;
}
export interface CreatedBillet {
  /** 47 digits. */
  digitableLine: string;
  /** The URL of the document. Missing until the server has created the document. */
  billet?: string | null;
}
export interface IssuedBillet {
  id: string;
  status: string;
  __boleto__: {
    /** "YYYY-MM-DD", like `duedate`. */
    createdat: string;
    duedate: string;
    amount: number;
    payerName: string;
    documentNumber: string;
  };
}
const ISSUED = [{ id: '', status: '', __boleto__: { createdat: '', amount: 0 } }] satisfies Example<IssuedBillet[]>;

/** `errorType` holds the whole failure again, not only its type. */
type BilletFailure = Omit<ApiFailure, 'errorType'> & { errorType: RequestError | 'server_error' };

export class BoletoEndpoint extends Endpoint {
  /** The document of an issued boleto. */
  async action__GetBillet(arg: { id: string }): Promise<ApiResult<Voucher>> {
    const result = await this.send<{ voucherUrl: string }>({
      path: path`boleto/get-billet/${arg.id}`,
      answer: { voucherUrl: '' },
      auth: 'none',
    });
    return result.status === 'success' ? { ...result, data: { url: result.data.voucherUrl } } : result;
  }

  /** The boletos issued in a period. */
  action__GetBillets(arg: Period) {
    return this.send<IssuedBillet[]>({
      path: 'boleto/get-billets',
      answer: ISSUED,
      query: period(arg),
      untyped: true,
    });
  }

  /** The boletos credited in a period. */
  action__GetBilletsCreditedDate(arg: Period) {
    return this.send<IssuedBillet[]>({
      path: 'boleto/get-billets-credited-date',
      answer: ISSUED,
      query: period(arg),
      untyped: true,
    });
  }

  /** Issues a boleto. */
  action__CreateBillet(arg: CreateBilletRequest) {
    return this.create('boleto/create', arg, createErrors('boletos bancários de cobrança'));
  }

  /** Issues the boleto for an insurance instalment. */
  action__CreateBilletInsurance(arg: CreateBilletInsuranceRequest) {
    return this.create('boleto/insurance-create', arg, createErrors('boletos de cobrança'));
  }

  private async create(path: string, arg: CreateBilletRequest, errors: ErrorList) {
    const body = { ...arg, message: arg.message || '-' };
    const result = await this.attempt<CreatedBillet>({
      method: 'POST',
      path,
      answer: { digitableLine: '' },
      body,
      errors,
    });
    if (result.status === 'success') return result;
    const { status: _, ...error } = result;
    const failure: BilletFailure = {
      ...result,
      errorType: error.errorType === 'serverError' ? 'server_error' : error,
    };
    return failure;
  }
}

function createErrors(kind: string): ErrorList {
  const required = (what: string) => `Para emissão de ${kind} o ${what} do contato é obrigatório.`;
  const aboveLimit = (limit: string) =>
    `O valor inserido é acima de seu limite ${limit}. Por favor, altere a quantia ou entre em contato com nosso atendimento.`;
  const unmet: Record<string, string> = {
    'Contact address is null': required('endereço'),
    'Contact document is null': required('CPF ou CNPJ'),
    'The transaction value is above the transactions daily limit.': aboveLimit('diário'),
    'The transaction value is above the transactions month limit.': aboveLimit('mensal'),
  };
  return {
    412: (message = '') =>
      Object.hasOwn(unmet, message) && { errorType: 'precondition_failed', errorMessage: unmet[message] },
    422: (message) =>
      message === 'Contact has not enough data.' && { errorType: 'not_enough_data', errorMessage: required('CPF') },
  };
}
