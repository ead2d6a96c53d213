/*
 * Lists states in which screens of the market can be opened, by screen name and then by sample
 * name: the params, the texts to tap and the user to be. Params are either a plain object or a
 * function of the stage, which picks fitting goods from that stage's world. Two of these functions
 * change the world before they return, so that the screen opens on goods that are already sold or
 * taken off the market.
 */
import { type Listing, listingOf, marketGoods, saleOf, takeOffMarket } from '@platform/market/records';
import { moveStock } from '@platform/stock';
import type { Goods, World } from '@platform/world';
import type { Samples, Stage } from '@test/samples';

/**
 * The result is just tested for truth, so a test may return a field itself, as the one for `live`
 * does with `live_broadcast_id`.
 */
type Wanted = (listing: Listing, goods: Goods, world: World) => unknown;

const plain: Wanted = (listing) =>
  !listing.service && !listing.is_physical && !listing.activity && !listing.live_broadcast_id;

/** A goods item of another shop than the first. */
function peers(world: World, isWanted: Wanted = plain) {
  // The first match wins, so samples with the same test get the same goods as long as the world is
  // unchanged.
  const goods = marketGoods(world).find((one) => one.shop_id !== 101 && isWanted(listingOf(world, one), one, world));
  // Fails here, by name, rather than opening a screen without a `stock_code`.
  if (!goods) throw new Error('No such goods are on the market.');
  return goods;
}

/**
 * Returns a function, so the goods are looked up when a stage asks for params and not when the
 * module loads. An undefined `isWanted` falls back to `plain`, and `more` is merged last:
 * `detail(plain, { is_france: 1 })` gives a `stock_code` with `is_france: 1` beside it.
 */
const detail =
  (isWanted?: Wanted, more = {}) =>
  ({ world }: Stage) => ({ stock_code: peers(world, isWanted).stock_code, ...more });

export const samples: Samples = {
  PurchaseGoodsList: {
    goods: {},
    shops: { tap: ['店铺'], hollow: true },
    sort: { tap: ['默认排序'] },
    filter: { tap: ['品牌筛选'], hollow: true },
    masked: { as: 'buyer' },
    trust: { as: 'buyer', tap: ['租赁专区'] },
  },
  PurchaseSearchGoodsList: {
    found: { params: { filterObj: { searchKey: '链条包' } } },
    nothing: { params: { filterObj: { searchKey: '自行车' } } },
    alumni: { params: { fromPage: 'StudentStock' } },
  },
  TradeSearchCamera: {
    found: { params: ({ world }) => ({ searchImg: world.goods[0]?.front_pic }) },
    tips: { tap: ['识别须知'], hollow: true },
  },
  FindGoods: { ofShop: { params: ({ world }) => ({ shop_id: 102, goodsList: world.goods.slice(0, 150) }) } },
  MyGoodsDetailView: {
    plain: { params: detail() },
    byPhotos: { params: detail(({ service, is_physical }) => service === 1 && !is_physical) },
    inHand: { params: detail(({ service, is_physical }) => service === 2 && !is_physical), tap: ['详情'] },
    inspected: { params: detail(({ is_physical }) => is_physical), tap: ['符合正品工艺'] },
    sale: { params: detail((_, goods, world) => saleOf(world, goods)) },
    live: { params: detail(({ live_broadcast_id }) => live_broadcast_id) },
    own: { params: { stock_code: 'VQ100100' } },
    bargain: { params: detail(), tap: ['议价'] },
    contact: { params: detail(), tap: ['联系方式'] },
    feedback: { params: detail(), tap: ['信息有误？'] },
    poster: { params: detail(), tap: ['分享', '海报下载'] },
    franchise: { params: detail(plain, { is_france: 1 }), tap: ['分享'] },
    sold: {
      params({ world }) {
        const { id, stock_code, available_stock_num: count } = peers(world);
        // Moves the whole available count: of goods with 3 available, all 3 go from sellable to
        // sold.
        moveStock({ world }, { entry: '销售开单' }, [{ goods_id: id, count, from: 'sellable', to: 'sold' }]);
        return { stock_code };
      },
    },
    deleted: {
      params({ world }) {
        // Held in a variable, because a second `peers` call after the takedown would search the
        // market anew and could give other goods.
        const goods = peers(world);
        takeOffMarket({ world }, goods);
        return { stock_code: goods.stock_code };
      },
    },
  },
  GoodsOneKeyShareView: {
    many: {
      // Up to twelve pictures, more than the nine that the screen's own title counts to.
      params: ({ world }) => ({
        title: world.goods[0]?.goods_title,
        images: world.goods.slice(0, 12).map(({ front_pic }) => front_pic),
      }),
    },
  },
  ShopDetailPage: {
    visited: { params: { shopId: 102 } },
    posts: { params: { shopId: 102 }, tap: ['动态'] },
    contact: { params: { shopId: 104 }, tap: ['联系方式'] },
    review: { params: { shopId: 104 }, tap: ['点评店铺'] },
    own: { params: { isSelf: true } },
    userWithoutShop: { params: { userId: 3, shopId: '' }, hollow: true },
  },
  MyBid: { made: {}, received: { params: { type: 2 } }, none: { as: 'buyer' } },
  MyFoot: { visited: {}, none: { as: 'buyer' } },
};
