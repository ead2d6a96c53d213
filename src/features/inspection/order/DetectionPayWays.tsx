import { ToastBox } from '@/core/toast';
import type { PaidOrder } from '@/ui/pay/earlierPayments';
import { PayWayRows, walletOf, walletWays } from '@/ui/pay/PayWayRows';
import type { usePayment } from '@/ui/pay/usePayment';
import { colors } from '@/ui/theme';
import { payOrderDetection } from '../api';
import type { DetectionPayType, DetectionTerms } from '../types';

export const byCards = 5;

const hasEnoughCards = ({ all_card_num = 0, card_num }: DetectionTerms) => all_card_num >= card_num;

/** Cards are chosen from the start for whoever has enough of them. */
export const firstPayway = (terms?: DetectionTerms) => (terms && hasEnoughCards(terms) ? byCards : undefined);

interface DetectionPayWaysProps {
  terms: DetectionTerms;
  value?: DetectionPayType;
  onChange: (way: DetectionPayType) => void;
}

/** The three ways to pay for a test. */
export function DetectionPayWays({ terms, value, onChange }: DetectionPayWaysProps) {
  const note = `需${terms.card_num}张，可用${terms.all_card_num ?? 0}张`;
  return (
    <PayWayRows
      ways={[{ code: byCards, icon: 'ticket', color: colors.orange, title: '鉴定卡', note }, ...walletWays]}
      value={value ?? -1}
      onChange={(way) =>
        way === byCards && !hasEnoughCards(terms) ? ToastBox.show('鉴定卡不足') : onChange(way as DetectionPayType)
      }
    />
  );
}

export const paidOrder = (id: number): PaidOrder => ({ kind: 'test', id });

/** Charges an order and hands over to its wallet. Undefined when the server has refused or not answered. */
export async function payDetection(
  { charge, pay }: Pick<ReturnType<typeof usePayment>, 'charge' | 'pay'>,
  { id, pay_type, payment_paid }: { id: number; pay_type: DetectionPayType; payment_paid: number },
) {
  const order = paidOrder(id);
  const isBill = pay_type !== byCards;
  const ask = () => payOrderDetection({ id, pay_type, ...(isBill && { payment_paid }) });
  const reply = await charge(order, ask, isBill);
  if (!reply) return undefined;
  return isBill ? pay({ order, way: walletOf(pay_type), body: reply.data?.body }) : 'byCards';
}
