/*
 * Works out which parcels belong to a care order and fetches their traces. parcelsOf reads the
 * order alone and makes no request; traceParcels takes its result and adds what the courier
 * reports. The outcome has the shape of a server reply, so callers can unwrap it like any other.
 */
import { uniq } from 'es-toolkit/array/uniq';
import { isOneOf } from '@/core/codes/isOneOf';
import { buildSettings } from '@/core/config';
import { commaList } from '@/core/format/text';
import { isOk } from '@/core/request/outcome';
import { getNurseOrderLogistics } from '../api';
import { careStatus, courierOfNumber } from '../codes';
import type { Courier, NurseAddress, NurseOrder, TraceEntry } from '../types';

interface OrderParcel {
  /**
   * 1 brings the goods in, 2 carries them back.
   */
  send_type: 1 | 2;
  express_no: string;
  express_type: Courier;
  /** The courier shows the trace only to whoever names this number. */
  phone?: string;
  /** From whom to whom, where both are known. */
  way?: string;
  return_at?: string;
  front_pic?: string;
}

export interface TracingEntry extends OrderParcel {
  list: TraceEntry[];
  context: string;
  state?: number;
}

/**
 * `platform` falls back to the address in the build settings, whereas `user` may be missing.
 */
export const contactsOf = ({ delivery_info }: NurseOrder): { user?: NurseAddress; platform: NurseAddress } => ({
  user: delivery_info?.find(({ type }) => type === 2),
  platform: delivery_info?.find(({ type }) => type === 1) ?? buildSettings.careDepartment,
});

export const nameAndPhone = ({ name, phone }: { name?: string; phone?: string }) => `${name ?? ''} ${phone ?? ''}`;

/** The parcels that carry the goods back; before there are any, the one that brought them. */
export function parcelsOf(order: NurseOrder): OrderParcel[] {
  const { user, platform } = contactsOf(order);
  const returned = (order.order_goods ?? []).filter(
    ({ express_no, return_status }) => express_no && return_status === 1,
  );
  if (returned.length > 0) {
    const receiver = { name: order.return_name, phone: order.return_phone };
    // Several lines can travel in one parcel. Lines numbered A, A and B give two parcels, the
    // first with the photos of both its lines, each photo once, and the return time of its first
    // line.
    return uniq(returned.map(({ express_no = '' }) => express_no)).map((express_no) => {
      const lines = returned.filter((line) => line.express_no === express_no);
      return {
        send_type: 2,
        express_no,
        express_type: courierOfNumber(express_no),
        phone: receiver.phone || platform.phone,
        way: `${nameAndPhone(platform)} 送至 ${nameAndPhone(receiver)}`,
        return_at: lines[0]?.return_at,
        front_pic: uniq(lines.flatMap(({ front_pic }) => commaList(front_pic))).join(),
      };
    });
  }
  // A tracking number alone isn't enough: in these states the order has no parcel to show.
  if (!order.express_no || isOneOf(order.status, [careStatus.unpaid, careStatus.toHandOver, careStatus.closed]))
    return [];
  return [
    {
      send_type: 1,
      express_no: order.express_no,
      express_type: order.express_type === 0 ? 'shunfeng' : 'jd',
      phone: order.delivery_type === 1 ? user?.phone : platform.phone,
      way: user && `${nameAndPhone(user)} 送至 ${nameAndPhone(platform)}`,
    },
  ];
}

/** Asks the couriers about all parcels at once. */
export async function traceParcels(parcels: OrderParcel[]) {
  // The results keep the order of the parcels, whichever reply comes first. A reply that isn't ok
  // adds nothing, so there can be fewer entries than parcels.
  const entries = await Promise.all(
    parcels.map(async (parcel): Promise<TracingEntry[]> => {
      const { express_no, express_type, phone, way } = parcel;
      const reply = await getNurseOrderLogistics({ tracking_code: express_no, shipping_code: express_type, phone });
      if (!isOk(reply)) return [];
      const { status, message = '', state, data } = reply.data ?? {};
      // The status is compared as text. With any other status the message becomes the only entry,
      // so the reason appears where the trace would be.
      const list = status === '200' ? (data ?? []) : [{ context: message }];
      return [{ ...parcel, list, state, context: way ?? `${express_no} ${list[0]?.context ?? message}` }];
    }),
  );
  // The code is 0 even if no parcel could be traced; `data` is empty then.
  return { code: 0, data: entries.flat() };
}
