import settings from '../../edition/edition.json';

/** What makes one partner's app: the settings in its folder under editions/. */
interface Edition {
  appId: string;
  appName: string;
  /** At most eight characters: the server takes a longer one for a test build's. */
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
  /** Pages and documents outside the app. */
  links: {
    /** Terms of use and privacy policy, on one page. */
    terms: string;
    privacy: string;
    /** Where a company opens its account. */
    companySignup: string;
    /** The platform that passes donations on. */
    donations: string;
    /** The picture store for cards, with a slash at the end; a partner's card is "virtual-cards-templates/<partnerID>.png" there. */
    cardPictures: string;
    /** The logo of the cards' brand. */
    cardBrand: string;
    /** The phone insurance's general conditions. */
    phoneInsuranceTerms: string;
    /** What who takes a life insurance declares, and lets be debited. */
    lifeInsuranceDeclaration: string;
    /** The documents host spells it "pagamennto". */
    lifeInsurancePayment: string;
  };
  phoneInsuranceContact: { whatsapp: string; email: string };
  /** The dental plan's service line, as it is shown. */
  dentalPhone: string;
  /** Stands in for the soft-token code where a sub-user asks the account holder to pay. Six digits, agreed with the server. */
  subUserToken: string;
  /** The company that runs the platform, as statements name it. */
  operator: string;
  /** Eight digits that name the institution which holds the accounts. */
  ownInstitutionIspb: string;
  /** What customers call it. */
  institutionName: string;
  /** Services that answer with the caller's address as plain text, two for each family. */
  ipLookup: Record<'v4' | 'v6', string[]>;
}

export const edition: Edition = settings;
