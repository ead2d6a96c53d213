/*
 * Keeps two ledgers of what is owed for goods: purchases to be paid to a payee, and notes that
 * settle the sold pieces of consigned items. Both are lists fetched by world and changed in place;
 * the goods events below push purchases or replace their payee. Open consigned lines aren't
 * stored: they are worked out as sold pieces less those in the shop's notes, so adding a note is
 * enough to close them. Purchases and lines point at the goods object itself, so an unpaid amount
 * follows the item's current cost.
 */
import { sumBy } from 'es-toolkit';
import { goodsTypes, recoverStatus } from '@/core/codes/goods';
import { isOneOf } from '@/core/codes/isOneOf';
import { daysAgo } from '../clock';
import { recycleBin } from '../goods/records';
import { goodsBooked, goodsEdited } from '../inbound/records';
import { records } from '../records';
import { type Goods, sampleGoods, type World } from '../world';
import { piecesOf } from '../world/goods';

/** Deleted goods are among them, as their sellers are owed all the same. */
const goodsOf = (world: World, shopId: number): Goods[] =>
  [...world.goods, ...recycleBin(world)].filter(({ shop_id }) => shop_id === shopId);

/** What the shop owes for goods that it has bought in; it follows the item's cost until it is paid. */
export interface Purchase {
  goods: Goods;
  pieces: number;
  payee: Goods['payee'];
  /**
   * Set only once paid. It holds its own cost_price and amount, so a later change to the item's
   * cost leaves the paid sum as it was.
   */
  paid?: { cost_price: number; amount: number; voucher: string; at: string };
}

const isOwed = ({ recover_status, goods_type }: Goods) =>
  recover_status === recoverStatus.unpaid && isOneOf(goods_type, [goodsTypes.other, goodsTypes.boughtIn]);

const purchases = records(
  (world): Purchase[] => {
    const owed = world.goods.filter(isOwed).map((goods) => {
      // The customer's first account is taken; an item without a customer, or a customer without
      // accounts, falls through to the blank holder below.
      const [account] = world.customers.find(({ id }) => id === goods.customer?.id)?.account ?? [];
      const { type, id, ...holder } = account ?? {
        type: 0,
        id: 0,
        account_name: '',
        account_number: '',
        bank_name: '',
      };
      // Written back to the item too, so that the item and its purchase start out with the same
      // payee. The account's id is dropped and its type becomes account_type.
      goods.payee = { ...holder, account_type: type };
      return { goods, pieces: piecesOf(goods), payee: goods.payee };
    });
    const settled = world.goods
      .filter(
        ({ shop_id, goods_type, recover_status }) =>
          shop_id === 101 && goods_type === goodsTypes.boughtIn && recover_status === recoverStatus.paid,
      )
      .slice(0, 2)
      .map((goods) => {
        const { cost_price, inner_code_img: voucher, in_stock_time: at } = goods;
        const payee = {
          account_type: 2,
          account_name: goods.customer?.name ?? '',
          account_number: '13900000099',
          bank_name: '',
        };
        return {
          goods,
          pieces: piecesOf(goods),
          payee,
          paid: { cost_price, amount: cost_price * piecesOf(goods), voucher, at },
        };
      });
    return [...owed, ...settled];
  },
  { early: true },
);

goodsBooked.on((goods, world) => {
  if (isOwed(goods)) purchases(world).push({ goods, pieces: piecesOf(goods), payee: goods.payee });
});

goodsEdited.on((goods, world) => {
  // Matched by object identity, and a paid purchase is passed over so that it keeps the payee it
  // was paid to.
  const owed = purchases(world).find((purchase) => purchase.goods === goods && !purchase.paid);
  if (owed) owed.payee = goods.payee;
});

/** Pieces that have gone back to their seller aren't paid for. */
export const piecesDue = ({ goods, pieces, paid }: Purchase) => (paid ? pieces : Math.min(pieces, piecesOf(goods)));

/** The newest first. */
export const purchasesOf = (world: World, shopId: number) =>
  purchases(world)
    .filter((purchase) => purchase.goods.shop_id === shopId && piecesDue(purchase) > 0)
    .sort((one, other) => other.goods.created_at.localeCompare(one.goods.created_at));

/** Sold pieces of a consigned item, what they cost, and what was paid for them. */
export interface ConsignLine {
  order_no: string;
  goods: Goods;
  pieces: number;
  due: number;
  amount: number;
}

export interface Note {
  id: number;
  shop_id: number;
  c_id: number;
  staff_id: number;
  payment_time: string;
  memo: string;
  payment_voucher: string;
  lines: ConsignLine[];
}

/**
 * Item 523 in its first round gets JM10052301. The round keeps numbers apart when one item is
 * settled several times, and a payment finds its line by this number.
 */
const lineOf = (goods: Goods, pieces: number, round: number): ConsignLine => ({
  order_no: `JM${100_000 + goods.id}${String(round).padStart(2, '0')}`,
  goods,
  pieces,
  due: goods.cost_price * pieces,
  amount: 0,
});

export const consignNotes = records(
  (world): Note[] => {
    const customer = { id: 5, name: world.customers.find(({ id }) => id === 5)?.name ?? '' };
    const sold = [523, 623, 723, 823].map((id) =>
      Object.assign(sampleGoods(world, id, { goods_type: goodsTypes.consigned, pieces: [[1, 0, 0]] }), {
        customer: { ...customer },
      }),
    );
    // Only the first two of the four samples are settled here. One piece each makes the amount
    // paid equal to the amount due.
    const lines = sold.slice(0, 2).map((goods) => ({ ...lineOf(goods, 1, 1), amount: goods.cost_price }));
    const payment_voucher = sold[0]?.inner_code_img ?? '';
    return [
      {
        id: 1,
        shop_id: 101,
        c_id: 5,
        staff_id: 11,
        payment_time: daysAgo(6),
        memo: '换季寄卖，两件一并结清',
        payment_voucher,
        lines,
      },
    ];
  },
  { early: true },
);

/**
 * Notes are appended, so reversing puts the latest first. The filter has already made a new array,
 * so the stored order stays untouched.
 */
export const notesOf = (world: World, shopId: number) =>
  consignNotes(world)
    .filter(({ shop_id }) => shop_id === shopId)
    .reverse();

/** One line for each consigned item that has sold more pieces than have been settled. */
export function unsettledOf(world: World, shopId: number) {
  const settled = notesOf(world, shopId).flatMap(({ lines }) => lines);
  return goodsOf(world, shopId)
    .filter(({ goods_type, sold_num }) => goods_type === goodsTypes.consigned && sold_num > 0)
    .map((goods) => {
      const earlier = settled.filter((line) => line.goods.id === goods.id);
      // With 3 pieces sold and one earlier line of 1 piece, this gives 2 pieces in round 2, due at
      // twice the cost. A result of zero or less is dropped below.
      return lineOf(goods, goods.sold_num - sumBy(earlier, ({ pieces }) => pieces), earlier.length + 1);
    })
    .filter(({ pieces }) => pieces > 0)
    .reverse();
}
