/*
 * Keeps the live rooms of a world, together with the rules on who may run, watch or speak in them.
 * Rooms start out as samples and are normally read through `currentRooms`, which first lets
 * overdue ones lapse, so a read can change statuses and prices. Offered goods are the same objects
 * as in the stock: `tieListings` keeps their market listings pointing at the room, and `endPrices`
 * undoes live prices. Code that changes a room's status has to call these two itself. Messages to
 * the viewers go out through the chat group that `groupOf` names.
 */
import type { LiveCurrentGoods } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { type ListingStart, type ListingSwitch, listingStatus } from '@/core/codes/goods';
import { isOneOf } from '@/core/codes/isOneOf';
import { type LiveStatus, liveStatus } from '@/core/codes/live';
import { type GroupEvent, groupName, serverName } from '@/features/live/types';
import { type Asker, type Call, refuseUnless } from '../answer';
import { postMessage } from '../chat/records';
import { daysAgo } from '../clock';
import { writeHistory } from '../history';
import { listingOf, marketGoods } from '../market/records';
import { found, records } from '../records';
import { hasRight, ownerIdOf, standingOf } from '../standing';
import type { World } from '../world';
import type { Goods } from '../world/goods';

/**
 * One offer in a room. `goods` is the stock's own object, so a live price written to it holds
 * outside the room too, which is why `priced` remembers the usual one.
 */
export interface RoomGoods {
  goods: Goods;
  sort: number;
  /** 0 never on sale, 1 on sale, 9 taken off. */
  status: ListingStart | ListingSwitch;
  /** What the room sells them for, if that isn't their usual price, which comes back after it. */
  priced?: { usual: number; live: number };
}

export interface Room {
  id: number;
  shop_id: number;
  broad_status: LiveStatus;
  desc: string;
  broad_url: string;
  broad_img: string;
  broad_start_time: string;
  start_time?: string;
  end_time?: string;
  target_sale_price: number;
  target_goods_count: number;
  is_show: number;
  is_bargain: number;
  refuse_reason?: string;
  watch_people_num: number;
  explain_count: number;
  /** Price and authentication stand with the goods and their listing. */
  offered: RoomGoods[];
  /**
   * The goods being presented at the moment; cleared when the session ends.
   */
  explained?: Goods;
  /** By user id. */
  visitors: Set<number>;
  /**
   * Users who asked to be told when the session begins. The set is emptied once they have been
   * notified.
   */
  reminded: Set<number>;
  /** 1 blocked, 2 muted. */
  measures: { userId: number; type: 1 | 2 }[];
}

/**
 * A function rather than a constant, so that rooms don't share one array or set.
 */
export const newRoom = () => ({
  watch_people_num: 0,
  explain_count: 0,
  offered: [] as RoomGoods[],
  visitors: new Set<number>(),
  reminded: new Set<number>(),
  measures: [] as Room['measures'],
});

/**
 * `days` counts back from now to the planned start, so a negative value lies ahead: -0.02 is about
 * 29 minutes from now, which `isTooEarly` already lets begin, while -1 is a day away and has to
 * wait.
 */
type Story = Pick<Room, 'id' | 'shop_id' | 'broad_status' | 'desc'> & Partial<Room> & { days: number };

const stories: Story[] = [
  {
    id: 1,
    shop_id: 102,
    broad_status: liveStatus.onAir,
    desc: '腕表珠宝专场 一件一鉴',
    days: 0.02,
    watch_people_num: 326,
  },
  { id: 2, shop_id: 103, broad_status: liveStatus.announced, desc: '当季箱包上新', days: -1 },
  { id: 3, shop_id: 104, broad_status: liveStatus.ended, desc: '清仓捡漏夜', days: 3, watch_people_num: 812 },
  {
    id: 6,
    shop_id: 104,
    broad_status: liveStatus.onAir,
    desc: '半糖午间场 低价秒杀',
    days: 0.04,
    watch_people_num: 98,
    is_bargain: 0,
  },
  {
    id: 7,
    shop_id: 103,
    broad_status: liveStatus.onAir,
    desc: '同行内购会',
    days: 0.01,
    watch_people_num: 17,
    is_show: 0,
  },
  { id: 11, shop_id: 101, broad_status: liveStatus.inReview, desc: '周末中古包专场', days: -4 },
  { id: 12, shop_id: 101, broad_status: liveStatus.announced, desc: '老客回馈夜 经典款直降', days: -0.02 },
  {
    id: 13,
    shop_id: 101,
    broad_status: liveStatus.onAir,
    desc: '会员私享场',
    days: 0.06,
    watch_people_num: 41,
    is_show: 0,
  },
  { id: 14, shop_id: 101, broad_status: liveStatus.ended, desc: '双十二返场', days: 6, watch_people_num: 1286 },
  { id: 15, shop_id: 101, broad_status: liveStatus.lapsed, desc: '首饰小件清仓', days: 9 },
  {
    id: 16,
    shop_id: 101,
    broad_status: liveStatus.refused,
    desc: '全网最低价',
    days: 12,
    refuse_reason: '直播介绍含有“全网最低”等绝对化用语，请修改后重新申请。',
  },
];

