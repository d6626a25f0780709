/** The signed-in customer, as the server describes them; kept under "general:data:user_info". */
export interface UserInfo {
  id: string;
  /** The signed-in user's CPF, as typed at sign-in. */
  cpf: string;
  cnpj?: string | null;
  fullname: string;
  /** A company's trade name. */
  socialname?: string | null;
  /** "YYYY-MM-DD" */
  birthdate?: string;
  mothersname?: string | null;
  /** "male" or "female" */
  gender?: string | null;
  email?: string;
  /** Digits. */
  cellphone?: string;
  confirmedemail?: boolean;
  confirmedcellphone?: boolean;
  /** The address of an image, or a `data:` URL. */
  profilepicture?: string | null;

  /** Eight digits. */
  zipcode?: string;
  addressline1?: string;
  /** Apartment, block and the like. */
  addressline2?: string | null;
  number?: string;
  neighbourhood?: string;
  city?: string;
  state?: string;

  /** "active", "WatingApproved", "refused", "locked" … */
  status?: string;
  /** "pending" while the documents are under review. */
  procedureLogStatus?: string | null;
  /** Why the documents were refused. */
  refusedReason?: string | null;
  /** Null while the back of the identity document is missing. */
  documentback?: string | null;
  /** Whether the documents have just been approved. */
  firstToken?: boolean;
  /** The adult responsible for a minor's account. */
  responsibleId?: string | null;
  /** The server holds a soft-token secret for this login. */
  hasTwoFactorSecret?: boolean;
  secretquestion?: string | null;
  /** Money has been put into the account. */
  hasGeneratedCashIn?: boolean;

  partnerId?: string;
  arrangementId?: string;
  walletId?: string;
  cards?: AccountCard[];
}

export interface AccountCard {
  id: string;
  /** "internal" is the physical card, "virtual" the virtual one. */
  cardOrigin: string;
  /** "pending" until activated, "blocked", or in use. */
  status: string;
  lastFourDigits: string;
}
