/*
 * Builds the book of sample orders by playing short stories through the same functions of `./book`
 * that write, ship, refund and close other orders, so their checks and stock moves apply here too.
 * Stories give ages in days instead of dates and are played from the oldest to the newest. The
 * position in that sequence decides an order's id, goods, customer and staff member, so adding a
 * story or changing its age can shift those of others.
 */
import { afterSaleTypes, refundStatus, refundWays, saleStatus } from '@/core/codes/sales';
import { daysAgo } from '../clock';
import { sampleGoods, type World } from '../world';
import {
  type AfterSaleWish,
  type Book,
  closeAfterSale,
  closeSale,
  type NewSale,
  payRefund,
  receiveReturn,
  shipSale,
  writeAfterSale,
  writeSale,
} from './book';

/**
 * `steps` is a set of things that happen, not a sequence: they are played as received, paid,
 * closed, however they are listed.
 */
type After = Partial<AfterSaleWish> & { steps?: ('received' | 'paid' | 'closed')[] };

interface Story extends Partial<NewSale> {
  days: number;
  /** The shipping way. */
  shipped?: number;
  isClosed?: boolean;
  after?: After[];
}

const byShop = { order_type: afterSaleTypes.returnAndRefund, order_way: refundWays.bySeller } as const;

/** Orders of the first shop, one for each state; `sampleSale` finds them by these names. */
// biome-ignore format: one row for each
const stories = {
  refundedByFinance: { days: 62, shipped: 1, after: [{ order_type: afterSaleTypes.returnAndRefund, steps: ['received', 'paid'] }] },
  closed: { days: 33, isClosed: true },
  refunded: { days: 24, shipped: 1, order_source: 5, after: [{ ...byShop, steps: ['received', 'paid'] }] },
  afterSaleClosed: { days: 18, shipped: 2, after: [{ ...byShop, steps: ['closed'] }] },
  manyAfterSales: { days: 15, shipped: 1, goods_num: 6, after: [{ ...byShop, steps: ['received', 'paid'] }, { steps: ['closed'] }, { order_way: refundWays.bySeller, steps: ['paid'] }, byShop] },
  awaitsFinance: { days: 11, shipped: 1, order_source: 8, after: [{ order_type: afterSaleTypes.returnAndRefund, steps: ['received'] }] },
  awaitsRefund: { days: 9, shipped: 2, after: [{ ...byShop, steps: ['received'] }] },
  awaitsReturn: { days: 7, shipped: 1, order_source: 2, sale_type: 3, after: [byShop] },
  overdue: { days: 5, order_source: 3, authorize_id: 1, remark: '客户要求加一个礼品袋，发货前请拍视频确认' },
  fromLock: { days: 4, shipped: 3, order_source: 4, lock: { remark: '老客户预留，到店付尾款', staff_id: 11, created_at: '' } },
  notFromStock: { days: 3, shipped: 4, sale_type: 1 },
  shipped: { days: 2, shipped: 1, goods_num: 3, order_source: 3, authorize_id: 2, remark: '已保价' },
  heldByAfterSale: { days: 1.5, goods_num: 2, after: [{ order_way: refundWays.bySeller }] },
  unpaid: { days: 1, order_status: saleStatus.unpaid, order_source: 2, sale_type: 3 },
  trade: { days: 0.1, order_source: 6, trade_order_no: 'MY900001' },
  toShip: { days: 0.02, goods_num: 2 },
} satisfies Record<string, Story>;

/**
 * `satisfies` checks the stories but keeps their literal keys, so a misspelt name fails to
 * compile.
 */
export type SampleName = keyof typeof stories;

/** The everyday sales of three months, for the figures. */
const everyday = Array.from({ length: 30 }, (_, index): Story => {
  // Ages run from 89.3 down to 5.2 days. Orders of source 4 go out by way 3, which has no parcel
  // number; the others alternate between ways 1 and 2.
  const order_source = [1, 4, 1, 5, 4, 8, 1, 7][index % 8];
  return { days: 89.3 - index * 2.9, order_source, shipped: order_source === 4 ? 3 : 1 + (index % 2) };
});

const inOrder = [...Object.values<Story>(stories), ...everyday].sort((one, other) => other.days - one.days);

/**
 * Works by identity, so `inOrder` must hold the story objects themselves, and each must write
 * exactly one sale into a book that starts at 0. Ten everyday sales are older than
 * `refundedByFinance`, which makes its id 11.
 */
