import settings from '../../edition/edition.json';

/** What makes one partner's app: the settings in its folder under editions/. */
export interface Edition {
  appId: string;
  appName: string;
  appVersion: string;
  build: number;
  /** The business edition: customers sign in with the company's CNPJ and their CPF. */
  envAppCnpj: boolean;
  /** Names the partner in every request. */
  partnerID: string;
  /** This customer passes the soft-token and document gates; empty matches nobody. */
  testerCPF: string;
  /** The platform's server, without a slash at the end. */
  apiURL: string;
  ios_link: string;
  android_link: string;
  attendance_email: string;
  /** The support chat, for who cannot sign in. */
  chatbot_link: string;
  /** The chat service that opens a conversation by phone number. */
  whatsapp_link: string;
  /** Stands in for the soft-token code where a sub-user asks the account holder to pay. Six digits, agreed with the server. */
  subUserToken: string;
  /** Eight digits that name the institution which holds the accounts. */
  ownInstitutionIspb: string;
  /** Services that answer with the caller's address as plain text, two for each family. */
  ipLookup: Record<'v4' | 'v6', string[]>;
}

export const edition: Edition = settings;
