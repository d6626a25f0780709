import { type Example, type Test, matchesExample } from '../answer';
import type { ApiResult, Id } from '../api-types';
import { Endpoint, withToken } from '../endpoint';
import { WRONG_PASSWORD } from '../error-mapping';
import { path } from '../path';

/** Announces a transfer from the customer's own account at another bank. Amounts are in reais. */
export interface TicketTransferRequest {
  /** The customer's id. */
  id: string;
  customerDocument: string;
  customerName: string;
  bankBranch: string;
  bankAccount: string;
  bankCode: string;
  bankAccountDigit: string;
  bankName: string;
  amount: number;
  password: string;
}
export interface TicketTransferRecord extends Omit<TicketTransferRequest, 'password'> {
  /** The coupon's id. */
  id: string;
  customerId: string;
  /** "active" or "waiting". With any other value, the coupon is no longer valid. */
  status: string;
  createdAt: string;
}

export interface DrogasilBenefit {
  /** "active" while the benefit is on. */
  status: string;
  identificationNumber: string;
  activationDate: string;
}
export interface OdontoprevPlan {
  planName: string;
  benefitCardNumber: string;
  status: string;
  activateDate: string;
}

export interface MagAddon {
  productId: Id;
  proposalModelCode: Id;
  insuredAmount: number;
  serviceValue: number;
  coverages: { title: string; description?: string | null; benefitsRequired?: boolean; DPSRequired?: boolean }[];
}
/** A life insurance offer. */
export interface MagOffer {
  title: string;
  productId: Id;
  proposalModelCode: Id;
  /** The monthly price, in reais. */
  serviceValue: number;
  coverages: { title: string; description?: string | null; insuredAmount: number }[];
  addonAssistances?: MagAddon[] | null;
  /** Whether the customer must name beneficiaries. */
  benefitsRequired?: boolean;
  /** Whether the customer must answer health questions. */
  DPSRequired?: boolean;
}
export interface MagQuestion {
  description: string;
  /** Follow-up questions, shown when the customer answers yes. */
  domains?: { questions?: { description: string }[] | null }[] | null;
}
export interface MagDocumentation {
  rg: Id;
  rgIssuingAgency: string;
  rgFederativeUnit: string;
  rgEmitionDate: string;
}
export interface LifeInsuranceProposalRequest {
  customerId: string;
  occupationId: string;
  occupationCategoryId: string;
  proposalModelCode: Id;
  companyName: string;
  income: number;
  /** The ids of the offer and of the chosen add-ons. */
  productIds: Id[];
  /** "1" to "31" */
  paymentDueDay: string;
  documentation: { number: string; issuingAgency: string; federateUnit: string; emitionDate: string };
  declarations?: {
    dps: {
      /** In kilograms and metres. */
      weight: number;
      height: number;
      questions: { statement: string; answer: boolean; observations?: string }[];
    }[];
  };
  /** Shares are percentages; birthdates "YYYY-MM-DD". */
  benefits?: { fullName: string; birthdate: string; degreeOfKinship: string; shareValue: number }[];
}
export interface MagProposal {
  productTitle: string;
  magProposalId: Id;
  createdAt: string;
  serviceValue: number;
  insuredAmount: number;
  status: string;
}

/** Sent with every request to the coupon club: the club's own record of the customer, which the app never reads. */
export interface LecuponAuth {
  authData: unknown;
}
export interface LecuponPosition {
  lat: number;
  lng: number;
}
export interface LecuponOrganization {
  id: Id;
  name: string;
}
export interface LecuponStaredOrganization {
  organization_id: Id;
  organization_name: string;
}
export interface LecuponTicket {
  id: Id;
  title?: string | null;
  description: string;
  /** How the coupon is redeemed: "link", "default", "coupon_code" or "qrcode". */
  template?: string | null;
}
export interface LecuponBranch {
  branchId: number | '';
  branchName: string;
  address: string;
  tickets?: LecuponTicket[] | null;
}
export interface LecuponTicketDetails {
  /** Missing when the offer needs no code. */
  code?: string | null;
  activation_url?: string | null;
}
interface LecuponRedeemedTicket {
  organization_id: Id;
  organization_name: string;
  /** 0 for a branch without an id. */
  branchId: number;
  ticketId: Id;
  template: string;
  code?: string;
}

