import { useEffect, useState } from 'react';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { knownShopId } from '@/core/account/session';
import { eventWithUserId } from '@/core/analytics';
import { determinIfCanBuyLiveGoods, getUserIMInfo, type LiveRoom, mineInfoAction } from '@/core/api';
import { getLevel } from '@/core/format/price';
import { dealPreUrl } from '@/core/format/text';
import { useLockFn } from '@/core/lock';
import { openPage, skipChat, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { passLiveGate } from '@/features/live/shared/passLiveGate';
import { roomAdmin } from '@/features/live/types';
import type { LoadedRecord } from '@/ui/page/useRecord';
import { cancelCollectGoodsAction, collectGoodsAction, tradeOfferInfo } from '../api';
import { isOwnShop, mayOpenGoods, passRealName } from '../shared/access';
import { chatCardOf, peerPriceText, picturesOf, shopNameOf } from '../shared/goods';
import type { TradeGoodsItem } from '../types';
import { allowedOffers, type BidDetail } from './MyBidModal';

/** What a user can do with a goods item, each behind its checks. `live`: the session that it was opened from. */
export function useGoodsActions(
  goods: TradeGoodsItem,
  record: LoadedRecord<TradeGoodsItem>,
  live: Pick<LiveRoom, 'id' | 'role'> | undefined,
) {
  const { stock_code, shop } = goods;
  const page = usePage();
  const [ownShop, setOwnShop] = useState<number>();
  const [bidDetail, setBidDetail] = useState<BidDetail>();
  useEffect(() => void knownShopId().then(setOwnShop), []);
  const hasShop = Boolean(ownShop);
  const isOwn = hasShop && Number(shop?.id) === Number(ownShop);

  const buy = useLockFn(async () => {
    if (!(await hasPermisson('trade_buy_goods'))) return noPermissionToast();
    if (live?.role === roomAdmin) return ToastBox.show('主播或管理员不可购买');
    if (!(await (live ? passLiveGate(page) : passRealName(page)))) return;
    if (live) {
      const reply = await succeed(determinIfCanBuyLiveGoods({ stock_code, live_broadcast_id: live.id }));
      if (!reply) return;
      if (!reply.data?.result) return ToastBox.show(reply.data?.message || reply.message || '暂时无法购买');
    }
    openPage(page, 'OrderCreateInsidePage', { stock_code, ...(live && { liveId: live.id }) });
  });

  const bargain = useLockFn(async () => {
    if (!(await hasPermisson('trade_bargaining'))) return ToastBox.show('暂无权限');
    if (await isOwnShop(shop?.id)) return ToastBox.show('不能对自己发布的商品进行议价~');
    if (!(await mayOpenGoods())) return;
    eventWithUserId('Bid.Detail.Btn');
    const reply = await succeed(tradeOfferInfo({ stock_code, loading: true }), page);
    if (!reply) return;
    const detail = { count: reply.data?.count ?? 0, max_price: reply.data?.max_price ?? 0 };
    if (detail.count < allowedOffers) setBidDetail(detail);
    else ToastBox.show('您已经出价5次了，不能再出价了~');
  });

  /** `price` is the offer in yuan, as the card shows it. */
  const goChat = async (price: string) => {
    const seller = shop && (await succeed(getUserIMInfo({ user_id: shop.user_id })));
    if (!seller?.data?.username) return;
    const isProduct = {
      cmd: 'product_card',
      stockCode: stock_code,
      price,
      img: picturesOf(goods)[0] ?? '',
      title: goods.goods_title ?? '',
      peerPrice: peerPriceText(goods),
      name: shopNameOf(shop),
    };
    openPage(page, 'ChatView', { convId: seller.data.username, chatType: 0, isProduct });
  };

  const chat = useLockFn(() => shop && skipChat(page, shop.user_id, chatCardOf(goods)));

  const collect = useLockFn(async () => {
    const isCollected = goods.is_collect === 1;
    const send = isCollected ? cancelCollectGoodsAction : collectGoodsAction;
    if (!(await succeed(send({ shop_id: shop?.id, stock_code })))) return;
    record.change({ is_collect: isCollected ? 0 : 1 });
    ToastBox.show(isCollected ? '已取消收藏' : '收藏成功');
  });

  const sell = useLockFn(async () => {
    if (!(await hasPermisson('order_sale_create'))) return noPermissionToast();
    if (isOwn && goods.erp_goods_id) return openPage(page, 'OpenOrderPage', { id: goods.erp_goods_id });
    const { category_id, brand_id, brand_name, degree, is_check_brand, goods_title: title } = goods;
    const named = { degreename: getLevel(degree), images: picturesOf(goods), title };
    openPage(page, 'NoWearhouseOpenOrder', {
      extra: { category_id, brand_id, brand_name, degree, is_check_brand, ...named },
    });
  });

  const forward = useLockFn(async () => {
    if (!(await hasPermisson('other_share'))) return noPermissionToast();
    const mine = await succeed(mineInfoAction());
    if (!mine) return;
    const style = mine.data?.is_member === 1 ? 'download-img' : 'pre-mark';
    const images = picturesOf(goods).map((url) => `${dealPreUrl(url)}?x-oss-process=style/${style}`);
    openPage(page, 'GoodsOneKeyShareView', { images, title: goods.goods_title });
  });

  const openShop = () => shop && skipPage(page, 'ShopDetailPage', { shopId: shop.id });
  const endBargain = () => setBidDetail(undefined);

  return { isOwn, hasShop, bidDetail, buy, bargain, endBargain, goChat, chat, collect, sell, forward, openShop };
}

export type GoodsActions = ReturnType<typeof useGoodsActions>;
