/*
 * Serves the calls about orders judged from photos: the list, the detail, cancelling, refunding
 * and sending extra photos. Reading goes through authenOrder, which shapes a stored order for the
 * client; the list then filters on the shaped status and cuts each order down to a row. The
 * writing calls check the order's state first and leave the follow-up to refund and startJudging.
 * They share the stored order object, whose status decides which step is still allowed.
 */
import {
  addExtraPhotoAction,
  cancelIdentityOrderAction,
  getAuthenOrderDetail,
  getAuthenOrderListData,
  imageIdenRefundAction,
} from '@/features/identifyOrders/api';
import { photoOrderStatus } from '@/features/identifyOrders/codes';
import type { AuthenOrder, AuthenRow, OrderFilter } from '@/features/identifyOrders/types';
import { answer, type Call, page, Refusal } from '../answer';
import { now, nowText } from '../clock';
import { guaranteeFee, type IdentOrder, termsOf } from '../identify/orders';
import { findOrder, identOrders, ordersOf } from '../identify/records';
import { pictureUrl } from '../pictures';
import { found } from '../records';
import { userOf } from '../standing';
import { isBuyer, isSeller, tradeOrders } from '../trade/records';
import { momentOf } from '../world/time';
import { refund, startJudging } from './expert';

/**
 * Only a paid order is refused; closing one that is closed already changes nothing and raises no
 * error.
 */
export function cancel(order: IdentOrder) {
  if (order.state === 'paid') throw new Refusal(40924, '订单已支付，不能取消');
  order.state = 'closed';
}

/** A shop's own brands are never authenticated. */
export const passes = (order: IdentOrder, { category_id, brand_id, erp_brand_id, is_insured }: OrderFilter) =>
  !erp_brand_id &&
  (!category_id || order.category.id === category_id) &&
  (!brand_id || order.brand.id === brand_id) &&
  (typeof is_insured !== 'number' || Number(order.insured_amount > 0) === is_insured);

/** The expert's time since the payment; it stands still while photos are asked for. */
function timeSpent({ payment_at, exchanges = [], verdict }: IdentOrder) {
  // An order that hasn't been paid has no clock running yet.
  if (!payment_at) return 0;
  // The marks alternate between starting and stopping the clock: payment, request, reply, next
  // request and so on. This relies on exchanges being kept in order of time, request first. An
  // exchange without a time counts as made at the payment.
  const marks = [payment_at, ...exchanges.map(({ created_at = payment_at }) => created_at)].map(momentOf);
  const end = verdict ? momentOf(verdict.at) : now();
  // Stretches that begin at an even place are summed, and an open last one runs to the verdict or
  // to now. With payment at minute 0, a request at 10, a reply at 40 and a verdict at 50, that is
  // 10 + 10 = 20 minutes.
  return marks.reduce((sum, mark, at) => (at % 2 ? sum : sum + (marks[at + 1] ?? end) - mark), 0);
}

/**
 * Returns a list of one or none, so that the list can use flatMap and the detail can take the
 * first element.
 */
function authenOrder(order: IdentOrder, call: Call): AuthenOrder[] {
  // The current terms supply the fee only when the order holds none itself. The fields named here
  // are taken out of the rest, so they reach the client only where the result below puts them.
  const { fee = termsOf(call, order.type).fee, photos, brand, category, state, verdict, exchanges, ...rest } = order;
  const { origin: _, way: __, ...common } = rest;
  if (!photos) return [];
  const { id, name, image_url } = photos.serial;
  const { nickname, avatar } = userOf(call.world, order.user_id);
  // A brand name holds both names around a slash; without a slash the second one is undefined.
  const [english_brand_name, chinese_brand_name] = brand.name.split('/');
  // Only a paid order shows its own status, or 1 while it has none; unpaid and closed orders show
  // a fixed number whatever status they hold.
  const status = { unpaid: 0, paid: order.status ?? 1, closed: 4 }[state];
  // The amount is what was really paid once the state is paid; otherwise it is worked out from the
  // fee plus the guarantee for the insured amount.
  return [
    {
      ...common,
      is_insured: Number(order.insured_amount > 0),
      status,
      appraisal: fee,
      paid_amount: state === 'paid' ? order.paid_amount : fee + guaranteeFee(call, order.insured_amount),
      order_source: photos.given.erp_goods_code ? 2 : 1,
      stock_code: photos.given.stock_code,
      all_identify_time: timeSpent(order),
      identify_countdown_time: state === 'paid' && !verdict ? 3_600_000 : 0,
      avatar: verdict ? pictureUrl(`man/${order.id % 6}.jpg`) : '',
      users: { nickname, avatar },
      ident_photo: {
        status: verdict ? 3 : status,
        result: verdict?.result ?? 0,
        jds_remark: verdict?.remark ?? '',
        is_complementary_image: Number(exchanges?.some(({ ask }) => ask === 1) ?? false),
        category,
        category_id: category.id,
        appraisal_classify_online: {
          id,
          name,
          image_url,
          brand: { id: brand.id, name: brand.name, logo: brand.logo, english_brand_name, chinese_brand_name },
        },
        appraisal_classify_online_data: JSON.stringify({ id, name, image_url }),
        photos: photos.given.photos,
        other_pic: photos.given.other_pic ?? '',
        remark: photos.given.remark ?? '',
        ident_result: exchanges ? [{ ident_result_comphoto: exchanges }] : [],
      },
    },
  ];
}

