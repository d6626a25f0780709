import { matchesExample, type Example } from '../answer';
import type { ApprovalDecision, ErrorList, Voucher } from '../api-types';
import { Endpoint, withToken } from '../endpoint';
import { ABOVE_LIMIT, byMessage, WRONG_PASSWORD } from '../error-mapping';
import { path } from '../path';

export type PixKeyType = 'PHONE' | 'EMAIL' | 'CPF' | 'CNPJ' | 'EVP';

/** One of the account's own keys. */
export interface PixKeyRecord {
  key: string;
  key_type: PixKeyType;
  /** "PENDING_PORTABILITY_CONFIRMATION" and the like while a key moves between institutions. */
  status: string;
  created_at: string;
  /** When another institution asked for the key; empty if none did. */
  starting_portability_request?: string | null;
}

export interface PixKeyRequest {
  /** Missing for a random key, which the key directory generates. */
  key?: string;
  keyType: PixKeyType;
  /** The confirmation code sent to the key's phone number or e-mail address. */
  pixToken?: string;
  password: string;
}

interface PixAccount {
  branch: unknown;
  accountNumber: unknown;
  accountType: unknown;
}

/** The account behind a key. */
export interface PixKeyInfo {
  key: string;
  keyType: PixKeyType;
  /** The eight digits that identify the institution. */
  pspIdentification: string;
  pspName?: string;
  /** Identifies this lookup. A transfer to the key refers to it. */
  endToEndId: string;
  accountHolder: { name: string; taxId: string; taxIdMask: string };
  accountAdditionalInformation: PixAccount;
}

export interface PixTransferRequest {
  /** ISO 8601 in UTC, with milliseconds. */
  now: string;
  password: string;
  transfer: {
    name: string;
    description?: string;
    /** In reais. For a charge, the amount exactly as its code states it. */
    amount: number | string;
    receiverReconciliationIdentifier?: string;
    /** "DICT" pays by key, "QRES" by static code, "QRDN" by dynamic code. */
    initiationForm: 'DICT' | 'QRES' | 'QRDN';
    receiver: {
      taxId: string;
      taxIdMask: string;
      name: string;
      key: string;
      pspIdentification: string;
      endToEndIdQuery: string;
      account: PixAccount;
    };
  };
}

interface PixTransferOutcome {
  /** Present when the transfer was stored for approval instead of sent. */
  message?: string;
  id?: string;
  endToEndId?: string;
  originalSystemTransactionIdentifier?: string;
}
/** Each value is either at the top level or in `data`. */
export interface PixTransferReply extends PixTransferOutcome {
  data?: PixTransferOutcome;
}

/** The charge behind a dynamic code. Amounts come as numbers or as text. */
export interface PixChargePayload {
  txid?: string;
  valor: { original: number | string; final?: number | string; juros?: number | string; multa?: number | string };
  calendario: { criacao: string; vencimento?: string };
  devedor?: { cpf?: string; cnpj?: string; nome: string };
  infoAdicionais?: { valor: string }[];
}

export interface BRCodeDecodedData {
  merchantName: string;
  /** Missing when the payer chooses the amount. */
  value?: number | string;
  /** Contains asterisks when the code has no reference. */
  reference?: string;
  additionalInformation?: string;
  payload?: PixChargePayload;
}

export interface DecodedBRCode {
  /** Any type but "DYNAMIC" is a static code. */
  brCodeData: { type?: string; decodedData: BRCodeDecodedData };
  keyData: PixKeyInfo;
}

/** A Pix code that others can pay, as text and as a picture. */
export interface PixCode {
  textContent: string;
  generatedImage?: { mimeType?: string | null; /** base64 */ imageContent?: string | null } | null;
}

interface DynamicBRCodeRequest {
  data: {
    key: string;
    payerRequestInformation: 'request some information';
    dynamicQRCodeType: 'IMMEDIATE';
    immediate: {
      /** In reais; 0 when the payer chooses. */
      paymentValue: { documentValue: number };
      /** Empty strings when no payer is named. */
      payerInformation: { cpfCnpj: string; name: string };
    };
    additionalInformation: { content: string }[];
  };
}

/** An invited user's Pix that awaits the company's approval. */
export interface PendingPixRequest {
  id: string;
  receiverName: string;
  amount: number;
  pixKey: string;
  pspName?: string;
  receiverAccountBranch: string;
  receiverAccountNumber: string;
  receiverTaxIdMask: string;
}

