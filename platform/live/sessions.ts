/*
 * Takes a session through its life: application, review, start and end, along with the lists,
 * reminders, follows and figures around it. An application becomes a room that is reviewed a
 * moment later, `beginLiveRoomApi` puts it on air and `end` finishes it. Changes of status are
 * followed by the matching calls to `tieListings` and `endPrices`, so that market links and stock
 * prices keep up with the room. Several tests compare statuses by size and depend on the codes
 * rising from finished sessions through review and announced to on air.
 */
import { orderBy } from 'es-toolkit';
import {
  beginLiveRoomApi,
  closeLiveRoomApi,
  continueLiveRoomApi,
  getLiveRoomDetailApi,
  getLiveRoomListApi,
  type LiveRoom,
} from '@/core/api';
import { liveStatus } from '@/core/codes/live';
import { tradeStatus } from '@/core/codes/trade';
import type { Paging } from '@/core/request/endpoint';
import * as api from '@/features/live/api';
import type { LiveApplication } from '@/features/live/types';
import { answer, type Call, page, refuseUnless } from '../answer';
import { notify } from '../chat/records';
import { aMoment, later, nowText } from '../clock';
import { follows, isFollowing } from '../community/records';
import { nextId } from '../records';
import { settings } from '../settings';
import { ownerIdOf, shopById, shopOf, userOf } from '../standing';
import { tradeOrders } from '../trade/records';
import { sampleStream } from '../videos';
import type { World } from '../world';
import { momentOf } from '../world/time';
import {
  currentGoodsOf,
  currentRooms,
  endPrices,
  groupOf,
  isTooEarly,
  mayWatch,
  newRoom,
  ownRoom,
  pushEvent,
  type Room,
  roleIn,
  roomOf,
  rooms,
  tieListings,
} from './records';

/**
 * Takes the sets, the measures and other internal fields out before the rest is spread into the
 * answer, so a new private field of `Room` has to be added to this list too.
 */
function shown(call: Call, room: Room): LiveRoom {
  const { offered, explained, visitors, reminded, measures, explain_count, end_time, ...fields } = room;
  const shop = shopById(call.world, room.shop_id);
  // The stream and the presented goods go only to someone who may watch now; others still get the
  // description of the room.
  const isPlaying = room.broad_status === liveStatus.onAir && mayWatch(call, room);
  return {
    ...fields,
    shop_name: shop.nickname,
    avatar: shop.new_avatar,
    broad_group_id: groupOf(room),
    pull_address: isPlaying ? sampleStream : '',
    explain_goods: isPlaying && explained ? currentGoodsOf(explained) : null,
    role: roleIn(call, room),
    broad_wel_lang: '欢迎来到直播间！请在平台内下单，私下转账不受平台保障。',
    top_lang: '直播间商品均支持平台鉴定',
    sensitive_words: '加微信,私下交易',
    is_follow: isFollowing(call.world, call.session.userId, shop.user_id),
    is_reserve: reminded.has(call.session.userId),
  };
}

/**
 * The public sessions: those on air, then the next to begin. The one that the viewer has opened comes before them, also
 * when it is over.
 */
const listed = (call: Call, paging: Paging, openedId?: number) =>
  page(
    orderBy(
      currentRooms(call.world).filter(
        ({ id, broad_status, is_show }) => (broad_status >= liveStatus.announced && is_show) || id === Number(openedId),
      ),
      [
        ({ id }) => id === Number(openedId),
        'broad_status',
        ({ broad_status, broad_start_time }) => (broad_status === liveStatus.announced ? broad_start_time : ''),
      ],
      ['desc', 'desc', 'asc'],
    ),
    paging,
  ).data.map((room) => shown(call, room));

// Without an opened id the comparison is with NaN, which matches no room. Rooms on air share an
// empty sort key and so keep their stored order, while announced ones go by start time.
answer(api.liveList, (paging, call) => listed(call, paging));
// `show_hidden` carries the id of the opened room, which is listed first even if it is private or
// over.
answer(getLiveRoomListApi, ({ show_hidden, ...paging }, call) => listed(call, paging, show_hidden));
for (const detail of [getLiveRoomDetailApi, api.getLiveDetail]) {
  answer(detail, ({ id }, call) => shown(call, roomOf(call.world, id)));
}

