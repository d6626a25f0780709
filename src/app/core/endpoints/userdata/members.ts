import type { ApiResult } from '../../api-types';
import { Endpoint, withToken } from '../../endpoint';
import { path } from '../../path';

/** A user whom a company has invited to its account. */
export interface InvitedUser {
  id: string;
  name: string | null;
  businessName: string | null;
  cpf: string;
  email: string;
  /** Digits. */
  cellphone: string;
  /** "YYYY-MM-DD" */
  birthdate: string;
  /** Removed users stay in the list. */
  deleted: boolean;
  /** Removed users may have none. */
  permissions?: UserPermission[] | null;
}
interface UserPermission {
  id: string;
  /** "payment", "approve-ted" … */
  name: string;
  value: boolean;
}
export interface SubUserInvitation {
  name: string;
  cpf: string;
  email: string;
  /** Digits. */
  cellphone: string;
}
/** A minor's request to open an account under an adult's. */
export interface DependentRequest {
  id: string;
  /** The minor's customer id. */
  dependentId: string;
  /** "pending" until answered. */
  status: string;
}

/** People who share an account: a company's invited users and an adult's dependents. */
export class MemberActions extends Endpoint {
  /** The company's invited users. */
  action__GetUsers() {
    return this.send<InvitedUser[]>({
      path: 'userdata/invited-customers',
      answer: [{ id: '', 'permissions?': [{ id: '', name: '' }] }],
      untyped: true,
    });
  }

  /** Invites a user to the company's account. */
  action__InvitePJUser(arg: SubUserInvitation) {
    return this.send<InvitedUser>({
      method: 'POST',
      path: 'userdata/invite-pj-customer',
      answer: {},
      body: withToken(arg),
      errors: {
        406: { errorType: 'not_acceptable', errorMessage: 'Somente usuários CNPJ podem convidar usuários.' },
        409: {
          errorType: 'conflict',
          errorMessage:
            'Nome, CPF ou e-mail já se encontra em nossa base e não podem ser repetidos. Altere os dados e tente novamente.',
        },
      },
    });
  }

  /** Saves an invited user's permissions. Each is a request of its own, so some may be saved although others fail. */
  async action__UpdateUser(arg: { invitedUserInfo: { permissions: UserPermission[] } }): Promise<ApiResult> {
    const { permissions } = arg.invitedUserInfo;
    if (!permissions.length) return { status: 'success', data: undefined };
    const code = await this.ctrl.stoken__retrieve(this.displayToasts);
    if (typeof code !== 'string') return code;
    const results = await Promise.all(
      permissions.map(({ id, value }) =>
        this.send({ method: 'PUT', path: path`userdata/updatePermission/${id}`, body: { value } }),
      ),
    );
    return results.find(({ status }) => status === 'error') ?? results[0];
  }

  /** The minors who have asked the customer to be their responsible adult. */
  action__GetDependentsList() {
    return this.send<DependentRequest[]>({
      path: 'userdata/pending-dependents',
      answer: [{ id: '', dependentId: '' }],
      untyped: true,
    });
  }

  /** Accepts or refuses a minor's account under the customer's. */
  action__RespondDependentRequest({ requestId, status }: { requestId: string; status: 'accepted' | 'refused' }) {
    return this.send({
      method: 'PUT',
      path: path`userdata/approval/dependent/requests/${requestId}`,
      body: { value: status },
    });
  }

  /** Succeeds when the partner offers accounts for minors. */
  action__GetDependentsAvailability() {
    return this.send({ path: 'userdata/flow-app-feature', auth: 'partner', untyped: true });
  }

  /** Asks an adult to be responsible for a minor's new account. */
  action__DependencyRequest({ customerId, responsibleCPF }: { customerId: string; responsibleCPF: string }) {
    return this.send({
      method: 'POST',
      path: path`userdata/dependency-request/${customerId}/${responsibleCPF}`,
      auth: 'partner',
    });
  }

  /** Makes a dependent who has come of age the holder of their own account. */
  action__DependentEmancipationRequest() {
    return this.send({ method: 'POST', path: 'userdata/dependent/adulthood' });
  }
}