/** The data that every payment to a key needs. */
const RECEIVER = {
  key: '',
  endToEndId: '',
  accountHolder: { name: '', taxId: '' },
  accountAdditionalInformation: {},
} satisfies Example<PixKeyInfo>;
/** An empty list means that no key was registered. */
const isRegistered = (answer: unknown): boolean =>
  matchesExample(answer, [{ key: '' }]) && (answer as unknown[]).length > 0;
/** Proof that the transfer was sent (`id`) or stored for approval (`message`). */
const isOutcome = (answer: unknown): boolean =>
  [{ id: '' }, { message: '' }].some(
    (proof) => matchesExample(answer, proof) || matchesExample(answer, { data: proof }),
  );

const NOT_AUTHORISED = 'Transação PIX não autorizada. Por favor, entre em contato conosco para solucionar o problema.';
const TRANSFER_ERRORS: ErrorList = {
  400: byMessage({
    'Confirmaremos seu Pix em Instantes': {
      errorType: 'precondition_failed',
      errorMessage: 'Confirmaremos sua transferência em instantes. Por favor, aguarde e verifique seu Extrato PIX.',
      uncertain: 'under-way',
    },
    'Não foi possível enviar seu PIX': {
      errorType: 'precondition_failed',
      errorMessage: 'Não foi possível enviar seu PIX. Por favor, tente novamente.',
    },
  }),
  401: WRONG_PASSWORD,
  404: {
    errorType: 'Failed to get tranfer ted over threshold parameter.',
    errorMessage: NOT_AUTHORISED,
  },
  412: byMessage(ABOVE_LIMIT, { errorType: 'insufficient_funds', errorMessage: 'Você não possui saldo suficiente.' }),
  422: {
    errorType: 'Error in get plan values',
    errorMessage: NOT_AUTHORISED,
  },
};

/** Replaces an empty description with "-": every transfer needs one. */
const described = (request: PixTransferRequest): PixTransferRequest => ({
  ...request,
  transfer: { ...request.transfer, description: request.transfer.description || '-' },
});

export class PixEndpoint extends Endpoint {
  /** The receipt of a transfer. */
  action__GenerateVoucher(arg: { transferId: string }) {
    return this.send<Voucher>({
      path: path`pix/generate-voucher/${arg.transferId}`,
      answer: { url: '' },
      untyped: true,
      errors: {
        404: {
          errorType: 'not_found',
          errorMessage: 'Documento da transação não encontrado. Por favor, entre em contato com nosso atendimento.',
        },
      },
    });
  }

  /** The invited users' Pix that await the company's approval. */
  action__GetPIXTransfersRequests() {
    return this.send<PendingPixRequest[]>({ path: 'pix/requests/pix', answer: [{ id: '', amount: 0 }] });
  }

  /** Creates a static code for one of the account's keys. Without an amount, the payer chooses it. */
  action__CreateStaticBRCode(arg: { key: string; description?: string; amount?: number }) {
    return this.send<PixCode>({
      method: 'POST',
      path: 'pix/brcode/static',
      answer: { textContent: '' },
      gate: true,
      body: withToken(arg),
    });
  }

  /** Reads an existing static code. */
  action__GetStaticBRCode(arg: object) {
    return this.send({ method: 'POST', path: 'pix/brcode/static/get', gate: true, body: withToken(arg) });
  }

  /** Creates a dynamic code in the older format. */
  action__CreateDynamicBRCode(arg: object) {
    return this.send({ method: 'POST', path: 'pix/brcode/dynamic', gate: true, body: withToken(arg) });
  }

  /** Creates a charge and its dynamic code. */
  action__CreateDynamicBRCodeV2(arg: DynamicBRCodeRequest) {
    return this.send<{ data: PixCode; itemId?: string }>({
      method: 'POST',
      path: 'pix/brcode/dynamic/v2',
      answer: { data: { textContent: '' } },
      gate: true,
      body: withToken(arg),
    });
  }

  /** Reads an existing dynamic code. */
  action__GetDynamicBRCode(arg: object) {
    return this.send({ method: 'POST', path: 'pix/brcode/dynamic/get', gate: true, body: withToken(arg) });
  }

  /** The account's own keys. */
  action__GetDictKeys() {
    return this.send<PixKeyRecord[]>({
      method: 'POST',
      path: 'pix/dict/all-keys',
      answer: [{ key: '' }],
      gate: true,
      body: withToken({}),
    });
  }

  /** Registers a key. The first record of the response tells whether another institution still holds the key. */
  action__CreateDictKeys(arg: PixKeyRequest) {
    const key = arg.keyType === 'EVP' ? undefined : arg.key;
    return this.send<PixKeyRecord[]>({
      method: 'POST',
      path: 'pix/v2/dict/keys/create',
      answer: isRegistered,
      body: withToken({ ...arg, key, reason: 'USER_REQUESTED' }),
      errors: {
        409: {
          errorType: 'key_type_already_registered',
          errorMessage: 'Não é possivel registrar duas chaves do mesmo tipo.',
        },
      },
    });
  }

