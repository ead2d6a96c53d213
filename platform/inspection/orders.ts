import { inspectionStatus } from '@/core/codes/inspection';
import {
  cancelDetectionShipment,
  cancelOrderDetection,
  createOrderDetection,
  getDetectionBrandList,
  getDetectionExpress,
  getDetectionOrderConfirm,
  getDetectionOrderDetail,
  getDetectionOrderList,
  getDetectionShipmentDetail,
  payOrderDetection,
  postConfirmReceipt,
  postDetectionShipCustomer,
  updateDetectionAddress,
  updateDetectionTracking,
} from '@/features/inspection/api';
import type { DetectionOrder } from '@/features/inspection/types';
import { addressesOf } from '../address/records';
import { answer, page, Refusal } from '../answer';
import { charge } from '../bills';
import { notify } from '../chat/records';
import { aMoment, later, nowText } from '../clock';
import { traceOfParcel } from '../courier';
import { servicePrices } from '../identify/catalogue';
import { moveMoney } from '../money';
import { byId, found, hasWord, nextId } from '../records';
import { standingOf } from '../standing';
import { isSeller, orderOfDetection, sendToInspection } from '../trade/records';
import type { World } from '../world';
import { purseOf } from '../world/purses';
import { ownDetection, ownDetections, secondsLeft, seenDetection } from './find';
import { type Detection, detectionNumber, detections, parcelOf } from './records';
import { tradeShipments } from './traded';

const title = 'Quor检测';
const cardsNeeded = 1;
const price = byId(servicePrices, 7, '服务不存在');

export const categoryName = (world: World, id: number) => world.categories.find((one) => one.id === id)?.name ?? '';

function inState(order: Detection, states: number[], message: string) {
  if (!states.includes(order.order_status)) throw new Refusal(40928, message);
  return order;
}

/** Closes an order, and gives back what it was paid with. */
function close(world: World, order: Detection) {
  if (order.pay_type === 5) purseOf(world.purses, order.user_id).all_card_num += cardsNeeded;
  else if (order.pay_time)
    moveMoney(world, { amount: order.payment_paid, title: `${title}退款`, order_no: order.order_no });
  order.order_status = inspectionStatus.closed;
}

function closeWhenLate(world: World, order: Detection) {
  const waitsIn = order.order_status;
  later(secondsLeft(order), () => order.order_status === waitsIn && close(world, order));
}

function pickupText(shipment: Detection['shipment']) {
  if (shipment?.delivery_type !== 1) return '';
  const end = shipment.appointment_time;
  return end
    ? `${end.slice(5, 10)} ${String(Number(end.slice(11, 13)) - 1).padStart(2, '0')}:00-${end.slice(11, 16)}`
    : '一小时内';
}

/** What the user would pay for a test now, whatever amounts the app sends. */
const dueFor = (world: World, userId: number) =>
  standingOf(world, userId).is_member ? price.member_price : price.appraisal;

function shown(world: World, order: Detection): DetectionOrder {
  const { id, order_no, order_status, brand, category_id, created_at, pay_time, shipment, out, back } = order;
  return {
    id,
    order_no,
    order_status,
    brand_id: brand.id,
    brand_logo: brand.logo,
    brand_name: brand.name,
    category_id,
    category_name: categoryName(world, category_id),
    service_name: '实物鉴定服务',
    original_price: price.appraisal,
    payment_paid: pay_time ? order.payment_paid : dueFor(world, order.user_id),
    appraisal_result: order.verdict?.result ?? 0,
    unpaid_cancel_seconds: order_status === inspectionStatus.unpaid ? secondsLeft(order) : 0,
    undelivered_cancel_seconds: order_status === inspectionStatus.toHandOver ? secondsLeft(order) : 0,
    created_at,
    pay_time,
    delivery_type: shipment?.delivery_type,
    pickup_time_str: pickupText(shipment),
    positive_overall_image: shipment?.positive_overall_image,
    other_images: shipment?.other_images,
    user: shipment && { ...(shipment.user ?? shipment.return), ...(out && { phone: out.phone }) },
    return: shipment?.return,
    tracking_number: out?.number,
    express_company: out?.code,
    return_tracking_number: back?.number,
    return_express_company: back?.code,
  };
}

