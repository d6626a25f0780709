import { randomInt } from 'node:crypto';
import * as z from 'zod';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer } from '../../state.ts';

/** What the club stores about a customer. */
export interface ClubMember {
  /** Ids of the favourite stores. */
  stars: number[];
  /** Codes handed out, each with the id of its coupon. */
  codes: { ticketId: number; code: string }[];
  /** Redeemed coupons, as the app has reported them. */
  redeemed: Redeemed[];
}

interface Store {
  id: number;
  name: string;
  categoryId: number;
  isOnline: boolean;
}

/** The text of the QR code that is on display in every branch. */
export const BRANCH_CODE = '{"confirmation_key":"filial-aurora"}';

const CATEGORIES = [
  ['Alimentação', 'Cantina'],
  ['Beleza', 'Salão'],
  ['Educação', 'Escola'],
  ['Lazer', 'Cine'],
  ['Saúde', 'Farmácia'],
  ['Viagens', 'Pousada'],
];
const NAMES = ['Aurora', 'Boreal', 'Cerrado', 'Dunas', 'Estrela', 'Figueira', 'Girassol', 'Horizonte'];
const STORES: Store[] = NAMES.flatMap((name, row) =>
  CATEGORIES.map(([, kind], column) => ({
    id: 101 + row * CATEGORIES.length + column,
    name: `${kind} ${name}`,
    categoryId: column + 1,
    isOnline: (row + column) % 3 === 1,
  })),
);
const PAGE = 20;
const CODES_EACH = 2;

/** A coupon for each way of redeeming one. */
const TICKETS = [
  { title: '10% de desconto', description: 'Em compras acima de R$ 50,00.', template: 'default' },
  { title: 'Leve 2, pague 1', description: 'De segunda a quinta-feira.', template: 'coupon_code' },
  { title: 'R$ 15,00 de desconto', description: 'Um cupom por visita.', template: 'qrcode' },
  { title: '20% de desconto', description: 'Na primeira compra pelo site.', template: 'link' },
  { title: 'Frete grátis', description: 'Para todo o Brasil.', template: 'link' },
];

// The list of favourites returns ids as strings, which the app sends back unchanged.
const id = z.union([z.int(), z.string().regex(/^\d+$/)]).transform(Number);
const authData = z.strictObject({ clubToken: z.string() });
const position = { lat: z.number(), lng: z.number() };
const redeemed = {
  organization_id: id,
  organization_name: z.string().min(1),
  branchId: z.int(),
  ticketId: id,
  template: z.enum(['link', 'link_without_code', 'coupon_code', 'qrcode']),
  code: z.string().min(1).optional(),
};
type Redeemed = z.output<z.ZodObject<typeof redeemed>>;