/**
 * Turns a story into a full room. `days` is taken out because it isn't a field of a room, and the
 * story is spread last so that its values, such as `is_show: 0`, win over the defaults.
 */
function sampleRoom(world: World, { days, ...story }: Story): Room {
  const goods = marketGoods(world).filter(({ shop_id }) => shop_id === story.shop_id);
  // Offers the last three goods of the shop, or fewer if it has fewer, sorted from 1.
  const offered = goods
    .slice(-3)
    .map((one, place): RoomGoods => ({ goods: one, sort: place + 1, status: listingStatus.onSale }));
  if (story.id === 12 && offered[2]) offered[2].status = listingStatus.waiting;
  const bags = goods.filter(({ category_id }) => category_id === categoryIds.bags);
  // The cover varies with the id: with 4 bags, room 6 takes the one at index 6 % 4 = 2. Without
  // bags the remainder is NaN, the lookup finds nothing and the first goods of the shop step in.
  const shown =
    story.id === 1
      ? goods.find(({ category_id }) => category_id === categoryIds.watches)
      : (bags[story.id % bags.length] ?? goods[0]);
  const cover = shown?.front_pic.split(',')[0] ?? '';
  const hasRun = story.broad_status === liveStatus.onAir || story.broad_status === liveStatus.ended;
  const room: Room = {
    ...newRoom(),
    broad_url: cover,
    broad_img: cover,
    broad_start_time: daysAgo(days).slice(0, 16),
    start_time: hasRun ? daysAgo(days) : undefined,
    end_time: story.broad_status === liveStatus.ended ? daysAgo(days - 0.093) : undefined,
    target_sale_price: 80_000,
    target_goods_count: 30,
    is_show: 1,
    is_bargain: 1,
    explain_count: hasRun ? 4 : 0,
    offered,
    explained: story.id === 1 ? offered[0]?.goods : undefined,
    measures:
      story.id === 13
        ? [
            { userId: 10, type: 1 },
            { userId: 11, type: 2 },
          ]
        : [],
    ...story,
  };
  // Has to wait until the room is complete, as it reads the status, the visibility and the offers.
  tieListings(world, room);
  return room;
}

export const rooms = records((world) => stories.map((story) => sampleRoom(world, story)), { early: true });

/** The market leads to a public room from the goods that are on sale in it while it is on air. */
export function tieListings(world: World, room: Room) {
  // Call this after a change to the room's status, visibility or offers. A link is removed only if
  // it points to this very room, so ending one session leaves alone goods that another room has
  // claimed since.
  for (const { goods, status } of room.offered) {
    const listing = listingOf(world, goods);
    if (room.broad_status === liveStatus.onAir && room.is_show && status === listingStatus.onSale)
      listing.live_broadcast_id = room.id;
    else if (listing.live_broadcast_id === room.id) listing.live_broadcast_id = undefined;
  }
}

/** Gives goods that leave a room their usual price back, unless the shop has set another one in the stock. */
export function endPrices(actor: Parameters<typeof writeHistory>[0], offers: RoomGoods[]) {
  // With a usual price of 900 and a live price of 800, goods still at 800 go back to 900, while
  // goods now at 850 stay as they are. Offers without `priced` are skipped, because a price never
  // equals undefined. A second call normally finds the usual price and does nothing.
  for (const { goods, priced } of offers) {
    if (goods.peer_price !== priced?.live) continue;
    writeHistory(actor, goods, { entry: '直播改价还原' }, []);
    goods.peer_price = priced.usual;
  }
}

