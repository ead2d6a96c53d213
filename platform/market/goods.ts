/*
 * Answers the calls about single goods on the market: details, visits, favourites, offers, share
 * links and feedback. Goods are named by stock_code and mostly found through tradeGoods, which
 * also decides whether the caller may see them. Visits, favourites and offers are marks of a user
 * on a goods item; new ones go to the front, and the handlers rely on that order. An offer also
 * sends a notice to the owner of the shop that sells the goods.
 */
import { remove } from 'es-toolkit';
import { requestGetSpuFeedback, requestSpuFeedback } from '@/core/api';
import { formatPrice } from '@/core/format/price';
import {
  cancelCollectGoodsAction,
  collectGoodsAction,
  getCommercialPort,
  getCommercialShareLink,
  getFootprintList,
  getTradeOfferList,
  nonePSAGoodsDetail,
  reportGoodsVisit,
  shareShopLog,
  tradeOffer,
  tradeOfferInfo,
} from '@/features/market/api';
import { answer, type Call, page, Refusal } from '../answer';
import { notify } from '../chat/records';
import { nowText } from '../clock';
import { stockItemOf } from '../liteStock/records';
import { nextId, records } from '../records';
import { settings } from '../settings';
import { ownerIdOf, shopById, userOf } from '../standing';
import { isOnMarket } from '../stock';
import type { Goods } from '../world';
import { collections, footprints, listingOf, type Mark, offers, tradeGoods } from './records';
import { numberedPage, tradeItemOf } from './rows';
import { goodsAddress } from './site';

answer(nonePSAGoodsDetail, ({ stock_code }, call) => {
  const goods = tradeGoods(call, stock_code);
  // The seller's own shop gets the item in its stock form, other shops in the market form.
  return goods.shop_id === call.session.shopId ? stockItemOf(call, goods) : tradeItemOf(call, goods);
});

/**
 * Returns a test for filter and remove. With goodsId undefined it matches no mark, since marks
 * hold a number.
 */
const isOwnMark =
  ({ session }: Call, goodsId?: number) =>
  (mark: Mark) =>
    mark.user_id === session.userId && mark.goods_id === goodsId;

function markAnew(marks: Mark[], call: Call, goods: Goods) {
  // The old mark is removed in place before the new one goes to the front, so a user has one mark
  // per goods item and the latest stands first.
  remove(marks, isOwnMark(call, goods.id));
  marks.unshift({ user_id: call.session.userId, goods_id: goods.id, created_at: nowText() });
}

answer(reportGoodsVisit, ({ stock_code }, call) => {
  const goods = tradeGoods(call, stock_code);
  // Repeated visits by the same user raise the views again, although the footprint stays a single
  // one.
  listingOf(call.world, goods).views += 1;
  markAnew(footprints(call.world), call, goods);
});

answer(getFootprintList, (paging, call) => {
  const { world, session } = call;
  const own = footprints(world).filter(({ user_id }) => user_id === session.userId);
  // Keeps the order of the marks, latest first; a mark whose goods are no longer in world.goods
  // drops out.
  return numberedPage(
    call,
    own.flatMap(({ goods_id }) => world.goods.filter(({ id }) => id === goods_id)),
    paging,
  );
});

answer(collectGoodsAction, ({ stock_code }, call) =>
  markAnew(collections(call.world), call, tradeGoods(call, stock_code)),
);
answer(cancelCollectGoodsAction, ({ stock_code }, call) => {
  // Looks in world.goods instead of tradeGoods, so a favourite can be removed after its goods left
  // the market. An unknown code removes nothing.
  const goods = call.world.goods.find((one) => one.stock_code === stock_code);
  remove(collections(call.world), isOwnMark(call, goods?.id));
});

answer(shareShopLog, (_, { session }) => ({ result: session.userId }));

const allowedOffers = 5;

