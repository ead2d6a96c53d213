/*
 * Serves the phone site: one HTML document, its script and style, the content of pages as JSON,
 * and posters and codes as pictures. The script asks /page for the address behind the "#";
 * findPage looks its path up in one table merged from the page modules and calls the function
 * found there with the query, the current world and the reader. The reader comes from the session
 * token in the Authorization header and may be absent. Picture routes hand drawings to sendBitmap,
 * and two of them answer "not found" when the item or shop doesn't exist.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Context, Hono } from 'hono';
import { html } from 'hono/html';
import { carePages } from './care/site';
import { drawExhibitionPoster } from './exhibitions/poster';
import { drawGoodsPoster, goodsPages } from './goods/shared';
import { courseShopPages } from './h5/courseShop';
import { handbookPages } from './h5/handbook';
import { offerPages } from './h5/offers';
import { onSale, type Pages } from './h5/parts';
import { drawCode, drawPoster, drawShopPoster } from './h5/poster';
import { schoolPages } from './h5/school';
import { drawLivePoster, livePages } from './live/site';
import { drawMarketPoster, marketPages } from './market/site';
import { claimCoupon } from './membership/records';
import { forAsker } from './origin';
import { sendBitmap } from './pictures/bitmap';
import { libraryPages } from './school/site';
import { currentWorld } from './server';
import { findSession } from './sessions';
import { settings } from './settings';
import { introductionOf } from './standing';

/**
 * Keys are full paths without the query. If two modules define the same path, the one spread later
 * wins, so a new page needs a path of its own.
 */
const pages: Pages = {
  ...schoolPages,
  ...courseShopPages,
  ...libraryPages,
  ...handbookPages,
  ...offerPages,
  ...carePages,
  ...marketPages,
  ...livePages,
  ...goodsPages,
};

/** The buttons folded away at the foot of each page, for trying what pages and the app tell each other. */
const buttons = { upload: '上传图片', album: '保存图片', goods: '查看商品', study: '学习进度', back: '关闭页面' };

/**
 * The document is the same for each path, since the server never sees what follows the "#". The
 * data-request names must exist as keys of requests in site.js, and data-goods gives its goods
 * button an item to open.
 */
const frame = () => html`<!doctype html>
<html lang="zh-CN">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>Velquor</title>
  <link rel="icon" href="data:,">
  <link rel="stylesheet" href="site.css">
  <main></main>
  <details id="bridge" data-goods="${onSale(currentWorld())[0]?.stock_code}" hidden>
    <summary>页面工具</summary>
    <output>未登录</output>
    <div></div>
    <nav>${Object.entries(buttons).map(([name, text]) => html`<button data-request="${name}">${text}</button>`)}</nav>
  </details>
  <script src="site.js"></script>
</html>`;

/**
 * Strips "Bearer " from the header and looks the rest up as a session. Without a session the
 * result is undefined, and pages are then made for an unknown reader.
 */
const readerOf = ({ req }: Context) => findSession((req.header('Authorization') ?? '').replace('Bearer ', ''))?.userId;

/**
 * For "/pages/handbook/detail?id=2" the path selects the page and the query becomes { id: '2' }.
 * Values stay strings, so pages convert or compare them as such.
 */
function findPage(at: string, userId?: number) {
  const [path = '', search] = at.split('?');
  // The course platform puts its own folder before its decorated pages.
  const name = path.replace(/^.*(?=\/decorate\/page\/)/, '');
  // Takes own keys only, so a path such as "constructor" can't reach a function inherited from
  // Object and be called as a page.
  const page = Object.hasOwn(pages, name) ? pages[name] : undefined;
  // A missing query gives an empty object, and of a repeated key the last value stays.
  const query = Object.fromEntries(new URLSearchParams(search));
  return (
    page?.({ query, world: currentWorld(), userId }) ?? {
      title: '页面不存在',
      body: html`<p class="empty">页面不存在</p>`,
    }
  );
}

/**
 * Read from disk at each request, so the h5 folder must lie beside this module at run time, and a
 * changed script is served without a restart.
 */
const file = (name: string) => readFileSync(join(__dirname, 'h5', name), 'utf8');

/** The platform's site for phones: one document whose script shows the page named behind the "#". */
export const h5 = new Hono();

for (const path of ['/', '/index.html']) h5.get(path, (context) => context.html(frame()));
h5.get('/site.js', (context) => context.body(file('site.js'), 200, { 'content-type': 'text/javascript' }));
h5.get('/site.css', (context) => context.body(file('site.css'), 200, { 'content-type': 'text/css' }));
// The body of an html template may be a promise, so it is awaited before String; otherwise the
// text would be "[object Promise]".
h5.get('/page', async (context) => {
  const { title, body } = findPage(context.req.query('at') ?? '', readerOf(context));
  return context.json(forAsker(context, { title, body: String(await body) }));
});
// The notice to log in goes out with status 200 as well, because the script puts the text of any
// successful answer in the place of the button.
h5.post('/coupon', (context) => {
  const userId = readerOf(context);
  return context.text(userId ? claimCoupon(currentWorld(), userId) : '请在 Velquor App 中登录后领取');
});
h5.get('/market-poster.jpg', async (context) =>
  sendBitmap(context, await drawMarketPoster(currentWorld(), context.req.query('stock_code') ?? '')),
);
h5.get('/live-poster.jpg', (context) => sendBitmap(context, drawLivePoster(currentWorld(), context.req.query('id'))));
h5.get('/exhibition-poster.jpg', (context) => sendBitmap(context, drawExhibitionPoster(context.req.query('id'))));
h5.get('/code.png', (context) => sendBitmap(context, drawCode(context.req.query('text') ?? '')));
// The drawing is undefined for an unknown code, which becomes a 404 instead of an empty picture.
h5.get('/goods-poster.jpg', async (context) => {
  const poster = await drawGoodsPoster(currentWorld(), context.req.query('code') ?? '');
  return poster ? sendBitmap(context, poster) : context.notFound();
});
// The same id chooses the course on the poster and goes into the scanned address, so the page that
// opens looks up the same course.
h5.get('/poster.jpg', (context) => {
  const id = context.req.query('id') ?? '';
  return sendBitmap(context, drawPoster(id, `${settings.htmlUrl}/pages/content/index?id=${id}`));
});
// Query values are strings, so the shop's id is turned into one for the comparison; a missing id
// matches no shop and ends in the 404.
h5.get('/shop-poster.jpg', (context) => {
  const { id, name = '' } = context.req.query();
  const world = currentWorld();
  const shop = world.shops.find((one) => String(one.id) === id);
  if (!shop) return context.notFound();
  const shown = { shop_name: shop.shop_name, introduction: introductionOf(world, shop) };
  return sendBitmap(context, drawShopPoster(shown, name, `${settings.htmlUrl}/pages/shop/index?shop_id=${id}`));
});
