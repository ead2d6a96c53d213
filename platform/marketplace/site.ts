/*
 * Walks a shop through binding, from the consent form to the stored record. The form opens the
 * binding page with the names in its query; that page waits for the app's token, posts the same
 * query to `/site/bind` and reports success to the app around it. The handler then renews a known
 * account or adds a new one to `xianYuShops`, which the other marketplace handlers read.
 */
import { Hono } from 'hono';
import { html, raw } from 'hono/html';
import { daysAgo } from '../clock';
import { sendBitmap } from '../pictures/bitmap';
import { currentWorld } from '../server';
import { findSession } from '../sessions';
import { xianYuShops } from './records';

/**
 * `script` goes in through `raw`, since `html` would escape its quotes and arrows. It runs after
 * `tell` is defined, so it may call it. Messages go to the React Native web view if there is one,
 * else to the parent window.
 */
const frame = (title: string, body: unknown, script = '') => html`<!doctype html>
<html lang="zh-CN">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>${title}</title>
  <link rel="icon" href="data:,">
  <style>
    body { margin: 0; padding: 32px 24px; font: 15px/1.6 sans-serif; color: #111a34; background: #fff }
    p { color: #858b9c }
    input, button { box-sizing: border-box; width: 100%; height: 46px; margin: 6px 0 18px; padding: 0 12px; border: 0; border-radius: 10px; font: inherit; background: #f6f7f9 }
    button { font-weight: bold; background: #ffe14d }
  </style>
  ${body}
  <script>
    const tell = (text) => (window.ReactNativeWebView ? ReactNativeWebView.postMessage(text) : parent.postMessage(text, '*'));
    ${raw(script)}
    tell(JSON.stringify({ title: document.title }));
  </script>
</html>`;

const grantForm = html`<h2>授权 Velquor 管理商品</h2>
  <p>这里代替闲鱼的登录页。填写已绑定的会员名即为重新授权。</p>
  <form action="../site/index.html/#/pages/xianyu/index">
    <label>会员名<input name="user_name" placeholder="闲鱼会员名" required maxlength="30"></label>
    <label>店铺名称<input name="shop_name" placeholder="可不填" maxlength="30"></label>
    <button>确认授权</button>
  </form>`;

/**
 * Checks for the token every 100 ms and clears the timer before the request, so a slow answer
 * can't cause a second post. A failed connection leaves `answer` undefined and shows the network
 * text; a refusal shows the server's own words. `../bind` resolves to `/site/bind` only because
 * the page's address ends in a slash.
 */
const completeBinding = `
  const say = (text) => { document.querySelector('p').textContent = text; };
  addEventListener('message', ({ source, data }) => {
    if (source === parent && data?.name === 'appToken') window.appToken = data.data;
  });
  const waiting = setInterval(async () => {
    if (window.appToken === undefined) return;
    clearInterval(waiting);
    const answer = await fetch('../bind' + location.search, { method: 'POST', headers: { authorization: appToken } }).catch(() => {});
    if (answer?.ok) tell('bindSuccess');
    else say(answer ? await answer.text() : '网络异常，请返回重试');
  }, 100);`;

const points = [
  ['商品一键同步', '库存商品批量发布到闲鱼，改价、下架同样一步完成'],
  ['规则自动上新', '按类目、品牌、成色和价格设好规则，每天定时同步'],
  ['订单互通', '闲鱼订单自动在ERP开单，并关联开单销售'],
  ['多店铺管理', '可绑定多个闲鱼账号，每个账号单独续期'],
];

/**
 * Cards are 208 high and start every 232 from 450, so the fourth ends at 1354. A fifth would end
 * at 1586, past the height of 1420, which would have to grow with it.
 */
const introduction = `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="1420" viewBox="0 0 750 1420" font-family="sans-serif" fill="#111A34">
  <rect width="750" height="1420" fill="#F7F8FA"/><rect width="750" height="560" fill="#FFE14D"/>
  <circle cx="690" cy="120" r="210" fill="#FFEC8A"/>
  <text x="56" y="280" font-size="68" font-weight="bold">闲鱼商品同步</text>
  <text x="56" y="350" font-size="32">一次入库，多一个卖场</text>
  ${points
    .map(
      ([title, text], at) => `<g transform="translate(24 ${450 + at * 232})">
    <rect width="702" height="208" rx="20" fill="#fff"/><circle cx="64" cy="72" r="30" fill="#FFE14D"/>
    <text x="64" y="83" font-size="32" font-weight="bold" text-anchor="middle">${at + 1}</text>
    <text x="114" y="85" font-size="36" font-weight="bold">${title}</text>
    <text x="34" y="156" font-size="26" fill="#858B9C">${text}</text></g>`,
    )
    .join('')}
</svg>`;

/** Plays the marketplace's page where access is granted, and the platform's page that then binds the shop. */
export const marketplaceSite = new Hono();

marketplaceSite.get('/:form/authorize', (context) => context.html(frame('闲鱼授权', grantForm)));
marketplaceSite.get('/site/index.html/', (context) =>
  context.html(frame('绑定闲鱼店铺', html`<p>正在绑定…</p>`, completeBinding)),
);
marketplaceSite.get('/introduction.png', (context) => sendBitmap(context, introduction));

marketplaceSite.post('/site/bind', (context) => {
  // The token is accepted with or without the `Bearer ` prefix; the binding page sends it as the
  // app gave it.
  const session = findSession(context.req.header('authorization')?.replace('Bearer ', '') ?? '');
  if (!session?.shopId || session.isReplaced) return context.text('请先登录并开通店铺', 401);
  const user_name = context.req.query('user_name')?.trim();
  if (!user_name) return context.text('闲鱼未授权，请返回重试', 400);

  const shops = xianYuShops(currentWorld());
  // The member name identifies an account across all shops, so one account can't be bound to two
  // shops.
  const known = shops.find((shop) => shop.user_name === user_name);
  if (known && known.shop_id !== session.shopId) return context.text('该闲鱼账号已被其他店铺绑定', 409);
  const authorisedUntil = daysAgo(-180);
  const shop_name = context.req.query('shop_name')?.trim() || user_name;
  // A known account keeps its id, shop name and paid term, and a newly typed shop name is ignored.
  // A new one gets five paid days, which `expiryOf` reports as ending soon. Ids follow the length
  // of the list, which stays unique only while no shop is ever removed.
  if (known) known.authorisedUntil = authorisedUntil;
  else
    shops.push({
      authorize_id: shops.length + 1,
      shop_id: session.shopId,
      shop_name,
      user_name,
      authorisedUntil,
      paidUntil: daysAgo(-5),
    });
  return context.text('绑定成功');
});