answer(tradeOfferInfo, ({ stock_code }, call) => {
  const own = offers(call.world).filter(isOwnMark(call, tradeGoods(call, stock_code).id));
  // The 0 keeps the maximum of an empty list from being -Infinity.
  return { count: own.length, max_price: Math.max(0, ...own.map(({ report_price }) => report_price)) };
});

answer(
  tradeOffer,
  ({ stock_code, report_price }, call) => {
    const { world, session } = call;
    const goods = tradeGoods(call, stock_code);
    // Newest first, so own[0] is the last offer. After 300 and then 400, another 300 is a new
    // offer and not a repeat.
    const own = offers(world).filter(isOwnMark(call, goods.id));
    if (goods.shop_id === session.shopId) throw new Refusal(41610, '不能对自己发布的商品进行议价~');
    if (!isOnMarket(goods)) throw new Refusal(41611, '商品已售出或已下架');
    if (!Number.isInteger(report_price) || report_price <= 0) throw new Refusal(41612, '出价不正确');
    // The same price once more is the same offer: its answer may have been lost.
    if (own[0]?.report_price === report_price) return;
    // Stands after the test for a repeat, so sending the fifth offer once more still succeeds.
    if (own.length >= allowedOffers) throw new Refusal(41613, '您已经出价5次了，不能再出价了~');
    const id = nextId(offers(world));
    const offer = { id, user_id: session.userId, goods_id: goods.id, report_price, created_at: nowText() };
    offers(world).unshift(offer);
    // The price is kept in fen and shown in yuan: 1250000 becomes 12500 before it is formatted.
    notify(world, shopById(world, goods.shop_id).user_id, {
      title: '您的商品收到新的出价',
      content: `${goods.goods_title}（出价 ¥${formatPrice(report_price / 100)}）`,
      message_type: 2,
      route: 'MyBid',
    });
  },
  { right: 'trade_bargaining' },
);

answer(
  getTradeOfferList,
  ({ type, ...paging }, call) => {
    const { world, session } = call;
    const rows = offers(world).flatMap(({ user_id, goods_id, ...offer }) => {
      const goods = world.goods.find(({ id }) => id === goods_id);
      if (!goods) return [];
      const shop = shopById(world, goods.shop_id);
      // Type 2 lists offers received on shops of the caller's owner, any other type those the
      // caller made. The user in the row is the other side: the bidder for received offers, the
      // selling shop for made ones.
      if (type === 2 ? shop.user_id !== ownerIdOf(call) : user_id !== session.userId) return [];
      const { nickname, avatar } = userOf(world, user_id);
      const user =
        type === 2
          ? { id: user_id, name: nickname, avatar }
          : { id: shop.user_id, name: shop.nickname, avatar: shop.new_avatar };
      return [{ ...offer, stock_code: goods.stock_code, goods: tradeItemOf(call, goods), user }];
    });
    return page(rows, paging);
  },
  { right: 'trade_bargaining' },
);

// Going through tradeGoods means that a code the caller cannot find gets a refusal and no link.
answer(getCommercialShareLink, ({ stock_code }, call) => ({
  result: goodsAddress(tradeGoods(call, stock_code).stock_code),
}));
answer(getCommercialPort, ({ stock_code }, call) => ({
  file_path: `${settings.baseUrl}h5/market-poster.jpg?stock_code=${tradeGoods(call, stock_code).stock_code}`,
}));

/**
 * Starts empty. Sending feedback twice adds two entries; the query below just asks whether there
 * is one.
 */
const feedbacks = records((): { user_id: number; spu_id: number; content: string }[] => []);

answer(requestSpuFeedback, ({ spu_id, content }, { world, session }) => {
  feedbacks(world).push({ user_id: session.userId, spu_id, content });
});
answer(requestGetSpuFeedback, ({ spu_id }, { world, session }) => ({
  result: feedbacks(world).some((one) => one.spu_id === spu_id && one.user_id === session.userId),
}));