export class CustomsEndpoint extends Endpoint {
  /** The customer's transfer coupons. */
  action__GetTicketTransferInfo(arg: { customerId: string }) {
    return this.send<TicketTransferRecord[]>({
      path: path`customs/get-ticket-transfer/${arg.customerId}`,
      answer: [{ id: '', createdAt: '', amount: 0, customerName: '', customerDocument: '' }],
      untyped: true,
    });
  }

  /** The transfer coupons, filtered by any fields that the server supports. */
  action__GetFilteredTicketTransfer(arg: Record<string, unknown>) {
    return this.send({ path: 'customs/ticket-transfer', query: arg, untyped: true });
  }

  /** Registers a transfer coupon. */
  action__UserTicketTransfer({ id, ...arg }: TicketTransferRequest) {
    return this.send<TicketTransferRecord>({
      method: 'POST',
      path: path`customs/ticket-transfer/${id}`,
      // Money sent without a registered coupon is lost: only an id proves the registration.
      answer: { id: '' },
      body: withToken(arg),
      errors: {
        400: { errorType: 'bad_request' },
        401: WRONG_PASSWORD,
        412: {
          errorType: 'precondition_failed',
          errorMessage: 'O Cupom de Transferência só é permitido entre contas do usuário com o mesmo CPF.',
        },
      },
    });
  }

  /** Deletes a transfer coupon. */
  action__DeleteTicketTransfer(id: string) {
    return this.send({ method: 'DELETE', path: path`customs/delete-ticket-transfer/${id}`, untyped: true });
  }

  /** The customer's pharmacy benefit. */
  action__GetInfoBenefitDrogasilCustomer(arg: { customerId: string }) {
    return this.send<DrogasilBenefit>({
      path: path`customs/drogasil/info-benefit/${arg.customerId}`,
      answer: {},
      untyped: true,
    });
  }

  /** The customer's dental plan. */
  action__GetOdontoprevStatus(arg: { customerId: string }) {
    return this.send<{ userPlanInfo: OdontoprevPlan }>({
      path: path`customs/odontoprev/customer/${arg.customerId}`,
      answer: { userPlanInfo: {} },
    });
  }

  /** Succeeds when the partner offers a provider's benefit. */
  action__GetBenefitPermission(arg: { benefitProviderName: 'Odontoprev' }) {
    return this.send({ path: path`customs/validatepartner/${arg.benefitProviderName}`, untyped: true });
  }

  /** The life insurer's list of occupations. */
  action__GetMagOccupationList() {
    return this.send<{ occupations: { id: Id; description: string }[] }>({
      path: 'customs/mag/occupation',
      answer: { occupations: [{ id: '', description: '' }] },
      untyped: true,
    });
  }

  /** The life insurer's list of occupation categories. */
  action__GetMagOccupationCategoryList() {
    return this.send<{ occupationCategories: { id: Id; name: string }[] }>({
      path: 'customs/mag/occupation-category',
      answer: { occupationCategories: [{ id: '', name: '' }] },
      untyped: true,
    });
  }

  /** The identity document that the life insurer already has on file. */
  action__CheckUserDocumentation(arg: { userId: string }) {
    return this.send<{ customerDocumentation: MagDocumentation }>({
      path: path`customs/mag/customers-documentation/${arg.userId}`,
      // If any of these is missing, the customer has to type the data of the document.
      answer: { customerDocumentation: { rg: '', rgIssuingAgency: '', rgFederativeUnit: '', rgEmitionDate: '' } },
      untyped: true,
    });
  }

  /** The life insurance offers for an occupation and an income. */
  action__GetMagPlansList(arg: { occupationId: string; income: string }) {
    return this.send<{ offers: MagOffer[] }>({
      method: 'POST',
      path: 'customs/mag/simulate-offer',
      answer: {
        offers: [
          {
            title: '',
            productId: '',
            proposalModelCode: '',
            serviceValue: 0,
            coverages: [{ insuredAmount: 0 }],
            'addonAssistances?': [{ productId: '', insuredAmount: 0, serviceValue: 0, coverages: [{}] }],
          },
        ],
      },
      body: arg,
    });
  }

