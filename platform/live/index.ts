import { determinIfCanBuyLiveGoods, getLiveRoomDetailApi, getTIMUserLoginInfoApi } from '@/core/api';
import { liveList } from '@/features/live/api';
import { answer, page } from '../answer';
import { shopById, tradeGoods } from '../market/records';
import { found } from '../records';
import { userOf } from '../standing';
import { isOnMarket } from '../stock';
import { sampleVideo } from '../videos';
import type { World } from '../world';
import { type Room, rooms } from './records';

function withShop(world: World, room: Room) {
  const { nickname, new_avatar } = shopById(world, room.shop_id);
  return { ...room, shop_name: nickname, avatar: new_avatar };
}

const roomOf = (world: World, roomId: number) =>
  found(
    rooms(world).find(({ id }) => id === roomId),
    '直播间不存在',
  );

answer(liveList, (paging, { world }) => {
  const open = rooms(world).filter(({ broad_status }) => broad_status > 0);
  return page(open, paging).data.map((room) => withShop(world, room));
});

answer(getLiveRoomDetailApi, ({ id }, { world }) => {
  const room = roomOf(world, id);
  return {
    ...withShop(world, room),
    broad_group_id: `live_${id}`,
    pull_address: room.broad_status === 2 ? sampleVideo : '',
    explain_goods: null,
    is_bargain: 1,
    role: 0,
    broad_wel_lang: '欢迎来到直播间',
    top_lang: '',
    sensitive_words: [],
  };
});

answer(determinIfCanBuyLiveGoods, ({ stock_code, live_broadcast_id }, call) => {
  if (roomOf(call.world, live_broadcast_id).broad_status !== 2) return { result: false, message: '直播已结束' };
  return isOnMarket(tradeGoods(call, stock_code)) ? { result: true } : { result: false, message: '商品已售出' };
});

answer(getTIMUserLoginInfoApi, (_, { world, session }) => {
  const { id, nickname = '', avatar = '' } = userOf(world, session.userId);
  return { userid: String(id), usersig: `live-signature-${id}`, nickname, avatar };
});