/** Coupons of stores near the customer. */
export function couponClub(on: On) {
  on('POST customs/lecupom/get-user-token', {}, ({ customer }) => ({ clubToken: tokenOf(customer) }));
  on('GET customs/lecupom/get-categories', {}, () =>
    CATEGORIES.map(([marketplaceType], index) => ({ id: index + 1, marketplaceType })),
  );

  on(
    'POST customs/lecupom/list-organizations',
    {
      body: {
        authData,
        ...position,
        page: z.int().positive(),
        organization_type: z.enum(['physical', 'online']).optional(),
        category_id: z.int().optional(),
      },
    },
    ({ customer, body: { page, organization_type: kind, category_id: category, ...body } }) => {
      checkMember(customer, body);
      return STORES.filter(({ categoryId }) => !category || categoryId === category)
        .filter(({ isOnline }) => !kind || isOnline === (kind === 'online'))
        .slice((page - 1) * PAGE, page * PAGE)
        .map(({ id, name }) => ({ id, name }));
    },
  );

  on(
    'POST customs/lecupom/list-tickets',
    { body: { authData, ...position, page: z.int().positive(), organization_id: id } },
    ({ customer, body }) => {
      checkMember(customer, body);
      return body.page === 1 ? branchesOf(storeOf(body.organization_id)) : [];
    },
  );

  on(
    'POST customs/lecupom/stared-organizations',
    { body: { authData, lat: position.lat.optional(), lng: position.lng.optional() } },
    ({ customer, body }) =>
      checkMember(customer, body).stars.map((star) => ({
        organization_id: String(star),
        organization_name: storeOf(star).name,
      })),
  );
  on('POST customs/lecupom/star-organization', { body: { authData, organization_id: id } }, ({ customer, body }) => {
    const member = checkMember(customer, body);
    member.stars = [...new Set([...member.stars, storeOf(body.organization_id).id])];
  });
  on('POST customs/lecupom/unstar-organization', { body: { authData, organization_id: id } }, ({ customer, body }) => {
    const member = checkMember(customer, body);
    member.stars = member.stars.filter((star) => star !== body.organization_id);
  });

  on('POST customs/lecupom/ticket-datails', { body: { authData, organization_id: id, id } }, ({ customer, body }) => {
    checkMember(customer, body);
    const { title } = ticketOf(body.organization_id, body.id);
    return {
      code: title === 'Frete grátis' ? '' : 'PRIMEIRA20',
      activation_url: `https://loja-${body.organization_id}.example/ofertas`,
    };
  });

  on(
    'POST customs/lecupom/get-ticket',
    { body: { authData, organization_id: id, coupon_id: id, confirmation_key: z.string().min(1).optional() } },
    ({ customer, body }) => {
      const { codes } = checkMember(customer, body);
      const { id: ticketId, template } = ticketOf(body.organization_id, body.coupon_id);
      const key = template === 'qrcode' ? (JSON.parse(BRANCH_CODE) as { confirmation_key: string }) : undefined;
      if (body.confirmation_key !== key?.confirmation_key)
        return { error: 'Este QRCode não é de uma filial participante.' };
      if (codes.filter((other) => other.ticketId === ticketId).length >= CODES_EACH) {
        return { error: `Você já gerou ${CODES_EACH} códigos para este cupom.` };
      }
      const code = `AURORA-${randomInt(1000, 10_000)}`;
      codes.push({ ticketId, code });
      return { coupon_number: code };
    },
  );

  on('POST customs/lecupom/save-redeem-ticket', { body: redeemed }, ({ customer, body }) => {
    customer.club.redeemed.push(body);
  });
}

const tokenOf = ({ id }: Customer) => `club-${id}`;

function checkMember(customer: Customer, body: { authData: { clubToken: string } }): ClubMember {
  if (body.authData.clubToken !== tokenOf(customer)) throw new Refusal(403, 'No member of the club');
  return customer.club;
}

function storeOf(storeId: number): Store {
  const store = STORES.find(({ id }) => id === storeId);
  if (!store) throw new Refusal(404, 'Organization not found');
  return store;
}

/** Physical stores have two branches, one of them without coupons. Online stores have one without an address. */
function branchesOf({ id, isOnline }: Store) {
  const tickets = TICKETS.map((ticket, index) => ({ ...ticket, id: id * 10 + index }));
  const isLink = ({ template }: { template: string }) => template === 'link';
  if (isOnline) return [{ branchId: '', branchName: 'Loja online', address: '', tickets: tickets.filter(isLink) }];
  return [
    {
      branchId: id * 10 + 1,
      branchName: 'Filial Centro',
      address: 'Rua das Palmeiras, 120 - Centro',
      tickets: tickets.filter((ticket) => !isLink(ticket)),
    },
    { branchId: id * 10 + 2, branchName: 'Filial Praia', address: 'Avenida do Mar, 8 - Praia', tickets: [] },
  ];
}

function ticketOf(storeId: number, ticketId: number) {
  const found = branchesOf(storeOf(storeId))
    .flatMap(({ tickets }) => tickets)
    .find(({ id }) => id === ticketId);
  if (!found) throw new Refusal(404, 'Ticket not found');
  return found;
}
