import type { IdentPayType } from '@/core/codes/identification';
import { swapPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import type { Reply } from '@/core/request/endpoint';
import type { succeed } from '@/core/request/succeed';
import type { PaidOrder } from '@/ui/pay/earlierPayments';
import type { PayBody } from '@/ui/pay/makePayment';
import type { usePayment } from '@/ui/pay/usePayment';
import type { GuaranteeTier } from '../guarantee';
import type { PayCard } from '../payCards';
import type { IdentificationConfirmParams, Terms } from '../types';

export interface Choice {
  payway: IdentPayType;
  /** The wallet for what is to be paid in money for an order by photos. */
  insurance_pay_type: IdentPayType;
  currentItem?: GuaranteeTier;
  /** Is the item traced by a listing code? */
  isTraced: boolean;
}

export interface Order {
  no: string;
  /** 0 until the order is made. */
  id: number;
  /** The answer to making it got lost: it may be there, under an id that only the list knows. */
  mayExist?: boolean;
}

export interface Checkout {
  page: PageRef;
  params: IdentificationConfirmParams;
  choice: Choice;
  /** One record for the whole visit: whoever makes the order writes its number into it. */
  order: Order;
}

type Payment = ReturnType<typeof usePayment>;

/** How one kind of order goes through the checkout. */
export interface OrderKind {
  askTerms: (params: IdentificationConfirmParams) => Promise<Terms | undefined>;
  /** The ways to pay that have a card of their own. */
  payCards: (terms: Terms, isTraced: boolean) => PayCard[];
  /** The order that the checkout is opened for. */
  find: (params: IdentificationConfirmParams) => Order;
  paidOrder: (order: Order) => PaidOrder;
  /** Makes the order if there is none yet, and charges it. Without a `way` in the answer no wallet has to pay. */
  charge: (
    checkout: Checkout,
    charge: <T>(ask: () => Promise<Reply<T>>, isBill?: boolean) => ReturnType<typeof succeed<T>>,
  ) => Promise<{ way?: IdentPayType; body?: PayBody } | undefined>;
  show: (checkout: Checkout) => void;
  showPaid: (checkout: Checkout) => void;
  /** After the user has cancelled in the wallet. */
  showUnpaid?: (checkout: Checkout) => void;
  /** True: first ask for the reason. */
  cancel?: (checkout: Checkout, submit: Payment['submit']) => boolean;
  /** Left out: the checkout closes. */
  leave?: (checkout: Checkout) => void;
}

export const showResult = ({ page, params, order }: Checkout, payed: boolean) =>
  swapPage(page, 'IdentificationPayDoneView', { ...params, order_num: order.no, order_id: order.id, payed });
