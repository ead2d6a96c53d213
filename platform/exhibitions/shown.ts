/*
 * Turns catalogue entries, orders and places into replies without changing what is stored. An
 * order's reply combines the goods of its first line with its booth, its nights and its places,
 * which go through `shownPlace`. Stock, booth state and code status are worked out for each reply
 * from the records and the clock.
 */
import { pick } from 'es-toolkit';
import {
  codeStatus,
  type ExhibitionAttendee,
  type ExhibitionGoods,
  type ExhibitionOrder,
  exhTypes,
} from '@/features/exhibitions/types';
import { nowText } from '../clock';
import type { World } from '../world';
import { booths, exhibitionName, type Goods, organiser } from './catalogue';
import {
  admitted,
  boughtBy,
  exhibitions,
  isBoothTaken,
  nightsOf,
  type Order,
  type Place,
  partners,
  statusOf,
  stockOf,
} from './records';

/**
 * `skus` and `admits` stay out of the reply, and the stock left replaces the opening count. Nights
 * are numbered from 1; `quote` reads `time_id` by the same numbering, so change both together.
 */
export const shownGoods = (world: World, { skus, admits: _, ...goods }: Goods): ExhibitionGoods => ({
  ...goods,
  shop: organiser,
  merchant_exhibition: { name: exhibitionName },
  merchant_exhibition_goods_sku: skus.map((sku) => ({ ...sku, sku_count: stockOf(world, sku.id) })),
  merchant_exhibition_location:
    goods.exh_type === exhTypes.booth
      ? booths.map((booth) => ({ ...booth, pre_status: Number(isBoothTaken(world, booth.id)) }))
      : [],
  merchant_exhibition_time:
    goods.exh_type === exhTypes.room
      ? nightsOf(exhibitions(world).onSale).map((date, index) => ({ id: index + 1, date }))
      : [],
});

function codeStatusOf({ exhibition }: Order, { destroy_at }: Place) {
  // Redeemed wins over the dates, so a used code doesn't turn into an expired one later.
  if (destroy_at) return codeStatus.redeemed;
  if (nowText() < exhibition.actual_start_time) return codeStatus.notStarted;
  return nowText() < exhibition.end_time ? codeStatus.usable : codeStatus.expired;
}

export function shownPlace(world: World, order: Order, place: Place): ExhibitionAttendee {
  const person = partners(world).find(({ id }) => id === place.partner_id);
  // The attendee's fields come after the place's, so their phone replaces the invited one; with
  // `partner_id` 0 the invited phone remains. The code appears once the order is paid and depends
  // on the place id alone: the remainder stays below 9,999,991, so the code has eight digits and
  // starts with 8.
  return {
    ...pick(place, ['id', 'phone', 'destroy_at']),
    ...(person && pick(person, ['name', 'phone', 'photo', 'province', 'city', 'area'])),
    merchant_exhibition_attendee_id: place.partner_id,
    code: order.payment_at ? String(80_000_000 + ((place.id * 7_919_731) % 9_999_991)) : '',
    code_status: codeStatusOf(order, place),
    exh_type: boughtBy(order).goods.exh_type,
  };
}

export function shownOrder(world: World, order: Order): ExhibitionOrder {
  const { goods, sku } = boughtBy(order);
  const { amount, payment_at, refund_at, closure_type, created_at } = order;
  const booth = booths.find(({ id }) => id === order.location_id);
  return {
    ...pick(order, ['id', 'order_num', 'pre_closure_at']),
    status: statusOf(order),
    closure_type,
    payment_at,
    payment_appraisal: amount,
    merchantExhibition: { ...order.exhibition, is_exh_number: 1 },
    merchantExhibitionOrderDetail: {
      ...pick(goods, ['exh_type', 'title', 'front_pic']),
      spec_value: sku.spec_value,
      unit_price: sku.price,
      sku_count: order.lines[0]?.count,
      sku_appraisal: amount,
      attendee_count: admitted(order),
      closure_type,
      created_at,
      payment_at,
      refund_at,
      payment_deduct: payment_at ? amount : 0,
      payment_refund: refund_at ? amount : 0,
    },
    merchantExhibitionOrderAttendee: order.places.map((place) => shownPlace(world, order, place)),
    merchantExhibitionOrderLocation: booth && { zw_name: booth.name },
    merchantExhibitionOrderTime: order.dates.map((date) => ({ date })),
  };
}