const hour = 1 / 24;
/**
 * A session may begin from one hour before its planned start; `daysAgo(-hour)` is the moment an
 * hour from now. The times are compared as text, so both sides need the same format, with the
 * larger units first.
 */
export const isTooEarly = (room: Room) => room.broad_start_time > daysAgo(-hour);

/** All sessions as they stand now: one that isn't begun within eight hours lapses. */
export function currentRooms(world: World) {
  // No timer is involved: a session planned for 10:00 lapses at the first read after 18:00. Only
  // sessions in review or announced can lapse, so one that is on air or over keeps its status.
  for (const room of rooms(world)) {
    if (
      isOneOf(room.broad_status, [liveStatus.inReview, liveStatus.announced]) &&
      room.broad_start_time < daysAgo(8 * hour)
    ) {
      room.broad_status = liveStatus.lapsed;
      // Has to happen in the same step as the change of status, since the next read skips lapsed
      // rooms.
      endPrices({ world }, room.offered);
    }
  }
  // This is the stored list and not a copy; a room pushed into it joins the world.
  return rooms(world);
}

/**
 * Ids may come as text from a query, so '12' finds room 12. An undefined id becomes NaN, which
 * equals no id, and the result is undefined.
 */
export const findRoom = (world: World, roomId: unknown) => currentRooms(world).find(({ id }) => id === Number(roomId));
export const roomOf = (world: World, roomId: number) => found(findRoom(world, roomId), '直播间不存在');

/**
 * Belonging to the shop isn't enough: staff need the `live` right as well.
 */
export const isRoomAdmin = (call: Asker, room: Room) => call.session.shopId === room.shop_id && hasRight(call, 'live');

/** Staff share the membership of their shop, as with the prices of services; a verification is a person's own. */
const standingIn = (call: Asker) => ({
  ...standingOf(call.world, call.session.userId),
  is_member: standingOf(call.world, ownerIdOf(call)).is_member,
});

/** 1 administrator, 2 member, 3 student, 4 peer. */
export function roleIn(call: Asker, room: Room) {
  // The first match decides, so a member who is also a student gets 2. Someone without a role gets
  // 0.
  if (isRoomAdmin(call, room)) return 1;
  const { is_member, is_student, is_merchant } = standingIn(call);
  return is_member ? 2 : is_student ? 3 : is_merchant ? 4 : 0;
}

export function ownRoom(call: Call, roomId: number) {
  const room = roomOf(call.world, roomId);
  refuseUnless(isRoomAdmin(call, room), '无权管理该直播间');
  return room;
}

export const isUnder = (room: Room, userId: number, type: 1 | 2) =>
  room.measures.some((one) => one.userId === userId && one.type === type);

/** A private room is for members, peers and students. */
export function mayWatch(call: Asker, room: Room) {
  // Administrators pass before the measures are looked at. For others a block outweighs both a
  // public room and a membership, while a muted user may still watch.
  if (isRoomAdmin(call, room)) return true;
  const { is_member, is_merchant, is_student } = standingIn(call);
  return !isUnder(room, call.session.userId, 1) && Boolean(room.is_show || is_member || is_merchant || is_student);
}

/**
 * `roomOfGroup` finds a room by comparing against this name, so the clients and the chat have to
 * use it unchanged.
 */
export const groupOf = (room: Room) => `live_${room.id}`;

/**
 * The sender's name tells the two kinds of message apart: notices come from `serverName`, events
 * of the group from `groupName`.
 */
const tell = (world: World, room: Room, from: string, body: object) =>
  postMessage(world, { from, to: groupOf(room), is_group: true, body: { type: 'custom', data: JSON.stringify(body) } });

/** `type` is one of `noticeTypes`. */
export const pushNotice = (world: World, room: Room, type: number, data: object) =>
  tell(world, room, serverName, { type, data });
export const pushEvent = (world: World, room: Room, event: GroupEvent) => tell(world, room, groupName, event);

/**
 * Reads the goods at the time of the call, so a live price in force is the one that viewers see.
 */
export const currentGoodsOf = (goods: Goods): LiveCurrentGoods => ({
  stock_code: goods.stock_code,
  image_url: goods.front_pic.split(',')[0],
  degree: goods.degree,
  title: goods.goods_title,
  price: goods.peer_price,
  available_stock_num: goods.available_stock_num,
});
