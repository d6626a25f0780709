import { Endpoint } from '../../endpoint';
import { path } from '../../path';

export interface HomeBanner {
  id: string;
  partnerIds: unknown;
  /** Markup, like `message`. */
  title: string;
  message: string;
  /** A home menu key. Some links add an argument after a space. */
  link: string;
  /** Address of the picture. */
  image: string;
  status: string;
  startDate: string;
  endDate: string;
  /** `okButton` is the button's label. The app does not use `split`. */
  parameters?: { okButton?: string; split?: unknown } | null;
}
export interface UserNotification {
  id: string;
  read: boolean;
  date: string;
  walletMovementType: string;
  /** Markup. */
  text: string;
  description?: string;
}
export interface SupportTicket {
  /** The subject. */
  type: string;
  description: string;
}
export interface Referral {
  message: string;
  name?: string;
  email?: string;
  phone?: string;
}

/** Messages between the partner and the customer, and invitations to friends. */
export class MessageActions extends Endpoint {
  /** The banners of the home page. */
  action__GetBannerInfo() {
    return this.send<HomeBanner[]>({ path: 'userdata/banner', answer: [{ id: '' }], untyped: true });
  }

  action__NotificationsGetList() {
    return this.send<UserNotification[]>({
      path: 'userdata/notification/list',
      answer: [{ id: '', date: '' }],
      untyped: true,
    });
  }

  /** Marks all notifications as read. */
  action__NotificationsRead() {
    return this.send({ path: 'userdata/notification/read', untyped: true });
  }

  /** Hides a notification for good. */
  action__NotificationsHide(id: string) {
    return this.send({ method: 'PATCH', path: path`userdata/notification/hide/${id}` });
  }

  /** Sends a message to the support team. */
  action__SubmitSupportTicket(arg: SupportTicket) {
    return this.done({ method: 'POST', path: 'userdata/support-ticket', body: arg });
  }

  /** The customer's own referral code. */
  action__GetMyAffiliationCode() {
    return this.send<{ code?: string }>({ path: 'userdata/my-affiliate-code', untyped: true });
  }

  /** The owner of the referral code that an applicant has typed. */
  action__GetAffiliateCode(code: string) {
    const errorMessage = 'Não encontramos nenhum afiliado.';
    return this.send<{ affiliate: { name: string } }>({
      path: path`userdata/affiliate/${code}`,
      answer: { affiliate: { name: '' } },
      auth: 'partner',
      errors: {
        400: { errorType: 'invalid_code', errorMessage },
        404: { errorType: 'affiliate_not_found', errorMessage },
      },
    });
  }

  action__ReferAFriend(arg: Referral) {
    return this.send({ method: 'POST', path: 'userdata/user-referral', body: arg });
  }
}
