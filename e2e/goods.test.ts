/*
 * Plays two ways of booking a bag in: an owner's full form with a customer and a payment still
 * due, and a small seller's short one that ends with taking the bag down again. Both go through
 * the app's screens and then compare the platform's goods with what was typed.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { currentWorld } from '@platform/server';
import { openApp } from './app';
import { handsOn, write } from './hands';
import { logIn } from './logIn';

test('an owner books a bag in unpaid, once in spite of a bad line, and finds it on the shelf and in finance', async (t) => {
  const { page } = await openApp(t);
  const { shown, open, follow, pickPhotos, backKey } = handsOn(page);
  await logIn(page, '13800000001');
  await open(page.getByRole('tab', { name: '我的' }));
  await follow('工作台', '商品入库', '回收', '仅入库');
  await shown('请上传商品图片').waitFor();

  await open(page.getByLabel('添加商品图片'));
  await pickPhotos(() => follow('相册', '确定'));
  // Picks a suggested model by its shape, two words, a name ending in 包 and a last word, as in `A
  // B 手提包 C`.
  await follow(/^\S+ \S+ .*包 \S+$/, '带入商品信息');
  await write(page.getByPlaceholder('请输入商品标题（必填）'), '周六收的包');
  await write(page.getByPlaceholder('请输入成本价'), '7654');
  await follow('散客', '生成打款单', '请选择入库仓库', '城西仓', '请选择客户', '玲珑名品', /^玲珑名品 62/);

  // The back key leaves the form, and closes the question without throwing the draft away.
  await shown(/^收款账号：/).waitFor();
  // Leaves twice. The first round goes back from the form and returns, which brings up the
  // question about the draft. The second closes that question with the back key, leaves by the
  // form's own button and returns; the question must come up again, since the draft is still
  // there.
  for (const left of ['仅入库', '信息带入']) {
    await backKey();
    await shown(left).waitFor({ state: 'hidden' });
    if (left === '信息带入') await open(page.getByLabel('返回').filter({ visible: true }).last());
    await follow('商品入库', '回收');
    await shown('信息带入').waitFor();
  }
  await follow('带入');

  const before = currentWorld().goods.length;
  await page.context().setOffline(true);
  await follow('入库并上架');
  await shown(/网络/).waitFor();
  await page.context().setOffline(false);
  await page.waitForTimeout(1000);
  await shown('入库并上架').dblclick();
  await shown('继续入库').waitFor();
  // The failed try and the double tap together add one bag, not two.
  assert.equal(currentWorld().goods.length, before + 1);

  await follow('回到工作台', '在售商品', '周六收的包');
  await shown('销售开单').waitFor();
  await backKey();
  await shown('销售开单').waitFor({ state: 'hidden' });
  await backKey();
  // As the bag was booked in unpaid, it must also wait among the payments to be made.
  await follow('全部功能', '回收打款');
  await shown('周六收的包').waitFor();
});

test('a small seller photographs a bag, lists it and takes it down again', async (t) => {
  const { page } = await openApp(t);
  const { shown, open, follow, pickPhotos } = handsOn(page);
  await logIn(page, '13800000012');
  await open(page.getByRole('tab', { name: '我的' }));
  await follow('我的商品', '商品入库', '箱包', '上传图片');
  await pickPhotos(() => follow('相册', '确定'));
  await follow('我知道了', /^成色/, '99新/S级');
  await write(page.getByLabel('同行价'), '1200');
  await follow('入库并上架', '确认上架', '查看商品', '下架');
  await shown('下架成功').waitFor();
  // The newest goods are the last in the list, and 1200 yuan are 120,000 fen.
  assert.equal(currentWorld().goods.at(-1)?.peer_price, 120_000);
});
