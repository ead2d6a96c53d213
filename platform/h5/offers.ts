/*
 * Makes the pages for offers, shops and shared links, from the current world or from what the link
 * itself carries. Lists of goods and shops are cut from the world in its own order, so the
 * ranking's places are simply positions in world.shops, and the sale shows items five to ten of
 * those on sale. Share pages take their pictures and text from the query through the html tag,
 * which escapes them. Buttons do nothing by themselves: the site's script reacts to data-claim by
 * requesting the coupon and passes data-message on to the app.
 */
import { html } from 'hono/html';
import { pictureUrl } from '../pictures';
import { introductionOf } from '../standing';
import { goodsGrid, onSale, type Pages, priceOf, rows } from './parts';

/**
 * Heads a page with the person who shared the link. Without a name, or with an empty one, there is
 * no section at all; a name without an avatar still gives a row, because rows leaves out the image
 * for an empty address.
 */
const signature = (name = '', avatar = '') =>
  name ? html`<section>${rows([{ title: name, text: '邀请您一起参加', picture: avatar }])}</section>` : '';

/** Coupons, activities, rankings and shops, and the pages that shared links lead to. */
export const offerPages: Pages = {
  '/pages/coupon/index': () => ({
    title: '商学院优惠券',
    body: html`<section class="coupon"><strong>¥30</strong><span>商学院课程满 199 可用<br><small>领取后 30 天内有效</small></span></section>
      <button class="button" data-claim>立即领取</button>`,
  }),
  '/pages/identification/sale-iden-card-list': () => ({
    title: '鉴定卡团购',
    body: html`<section><img class="cover wide" src="${pictureUrl('banner/identify.jpg')}" alt=""><h1>图片鉴定卡团购</h1>
      <p>超值优惠，下单立享。请在 Velquor App 或小程序中购买。</p></section>`,
  }),
  '/pages/activity/index': ({ query: { username, avatar }, world }) => ({
    title: '限时特卖',
    body: html`${signature(username, avatar)}<section><img class="cover wide" src="${pictureUrl('banner/trade.jpg')}" alt="">
      <h1>限时特卖 · 一口价</h1><p>每日十点上新，售完即止。</p></section>
      <section>${goodsGrid(onSale(world).slice(4, 10))}</section>`,
  }),
  '/pages/storeRanking/index': ({ world }) => ({
    title: '荣誉榜单',
    body: html`<section><img class="cover wide" src="${pictureUrl('banner/trade.jpg')}" alt=""><h1>本月门店荣誉榜</h1></section>
      <section>${rows(
        world.shops.map((shop, index) => ({
          title: shop.shop_name,
          text: `${shop.province}${shop.city}`,
          picture: shop.new_avatar,
          more: `第 ${index + 1} 名`,
        })),
      )}</section>`,
  }),
  '/pages/exhibition/index': () => ({
    title: '二奢行业交流展',
    body: html`<section><img class="cover wide" src="${pictureUrl('banner/exhibition.jpg')}" alt=""><h1>二奢行业交流展</h1>
      <p>3 月 28 日至 30 日，杭州国际博览中心 B 馆。</p></section>`,
  }),
  '/pages/shop/index': ({ query: { shop_id, username, avatar }, world }) => {
    // The id in the query is text, so the shop's id is converted before comparing. An unknown or
    // missing shop_id opens the first shop instead of an error page, unlike the shop poster, which
    // answers 404 for it.
    const shop = world.shops.find(({ id }) => String(id) === shop_id) ?? world.shops[0];
    // Goods are narrowed to this shop before the cut to eight. The other way round, a shop whose
    // goods come late in the world's list would show few or none. Filtering starts from onSale, so
    // goods outside that sales channel don't appear here.
    return {
      title: shop?.shop_name ?? '',
      body: html`${signature(username, avatar)}<section><h1>${shop?.shop_name}</h1><p>${introductionOf(world, shop)}</p></section>
        <section>${goodsGrid(
          onSale(world)
            .filter((goods) => goods.shop_id === shop?.id)
            .slice(0, 8),
        )}</section>`,
    };
  },
  '/pages/shop/franchisee': ({ world }) => ({
    title: 'Plessa连锁门店',
    body: html`<section><img class="cover wide" src="${pictureUrl('banner/chain.jpg')}" alt=""></section>
      <section>${rows(
        world.shops
          .filter(({ shop_type }) => shop_type)
          .map((shop) => ({ title: shop.shop_name, text: `${shop.city}${shop.address}`, picture: shop.new_avatar })),
      )}</section>`,
  }),
  '/pages/share/index': ({ query: { img = '', bannerImage, url = '' } }) => ({
    title: '来自好友的分享',
    body: html`<section><img class="cover" src="${bannerImage ?? img}" alt="">${bannerImage && html`<img src="${img}" alt="">`}
      <small>${url}</small></section>`,
  }),
  '/pages/share/other': ({ query: { imgUrl = '' } }) => ({
    title: '来自好友的分享',
    body: html`<section><img src="${imgUrl}" alt="分享的图片"></section>`,
  }),
  '/pages/share/community': () => ({
    title: '回收师交流圈',
    body: html`<section><h1>回收师交流圈</h1><p>2,318 位同行在这里讨论行情与鉴定。</p></section>
      <section>${rows([
        { title: '近期箱包行情，哪些在涨？', text: '86 条回复', href: '/pages/share/post?id=1' },
        { title: '遇到翻新五金怎么谈价', text: '41 条回复', href: '/pages/share/post?id=2' },
      ])}</section>`,
  }),
  '/pages/share/post': ({ world }) => ({
    title: '动态',
    body: html`<section><h1>今天收到一只菱格链条包</h1><p>皮面氧化得很均匀，五金只有细痕，大家觉得多少合适？</p>
      <img src="${world.goods[3]?.front_pic}" alt=""></section>`,
  }),
  '/pages/goods/erp-list': ({ world }) => ({
    title: '商品列表',
    body: html`<section><h1>库存商品</h1>${rows(
      world.goods.slice(0, 30).map((goods) => ({
        title: goods.goods_title,
        text: `${goods.stock_code} · ${goods.warehouse.name}`,
        picture: goods.front_pic,
        more: priceOf(goods),
      })),
    )}</section><button class="button" data-message="logout">退出平板模式</button>`,
  }),
};