answer(api.getLiveList, ({ type, ...paging }, call) => {
  // The comparison by size binds first, then `===`, then `&&`. Type 1 therefore gives the shop's
  // sessions in review, announced or on air, and another type gives those that are over, refused
  // or lapsed.
  const own = currentRooms(call.world).filter(
    ({ shop_id, broad_status }) =>
      shop_id === call.session.shopId && broad_status >= liveStatus.inReview === (type === 1),
  );
  // Sorts the new array that `filter` made, so the stored order of the rooms doesn't change.
  own.sort((one, other) => other.broad_status - one.broad_status || other.id - one.id);
  return page(own, paging).data.map((room) => shown(call, room));
});

/**
 * Checks the form and returns just these fields, so that an edit can't reach the status, the shop
 * or the id through `Object.assign`.
 */
function fieldsOf(form: LiveApplication) {
  const { broad_url, broad_img, broad_start_time, desc } = form;
  refuseUnless(broad_url && broad_img && desc && form.target_sale_price > 0, '请填写完整的直播信息');
  refuseUnless(broad_start_time > nowText(), '预期开播时间已过，请重新选择');
  // The count may arrive as text. Something that isn't a number becomes NaN, fails both
  // comparisons and is refused.
  const target_goods_count = Number(form.target_goods_count);
  refuseUnless(target_goods_count > 0 && target_goods_count <= 1000, '直播商品数量应在1到1000之间');
  const { target_sale_price, is_bargain, is_show } = form;
  return { broad_url, broad_img, broad_start_time, desc, target_sale_price, target_goods_count, is_bargain, is_show };
}

function review(world: World, room: Room) {
  later(aMoment, () => {
    // Time has passed since the call: the room may have been deleted, have lapsed or been decided
    // already. An edit starts another review beside the first, and whichever runs first settles
    // the status, so the later one stops here.
    if (room.broad_status !== liveStatus.inReview || !rooms(world).includes(room)) return;
    // The matched words are quoted in the reason: a description of '全网最低价' yields '全网最低' and is
    // refused.
    const claim = /全网最低|绝对|第一/.exec(room.desc)?.[0];
    room.broad_status = claim ? liveStatus.refused : liveStatus.announced;
    if (claim) {
      room.refuse_reason = `直播介绍含有“${claim}”等绝对化用语，请修改后重新申请。`;
      endPrices({ world }, room.offered);
    }
    const title = claim ? '直播申请未通过' : '直播申请已通过';
    notify(world, shopById(world, room.shop_id).user_id, { title, content: room.desc, route: 'MyLiveListPage' });
  });
}

answer(
  api.applyLive,
  (form, call) => {
    // Reading through `currentRooms` lets overdue sessions lapse first, so they no longer occupy
    // their time below.
    const all = currentRooms(call.world);
    const shop_id = shopOf(call).id;
    const fields = fieldsOf(form);
    const isTaken = all.some(
      (one) =>
        one.shop_id === shop_id &&
        one.broad_status >= liveStatus.inReview &&
        one.broad_start_time === form.broad_start_time,
    );
    refuseUnless(!isTaken, '该时间已有直播排期');
    // A private room is announced at once, and the review then finds nothing to decide.
    const room: Room = {
      ...newRoom(),
      ...fields,
      id: nextId(all),
      shop_id,
      broad_status: form.is_show ? liveStatus.inReview : liveStatus.announced,
    };
    all.push(room);
    review(call.world, room);
  },
  { right: 'live' },
);

answer(api.updateLiveRoomInfo, ({ id, ...form }, call) => {
  const room = ownRoom(call, id);
  refuseUnless(room.broad_status === liveStatus.inReview, '当前不可编辑');
  Object.assign(room, fieldsOf(form));
  review(call.world, room);
});

answer(api.deleteLive, ({ id }, call) => {
  const room = ownRoom(call, id);
  refuseUnless(room.broad_status !== liveStatus.onAir, '请先结束直播');
  // `splice` changes the stored list in place, which is also how a pending review notices that the
  // room is gone.
  rooms(call.world).splice(rooms(call.world).indexOf(room), 1);
  // Sessions that ended, lapsed or were refused gave their prices back at that moment, so only the
  // remaining statuses need it here.
  if (room.broad_status >= liveStatus.inReview) endPrices(call, room.offered);
});