// Ordering

answer(getDetectionBrandList, ({ c_id, ...paging }, { world }) =>
  page(
    world.brands
      .filter(({ category_ids }) => category_ids.includes(c_id))
      .map(({ id, name, logo }) => ({ id, name, logo, chinese_brand_name: name.split('/').at(-1) ?? name })),
    paging,
  ),
);

answer(getDetectionOrderConfirm, (_, call) => ({
  card_num: cardsNeeded,
  all_card_num: purseOf(call.world.purses, call.session.userId).all_card_num,
  payment_paid: price.appraisal,
  appraisal: price.appraisal,
  category: { membership_fee: price.member_price },
  member_grade: standingOf(call.world, call.session.userId).is_member,
}));

answer(createOrderDetection, ({ c_id, b_id }, call) => {
  const { world, session } = call;
  const brand = found(
    world.brands.find(({ id, category_ids }) => id === b_id && category_ids.includes(c_id)),
    '该品牌暂不支持鉴定',
    40421,
  );
  // Asked again after a lost answer, it makes no second order.
  const unpaid = ownDetections(call).find(
    (one) => one.order_status === inspectionStatus.unpaid && one.brand.id === b_id && one.category_id === c_id,
  );
  if (unpaid) return { id: unpaid.id };
  const id = nextId(detections(world));
  const created_at = nowText();
  const order = {
    id,
    order_no: detectionNumber(id, created_at),
    user_id: session.userId,
    order_status: inspectionStatus.unpaid,
    brand,
    category_id: c_id,
    created_at,
    pay_time: '',
    payment_paid: 0,
  };
  detections(world).push(order);
  closeWhenLate(world, order);
  return { id };
});

answer(payOrderDetection, ({ id, pay_type }, call) => {
  const { world } = call;
  const order = ownDetection(call, { id });
  const purse = purseOf(world.purses, order.user_id);
  const [cards, amount] = pay_type === 5 ? [cardsNeeded, 0] : [0, dueFor(world, order.user_id)];
  return charge(world, {
    way: pay_type === 2 ? 'alipay' : 'wechat',
    order_no: order.order_no,
    title,
    amount,
    check() {
      inState(
        order,
        [inspectionStatus.unpaid],
        order.order_status === inspectionStatus.closed ? '订单已关闭' : '订单已支付，请勿重复支付',
      );
      if (purse.all_card_num < cards) throw new Refusal(40922, '鉴定卡不足');
    },
    settle() {
      purse.all_card_num -= cards;
      Object.assign(order, {
        order_status: inspectionStatus.toHandOver,
        pay_type,
        pay_time: nowText(),
        payment_paid: amount,
      });
      closeWhenLate(world, order);
    },
  });
});

answer(cancelOrderDetection, ({ id }, call) =>
  close(
    call.world,
    inState(ownDetection(call, { id }), [inspectionStatus.unpaid, inspectionStatus.toHandOver], '当前状态不能取消订单'),
  ),
);

// Handing over

answer(getDetectionShipmentDetail, ({ id }, call) => {
  const { brand, category_id, shipment } = seenDetection(call, { id });
  return {
    category: categoryName(call.world, category_id),
    brand,
    positive_overall_image: shipment?.positive_overall_image,
    other_images: shipment?.other_images,
    address: addressesOf(call.world, call.session.userId)[0],
  };
});

