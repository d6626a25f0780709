import settings from '../../edition/edition.json';

/** The settings of one partner's app, from its folder under editions/. */
interface Edition {
  appId: string;
  appName: string;
  /** At most eight characters: the app signs in as a test build with a longer one. */
  appVersion: string;
  build: number;
  /** The business edition: customers sign in with the company's CNPJ and their CPF. */
  envAppCnpj: boolean;
  /** Names the partner in every request. */
  partnerID: string;
  /** A customer who passes the soft-token and document checks, for tests; empty for none. */
  testerCPF: string;
  /** The platform's server, without a slash at the end. */
  apiURL: string;
  ios_link: string;
  android_link: string;
  attendance_email: string;
  /** The support chat for customers who cannot sign in. */
  chatbot_link: string;
  /** The chat service that opens a conversation by phone number. */
  whatsapp_link: string;
  /** Pages and documents outside the app. */
  links: {
    /** Terms of use and privacy policy, on one page. */
    terms: string;
    privacy: string;
    /** Where a company opens its account. */
    companySignup: string;
    /** The platform that forwards donations. */
    donations: string;
    /** Holds "virtual-cards-templates/<partnerID>.png", the picture of a partner's card. Ends with a slash. */
    cardPictures: string;
    /** The logo of the cards' brand. */
    cardBrand: string;
    /** The phone insurance's general conditions. */
    phoneInsuranceTerms: string;
    /** The declaration that a customer makes to buy life insurance. */
    lifeInsuranceDeclaration: string;
    /** The customer's authorisation to debit the instalments. The documents host spells it "pagamennto". */
    lifeInsurancePayment: string;
  };
  phoneInsuranceContact: { whatsapp: string; email: string };
  /** The phone number of the dental plan's service, as it is shown. */
  dentalPhone: string;
  /** Replaces the soft-token code when an invited user asks the holder to pay. Six digits, agreed with the server. */
  subUserToken: string;
  /** The company that runs the platform, as named on statements. */
  operator: string;
  /** The eight-digit code (ISPB) of the institution that holds the accounts. */
  ownInstitutionIspb: string;
  /** The name by which customers know that institution. */
  institutionName: string;
  /** Services that return the caller's IP address as plain text, two for each IP version. */
  ipLookup: Record<'v4' | 'v6', string[]>;
}

export const edition: Edition = settings;