  /** An offer's health questionnaire. */
  action__GetMagHealthQuestionnaireList(arg: { proposalModelCode: Id }) {
    return this.send<{ questions: { questions: MagQuestion[] }[][] }>({
      path: path`customs/mag/questionnaire/${arg.proposalModelCode}`,
      answer: {
        questions: [[{ questions: [{ description: '', 'domains?': [{ 'questions?': [{ description: '' }] }] }] }]],
      },
      untyped: true,
    });
  }

  /** Takes out life insurance. The page checks the password first. */
  action__ProposalMagInsurance(arg: LifeInsuranceProposalRequest) {
    return this.send<{ proposal: { magProposalId: Id } }>({
      method: 'POST',
      path: 'customs/mag/proposal',
      answer: { proposal: { magProposalId: '' } },
      body: arg,
    });
  }

  /** The customer's life insurances. */
  action__GetCustomerMagInsurances() {
    return this.send<{ proposals: MagProposal[] }>({
      path: 'customs/mag/proposal',
      answer: { proposals: [{ createdAt: '', serviceValue: 0 }] },
      untyped: true,
    });
  }

  /** Signs the customer in to the coupon club. The response is the `authData` for the club's other requests. */
  action__AuthenticateUserLecupon() {
    return this.club('get-user-token');
  }

  /** The club's store categories. */
  action__GetLecuponOrgCategories() {
    return this.send<{ id: Id; marketplaceType: string }[]>({
      path: 'customs/lecupom/get-categories',
      answer: [{ id: '', marketplaceType: '' }],
      untyped: true,
    });
  }

  /** Stores near the customer, a page at a time. */
  action__getOrganizations(
    arg: LecuponAuth &
      LecuponPosition & { page: number; organization_type?: 'physical' | 'online'; category_id?: number },
  ) {
    return this.club<LecuponOrganization[]>('list-organizations', arg, [{ id: '' }]);
  }

  /** The customer's favourite stores. */
  action__getUserStaredOrganizations(arg: LecuponAuth & Partial<LecuponPosition>) {
    return this.club<LecuponStaredOrganization[]>('stared-organizations', arg, [{ organization_id: '' }]);
  }

  /** A store's coupons, by branch. */
  action__GetCupons(arg: LecuponAuth & LecuponPosition & { page: number; organization_id: Id }) {
    return this.club<LecuponBranch[]>('list-tickets', arg, [{ 'tickets?': [{ id: '' }] }]);
  }

  /** Adds a store to the favourites. */
  action__StarOrganization(arg: LecuponAuth & { organization_id: Id }) {
    return this.club('star-organization', arg);
  }

  /** Removes a store from the favourites. */
  action__UnstarOrganization(arg: LecuponAuth & { organization_id: Id }) {
    return this.club('unstar-organization', arg);
  }

  /** The web address of an online store, and the code for its coupon. */
  action__ListTicketsDetails(arg: LecuponAuth & { organization_id: Id; id: Id }) {
    // Either one is enough: some offers need no code, and the customer can find the store without its address.
    const isUseful: Test = (answer) =>
      matchesExample(answer, { activation_url: '' }) || matchesExample(answer, { code: '' });
    return this.club<LecuponTicketDetails>('ticket-datails', arg, isUseful);
  }

  /** Requests the customer's own code for a coupon. A refusal arrives as a success with `error`. */
  action__GetTicketCode(arg: LecuponAuth & { organization_id: Id; coupon_id: Id; confirmation_key?: string }) {
    return this.club<{ coupon_number?: string; error?: string }>('get-ticket', arg);
  }

  /** Records a redeemed coupon. */
  action__SaveRedeemedTickets(arg: LecuponRedeemedTicket) {
    return this.club('save-redeem-ticket', arg);
  }

  private club<T>(operation: string, body?: object, answer?: Example<T> | Test) {
    return this.send<unknown>({ method: 'POST', path: `customs/lecupom/${operation}`, answer, body }) as Promise<
      ApiResult<T>
    >;
  }
}
