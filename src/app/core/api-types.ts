/** What a call resolves with when it did not work. Nothing is thrown for a refusal of the server. */
export interface ApiFailure {
  status: 'error';
  errorType?: string;
  /** Has been shown already, unless the call asked for silence. */
  errorMessage?: string | false;
  errorData?: unknown;
  /**
   * The server may have done it all the same: its answer never came, came broken, or told of a fault of its own.
   * "under-way" is its own word: it will still be done, and `errorMessage` says so.
   */
  uncertain?: boolean | 'under-way';
  /**
   * Nobody has looked at it: it has never left the phone, or a server with too much to do has turned it away. That it
   * failed says nothing of what it was about.
   */
  unsent?: boolean;
}
/** Whether the server has said nothing of it, neither yes nor no. */
export const isUnanswered = ({ uncertain, unsent }: ApiFailure) => !!(uncertain || unsent);

export interface ApiSuccess<T> {
  status: 'success';
  data: T;
}
export type ApiResult<T = unknown> = ApiSuccess<T> | ApiFailure;

export interface CallOptions {
  /** The loading indicator, while the call runs. */
  showLoader?: boolean;
  /** The error toast, when the call fails. */
  displayToasts?: boolean;
  /**
   * Kept for the whole session, by a service that outlives its pages: the answer arrives whichever page is open by
   * then, and never in another session. A failure is told on the page that asked.
   */
  forSession?: boolean;
  /** Handed to the endpoint beside the argument. */
  params?: Record<string, unknown>;
}

/** For a call that the page itself shows the wait for. */
export const QUIET: CallOptions = { showLoader: false };
/** For a call whose failure the page words, or nobody needs to hear of. */
export const SILENT: CallOptions = { showLoader: false, displayToasts: false };

/** For what a service keeps for the whole session: silent, and wherever the customer is by then. */
export const BACKGROUND: CallOptions = { ...SILENT, forSession: true };

export type RequestError = Omit<ApiFailure, 'status'>;
export type ErrorEntry = Omit<RequestError, 'errorData'>;
/**
 * What a status means for one action; a function looks at the server's message, and answers false when it has nothing
 * to say. 0 speaks for whatever leaves the outcome open.
 */
export type ErrorList = Record<number, ErrorEntry | ((message?: string) => ErrorEntry | false)>;

export type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
export interface RequestOptions {
  method?: Method;
  requestHeaders?: Record<string, string>;
  requestData?: object;
  requestParams?: Record<string, unknown>;
  /** What a reply must hold to be one: an `Example`, or a test. */
  answer?: unknown;
  errorList?: ErrorList;
  /** The caller words the details of a refusal: where the action has no text of its own, none is shown. */
  details?: boolean;
  displayToasts?: boolean;
}

export interface TokenCheck {
  isValid: boolean;
  /** The server's time in milliseconds; false when it gave none, and so no verdict on the soft token either. */
  now?: number | false;
  token: string | null;
  /** It gave none because the session is over for it: a phone that signed in later may have taken its place. */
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

/** An identifier that goes back to the server as it came. */
export type Id = number | string;

/** A receipt as a document, for the share sheet. */
export interface Voucher {
  url: string;
}

/** What the company's administration says to a sub-user's bill payment, TED or Pix. */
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

/** Who in the company has let a sub-user's payment or transfer pass. */
export interface RequestApprovalRecord {
  paymentId?: string | null;
  bankTransferId?: string | null;
  approveCustomerId: string;
  approvalDate?: string | null;
}
