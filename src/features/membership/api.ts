/*
 * Binds each server call of the membership feature to its path, its request fields and its answer.
 * Memberships and added cards are bought in two steps: a create-order call gives an `order_num`,
 * and a pay-order call turns that and a `pay_type` into a bill for the wallet. A package of cards
 * needs one step, because its create-order call already carries the `pay_type` and answers with
 * the bill.
 */
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { PayBody } from '@/ui/pay/makePayment';
import type {
  CardRow,
  CouponCanUseItem,
  CouponCounts,
  CouponRow,
  DistributorCardOrder,
  DistributorMemberOrder,
  MemberSku,
  NewUserRight,
  SaleIdenCard,
  SchoolCouponRow,
} from './types';

/** `pay_type`: 1 WeChat Pay, 2 Alipay. */
type Paying = { order_num: string; pay_type: number };
/**
 * `body` is what the wallet gets; it may be missing, so callers read it with care.
 */
type Bill = { body?: PayBody };

/**
 * `data` itself can be null for a user without a record, which the answer type doesn't show.
 */
export const getMerchantDetail = get<
  object,
  { is_member: number; member_end_at?: string | null; users?: { nickname?: string; avatar?: string } }
>('api/v1/member/detail');
/** `member_save_money` in fen. */
export const getMemberSave = get<object, { member_days: number; member_save_money: number }>('api/v1/member/info');
/**
 * The options lie one level down, in the `goods_sku` of each entry, and an entry may come without
 * any.
 */
export const getVipPriceList = get<{ isIos?: 1 }, { goods_sku?: MemberSku[] }[]>('api/v1/member/goods');
/** `status` of a new order: paid at once where nothing is due. */
export const memberOrderStatus = { unpaid: 1, paid: 2 } as const;
/**
 * Compare `status` with `memberOrderStatus` before asking for a bill: an order that is already
 * paid goes straight to its result.
 */
export const createVipOrderV2 = post<
  { member_goods_sku_id: number; coupon_id?: number },
  { status: number; order_num: string }
>('api/v2/member/create-order');
export const payMemberOrder = post<Paying, Bill>('api/v1/member/pay-order');

/**
 * `type`: 1 usable, 2 expired or ineffective, 3 used. `use_type`: 1 membership, 2 marketplace sync. Without a `page`
 * all rows come, as a plain list.
 */
export const myCouponList = get<Paging & { type: number; use_type: number }, CouponRow[] | Page<CouponRow>>(
  'api/v1/coupon/mine',
);
/**
 * Unlike `myCouponList` this answer is typed as a page in every case.
 */
export const myCouponListSxy = get<Paging & { type: number; use_status_search: number }, Page<SchoolCouponRow>>(
  'api/v1/coupon/mine-content',
);
export const myCouponCount = get<object, CouponCounts>('api/v1/coupon/count');
export const getMyCouponCanUseList = get<Paging & { coupon_id?: number }, Page<CouponCanUseItem>>(
  'api/v1/coupon/usable-content',
);

export const getSaleIdenCardList = get<Paging, Page<SaleIdenCard>>('api/v1/ident-card-sale/app-list');
export const createSaleIdenCardOrder = post<
  { ident_card_sale_id: number; quantity: number; pay_type: number; source: number },
  Bill
>('api/v1/ident-card-order/create-order');

export const getCardsNumber = get<object, { ident_cards: number; valuation_cards: number }>('api/v1/cards/number');
/** `cards_type`: 1 for authentications, 2 for price estimates. */
export const getMyCardWithExpiredate = get<{ cards_type: number }, CardRow[]>('api/v1/cards/mine');
/** The price of one card of each `cards_type`, in fen. */
export const cardPriceQuery = get<{ cards_id: number }, { type: number; price: number }[]>('api/v1/cards/prices');
/**
 * The number of cards is fixed in the order, so another number needs another order.
 */
export const createAddCardNumOrder = post<
  { service_id: number; cards_type: number; cards_num: number },
  { id: number; order_num: string }
>('api/v1/cards/create-order');
export const payForAddCard = post<Paying, Bill>('api/v1/cards/pay-order');

export const getNewUserRights = get<object, NewUserRight[]>('api/v1/new-user/rights');
export const takeNewUserRight = post<{ id: number }>('api/v1/new-user/take-right');

export const distributorOrderList = get<Paging, Page<DistributorMemberOrder>>(
  'api/v1/member/distribution-member-order',
);
export const getIdenCardDistributorOrderList = get<Paging, Page<DistributorCardOrder>>(
  'api/v1/ident-card-order/distributor-order-list',
);
