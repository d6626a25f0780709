/** What a failed call resolves with. A refusal by the server is never thrown. */
export interface ApiFailure {
  status: 'error';
  errorType?: string;
  /** Already shown in a toast, unless the call turned toasts off. */
  errorMessage?: string | false;
  errorData?: unknown;
  /**
   * The server may have carried out the operation: its response was lost or malformed, or reported an internal error.
   * "under-way": the server has said that it will still complete it, and `errorMessage` tells the customer.
   */
  uncertain?: boolean | 'under-way';
  /**
   * The request was never examined: it did not leave the phone, or an overloaded server turned it away. The failure
   * says nothing about the data in it.
   */
  unsent?: boolean;
}
/** Whether the server has neither accepted nor refused the request. */
export const isUnanswered = ({ uncertain, unsent }: ApiFailure) => !!(uncertain || unsent);

export interface ApiSuccess<T> {
  status: 'success';
  data: T;
}
export type ApiResult<T = unknown> = ApiSuccess<T> | ApiFailure;

export interface CallOptions {
  /** Shows the loading indicator while the call runs. */
  showLoader?: boolean;
  /** Shows an error toast when the call fails. */
  displayToasts?: boolean;
  /**
   * For services that keep the response for the whole session: it is delivered on whichever page is open by then, but
   * never in another session. An error toast still shows only on the calling page.
   */
  forSession?: boolean;
  /** Passed to the endpoint in addition to the argument. */
  params?: Record<string, unknown>;
}

/** For calls whose progress the page itself shows. */
export const QUIET: CallOptions = { showLoader: false };
/** For calls whose failure the page itself explains, or the customer need not know about. */
export const SILENT: CallOptions = { showLoader: false, displayToasts: false };

/** For data that a service keeps for the whole session: silent, and delivered on any page. */
export const BACKGROUND: CallOptions = { ...SILENT, forSession: true };

export type RequestError = Omit<ApiFailure, 'status'>;
export type ErrorEntry = Omit<RequestError, 'errorData'>;
/**
 * The meaning of each status for one action. A function decides by the server's message, and returns false to fall back
 * on the default meaning. Key 0 stands for any failure that leaves the outcome unknown.
 */
export type ErrorList = Record<number, ErrorEntry | ((message?: string) => ErrorEntry | false)>;

export type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
export interface RequestOptions {
  method?: Method;
  requestHeaders?: Record<string, string>;
  requestData?: object;
  requestParams?: Record<string, unknown>;
  /** What a valid response must contain: an `Example`, or a test. */
  answer?: unknown;
  errorList?: ErrorList;
  /** The caller explains the details of a refusal: no toast is shown then, unless `errorList` has a text. */
  details?: boolean;
  displayToasts?: boolean;
}

export interface TokenCheck {
  isValid: boolean;
  /** The server's time in milliseconds; false when it gave none, and so no verdict on the soft token. */
  now?: number | false;
  token: string | null;
  /** The server gave no time because the session has expired, perhaps through a sign-in on another phone. */
  isSessionOver?: boolean;
}

export interface AuthSecretEntry {
  id: string;
  token: string;
}

/** Fees and limits by key: "tax-…" is a text to show, "…-min" and "…-max" are amounts. */
export type PartnerTaxes = Record<string, string | number | undefined>;
/** "HH:mm" texts. */
export type WorkingTime = Record<
  'payment-starting-time' | 'payment-ending-time' | 'external-transfer-starting-time' | 'external-transfer-ending-time',
  string
>;

/** An identifier that is sent back to the server exactly as received. */
export type Id = number | string;

/** A receipt as a document, for the share sheet. */
export interface Voucher {
  url: string;
}

/** The company's decision on an invited user's bill payment, TED or Pix. */
export interface ApprovalDecision {
  value: 'accepted' | 'refused';
  /** Milliseconds since 1970, as text. */
  approvalDate: string;
  approveCustomerId?: string;
  /** "latitude, longitude" */
  location?: string;
  customerIp?: string;
  refuseReason?: string;
}

/** First and last day of a list, each "YYYY-MM-DD". */
export interface Period {
  startDate: string;
  endDate: string;
}

/** Who in the company has approved an invited user's payment or transfer. */
export interface RequestApprovalRecord {
  paymentId?: string | null;
  bankTransferId?: string | null;
  approveCustomerId: string;
  approvalDate?: string | null;
}
