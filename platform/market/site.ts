/*
 * Serves the page behind a shared goods link and draws the poster that carries the same link. Both
 * look the goods up through `shownGoods`, so an item that has left the market is treated like an
 * unknown code. The path in `goodsAddress` must match the key in `marketPages`, or shared links
 * lead nowhere.
 */
import { html } from 'hono/html';
import { drawPosterOf } from '../goods/shared';
import type { Pages } from '../h5/parts';
import { picture } from '../pictures';
import { settings } from '../settings';
import { isOnMarket } from '../stock';
import type { World } from '../world';

export const goodsAddress = (stock_code: string) => `${settings.htmlUrl}/pages/trade/goods?stock_code=${stock_code}`;

const shownGoods = (world: World, code?: string) =>
  world.goods.find((one) => one.stock_code === code && isOnMarket(one));

// Whoever has the link may look, so neither the page nor the poster names the price between peers.
export const marketPages: Pages = {
  '/pages/trade/goods': ({ query: { stock_code, username }, world }) => {
    const goods = shownGoods(world, stock_code);
    if (!goods) return { title: '商品详情', body: html`<p class="empty">商品已售出或已下架</p>` };
    const message = JSON.stringify({ type: 1111, data: { stock_code } });
    // `front_pic` holds several pictures joined by commas, and the first is the cover.
    return {
      title: '商品详情',
      body: html`<section>${username ? html`<p>${username} 分享给你</p>` : ''}
        <img class="cover" src="${goods.front_pic.split(',')[0]}" alt="">
        <h1>${goods.goods_title}</h1><p>${goods.word_description}</p>
        <button class="button" data-message="${message}">在 App 中查看</button></section>`,
    };
  },
};

export function drawMarketPoster(world: World, stock_code: string) {
  const goods = shownGoods(world, stock_code);
  return goods ? drawPosterOf(world, goods, goodsAddress(stock_code), '同行好货') : picture('');
}
