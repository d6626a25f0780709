import type { ErrorList, Id } from '../api-types';
import { Endpoint } from '../endpoint';
import { path } from '../path';
import { GENERIC_ERROR } from '../util-toasts';

type Stage = 'AboutYou' | 'ContactInfo' | 'MailingInfo' | 'Password' | 'Documents' | 'FinancialInfo';
/** Which stages of a signup are complete. The server may omit a stage. */
type SignupStageFlags = Partial<Record<`completedUserSignup${Stage}`, boolean>>;

interface Occupation {
  name: string;
  /** The code in the Brazilian classification of occupations (CBO). */
  code: string;
}
type ZipCodeAddress = Partial<Record<'street' | 'neighborhood' | 'city' | 'state', string>>;
export interface BusinessInfo {
  id?: Id;
  /** Missing, like all other fields, when the company does not exist. */
  cnpj?: string | null;
  /** The company's legal name. */
  razao?: string | null;
  /** The head office's address. A `numero` such as "S/N" stands for no number. */
  matrizEndereco?: { cep?: string | null; numero?: string | null; complemento?: string | null } | null;
}

export interface AboutYouData {
  cpf: string;
  fullName: string;
  birthday: Date;
  gender: string;
  militaryNumber: string | null;
  maritalStatus: string;
  educationLevel: string;
  /** "0" to "5", or "5+". */
  children: string;
  isPoliticallyExposed: boolean;
  customerIp: string | null;
  /** The company's CNPJ, in business editions. */
  cnpj?: string;
  socialName?: string;
  /** For a minor with a responsible adult. */
  underage?: boolean;
}
export interface CompanyRegisterRequest {
  /** The main user. */
  user: { name: string; cpf: string; email: string; phone: string };
  /** The company's CNPJ. */
  document: string;
  businessName: string;
  cep: string;
  city: string;
  state: string;
  street: string;
  number: string;
  complement: string;
  contact: string;
  allowPublish: boolean;
  businessInfoId: Id;
  cashiers: number;
  affiliatedEntityId: number;
  cashierSoftwareId: number;
  contracts: { initialContract: unknown[]; currentContract: unknown[] };
}
export interface SignupContactInfo {
  /** Missing when the birth certificate names no mother. */
  mothersName?: string;
  omitMothersName: boolean;
  email: string;
  cellphone: string;
}
export interface SignupMailingInfo {
  zipCode: string;
  addressLine1: string;
  number: string;
  addressLine2: string;
  neighbourhood: string;
  city: string;
  state: string;
}
export interface SignupPasswordInfo {
  password: string;
  securityQuestion: string;
  securityAnswer: string;
}
/** JPEG images as Base64 text. */
type DocumentPhotos = Record<'frontDocumentPhoto' | 'rearDocumentPhoto' | 'selfie', string>;
/** One of the three photos. */
export type DocumentPhoto = { [K in keyof DocumentPhotos]: Pick<DocumentPhotos, K> }[keyof DocumentPhotos];
export interface SignupComplementaryInfo {
  incomeBracket?: string;
  /** The code of an `Occupation`. */
  ocupation?: string;
  /** The code of the partner who referred the applicant. */
  affiliate?: string;
}

/** The `this` of actions on a started signup: the call passes the applicant's id in `params`. */
type Begun = SignupEndpoint & { params: { userID: string } };

const USER_NOT_FOUND: ErrorList = { 404: { errorType: 'user_not_found', errorMessage: GENERIC_ERROR } };

const envelope = (attributes: object) => ({ data: { type: 'UserSignup', attributes } });

/** The signup, and the public lookups of its forms. None of these actions needs a session. */
export class SignupEndpoint extends Endpoint {
  /** All occupations. */
  async action__CBOCode_GetOccupationsList() {
    const result = await this.send<Occupation[]>({
      path: 'signup/cbo-code/familia',
      answer: [{ name: '', code: '' }],
      auth: 'none',
    });
    return result.status === 'success' ? { status: result.status, list: result.data } : result;
  }

  /** Which signup stages are complete for a CPF or CNPJ. */
  async action__UserSignup_CheckSignupStage(arg: { document: string }) {
    const result = await this.send<{ data: { attributtes: SignupStageFlags } }>({
      path: path`signup/user-signup/stage/${arg.document}`,
      answer: { data: { attributtes: {} } },
      auth: 'none',
    });
    return result.status === 'success' ? { status: result.status, data: result.data.data } : result;
  }

  /** The address for a postal code (CEP). */
  action__ZipCode_GetAddress(arg: { zipcode: string }) {
    return this.send<ZipCodeAddress>({
      path: path`signup/zip-code/${arg.zipcode}`,
      auth: 'none',
      errors: { 404: { errorType: 'address_not_found', errorMessage: 'O CEP informado é inválido.' } },
    });
  }

  /** A company's public registry record. */
  action__Company_GetName(arg: { cnpj: string }) {
    return this.send<BusinessInfo>({
      path: path`admin/pj/business-info/${arg.cnpj}`,
      auth: 'none',
      errors: { 404: { errorType: 'company_not_found', errorMessage: 'O CNPJ informado é inválido.' } },
    });
  }