/** The courier and the centre take an order through its states, each a few moments after the other. */
function travel(world: World, order: Detection) {
  const { shipment } = order;
  const steps: [from: number, to: number, moments: number, act?: () => void][] = [
    [
      inspectionStatus.pickupBooked,
      inspectionStatus.onItsWay,
      4,
      () => Object.assign(order, { out: parcelOf(world, order, 'out', nowText()) }),
    ],
    [inspectionStatus.onItsWay, inspectionStatus.received, 4],
    [inspectionStatus.received, inspectionStatus.inWork, 1],
    [
      inspectionStatus.inWork,
      inspectionStatus.toSendBack,
      1,
      () => {
        order.verdict = { result: 1, at: nowText() };
        notify(world, order.user_id, {
          title,
          content: '您的检测报告已出具',
          message_type: 3,
          route: 'QORealIdentificationDetailView',
          setup: { order_id: order.id },
        });
      },
    ],
    [
      inspectionStatus.toSendBack,
      inspectionStatus.sentBack,
      2,
      () => Object.assign(order, { back: parcelOf(world, order, 'back', nowText()) }),
    ],
  ];
  const [from, to = 0, moments = 0, act] = steps.find(([state]) => state === order.order_status) ?? [];
  if (!from) return;
  later(moments * aMoment, () => {
    if (order.order_status !== from || order.shipment !== shipment) return;
    order.order_status = to;
    act?.();
    travel(world, order);
  });
}

answer(postDetectionShipCustomer, ({ id, platform: _, ...shipment }, call) => {
  const traded = orderOfDetection(call.world, id);
  if (traded && isSeller(call, traded)) {
    sendToInspection(call.world, traded);
    tradeShipments.set(traded, shipment);
    return;
  }
  const order = inState(ownDetection(call, { id }), [inspectionStatus.toHandOver], '该订单不是待发货状态');
  const isPickup = shipment.delivery_type === 1;
  Object.assign(order, {
    shipment,
    order_status: isPickup ? inspectionStatus.pickupBooked : inspectionStatus.onItsWay,
  });
  if (!isPickup) order.out = parcelOf(call.world, order, 'out', nowText());
  travel(call.world, order);
});

answer(cancelDetectionShipment, ({ order_no }, call) => {
  inState(ownDetection(call, { order_no }), [inspectionStatus.pickupBooked], '快递员已取件，不能取消').order_status =
    inspectionStatus.toHandOver;
});

answer(updateDetectionTracking, ({ order_no, shipment_number }, call) => {
  const { out } = inState(
    ownDetection(call, { order_no }),
    [inspectionStatus.onItsWay],
    '平台已签收，不能修改物流单号',
  );
  if (out) out.number = shipment_number;
});

answer(updateDetectionAddress, ({ order_no, ...address }, call) => {
  const { shipment } = inState(
    seenDetection(call, { order_no }),
    [
      inspectionStatus.pickupBooked,
      inspectionStatus.onItsWay,
      inspectionStatus.received,
      inspectionStatus.inWork,
      inspectionStatus.toSendBack,
    ],
    '当前状态不能修改回寄地址',
  );
  if (shipment) shipment.return = address;
});

// Following

answer(
  getDetectionOrderList,
  ({ order_status, keyword, start_time = '', end_time = '9', category_id, brand_id, ...paging }, call) =>
    page(
      ownDetections(call)
        .map((order) => shown(call.world, order))
        .filter(
          (order) =>
            (!order_status || order.order_status === order_status) &&
            hasWord(keyword, order.order_no) &&
            order.created_at >= String(start_time) &&
            order.created_at <= String(end_time) &&
            (!category_id || order.category_id === category_id) &&
            (!brand_id || order.brand_id === brand_id),
        )
        .reverse(),
      paging,
    ),
);

answer(getDetectionOrderDetail, ({ id }, call) => shown(call.world, seenDetection(call, { id })));

answer(getDetectionExpress, ({ tracking_code, phone }, { world }) => {
  const data = traceOfParcel(world, tracking_code, phone);
  return data.length > 0 ? { data } : { returnCode: '500' };
});

answer(postConfirmReceipt, ({ id }, call) => {
  inState(ownDetection(call, { id }), [inspectionStatus.sentBack], '该订单不是待收货状态').order_status =
    inspectionStatus.completed;
});
