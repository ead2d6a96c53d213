import { categoryIds } from '@/core/codes/categories';
import { inspectionStatus } from '@/core/codes/inspection';
import type { IdentBrand } from '@/features/identify/types';
import type { DetectionPayType, DetectionShipment } from '@/features/inspection/types';
import { addressesOf } from '../address/records';
import { daysAgo } from '../clock';
import { handIn, type Parcel } from '../courier';
import { centrePhotos, sampleItem } from '../identifyOrders/physical';
import { records } from '../records';
import type { Goods, World } from '../world';

/** An order of the testing service; amounts in fen. */
export interface Detection {
  id: number;
  order_no: string;
  user_id: number;
  order_status: number;
  brand: IdentBrand;
  category_id: number;
  /** What is tested, if it is known. */
  goods?: Goods;
  created_at: string;
  pay_time: string;
  pay_type?: DetectionPayType;
  /** 0 until it is paid. */
  payment_paid: number;
  shipment?: Omit<DetectionShipment, 'id' | 'platform'>;
  out?: Parcel;
  back?: Parcel;
  verdict?: { result: number; at: string };
  /** The code that the seller read off the tag of an earlier test. */
  trace_code?: string;
  /** Which sample it is. */
  name?: string;
}

export const detectionNumber = (id: number, at: string) => `JC${at.replace(/\D/g, '').slice(0, 8)}${id}`;

/** A parcel between the user and the centre, with a number of the courier's own unless the user has one. */
export function parcelOf(world: World, order: Detection, leg: 'out' | 'back', sentAt: string) {
  const { shipment } = order;
  const { phone = '', city = '' } = (leg === 'out' ? shipment?.user : undefined) ?? shipment?.return ?? {};
  const number = `SF${(leg === 'out' ? 1_630_000_000 : 1_640_000_000) + order.id}`;
  const way =
    leg === 'out'
      ? { code: shipment?.code ?? 'shunfeng', number: shipment?.shipment_number ?? number, from: city, to: '杭州市' }
      : { code: 'shunfeng', number, from: '杭州市', to: city };
  return handIn(world, { ...way, phone, sentAt });
}

const rows = {
  old: [inspectionStatus.completed, 200, categoryIds.bags, 3],
  closed: [inspectionStatus.closed, 30, categoryIds.jewellery],
  done: [inspectionStatus.completed, 20, categoryIds.jewellery, 1],
  sentBack: [inspectionStatus.sentBack, 5, categoryIds.bags, 1],
  failed: [inspectionStatus.toSendBack, 4, categoryIds.watches, 2],
  testing: [inspectionStatus.inWork, 3, categoryIds.bags],
  received: [inspectionStatus.received, 2, categoryIds.shoes],
  sent: [inspectionStatus.onItsWay, 1, categoryIds.watches],
  booked: [inspectionStatus.pickupBooked, 0.5, categoryIds.bags],
  toSend: [inspectionStatus.toHandOver, 0.3, categoryIds.bags],
  unpaid: [inspectionStatus.unpaid, 0.1, categoryIds.watches],
} satisfies Record<string, [status: number, days: number, category: number, result?: number]>;

export const detections = records((world) =>
  Object.entries<(number | undefined)[]>(rows).flatMap(
    ([name, [order_status = 0, days = 0, category_id = categoryIds.bags, result]], at): Detection[] => {
      const id = 6001 + at;
      const brands = world.brands.filter(({ category_ids }) => category_ids.includes(category_id));
      const brand = brands[at % brands.length];
      const home = addressesOf(world, 1).at(-1);
      if (!brand || !home) return [];
      const created_at = daysAgo(days);
      const isPaid = order_status > inspectionStatus.unpaid && order_status < inspectionStatus.closed;
      const order: Detection = {
        id,
        name,
        order_no: detectionNumber(id, created_at),
        user_id: 1,
        order_status,
        brand,
        category_id,
        created_at,
        pay_time: isPaid ? created_at : '',
        pay_type: isPaid ? 1 : undefined,
        payment_paid: isPaid ? 7900 : 0,
        verdict: result ? { result, at: daysAgo(days - 3) } : undefined,
      };
      if (!isPaid || order_status === inspectionStatus.toHandOver) return [order];
      const [positive_overall_image = '', ...others] = centrePhotos(sampleItem(world, brand.id, category_id));
      const way =
        name === 'sent'
          ? ({ delivery_type: 2, code: 'jd', shipment_number: 'JD0093417725601' } as const)
          : ({
              delivery_type: 1,
              user: home,
              pickup_type: 2,
              appointment_time: `${daysAgo(days - 1.5).slice(0, 10)} 16:00:00`,
            } as const);
      order.shipment = { ...way, positive_overall_image, other_images: others.slice(0, 2), return: home };
      if (order_status >= inspectionStatus.onItsWay) order.out = parcelOf(world, order, 'out', daysAgo(days - 0.1));
      if (order_status >= inspectionStatus.sentBack) order.back = parcelOf(world, order, 'back', daysAgo(days - 4));
      return [order];
    },
  ),
);

export const sampleDetection = (world: World, name: keyof typeof rows) =>
  detections(world).find((order) => order.name === name) as Detection;