  /** Sends a confirmation code to the phone number or e-mail address that is to become a key. */
  action__SendToken(arg: { key: string; keyType: PixKeyType }) {
    return this.send({ method: 'POST', path: 'pix/dict/token', body: (token) => ({ ...arg, token }) });
  }

  /** Whether a registration still waits for its confirmation code. */
  action__CheckPendingKeyRegister() {
    return this.send<{ hasPendingProcess: boolean; keyData?: { key: string; keyType: PixKeyType } }>({
      method: 'POST',
      path: 'pix/dict/pending',
      answer: { hasPendingProcess: true },
      body: (token) => ({ token }),
    });
  }

  /** Sends a Pix. */
  action__RequestPIXTransfer(arg: PixTransferRequest) {
    return this.send<PixTransferReply>({
      method: 'POST',
      path: 'pix/transfer/v2',
      answer: isOutcome,
      body: (token) => ({ ...described(arg), token }),
      errors: TRANSFER_ERRORS,
    });
  }

  /** Submits a Pix for the company's approval. Requires a working soft token, although its code is not sent. */
  action__RequestPIXTransferSub(arg: PixTransferRequest) {
    return this.send<PixTransferReply>({
      method: 'POST',
      path: 'pix/transfer/v2',
      answer: isOutcome,
      body: () => withToken(described(arg))(this.ctrl.subUserToken),
      errors: {
        ...TRANSFER_ERRORS,
        422: {
          errorType: 'Error in get plan values',
          errorMessage: 'Transação PIX não autorizada. entre em contato conosco para solucionar esse problema.',
        },
      },
    });
  }

  /** Looks up the account behind a key. Callers report a failure themselves, unless `forceToast` asks for the toast. */
  action__GetKeyInfo({ forceToast = false, ...arg }: { key: string; forceToast?: boolean }) {
    this.displayToasts = forceToast;
    return this.send<PixKeyInfo>({
      method: 'POST',
      path: 'pix/dict/keys',
      answer: RECEIVER,
      body: withToken(arg),
      errors: {
        400: byMessage({
          'Error when get Key Info': {
            errorType: 'pix_blocked_many_tries',
            errorMessage:
              'Por motivos de segurança, excessos de consulta, seu PIX está indisponível até amanhã. Entre em contato com o atendimento ou aguarde o desbloqueio.',
          },
          'Http Exception': {
            errorType: 'error_get_key_info',
            errorMessage: 'Essa chave PIX não existe. Por favor, confira os dados informados.',
          },
        }),
      },
    });
  }

  /** Reads a scanned or pasted code. */
  action__DecodePIXBRCode(arg: { textContent: string }) {
    return this.send<DecodedBRCode>({
      method: 'POST',
      path: 'pix/brcode/decode',
      answer: { brCodeData: { decodedData: {} }, keyData: RECEIVER },
      body: withToken(arg),
    });
  }

  /** Asks another institution to hand over a key. */
  action__PortabilityRequest(arg: { key: string; password: string; claim: true }) {
    return this.send({ method: 'POST', path: 'pix/dict/keys/create-portability-request', body: withToken(arg) });
  }

  /** Cancels the request to another institution to hand over a key. */
  action__CancelPortabilityRequest(arg: { password: string; key: string }) {
    return this.send({ method: 'POST', path: 'pix/dict/keys/cancel-portability-request', body: withToken(arg) });
  }

  /** Answers another institution's request for one of the account's keys. */
  action__AcceptPortabilityRequest(arg: { password: string; key: string; portabilityConfirmed: boolean }) {
    return this.send({ method: 'POST', path: 'pix/dict/keys/portability-response', body: withToken(arg) });
  }

  /** Deletes a static code. */
  action__DeleteStaticBRCode(arg: object) {
    return this.send({ method: 'PATCH', path: 'pix/brcode/static', body: withToken(arg) });
  }

  /** Deletes one of the account's keys. */
  action__DeleteDictKeys(arg: { key: string; password: string }) {
    return this.send({ method: 'PATCH', path: 'pix/dict/keys', body: withToken(arg) });
  }

  /** Accepts or refuses an invited user's Pix. */
  action__RequestApproval(arg: { requestId: string; requestData: ApprovalDecision }) {
    return this.send({
      method: 'PUT',
      path: path`pix/approval/requests/pix/${arg.requestId}`,
      body: (token) => ({ ...arg.requestData, token }),
    });
  }
}