export const sampleId = (name: SampleName) => inOrder.indexOf(stories[name]) + 1;

const places = [
  ['上海市-上海市-徐汇区', '衡山路 880 号 3 幢 1202'],
  ['江苏省-苏州市-姑苏区', '平江路 116 号'],
  ['北京市-北京市-朝阳区', '建国路 88 号现代城 B 座 2106 室，请放前台'],
];

export function makeSampleBook(world: World): Book {
  const book: Book = { sales: [], lastSale: 0, lastAfterSale: 0 };
  const actor = { world };
  const customers = world.customers.filter(({ shop_id }) => shop_id === 101);

  inOrder.forEach(({ days, shipped, isClosed, after = [], ...given }, index) => {
    const { goods_num = 1 } = given;
    const goods = sampleGoods(world, (index + 1) * 100 + 13, {
      goods_type: index % 5 === 2 ? 2 : 1,
      pieces: [[1 + (index % 3), goods_num, 0]],
    });
    const customer = customers[index % customers.length];
    const sale_staff_id = index % 3 ? 11 : 1;
    const [express_area, express_address] = places[index % places.length] ?? [];
    // A multiple of the unit price, so that dividing by `goods_num` below gives whole fen again,
    // as `checkFen` demands.
    const price = (customer?.type === 1 ? goods.peer_price : goods.retail_price) * goods_num;
    const isHandedOver = (shipped ?? 0) > 2;
    // The story's own fields come after the defaults and replace them. `lock` comes last because
    // its time is worked out here: the order of 4 days ago has a lock of 6 days ago.
    const sale = writeSale(book, actor, {
      goods,
      order_reality_price: price,
      order_source: 1,
      c_id: customer?.id,
      sale_staff_id,
      created_at: daysAgo(days),
      leave_bottom_img: goods_num > 1 ? goods.replenish_pic : '',
      ...(!isHandedOver && {
        express_name: customer?.name,
        express_phone: customer?.phone,
        express_area,
        express_address,
      }),
      ...given,
      lock: given.lock && { ...given.lock, created_at: daysAgo(days + 2) },
    });
    // Shipping precedes the after-sales: `shipSale` refuses an order with an open one, and a
    // refund without return would put unshipped pieces back on sale.
    if (shipped) {
      const parcel = { express_no: `${shipped === 1 ? 'SF' : 'YT'}${1_380_226_400_100 + index * 7919}` };
      const proof = isHandedOver ? {} : { ...parcel, express_image: goods.front_pic };
      shipSale(sale, { express_type: shipped, ...proof }, daysAgo(days - 0.2));
    }
    if (isClosed) closeSale(actor, sale, daysAgo(days - 1));

    after.forEach(({ steps = [], ...wish }, place) => {
      // An after-sale's steps span 0.08 of the order's age and the next starts 0.15 later, so they
      // don't overlap. At 15 days the first opens 10.5 days ago and the second 8.25. A sixth would
      // land in the future.
      const at = (step: number) => daysAgo(days * (0.7 - place * 0.15 - step * 0.04));
      // One piece at the unit price, unless the story says otherwise. The payee is filled in only
      // where the story names no way, which leaves the refund to finance.
      const afterSale = writeAfterSale(book, actor, sale, {
        refund_num: 1,
        refund_money: price / goods_num,
        order_type: afterSaleTypes.refundOnly,
        order_way: refundWays.byFinance,
        refund_status: refundStatus.due,
        remark: wish.order_type ? '客户觉得尺寸不合适' : '',
        staff_id: sale_staff_id,
        at: at(0),
        ...(!wish.order_way && {
          refund_account_type: 2,
          refund_username: customer?.name,
          refund_account: customer?.phone,
        }),
        ...wish,
      });
      const voucher = { amount: afterSale.refund_money, refund_image: goods.inner_code_img, at: at(2) };
      // `payRefund` accepts only an after-sale that awaits its refund. One with a return gets
      // there through `receiveReturn`; one without is there as soon as it is written.
      if (steps.includes('received')) receiveReturn(actor, sale, afterSale, goods.replenish_pic, at(1));
      if (steps.includes('paid')) payRefund(actor, sale, afterSale, voucher);
      if (steps.includes('closed')) closeAfterSale(actor, sale, afterSale, at(2));
    });
  });
  return book;
}