function startable(call: Call, id: number) {
  const room = ownRoom(call, id);
  refuseUnless(userOf(call.world, ownerIdOf(call)).certifications.is_real_people === 1, '主账号未实名，无法直播！');
  refuseUnless(room.broad_status >= liveStatus.announced, '直播间状态异常请刷新列表重试');
  // A session planned for 20:00 can begin from 19:00. One that is already on air passes whatever
  // its time, so a host can begin again after an interruption.
  refuseUnless(room.broad_status === liveStatus.onAir || !isTooEarly(room), '预期开播前1小时才可开播');
  return room;
}

answer(api.checkLive, ({ id }, call) => void startable(call, id));

answer(beginLiveRoomApi, ({ id }, call) => {
  const room = startable(call, id);
  room.broad_status = liveStatus.onAir;
  // Keeps the first start when the session is begun again, so the running time isn't cut short.
  room.start_time ??= nowText();
  tieListings(call.world, room);
  for (const userId of room.reminded) {
    const notice = { title: '您预约的直播开始了', content: room.desc, route: 'LivePlayerListView' };
    notify(call.world, userId, { ...notice, setup: { selectedRoomID: room.id } });
  }
  // Without this, beginning again would notify the same users twice.
  room.reminded.clear();
  return { push_address: `rtmp://localhost/live/${room.id}` };
});

answer(continueLiveRoomApi, ({ id }, call) => {
  const room = ownRoom(call, id);
  refuseUnless(room.broad_status === liveStatus.onAir, '直播间状态异常请刷新列表重试');
  return undefined;
});

function end({ id }: { id: number }, call: Call) {
  const room = ownRoom(call, id);
  // Closing twice is harmless: an ended session answers true and changes nothing, while one that
  // never went on air answers false.
  if (room.broad_status !== liveStatus.onAir) return { result: room.broad_status === liveStatus.ended };
  // The status has to change before `tieListings`, which would otherwise link the goods to the
  // room again.
  Object.assign(room, { broad_status: liveStatus.ended, end_time: nowText(), explained: undefined });
  tieListings(call.world, room);
  endPrices(call, room.offered);
  pushEvent(call.world, room, { event: 'dismissed' });
  return { result: true };
}
answer(closeLiveRoomApi, end);
answer(api.closeLive, end);

answer(api.getLiveData, ({ id }, { world }) => {
  // A session still running has no end yet, so its time is counted up to now.
  const { watch_people_num, offered, explain_count, start_time, end_time = nowText() } = roomOf(world, id);
  // Counts paid orders that weren't closed afterwards. Two pieces at 450 add 2 to the count and
  // 900 to the amount, using the unit price as the seller last set it.
  const sold = tradeOrders(world).filter(
    (order) => order.broadcast_id === id && order.paid_at && order.status !== tradeStatus.closed,
  );
  return {
    sale_order_count: sold.reduce((sum, { num }) => sum + num, 0),
    sale_order_amount: sold.reduce((sum, { num, unit_price }) => sum + num * unit_price, 0),
    watch_people_num,
    up_goods_count: offered.length,
    explain_count,
    live_time: start_time ? (momentOf(end_time) - momentOf(start_time)) / 1000 : 0,
  };
});

answer(api.orderLive, ({ id }, { world, session }) => {
  const room = roomOf(world, id);
  refuseUnless(room.broad_status === liveStatus.announced, '该直播当前不可预约');
  room.reminded.add(session.userId);
});
answer(api.cancelLive, ({ id }, { world, session }) => void roomOf(world, id).reminded.delete(session.userId));

answer(api.shareLive, ({ id }, { world }) => ({
  file_path: `${settings.baseUrl}h5/live-poster.jpg?id=${roomOf(world, id).id}`,
}));

// Following a shop is following its owner.
answer(api.followShop, ({ shop_id }, { world, session }) => {
  const follow_id = shopById(world, shop_id).user_id;
  refuseUnless(follow_id !== session.userId, '不能关注自己的店铺');
  // Following twice adds no second entry, so removing a single one is enough to unfollow.
  if (!isFollowing(world, session.userId, follow_id)) follows(world).push({ user_id: session.userId, follow_id });
});
answer(api.cancelFollowShop, ({ shop_id }, { world, session }) => {
  const { user_id } = shopById(world, shop_id);
  const place = follows(world).findIndex((one) => one.user_id === session.userId && one.follow_id === user_id);
  // Without the check, a place of -1 would make `splice` remove the last follow in the list,
  // whoever it belongs to.
  if (place >= 0) follows(world).splice(place, 1);
});