  /** Succeeds for an approved company, whose people may open accounts. */
  action__CNPJ_GetInfo(arg: { userCNPJ: string }) {
    return this.send<{ data: { businessName: string } }>({
      path: path`signup/user-signup/verify-cnpj/${arg.userCNPJ}`,
      answer: { data: { businessName: '' } },
      auth: 'partner',
      errors: {
        404: { errorType: 'cnpj_not_found', errorMessage: 'CNPJ não cadastrado.' },
        412: { errorType: 'cnpj_not_approved', errorMessage: 'CNPJ ainda não foi aprovado.' },
      },
    });
  }

  /** Starts a person's signup. The `id` in the response identifies the applicant from then on. */
  action__UserSignup_AboutYou(arg: AboutYouData) {
    const birthday = arg.birthday.getTime() / 1000;
    return this.reply<{ data: { id: string } }>({
      method: 'POST',
      path: 'signup/user-signup/about-you',
      answer: { data: { id: '' } },
      body: envelope({ ...arg, birthday, onboardingVersion: 1 }),
      auth: 'partner',
      errors: {
        400: (message) =>
          message === 'Invalid CPF' && {
            errorType: 'invalid_cpf',
            errorMessage: 'O número de CPF informado é inválido.',
          },
        409: {
          errorType: 'user_already_registered',
          errorMessage: 'O número de CPF informado já está cadastrado em nosso sistema.',
        },
        412: {
          errorType: 'user_under_legal_age',
          errorMessage: 'É necessário ter 12 anos ou mais para criar uma conta.',
        },
      },
    });
  }

  /** Registers a company. Only a `statusCode` of 201 in the response means success. */
  action__UserSignup_Register(arg: CompanyRegisterRequest) {
    return this.reply<{ statusCode: number }>({
      method: 'POST',
      path: 'admin/pj/register',
      answer: { statusCode: 0 },
      body: arg,
      auth: 'partner',
      errors: {
        409: {
          errorType: 'user_already_registered',
          errorMessage: 'O número de CNPJ informado já está cadastrado em nosso sistema.',
        },
      },
    });
  }

  /** Sets the mother's name, the e-mail address and the phone number. */
  action__UserSignup_ContactInfo(this: Begun, arg: SignupContactInfo) {
    return this.step('contact-info', envelope(arg), {
      409: {
        errorType: 'email_or_cellphone_already_registered',
        errorMessage: 'O endereço de e-mail ou número de telefone informados já estão cadastrados no nosso sistema.',
      },
      412: {
        errorType: 'User_not_aproved_CNPJ',
        errorMessage: 'Este CPF não foi previamente autorizado para realizar a adesão para este CNPJ.',
      },
    });
  }

  /** Sets the postal address. */
  action__UserSignup_MailingInfo(this: Begun, arg: SignupMailingInfo) {
    return this.step('mailing-info', envelope(arg));
  }

  /** Sets the password and the security question. */
  action__UserSignup_PasswordInfo(this: Begun, arg: SignupPasswordInfo) {
    return this.step('password-info', envelope(arg), {
      412: {
        errorType: 'previous_steps_must_be_completed',
        errorMessage:
          'Houve um problema com as validações anteriores. Por favor, tente novamente ou reinicie o processo.',
      },
    });
  }

  /** Sends all photos at once. */
  action__UserSignup_DocumentImages(this: Begun, arg: DocumentPhotos) {
    return this.step('document-photos', arg);
  }

  /** Sends one photo. Only a `status` of "success" means that the server has accepted it. */
  action__UserSignup_SeparatedDocumentImages(this: Begun, arg: DocumentPhoto) {
    return this.reply({
      method: 'PATCH',
      path: path`signup/user-signup/customer/${this.params.userID}/document-photos`,
      body: arg,
      auth: 'partner',
      errors: USER_NOT_FOUND,
    });
  }

  /** Makes the server check the photos. `localization` is "latitude,longitude". */
  action__UserSignup_ValidateDocumentImages(this: Begun, arg: { localization: string; onboardingVersion?: number }) {
    return this.reply({
      method: 'PUT',
      path: path`signup/user-signup/validate-documents/${this.params.userID}`,
      body: { ...arg, onboardingVersion: arg.onboardingVersion || 1 },
      auth: 'partner',
      errors: USER_NOT_FOUND,
    });
  }

  /** Sends the optional data that the applicant has filled in. */
  action__UserSignup_ComplementaryInfo(this: Begun, arg: SignupComplementaryInfo) {
    const filled = Object.entries(arg).filter(([, value]) => value !== '');
    return this.step('complementary-data', envelope(Object.fromEntries(filled)));
  }

  private step(this: Begun, stage: string, body: object, errors?: ErrorList) {
    return this.reply({
      method: 'PATCH',
      path: path`signup/user-signup/${this.params.userID}/${stage}`,
      body,
      auth: 'partner',
      errors: { ...USER_NOT_FOUND, ...errors },
    });
  }
}
