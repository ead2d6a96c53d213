import type { LiveStatus } from '@/features/live/types';
import { daysAgo } from '../clock';
import { listingOf, marketGoods } from '../market/records';
import { records } from '../records';

export interface Room {
  id: number;
  shop_id: number;
  broad_status: LiveStatus;
  desc: string;
  broad_url: string;
  broad_start_time: string;
  watch_people_num: number;
}

const samples = [
  { id: 1, shop_id: 102, broad_status: 2, desc: '腕表珠宝专场 一件一鉴', days: 0.02, watch_people_num: 326 },
  { id: 2, shop_id: 103, broad_status: 1, desc: '春季箱包上新', days: -1, watch_people_num: 0 },
  { id: 3, shop_id: 104, broad_status: -1, desc: '清仓捡漏夜', days: 3, watch_people_num: 812 },
] as const;

/** The room that is on air offers three goods of its shop. */
export const rooms = records(
  (world) =>
    samples.map(({ days, ...room }): Room => {
      const goods = marketGoods(world).filter(({ shop_id }) => shop_id === room.shop_id);
      if (room.broad_status === 2) for (const one of goods.slice(-3)) listingOf(world, one).live_broadcast_id = room.id;
      return {
        ...room,
        broad_url: goods.find(({ category_id }) => category_id === (room.id === 1 ? 157 : 1))?.front_pic ?? '',
        broad_start_time: daysAgo(days).slice(0, 16),
      };
    }),
  { early: true },
);
