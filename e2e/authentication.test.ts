/*
 * Plays two authentication orders in the built app, from the photos to the payment, and the second
 * on to the expert's report. The platform runs in the test's own process, so the test can move its
 * clock and read its records directly beside what the screen shows.
 */
import assert from 'node:assert/strict';
import { statSync } from 'node:fs';
import { test } from 'node:test';
import { passTime } from '@platform/clock';
import { identOrders } from '@platform/identify/records';
import { currentWorld } from '@platform/server';
import { openApp } from './app';
import { handsOn } from './hands';
import { logIn } from './logIn';

test('a private seller sends photos of a necklace to the experts and pays by WeChat', async (t) => {
  const { page } = await openApp(t);
  await logIn(page, '13800000003');
  const { tap, open, pickPhotos } = handsOn(page);

  await tap('在线鉴定');
  await tap('立即鉴定');
  await open(page.getByRole('button', { name: '首饰' }));
  await open(page.getByText('PERLAINE/珀兰'));

  await tap('从相册批量上传');
  await pickPhotos(() => tap('确定'), 5);
  // The pictures upload after they are picked, so the order waits until all five have arrived.
  await page.getByText('已传5张').waitFor();
  await tap('提交鉴定');

  await page.getByRole('radio', { name: '微信支付', checked: true }).waitFor();
  await open(page.getByRole('checkbox'));
  await tap('去支付');
  await page.getByText('¥29.90').last().waitFor();
  await tap('确认支付');
  await page.getByText('待鉴定').last().waitFor();
});

test('a bag goes from the scan button through its price to a paid authentication and its saved report', async (t) => {
  const { page } = await openApp(t);
  const { button, shown, tap, open, follow, sees, pickPhotos, backKey } = handsOn(page);
  await logIn(page, '13800000003');

  await open('扫一扫识款');
  await pickPhotos(() => follow('相册', '确定'));
  await sees('识别出以下款式');
  await open(page.getByText(/^行情价/).first());
  await open('鉴定');

  await open('提交鉴定');
  await sees('请完善鉴定图片');
  // The album needed a `确定` at the scan; here the tap alone opens it.
  await pickPhotos(() => tap('从相册批量上传'), 9);
  await sees('已传9张');
  await open('提交鉴定');

  // The line drops at the first try; the second, from the unpaid order, is an impatient double tap.
  await shown('确认订单').waitFor();
  await open(page.getByRole('checkbox'));
  await page.context().setOffline(true);
  await open('去支付');
  await sees(/网络/);
  await page.context().setOffline(false);
  await follow('查看订单', '去付款');
  await open(page.getByRole('checkbox'));
  // dblclick lacks the pause that `open` makes, and without it the app could take the click for a
  // second tap after the checkbox.
  await page.waitForTimeout(1000);
  await button('去支付').dblclick();
  await tap('确认支付');
  await shown('鉴定详情').waitFor();
  // The failed try and the double tap together may leave only one order. Its amount is in fen:
  // 2990 stands for ¥29.90.
  const [order, ...others] = identOrders(currentWorld());
  assert.deepEqual([order?.state, order?.paid_amount, others], ['paid', 2990, []]);

  // The expert takes the order, and judges.
  passTime(15);
  await backKey();
  await follow('符合正品工艺');
  await open('查看鉴定意见书');
  await sees('经图片鉴定该委托商品基本符合');
  // The wait begins before the tap, since a download that starts during the tap would otherwise be
  // missed.
  const saved = page.waitForEvent('download');
  await open('保存到相册');
  assert.ok(statSync(await (await saved).path()).size > 20_000);
  await sees('保存成功');
});
