import { useEffect, useEffectEvent } from 'react';
import { noPermissionToast, usePermission } from '@/core/account/permission';
import { SessionStore } from '@/core/account/session';
import { eventWithUserId } from '@/core/analytics';
import {
  determinIfCanBuyLiveGoods,
  explainGoodsApi,
  getLiveRoomDetailApi,
  getUserCertification,
  type LiveCurrentGoods,
  type LiveRoom,
} from '@/core/api';
import { listingStatus } from '@/core/codes/goods';
import { isBossNamed } from '@/core/gates';
import { useLockFn } from '@/core/lock';
import { frontPage, openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { nonePSAGoodsDetail } from '@/features/market/api';
import { askUser } from '@/ui/dialog/askUser';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { getCommercialDetailV2, updateLiveGoodsPrice } from '../api';
import type { PricedGoods } from '../goods/GoodsPriceDialog';
import { serviceFields } from '../goods/pricing';
import type { LiveGoodsInfo } from '../types';
import {
  askText,
  bidText,
  type CardEntry,
  constructBargainCustomMsg,
  constructCancelTeachGoodsCustomMsg,
  constructDownGoodsCustomMsg,
  constructQiuJiangJieCustomMsg,
  constructTeachGoodsCustomMsg,
  constructUpGoodsCustomMsg,
  type SpokenEntry,
  toGoodsInfo,
} from './messages';
import type { RoomState } from './useRoom';

/** The panels of a room; one is up at a time. */
export type Panel = 'goods' | 'more' | 'beauty' | 'measures' | 'blocked' | 'muted' | 'shop' | SpokenEntry;

const goodsCheckInterval = 4000;
const ask = { title: '提示', confirmColor: colors.accent };

/** What a user can do with a room's goods, each behind its checks. */
export function useRoomActions(live: RoomState, setPanel: (panel?: Panel) => void, onVerified?: () => void) {
  const { room, role, member, currentGoods, isPusher, send } = live;
  const live_broadcast_id = room.id;
  const page = usePage();
  const [permissions] = usePermission(['trade_buy_goods', 'other_share']);
  const [state, merge] = useSetState({
    isBusy: false,
    isBargain: true,
    /** The goods of the open bargain dialog, and of the open price dialog. */
    bidOn: undefined as LiveGoodsInfo | undefined,
    priced: undefined as PricedGoods | undefined,
    shared: undefined as LiveRoom | undefined,
  });

  /** One action at a time, from the tap until its screen has opened. */
  const run = useLockFn((action: () => Promise<unknown>) => {
    merge({ isBusy: true });
    return action().finally(() => merge({ isBusy: false }));
  });
  const readRoom = () => dataOf(getLiveRoomDetailApi({ id: room.id }));
  const count = (name: string) => eventWithUserId(name, { params: JSON.stringify({ id: room.id }) });

  /** Peers, students and invited peers who have shown their real name. */
  async function passVerification() {
    const user = (await succeed(getUserCertification()))?.data;
    if (!user) return false;
    if (![user.is_merchant, user.is_student, user.is_merchant_invite].includes(1)) {
      askUser({
        ...ask,
        content: '完成同行认证或学员认证后，即可在直播间购买、砍价和求讲解',
        confirmText: '去认证',
        handleConfirm: () => openPage(page, 'CreditIdentifyListPage', { callBackFromLive: onVerified }),
      });
      return false;
    }
    if (user.is_real_people === 1) return true;
    askUser({
      ...ask,
      content: '为保障交易安全，请先完成实名认证',
      confirmText: '去实名',
      async handleConfirm() {
        const opener = frontPage();
        if (await SessionStore.getStaffInfo()) ToastBox.show('当前用户为员工账号，无法认证身份信息，请使用主账号操作');
        else openPage(opener, 'NameIdentifyPage');
      },
    });
    return false;
  }

  const buy = ({ stock_code, available_stock_num }: Pick<LiveCurrentGoods, 'stock_code' | 'available_stock_num'>) =>
    run(async () => {
      setPanel();
      if (!(await isBossNamed('主账号未实名！'))) return;
      if (!available_stock_num) return ToastBox.show('商品已售罄');
      if (!permissions.trade_buy_goods) return noPermissionToast();
      if (live.isHostSide) return ToastBox.show('主播或管理员不可购买');
      if (!(await passVerification())) return;
      const reply = await succeed(determinIfCanBuyLiveGoods({ stock_code, live_broadcast_id }));
      if (reply?.data?.result) openPage(page, 'OrderCreateInsidePage', { liveId: room.id, stock_code });
      else if (reply) ToastBox.show(reply.data?.message || reply.message);
    });

  function addOwnCard(type: 1 | 4, title: string, goods_info: LiveGoodsInfo) {
    const message = { title, url: goods_info.pic_url, goods_info };
    live.chat.add({ type, role, uid: member?.userid ?? '', username: member?.nickname, message });
  }

  /** A muted viewer's card would show only on the own phone. */
  function maySpeak() {
    if (live.isMuted) ToastBox.show('您已被禁止发言');
    return !live.isMuted;
  }

  const askToExplain = (row: LiveGoodsInfo) =>
    run(async () => {
      if (row.playing) return ToastBox.show('正在讲解该商品');
      setPanel();
      if (!maySpeak() || !(await passVerification())) return;
      send(constructQiuJiangJieCustomMsg(askText(row), row.pic_url, role, row));
      addOwnCard(1, askText(row), row);
    });

  const bargain = (row: LiveGoodsInfo) =>
    run(async () => {
      const reply = await succeed(getLiveRoomDetailApi({ id: room.id }));
      if (!reply) return;
      if (!reply.data?.is_bargain) {
        merge({ isBargain: false });
        return ToastBox.showTop('该直播间已修改为不支持砍价!');
      }
      setPanel();
      if (maySpeak() && (await passVerification())) merge({ bidOn: row });
    });

  function sendBargain(amount: string) {
    if (!state.bidOn) return;
    send(constructBargainCustomMsg(amount, state.bidOn, role));
    addOwnCard(4, bidText(state.bidOn, amount), state.bidOn);
    merge({ bidOn: undefined });
  }

  /** After the server has accepted it. */
  function announceExplaining(row: LiveGoodsInfo) {
    const { stock_code, pic_url, degree, goods_name, price, available_stock_num, playing } = row;
    if (playing) send(constructTeachGoodsCustomMsg(stock_code, pic_url, degree, goods_name, price, row));
    else send(constructCancelTeachGoodsCustomMsg(stock_code));
    live.setCurrentGoods(
      playing ? { stock_code, image_url: pic_url, degree, title: goods_name, price, available_stock_num } : undefined,
    );
  }

  function announceSale(stock_code: string, isOnSale: boolean) {
    if (!isOnSale) live.dropGoods(stock_code);
    send(isOnSale ? constructUpGoodsCustomMsg(stock_code) : constructDownGoodsCustomMsg(stock_code));
  }

  async function explain(row: LiveGoodsInfo) {
    if (row.stock_code === currentGoods?.stock_code) return ToastBox.showTop('当前商品正在讲解中！');
    const reply = await succeed(explainGoodsApi({ live_broadcast_id, stock_code: row.stock_code, is_explain: 1 }));
    if (!reply) ToastBox.showTop('商品状态错误');
    else if (reply.data?.result) announceExplaining({ ...row, playing: true });
  }

  /** The shop's side answers a viewer's wish or bid. Only the code of the card is believed; the rest is read anew. */
  const answerCard = ({ type, message: { goods_info } }: CardEntry) =>
    run(async () => {
      if (!goods_info?.stock_code) return;
      const reply = await succeed(nonePSAGoodsDetail({ stock_code: goods_info.stock_code, source: 2 }));
      if (!reply) return;
      const goods = reply.data;
      if (!goods?.available_stock_num) return ToastBox.show('商品已售罄!');
      const row = { ...goods, category_id: goods.category_id ?? 0, peer_price: Number(goods.peer_price) };
      if (type === 4) return merge({ priced: row });
      const fresh = toGoodsInfo({ ...row, status: listingStatus.onSale, sort: goods_info.sort });
      askUser({
        confirmColor: colors.accent,
        content: '是否讲解当前商品',
        confirmText: '讲解',
        handleConfirm: () => explain(fresh),
      });
    });

  const sendPrice = useSendOnce(state.priced?.stock_code);
  function savePrice(peer_price: number, option: number) {
    const stock_code = state.priced?.stock_code ?? '';
    return sendPrice({
      call: () => updateLiveGoodsPrice({ stock_code, peer_price, live_broadcast_id, ...serviceFields(option) }),
      lookIn: '直播商品',
      isEdit: true,
      form: [peer_price, option],
      onDone() {
        merge({ priced: undefined });
        live.refreshGoods();
      },
    });
  }

  const openGoods = () =>
    run(async () => {
      if (!isPusher) count('Live.Bags');
      const fresh = isPusher ? room : await readRoom();
      if (!fresh) return;
      merge({ isBargain: Number(fresh.is_bargain ?? 1) !== 0 });
      setPanel('goods');
    });

  const share = () =>
    run(async () => {
      if (!permissions.other_share) return noPermissionToast();
      count('Live.Share');
      merge({ shared: await readRoom() });
    });

  function goDetail(stock_code: string) {
    live.pauseGoodsUpdates();
    skipPage(page, 'MyGoodsDetailView', { stock_code, live_broadcast_id });
  }

  function manageGoods() {
    setPanel();
    skipPage(page, 'LiveGoodsListPage', { liveId: room.id, currentStockCode: currentGoods?.stock_code });
  }

  // The host ends the explanation of goods that can't be had any more.
  const watched = isPusher ? currentGoods?.stock_code : undefined;
  const stopExplaining = useEffectEvent((stock_code: string) => {
    if (stock_code !== watched) return;
    send(constructCancelTeachGoodsCustomMsg(stock_code));
    live.dropGoods(stock_code);
  });
  useEffect(() => {
    if (!watched) return;
    const check = () => getCommercialDetailV2({ stock_code: watched }).catch(() => stopExplaining(watched));
    const timer = setInterval(check, goodsCheckInterval);
    return () => clearInterval(timer);
  }, [watched]);

  const closeDialogs = () => merge({ bidOn: undefined, priced: undefined, shared: undefined });
  return {
    ...state,
    buy,
    askToExplain,
    bargain,
    sendBargain,
    announceExplaining,
    announceSale,
    answerCard,
    savePrice,
    openGoods,
    share,
    goDetail,
    manageGoods,
    closeDialogs,
  };
}

export type RoomActions = ReturnType<typeof useRoomActions>;
