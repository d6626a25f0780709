import * as z from 'zod';
import { deliver } from '../../codes.ts';
import { documentUrl } from '../../document.ts';
import type { On } from '../../operation.ts';

/** The uses of their data that a customer agrees to. */
export type Privacy = Record<keyof typeof flags, boolean>;

const flags = {
  promoPush: z.boolean(),
  promoSms: z.boolean(),
  promoEmail: z.boolean(),
  promoCall: z.boolean(),
  promoWhatsapp: z.boolean(),
  totalPrivacyMode: z.boolean(),
  profileBasedDecisions: z.boolean(),
};

/** Customers' choices about the use of their data. */
export function privacy(on: On) {
  on('GET userdata/customer/privacy-settings', {}, ({ customer }) => ({
    privacySettings: { id: `privacy-${customer.id}`, customerId: customer.id, ...customer.privacy },
  }));
  on('POST userdata/customer/privacy-settings', { body: flags }, ({ customer, body }) => {
    customer.privacy = body;
    return { privacySettings: { id: `privacy-${customer.id}`, customerId: customer.id, ...customer.privacy } };
  });

  on('GET userdata/customer/terms-of-use-accepted', {}, ({ customer: { terms } }) => ({
    termsOfUseAccepted: { url: terms.isAccepted ? terms.url : documentUrl('Termos de uso', 'Primeira versão') },
  }));

  on('POST userdata/customer/request-usage-data', {}, ({ state, user }) => {
    deliver(state, {
      channel: 'email',
      to: user.email,
      text: 'Recebemos o seu pedido. Em até 15 dias você saberá quais dados seus guardamos.',
    });
    return {};
  });
}