const rowOf = ({ id, order_num, status, appraisal, paid_amount, points, ident_photo }: AuthenOrder): AuthenRow => ({
  id,
  order_num,
  status,
  appraisal,
  paid_amount,
  points,
  ident_photo,
});

/** An order on traded goods is open to both sides of the trade. */
function tradedOrder(call: Call, order_num: string) {
  // The search covers the orders of all users, so the check on the trade's two sides below is what
  // limits who may see the result.
  const order = identOrders(call.world).find((one) => one.order_num === order_num);
  const trade = tradeOrders(call.world).find(({ order_no }) => order_no === order?.photos?.given.trade_no);
  return trade && (isBuyer(call, trade) || isSeller(call, trade)) ? order : undefined;
}

// The trade's lookup comes first, and findOrder runs only when it gives nothing. An order without
// photos shapes to an empty list, so found gets undefined for it.
answer(getAuthenOrderDetail, ({ order_num }, call) =>
  found(authenOrder(tradedOrder(call, order_num) ?? findOrder(call, { order_num }), call)[0], '订单不存在', 40420),
);

// The type is compared after shaping because the status is derived there: a closed order counts as
// 4 whatever it stores. A missing or zero type keeps every status. Reversing the stored order
// comes before paging, so that the first page starts from the end of the records.
answer(getAuthenOrderListData, (query, call) =>
  page(
    ordersOf(call.world, call.session.userId)
      .filter((order) => passes(order, query) && (!query.is_franchisee || order.photos?.given.trace_encryption_code))
      .flatMap((order) => authenOrder(order, call))
      .filter(({ status }) => !query.type || status === query.type)
      .map(rowOf)
      .reverse(),
    query,
  ),
);

answer(cancelIdentityOrderAction, ({ order_num }, call) => cancel(findOrder(call, { order_num })));

answer(imageIdenRefundAction, ({ order_num }, call) => {
  const order = findOrder(call, { order_num });
  // Asking again after a refund succeeds without paying back twice. This must come before the
  // status check below, which would refuse a refunded order.
  if (order.status === photoOrderStatus.refunded) return { result: true };
  if (order.photos?.given.trade_no) throw new Refusal(40928, '贸易订单附带的鉴定不能单独退款');
  const { waiting, wantsPhotos } = photoOrderStatus;
  // Once startJudging has set the status to inWork, the fee can no longer be claimed back here.
  if (!order.photos || (order.status !== waiting && order.status !== wantsPhotos))
    throw new Refusal(40927, '鉴定师已接单，不能退款');
  refund(call.world, order);
  return { result: true };
});

answer(addExtraPhotoAction, (given, call) => {
  // The id of the result is the order's own id, as requestFor is given it.
  const order = findOrder(call, { id: given.ident_result_id });
  if (!order.photos || order.status !== photoOrderStatus.wantsPhotos) throw new Refusal(40926, '该订单不需要补图');
  order.photos.added = given;
  // The client's fields may replace the default ask and remark, but the time is set last and is
  // the server's. This entry is the reply that starts the clock in timeSpent again.
  order.exchanges?.push({ ask: 1, remark: '', ...given, created_at: nowText() });
  startJudging(call.world, order);
});
