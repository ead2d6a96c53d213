/*
 * Fills the world with earlier orders of user 1, one for each row of a table that names the
 * situation it shows. The function sample turns a row into a full order, with photos and exchanges
 * for type 0 or parcels for items sent in. The results are added to pastOrders, and sampleOrder
 * finds one again by its row's name. Times are set as days before now, so the orders keep their
 * age whenever the world is made.
 */
import { addressesOf } from '../address/records';
import { daysAgo } from '../clock';
import { handIn } from '../courier';
import { serialsOf } from '../identify/catalogue';
import { type IdentOrder, services } from '../identify/orders';
import { pointsOf } from '../identify/photos';
import { pastOrders } from '../identify/records';
import { records } from '../records';
import { ownersGoods } from '../stock';
import type { World } from '../world';
import { remarks, requestFor } from './expert';
import { sendBack } from './physical';

/**
 * The days may be fractions, as 0.1 for a little over two hours ago; a row without a result has no
 * verdict.
 */
type Row = [type: 0 | 1 | 2, status: number, days: number, result?: number];

/** The owner's earlier orders, the oldest first; the place in this table gives the id. */
const rows = {
  closed: [0, 4, 21],
  refunded: [0, -1, 18],
  undecided: [0, -1, 12, 3],
  failed: [0, 3, 9, 2],
  passed: [0, 3, 4, 1],
  insured: [0, 3, 2, 1],
  asked: [0, 5, 1],
  late: [0, 2, 0.1],
  unpaid: [0, 0, 0.05],
  waiting: [0, 1, 0.005],
  itemExpired: [2, 16, 40],
  itemClosed: [2, 40, 30],
  itemBack: [1, 15, 14, 1],
  itemUndecided: [2, 11, 8, 3],
  itemFailed: [2, 11, 6, 2],
  itemJudging: [1, 2, 4],
  itemSent: [2, 1, 1],
  itemToSend: [2, 35, 0.5],
  itemUnpaid: [1, 30, 0.1],
} satisfies Record<string, Row>;

/**
 * The table's 19 rows get 4001 to 4019. A row put in the middle shifts the ids after it, and with
 * them the category and serial picked from the id.
 */
const firstId = 4001;

function sample(world: World, name: string, [type, status, days, result]: Row, id: number): IdentOrder[] {
  // Every fourth id falls in category 157: 4001, 4005, 4009 and so on.
  const category_id = id % 4 === 1 ? 157 : 1;
  // Each brand offers its last serial in the category, and brands without one drop out. Should
  // none be left, the serial is undefined and no order is made.
  const serials = world.brands.flatMap((brand) => serialsOf(world, brand.id, category_id).slice(-1));
  const serial = serials[id % serials.length];
  const [sender] = addressesOf(world, 1);
  if (!serial || !sender) return [];
  const created_at = daysAgo(days);
  // The state follows from the status: 0 and 30 are unpaid, 4 and 40 closed, and the rest paid,
  // including the refunded -1.
  const state = [0, 30].includes(status) ? 'unpaid' : [4, 40].includes(status) ? 'closed' : 'paid';
  const isPaid = state === 'paid';
  const insured_amount = name === 'insured' ? 1_000_000 : 0;
  // An order that isn't paid has no fee, so its price is taken from the current terms when shown.
  // The insured one has paid 1990 plus 2% of 1,000,000, which is 21990.
  const fee = isPaid ? { 0: 1990, 1: 25900, 2: 16900 }[type] : undefined;
  // The verdict comes 3 days after the order for an item sent in and 0.01 days after it for
  // photos: itemBack, made 14 days ago, was judged 11 days ago.
  const order: IdentOrder = {
    id,
    order_num: `${services[type].prefix}${created_at.replace(/\D/g, '').slice(0, 8)}103000${id}`,
    user_id: 1,
    type,
    state,
    status: isPaid ? status : undefined,
    created_at,
    payment_at: isPaid ? created_at : '',
    pay_type: isPaid ? 1 : 0,
    paid_amount: fee ? fee + insured_amount * 0.02 : 0,
    fee,
    deduct_money: 0,
    points: 0,
    cards_num: 0,
    insured_amount,
    insurance_pay_type: 1,
    origin: name,
    brand: serial.brand,
    category: { id: category_id, name: serial.brand.category.name },
    zj_c_id: type === 1 ? 7000 + category_id : 0,
    zj_b_id: type === 1 ? 8000 + serial.brand_id : 0,
    verdict: result ? { result, at: daysAgo(days - (type ? 3 : 0.01)), remark: remarks[result] ?? '' } : undefined,
  };
  if (type === 0) {
    const points = pointsOf(serial);
    const taken = points.map((point) => ({ ...point, image: point.appraisal_sample }));
    const remark = id % 2 ? '客户寄卖，麻烦重点看一下五金。' : '';
    const photos = JSON.stringify(taken);
    order.photos = {
      serial,
      given: { appraisal_classify_id: serial.id, service_id: 1, photos, remark, form_token: name },
    };
    // The request lies 0.004 days after the payment and the reply 0.008, both before a verdict at
    // 0.01. The expert's clock thus counts 0.004 + 0.002 days, nearly nine minutes.
    const request = requestFor(id, points.slice(2, 4), daysAgo(days - 0.004));
    const reply = {
      ident_result_id: id,
      ask: 1,
      remark: '已重新拍摄',
      photos: JSON.stringify(taken.slice(2, 4)),
      created_at: daysAgo(days - 0.008),
    };
    // A name that isn't listed here gives undefined, which means that the expert never asked.
    order.exchanges = { asked: [request], late: [request, reply], passed: [request, reply] }[name];
  } else if (isPaid && ![16, 35].includes(status)) {
    // Expired orders and those still to be sent have no parcel.
    const parcel = {
      code: 'shunfeng',
      number: `SF${1_610_000_000 + id}`,
      phone: sender.phone,
      from: sender.city,
      to: '上海市',
    };
    order.way = { sender, out: handIn(world, { ...parcel, sentAt: daysAgo(days - 0.1) }) };
    if (status === 15) {
      // The way out has to be set first, as sendBack does nothing without it. The return starts 10
      // days ago, one day after the verdict.
      sendBack(world, order, daysAgo(days - 4));
      order.stock_code = ownersGoods(world, serial.brand_id, category_id)?.stock_code;
    }
  }
  return [order];
}

const samples = records(
  (world) => {
    // The id follows the row's place in the table, so a row that makes no order leaves its id
    // unused and the others keep theirs.
    const made = Object.entries(rows).flatMap(([name, row], at) => sample(world, name, row, firstId + at));
    pastOrders(world).push(...made);
    return made;
  },
  { early: true },
);

/**
 * The row's name was stored as the order's origin. The cast takes for granted that the row was
 * built, which needs a serial and an address of user 1.
 */
export const sampleOrder = (world: World, name: keyof typeof rows) =>
  samples(world).find(({ origin }) => origin === name) as IdentOrder;
