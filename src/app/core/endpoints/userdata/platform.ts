import { type Example, matchesExample } from '../../answer';
import type { ApiResult } from '../../api-types';
import { Endpoint } from '../../endpoint';
import { path } from '../../path';

interface PartnerInfo {
  name: string;
  shortName: string;
  /** The support's hours, "HH:mm". */
  attendanceStartTime?: string;
  attendanceEndTime?: string;
}
/** The platform's bank account. Customers send it the money that they have announced with a transfer coupon. */
interface PartnerAccount {
  name: string;
  document: string;
  bankName: string;
  bankBranch: string;
  bankAccount: string;
  bankAccountDigit?: string | null;
}
export interface MenuTile {
  title: string;
  key: string;
  /** Marked as new. */
  tick: boolean;
  /** Opens outside the app. */
  externalLink?: string;
  /** Whether `key` names a shop category. */
  isCategory?: boolean;
}
export interface AvailableFeatures {
  activeFeatures?: string[] | null;
  /** The partner's own home menu, in rows. */
  featuresCustomized?: MenuTile[][] | null;
}
/** One of the server's settings. */
interface ParameterEntry {
  name: string;
  value: string;
}
interface BankInfo {
  /** Three digits. */
  code: string;
  name: string;
}
export interface DonationInstitution {
  id: string;
  description?: string | null;
  foundation?: string | null;
  website?: string | null;
  /** The institution's customer record. */
  __customer__: { id: string; socialname: string | null; fullname: string; cnpj: string | null; cpf: string | null };
}

const FEATURES = {
  'activeFeatures?': [''],
  'featuresCustomized?': [[{ key: '', title: '' }]],
} satisfies Example<AvailableFeatures>;

/** The partner, its features and settings, and the lists behind pickers. */
export class PlatformActions extends Endpoint {
  /** A partner's names and support hours. */
  action__GetPartnerInfo(partnerId: string) {
    return this.send<PartnerInfo>({ path: path`userdata/partner/${partnerId}`, answer: {}, untyped: true });
  }

  /** The bank account to which customers send the money that a coupon has announced. */
  action__GetPartnerAccount() {
    return this.send<PartnerAccount>({
      path: 'userdata/get-partners-accounts',
      answer: { name: '', document: '', bankName: '', bankBranch: '', bankAccount: '' },
      untyped: true,
    });
  }

  /** The partner's features. Needs no session. */
  action__GetActiveFeaturesWithoutAuthorization() {
    return this.send<string[]>({ path: 'userdata/features/active', answer: [''], auth: 'partner' });
  }

  /** The customer's features. The response may be a plain list when the partner has no menu of its own. */
  action__GetAvailableFeatures() {
    return this.send<AvailableFeatures | string[]>({
      path: 'userdata/features/parametrized',
      answer: (answer: unknown) => matchesExample(answer, ['']) || matchesExample(answer, FEATURES),
    });
  }

  /** Some of the server's settings. */
  action__GetParameters(arg: { names: string[] }) {
    return this.send<ParameterEntry[]>({
      method: 'POST',
      path: 'userdata/load-parameters',
      answer: [{ name: '' }],
      body: arg,
    });
  }

  /** One of the server's settings. */
  action__GetParameterByName(name: string) {
    return this.send<{ value: string }>({ path: path`userdata/parameters/${name}`, answer: { value: '' } });
  }

  action__GetBanks() {
    return this.send<BankInfo[]>({ path: 'userdata/v2/bank-info', answer: [{ code: '', name: '' }], untyped: true });
  }

  /** The institutions that take donations. */
  action__GetInstitutionsList() {
    return this.send<DonationInstitution[]>({
      path: 'userdata/customer/institution-data',
      answer: [{ id: '', __customer__: { id: '' } }],
      untyped: true,
    });
  }

  /** Whether a day ("YYYY-MM-DD") is a bank holiday. */
  async action__CheckForHoliday({ date }: { date: string }): Promise<ApiResult<boolean>> {
    const result = await this.send<boolean | { data?: boolean }>({
      path: 'userdata/holiday',
      query: { date },
      untyped: true,
    });
    if (result.status === 'error') return result;
    const { data } = result;
    // An empty response arrives as an object, too, and means a working day.
    return { status: 'success', data: typeof data === 'object' ? Boolean(data.data) : Boolean(data) };
  }

  /** The longest time that the review of a new account takes. */
  action__GetAdhesionValidationProcessDeadline() {
    return this.send<{ quantity: number; unit: string }>({
      path: 'userdata/adhesion-validation-process-deadline',
      answer: { quantity: 0, unit: '' },
      auth: 'partner',
      untyped: true,
    });
  }
}
