/*
 * Answers the requests that move an order from waiting to shipped and the ones that follow the
 * parcel afterwards. A handler that ships or corrects a waybill first looks up the caller's own
 * order, then refuses unless its state allows the step, and only then changes it through the order
 * book. Waybills from sellers and from the testing centre pass through the same check. Shipping
 * ends with `awaitReceipt`, which must come after the order has been marked as shipped.
 */
import { inspectionResults, inspectionStatus } from '@/core/codes/inspection';
import { tradeStatus } from '@/core/codes/trade';
import {
  detectionGetTrace,
  platformDeliver,
  queryLogisticInfo,
  selectExpressInside,
  sendOutInside,
  updateExpressInside,
} from '@/features/trade/api';
import { deliveryTypes, type Waybill } from '@/features/trade/types';
import { answer, page, refuseUnless } from '../answer';
import { traceOf, traceOfParcel } from '../courier';
import { hasWord } from '../records';
import { settings } from '../settings';
import { shopById, shopOf } from '../standing';
import { changeDelivery, markShipped } from './book';
import { awaitReceipt, isSeller, ownOrder, ownPurchase, tradeOrders } from './records';

const companies = Object.entries({
  shunfengkuaiyun: '顺丰快运',
  shunfeng: '顺丰速运',
  jd: '京东',
  zhongtong: '中通快递',
  yuantong: '圆通速递',
  shentong: '申通快递',
  yunda: '韵达快递',
  jtexpress: '极兔速递',
  debangkuaidi: '德邦快递',
  ems: '邮政EMS',
}).map(([company_code, company]) => ({ company, company_code }));

answer(selectExpressInside, ({ company, ...paging }) =>
  page(
    companies.filter((one) => hasWord(company, one.company)),
    paging,
  ),
);

/**
 * The code must be one of the listed companies and the number 8 to 20 characters long. A missing
 * number becomes an empty string and fails on length. The company name comes from the list, not
 * from the request.
 */
function waybillOf({ company_code, express_id = '' }: Partial<Waybill>): Waybill {
  const company = companies.find((one) => one.company_code === company_code);
  refuseUnless(company, '请选择快递公司');
  refuseUnless(express_id.length >= 8 && express_id.length <= 20, '快递单号不正确');
  return { ...company, express_id };
}

const right = 'order_sale_delivery';

answer(
  sendOutInside,
  (shipment, call) => {
    const { order_no, deliver_type, delivery_img, serial_string, appraisal_code } = shipment;
    const order = ownOrder(call, { order_no }, isSeller);
    refuseUnless(order.status === tradeStatus.toShip, '该订单不是待发货状态');
    refuseUnless(!order.physical, '该订单需先寄往平台鉴定');
    refuseUnless(shopOf(call).is_open_account, '未绑定收款账户，无法发货');
    // Either code is enough, and an order without `is_physical` may leave out both.
    refuseUnless(!order.is_physical || serial_string || appraisal_code, '请填写溯源码或鉴定编码');
    refuseUnless(deliver_type === deliveryTypes.noWaybill || delivery_img, '请添加凭证');
    // Without a waybill `waybillOf` is not called, so no company or number is demanded and neither
    // they nor the picture reach the order.
    const parcel = deliver_type === deliveryTypes.noWaybill ? {} : { ...waybillOf(shipment), delivery_img };
    markShipped(call.world, order, { deliver_type, ...parcel, serial_string, appraisal_code });
    awaitReceipt(call.world, order);
  },
  { right },
);

answer(
  updateExpressInside,
  ({ order_no, ...waybill }, call) => {
    const order = ownOrder(call, { order_no }, isSeller);
    refuseUnless(order.status === tradeStatus.shipped && !order.physical, '当前状态不能修改物流');
    changeDelivery(call.world, order, { deliver_type: deliveryTypes.courier, ...waybillOf(waybill) });
  },
  { right },
);

answer(platformDeliver, ({ id }, call) => {
  const order = ownPurchase(call, { id });
  const inspection = order.detection?.physical_detection_order;
  const result = inspection?.physical_detection_results?.result;
  refuseUnless(
    inspection &&
      order.status === tradeStatus.atCentre &&
      (result === inspectionResults.passed || result === inspectionResults.undecided),
    '当前状态不能确认发货',
  );
  refuseUnless(!order.appeal_reason, '订单申诉中，请等待客服处理');
  // The number is derived from the order's id: 42 gives SF1517000042, whose 12 characters pass the
  // length check in `waybillOf`.
  const waybill = waybillOf({ company_code: 'shunfeng', express_id: `SF${1_517_000_000 + id}` });
  markShipped(call.world, order, { deliver_type: deliveryTypes.courier, ...waybill });
  inspection.order_status = inspectionStatus.sentBack;
  awaitReceipt(call.world, order);
});

answer(queryLogisticInfo, ({ tracking_code, phone }, { world }) => {
  // If several orders share the number and phone, the last in the list wins. Both inputs are
  // turned into strings, so a number sent as digits still matches.
  const order = tradeOrders(world).findLast(
    ({ address }) => address.express_id === String(tracking_code) && address.phone === String(phone),
  );
  // A parcel that matches no order, or an order with no delivery time, is traced from its number
  // and phone alone.
  if (!order?.address.delivery_time) return { data: traceOfParcel(world, tracking_code, phone) };
  // What was tested sets out from the testing centre.
  const { city } = order.physical ? settings.inspectionCentre : shopById(world, order.goods.shop_id);
  return { data: traceOf(order.address.delivery_time, city, order.address.city) };
});

// The link on a tag carries the code in Base64.
answer(detectionGetTrace, ({ serial_string }) => ({ serial_string: Buffer.from(serial_string, 'base64').toString() }));
