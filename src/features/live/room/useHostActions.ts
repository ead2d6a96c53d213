import { useEffect, useEffectEvent, useState } from 'react';
import { explainGoodsApi, getLiveRoomDetailApi, upOrDownLiveGoodsApi } from '@/core/api';
import { listingStatus } from '@/core/codes/goods';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf, isOk, untoldText } from '@/core/request/outcome';
import { isUnanswered } from '@/core/request/request';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { nonePSAGoodsDetail } from '@/features/market/api';
import { askUser } from '@/ui/dialog/askUser';
import { colors } from '@/ui/theme';
import { getCommercialDetailV2, updateLiveGoodsPrice } from '../api';
import { entryTypes } from '../codes';
import type { PricedGoods } from '../goods/GoodsPriceDialog';
import { usePriceChange } from '../goods/usePriceChange';
import type { LiveGoodsInfo } from '../types';
import {
  type CardEntry,
  constructCancelTeachGoodsCustomMsg,
  constructDownGoodsCustomMsg,
  constructTeachGoodsCustomMsg,
  constructUpGoodsCustomMsg,
  toGoodsInfo,
} from './messages';
import type { RoomState } from './useRoom';
import type { RoomControls } from './useRoomActions';

const goodsCheckInterval = 4000;

/** How the host and the administrators sell: they explain goods, put them on and off sale, and answer the viewers. */
export function useHostActions(live: RoomState, { run, closePanel }: RoomControls) {
  const { room, currentGoods, isPusher, send } = live;
  const live_broadcast_id = room.id;
  const page = usePage();
  /** The goods of the open price dialog. */
  const [priced, setPriced] = useState<PricedGoods>();

  /** After a lost answer, the room itself tells what it explains. */
  async function isInForce(stock_code: string, playing: boolean) {
    const fresh = await dataOf(getLiveRoomDetailApi({ id: room.id }));
    return fresh && playing === (fresh.explain_goods?.stock_code === stock_code);
  }

  /** Begins or ends an explanation; the room is told once the server has agreed. */
  async function setExplained(row: LiveGoodsInfo, playing: boolean) {
    const { stock_code, pic_url, degree, goods_name, price, available_stock_num } = row;
    const reply = await succeed(
      explainGoodsApi({ live_broadcast_id, stock_code, is_explain: playing ? 1 : 0, loading: true }),
    );
    if (!reply && !(await isInForce(stock_code, playing))) return ToastBox.showTop('商品状态错误');
    if (reply && !reply.data?.result) return;
    if (playing)
      send(constructTeachGoodsCustomMsg(stock_code, pic_url, degree, goods_name, price, { ...row, playing }));
    else send(constructCancelTeachGoodsCustomMsg(stock_code));
    live.setCurrentGoods(
      playing ? { stock_code, image_url: pic_url, degree, title: goods_name, price, available_stock_num } : undefined,
    );
  }

  /** Puts goods on or off sale; true unless the request has failed. */
  async function setOnSale(stock_code: string, isOnSale: boolean) {
    const status = isOnSale ? listingStatus.onSale : listingStatus.takenOff;
    const change = () => upOrDownLiveGoodsApi({ live_broadcast_id, stock_code, status, loading: true });
    const first = change();
    // After a lost answer the same again does no harm, and tells whether it holds.
    const reply = await succeed(isUnanswered(await first.catch((refusal: unknown) => refusal)) ? change() : first);
    if (!reply) ToastBox.showTop(isOnSale ? '上架失败' : '下架失败');
    if (reply?.data?.result) {
      if (!isOnSale) live.dropGoods(stock_code);
      send(isOnSale ? constructUpGoodsCustomMsg(stock_code) : constructDownGoodsCustomMsg(stock_code));
    }
    return Boolean(reply);
  }

  /** Answers a viewer's wish or bid. Only the code of the card is believed; the rest is read anew. */
  const answerCard = ({ type, message: { goods_info } }: CardEntry) =>
    run(async () => {
      if (!goods_info?.stock_code) return;
      const reply = await succeed(nonePSAGoodsDetail({ stock_code: goods_info.stock_code, source: 2 }), page);
      if (!reply) return;
      const goods = reply.data;
      if (!goods?.available_stock_num) return ToastBox.show('商品已售罄!');
      const row = { ...goods, category_id: goods.category_id ?? 0, peer_price: Number(goods.peer_price) };
      if (type === entryTypes.bid) return setPriced(row);
      const fresh = toGoodsInfo({ ...row, status: listingStatus.onSale, sort: goods_info.sort });
      askUser({
        confirmColor: colors.accent,
        content: '是否讲解当前商品',
        confirmText: '讲解',
        handleConfirm: () =>
          fresh.stock_code === currentGoods?.stock_code
            ? ToastBox.showTop('当前商品正在讲解中！')
            : setExplained(fresh, true),
      });
    });

  const savePrice = usePriceChange({
    subject: priced?.stock_code,
    lookIn: '直播商品',
    call: (terms) => updateLiveGoodsPrice({ stock_code: priced?.stock_code ?? '', live_broadcast_id, ...terms }),
    onDone: () => setPriced(undefined),
    renew: live.refreshGoods,
  });

  function manageGoods() {
    closePanel();
    skipPage(page, 'LiveGoodsListPage', { liveId: room.id, currentStockCode: currentGoods?.stock_code });
  }

  // The host ends the explanation of goods that can't be had any more. Without a network, each check would only complain.
  const watched = isPusher && live.netConnected ? currentGoods?.stock_code : undefined;
  const stopExplaining = useEffectEvent((stock_code: string, reason: string) => {
    if (stock_code !== watched) return;
    if (reason) ToastBox.show(reason);
    send(constructCancelTeachGoodsCustomMsg(stock_code));
    live.dropGoods(stock_code);
    // Else the server would go on showing the goods to those who come in later.
    dataOf(explainGoodsApi({ live_broadcast_id, stock_code, is_explain: 0 }));
  });
  useEffect(() => {
    if (!watched) return;
    async function check(stock_code: string) {
      const outcome = await getCommercialDetailV2({ stock_code }).catch((refusal: unknown) => refusal);
      // Without the server's word, as on a poor network, the goods may well be had.
      if (!isOk(outcome) && !isUnanswered(outcome)) stopExplaining(stock_code, untoldText(outcome));
    }
    const timer = setInterval(check, goodsCheckInterval, watched);
    return () => clearInterval(timer);
  }, [watched]);

  return {
    setExplained,
    setOnSale,
    answerCard,
    priced,
    savePrice,
    cancelPrice: () => setPriced(undefined),
    manageGoods,
  };
}
