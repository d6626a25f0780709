import * as z from 'zod';
import { picture } from '../../fields.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';

export interface Banner {
  id: string;
  title: string;
  message: string;
  link: string;
  image: string;
  parameters: { okButton: string; split?: unknown };
}

export interface Notification {
  id: string;
  read: boolean;
  date: string;
  walletMovementType: string;
  /** HTML */
  text: string;
  description?: string;
}

const MAX_PICTURE = 5_000_000;

/** What the home page, its hubs and the support page ask for. */
export function home(on: On) {
  on('GET userdata/partner/:id', {}, ({ state, params }) => {
    const partner = state.partners.find(({ id }) => id === params.id);
    if (!partner) throw new Refusal(404, 'Partner not found');
    const { id, name, shortName, attendanceStartTime, attendanceEndTime } = partner;
    return { id, name, shortName, attendanceStartTime, attendanceEndTime };
  });

  on('GET userdata/features/active', { auth: 'partner' }, ({ partner }) => partner.features);
  on('GET userdata/features/parametrized', {}, ({ partner }) => ({
    activeFeatures: partner.features,
    featuresCustomized: partner.menu,
  }));

  on('POST userdata/load-parameters', { body: { names: z.array(z.string()) } }, ({ partner, body }) =>
    body.names.filter((name) => name in partner.parameters).map((name) => ({ name, value: partner.parameters[name] })),
  );
  on('GET userdata/parameters/:name', {}, ({ partner, params }) => {
    const value = partner.parameters[params.name];
    if (value === undefined) throw new Refusal(404, 'Parameter not found');
    return { value };
  });

  on('PATCH userdata/add-customer-picture', { body: { image: picture } }, ({ customer, body }) => {
    if (body.image.length > MAX_PICTURE) throw new Refusal(413, 'Picture too large');
    const type = { '/9j/': 'jpeg', iVBO: 'png' }[body.image.slice(0, 4)];
    if (!type) throw new Refusal(503, 'Picture could not be read');
    customer.profilepicture = `data:image/${type};base64,${body.image}`;
    return { profilepicture: customer.profilepicture };
  });

  on('GET userdata/notification/list', {}, ({ customer }) => customer.notifications);
  on('GET userdata/notification/read', {}, ({ customer }) => {
    for (const notification of customer.notifications) notification.read = true;
    return {};
  });
  on('PATCH userdata/notification/hide/:id', {}, ({ customer, params }) => {
    const rest = customer.notifications.filter(({ id }) => id !== params.id);
    if (rest.length === customer.notifications.length) throw new Refusal(404, 'Notification not found');
    customer.notifications = rest;
    return {};
  });

  on('GET userdata/banner', {}, ({ customer }) => customer.banners);

  on('GET userdata/termsOfUse/:customerId/status', {}, ({ customer, params }) => {
    if (params.customerId !== customer.id) throw new Refusal(404, 'Customer not found');
    const { id, url, canSkip, isAccepted } = customer.terms;
    return { result: { status: isAccepted ? 'accepted' : 'pending', termOfUse: { id, url }, canSkip } };
  });
  on(
    'POST userdata/termsOfUse/:customerId/approve/:termOfUseId',
    { body: { location: z.string().min(1), customerIp: z.string().min(1), device: z.string().min(1) } },
    ({ customer, params }) => {
      const { terms } = customer;
      if (params.customerId !== customer.id || params.termOfUseId !== terms.id)
        throw new Refusal(404, 'Terms not found');
      terms.isAccepted = true;
      return {};
    },
  );

  on(
    'POST userdata/support-ticket',
    { body: { type: z.string().min(1), description: z.string().min(1) } },
    ({ state, customer, body }) => {
      state.supportTickets.push({ customer, ...body });
    },
  );
}
