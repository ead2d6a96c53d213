/*
 * Shows a goods item to whoever received its share code, either as a page or as a poster drawn in
 * SVG. Both find the item through sharedAs, and the poster's scan code carries the address of the
 * page with the same code in its query, so path and share_goods_code have to match on both sides.
 * drawPosterOf takes address and price from its caller, which lets it draw the same layout for
 * another link.
 */
import { html } from 'hono/html';
import { type Pages, priceOf } from '../h5/parts';
import { codeCells } from '../h5/poster';
import { picture } from '../pictures';
import { bitmap, squareOf } from '../pictures/bitmap';
import { words } from '../pictures/signs';
import { svg } from '../pictures/studio';
import { settings } from '../settings';
import { storedFile } from '../storage';
import type { Goods, World } from '../world';
import { shareCodeOf } from './records';

// What somebody sees with whom a goods item has been shared.

const path = '/pages/erp-goods/index';

/**
 * Computes the code of one item after another until one equals the wanted code. Without a match
 * the result is undefined, which the page turns into its empty notice and drawGoodsPoster hands to
 * its caller.
 */
const sharedAs = (world: World, code?: string) => world.goods.find((goods) => shareCodeOf(goods) === code);

export const goodsPages: Pages = {
  [path]: ({ query, world }) => {
    const goods = sharedAs(world, query.share_goods_code);
    // front_pic may hold several addresses joined by commas; the first one is the cover, here and
    // on the poster.
    const body = goods
      ? html`<section><img class="cover" src="${goods.front_pic.split(',')[0]}" alt=""><h1>${goods.goods_title}</h1>
          <p><b>${priceOf(goods)}</b></p><p>${goods.word_description}</p></section>`
      : html`<p class="empty">商品不存在</p>`;
    return { title: '商品详情', body };
  },
};

/** A picture inside another one can't be fetched, so it is written out. */
async function inline(address: string) {
  const file = storedFile(address);
  const photo = file && (await squareOf(file.bytes, 658));
  // Used when no stored file matches or squareOf gives nothing: the part of the address after
  // "/pictures/" names a picture to draw. It is asked for as JPEG because the data address below
  // declares that type.
  const bytes = photo ?? (await bitmap(picture(address.split('/pictures/')[1] ?? ''), { type: 'jpeg' }));
  return `data:image/jpeg;base64,${Buffer.from(bytes).toString('base64')}`;
}

/**
 * The html tag escapes what it interpolates, so a "<" or "&" in a title stays text in the SVG,
 * which is joined from plain strings.
 */
const escaped = (text: string) => String(html`${text}`);

export function drawGoodsPoster(world: World, code: string) {
  const goods = sharedAs(world, code);
  return goods && drawPosterOf(world, goods, `${settings.htmlUrl}${path}?share_goods_code=${code}`, priceOf(goods));
}

/** With the code that leads to `address`. */
export async function drawPosterOf(world: World, goods: Goods, address: string, price: string) {
  const shop = world.shops.find(({ id }) => id === goods.shop_id);
  const { size, path: cells } = codeCells(address);
  // Twelve characters fit beside the code.
  const shopName = (shop?.shop_name ?? '').replace(/^(.{11}).{2,}$/u, '$1…');
  // A title of 40 characters gives lines of 17, 17 and 6, of which the first two are drawn; the
  // rest is dropped without an ellipsis.
  const lines = (goods.goods_title.match(/.{1,17}/gu) ?? []).slice(0, 2);
  return svg(
    [
      '<path fill="#fff" d="M0 0h658v1066H0z"/>',
      `<image href="${await inline(goods.front_pic.split(',')[0] ?? '')}" width="658" height="658" preserveAspectRatio="xMidYMid slice"/>`,
      ...lines.map((line, index) => words(escaped(line), 40, 730 + index * 48, 33, '#111a34', 1, 'font-weight="bold"')),
      words(price, 40, 890, 52, '#ff4a50', 1, 'font-weight="bold"'),
      words(escaped(shopName), 40, 974, 30, '#111a34', 1, ''),
      words('扫码查看商品', 40, 1020, 25, '#858b9c', 1, ''),
      `<g transform="translate(428 836) scale(${190 / size})">${cells}</g>`,
    ].join(''),
    658,
    1066,
  );
}
