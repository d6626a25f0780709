import { toReais } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, Partner, State } from '../../state.ts';
import { findCode } from '../userdata/payment-codes.ts';

/** The cashback that a shop gives its buyers. */
export interface CashbackRule {
  id: string;
  display: string;
  percent: number;
  /** Cents. Smaller purchases earn no cashback. */
  minimum: number;
  /** Shops keep a rule that is no longer active, but it gives no cashback. */
  isActive: boolean;
}

/** The rule of a shop, even if it is no longer active. */
export const ruleOf = ({ cashbackRules }: State, { marketplace }: Customer) =>
  cashbackRules.find(({ id }) => id === marketplace?.cashbackRuleId);

/** The rule that applies to a purchase. */
export function activeRuleOf(state: State, merchant: Customer): CashbackRule | undefined {
  const rule = ruleOf(state, merchant);
  return rule?.isActive ? rule : undefined;
}

/** Cents. */
export const cashbackOf = (rule: CashbackRule | undefined, amount: number) =>
  rule && amount >= rule.minimum ? Math.round((amount * rule.percent) / 100) : 0;

/** Finds merchants for buyers, by payment code or document. */
export function offers(on: On) {
  on('GET userdata/marketplace/hash-qr-code/:hash', {}, ({ state, partner, customer, params }) => {
    const { receiver, amount, isPaid } = findCode(state, params.hash);
    if (amount && isPaid) throw new Refusal(422, 'QrCode has been paid');
    return offerOf(state, { partner, customer }, receiver, amount);
  });

  on('GET userdata/marketplace/customer-document/:document', {}, ({ state, partner, customer, params }) => {
    const matches = ({ cnpj, cpf, arrangementId }: Customer) =>
      (cnpj ?? cpf) === params.document && arrangementId === partner.arrangementId;
    return offerOf(state, { partner, customer }, state.customers.find(matches), null);
  });
}

function offerOf(
  state: State,
  { partner, customer }: { partner: Partner; customer: Customer },
  merchant: Customer | undefined,
  amount: number | null,
) {
  if (!merchant?.marketplace || merchant === customer || merchant.arrangementId !== partner.arrangementId) {
    throw new Refusal(404, 'Marketplace not found');
  }
  const { id, cpf, cnpj, fullname, socialname, marketplace } = merchant;
  const rule = activeRuleOf(state, merchant);
  return {
    marketplace: { id: marketplace.id, name: marketplace.name },
    cashbackRuleId: rule?.id ?? null,
    percentCashback: rule?.percent,
    minimumAmount: rule && toReais(rule.minimum),
    amountQrCode: amount && toReais(amount),
    customerReceiver: { id, cpf, cnpj, name: socialname ?? fullname },
  };
}
