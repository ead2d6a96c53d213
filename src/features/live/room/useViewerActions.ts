import { useState } from 'react';
import { noPermissionToast, usePermission } from '@/core/account/permission';
import { determinIfCanBuyLiveGoods, getLiveRoomDetailApi, type LiveCurrentGoods } from '@/core/api';
import { isBossNamed } from '@/core/gates';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { type EntryType, entryTypes } from '../codes';
import { passLiveGate } from '../shared/passLiveGate';
import type { LiveGoodsInfo } from '../types';
import { sendCodes } from './groupService';
import { askText, bidText, constructBargainCustomMsg, constructQiuJiangJieCustomMsg } from './messages';
import type { RoomState } from './useRoom';
import type { RoomControls } from './useRoomActions';

/** What viewers do with a room's goods: they ask for an explanation, bargain and buy, each behind its checks. */
export function useViewerActions(live: RoomState, { run, closePanel }: RoomControls, onVerified?: () => void) {
  const { room, role, member, send } = live;
  const page = usePage();
  const [permissions] = usePermission(['trade_buy_goods']);
  const [isBargain, setBargain] = useState(true);
  const [chosen, setBidOn] = useState<LiveGoodsInfo>();
  const explained = live.currentGoods;
  /** The goods of the open bargain dialog. Explained ones may get another price meanwhile. */
  const bidOn = chosen && explained?.stock_code === chosen.stock_code ? { ...chosen, price: explained.price } : chosen;

  const passVerification = () => passLiveGate(page, onVerified);

  const buy = ({ stock_code, available_stock_num }: Pick<LiveCurrentGoods, 'stock_code' | 'available_stock_num'>) =>
    run(async () => {
      closePanel();
      if (!(await isBossNamed('主账号未实名！'))) return;
      if (!available_stock_num) return ToastBox.show('商品已售罄');
      if (!permissions.trade_buy_goods) return noPermissionToast();
      if (live.isHostSide) return ToastBox.show('主播或管理员不可购买');
      if (!(await passVerification())) return;
      const reply = await succeed(determinIfCanBuyLiveGoods({ stock_code, live_broadcast_id: room.id }));
      if (reply?.data?.result) return openPage(page, 'OrderCreateInsidePage', { liveId: room.id, stock_code });
      if (reply) ToastBox.show(reply.data?.message || reply.message);
      // The goods may be sold, or the session over.
      live.askRoom();
    });

  const tellMuted = () => ToastBox.show('您已被禁止发言');

  /** A muted viewer's card would show only on the own phone. */
  function maySpeak() {
    if (live.isMuted) tellMuted();
    return !live.isMuted;
  }

  /** Sends a wish or a bid, and shows it in the own chat at once. */
  async function sendCard(type: EntryType<'wish' | 'bid'>, title: string, goods_info: LiveGoodsInfo, body: string) {
    const message = { title, url: goods_info.pic_url, goods_info };
    live.chat.add({ type, role, uid: member?.userid ?? '', username: member?.nickname, message });
    const answer = await send(body);
    // Whoever was muted before they came in learns it only now.
    if (answer?.code === sendCodes.muted) tellMuted();
  }

  const askToExplain = (row: LiveGoodsInfo) =>
    run(async () => {
      if (row.playing) return ToastBox.show('正在讲解该商品');
      closePanel();
      if (!maySpeak() || !(await passVerification())) return;
      sendCard(entryTypes.wish, askText(row), row, constructQiuJiangJieCustomMsg(askText(row), row.pic_url, role, row));
    });

  const bargain = (row: LiveGoodsInfo) =>
    run(async () => {
      const reply = await succeed(getLiveRoomDetailApi({ id: room.id }));
      if (!reply) return;
      if (!reply.data?.is_bargain) {
        setBargain(false);
        return ToastBox.showTop('该直播间已修改为不支持砍价!');
      }
      closePanel();
      if (maySpeak() && (await passVerification())) setBidOn(row);
    });

  function sendBargain(amount: string) {
    if (!bidOn) return;
    sendCard(entryTypes.bid, bidText(bidOn, amount), bidOn, constructBargainCustomMsg(amount, bidOn, role));
    setBidOn(undefined);
  }

  return {
    buy,
    askToExplain,
    isBargain,
    setBargain,
    bargain,
    bidOn,
    sendBargain,
    cancelBargain: () => setBidOn(undefined),
  };
}
