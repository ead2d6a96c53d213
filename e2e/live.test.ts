/*
 * Brings a host and a viewer together in one live room, on two phones with one platform. What one
 * does has to appear on the other's screen: a chat line, a request to explain, a bid, a new price,
 * a purchase and the end of the broadcast. The steps alternate between the two, so each wait also
 * proves that the message came through.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { roomOf } from '@platform/live/records';
import { currentWorld } from '@platform/server';
import { tradeOrders } from '@platform/trade/records';
import { openApp } from './app';
import { handsOn, write } from './hands';
import { logIn } from './logIn';

test('a host and a viewer meet in a live room, and the viewer buys', async (t) => {
  const { page: hostPage, openPhone } = await openApp(t);
  const host = handsOn(hostPage);
  await logIn(hostPage, '13800000001');
  await host.open(hostPage.getByRole('tab', { name: '我的' }));
  await host.follow('我的直播');
  // Several sessions may offer this button, so the search stays within session 12, whose room and
  // orders are read below.
  await host.open(hostPage.getByTestId('session 12').getByRole('button', { name: '开始直播' }));
  for (const device of ['相机权限', '麦克风权限']) {
    await host.sees(device);
    await host.tap('确定');
  }
  await host.sees('镜头翻转');
  await host.open('开始直播');
  await hostPage.getByLabel('聊天内容').waitFor();

  const viewerPage = await openPhone();
  const viewer = handsOn(viewerPage);
  await logIn(viewerPage, '13800000008');
  await viewer.open(viewerPage.getByRole('tab', { name: '共享仓' }));
  await viewer.open(/老客回馈夜/);
  const say = async (text: string) => {
    await write(viewerPage.getByLabel('聊天内容'), text);
    await viewer.tap('发送');
    // The keyboard stays for the next line.
    await viewerPage.locator('[aria-label=聊天内容]:focus').waitFor();
  };
  // A line with a blocked word is refused with a notice; the next one must still go through.
  await say('加微信聊');
  await viewer.sees('消息中包含敏感词,请重新输入');
  await say('1号还在吗');
  await host.sees('1号还在吗');
  await host.sees('1人观看');

  // The back key closes the panel, not the room.
  await viewer.tap('直播商品');
  await viewer.sees('直播商品2件');
  await viewer.backKey();
  await viewerPage.getByText('直播商品2件').waitFor({ state: 'hidden' });

  await viewer.tap('直播商品');
  await viewer.open(viewer.button('求讲解').first());
  await host.tap('求讲解1号商品');
  await host.tap('讲解');
  // The card comes up on the viewer's phone once the host explains the piece, and the same card
  // later shows the new price.
  const card = viewerPage.getByTestId('explained');
  await card.waitFor();

  await viewer.tap('直播商品');
  await viewer.open(viewer.button('砍一刀').first());
  await write(viewerPage.getByLabel('出价'), '8800');
  await viewer.tap('确认出价');
  // The bid reaches the host as a line to tap, and the host answers with a price of his own, 9000
  // instead of 8800.
  await host.tap('1号商品出价8800，老板卖不卖');
  await write(hostPage.getByLabel('售价(元)'), '9000');
  await host.tap('确定');
  await card.getByText('¥9,000').waitFor();

  await card.getByRole('button', { name: '抢购' }).dblclick();
  await viewer.follow('微信支付');
  await viewer.open('提交订单');
  // The banner passes within seconds, so the host looks out for it beforehand.
  const title = roomOf(currentWorld(), 12).offered[0]?.goods.goods_title;
  await Promise.all([host.sees(`购买了${title}`), viewer.tap('确认支付')]);
  await viewer.sees('支付成功');
  const orders = tradeOrders(currentWorld()).filter(({ broadcast_id }) => broadcast_id === 12);
  // One order in spite of the double tap on 抢购, at the host's new price: ¥9,000 are 900,000 fen.
  assert.deepEqual(
    orders.map(({ status, unit_price }) => ({ status, unit_price })),
    [{ status: 1, unit_price: 900_000 }],
  );

  await host.tap('更多');
  await host.open('直播订单');
  // ¥90 less than the price, or 99% of it, while the summary after closing shows the full 9,000.
  await host.sees('¥8,910');
  await host.backKey();
  await host.tap('关闭');
  await host.tap('关闭直播间');
  await host.tap('关闭直播');
  await host.sees('9,000元');

  await viewer.backKey();
  // Back from the payment, the viewer finds that the room has closed in the meantime.
  await viewer.sees('直播已结束');
  await viewer.tap('下一个直播间');
  await viewerPage.getByText('直播已结束').waitFor({ state: 'hidden' });
});
