/*
 * Follows two consigned pieces between a shop's phone and the desk of the chain, each logged in
 * with its own account. The two sides meet only through the platform: the desk finds the shipment
 * by its parcel number, and each waits on its screen for what the other has done. The order of the
 * steps therefore can't be changed freely. At the end the stock records show where each piece is.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { consignments } from '@platform/consignment/records';
import { currentWorld } from '@platform/server';
import type { Locator, Page } from 'playwright-core';
import { openApp } from './app';
import { handsOn, write } from './hands';
import { logIn } from './logIn';

const parcel = 'SF900000001';

async function atWorkbench(page: Page, number: string) {
  const hands = handsOn(page);
  const { follow, open, shown, backKey, pickPhotos } = hands;
  async function type(field: Locator, text: string) {
    // A closing dialog first lets go of the focus.
    await page.waitForTimeout(1000);
    await write(field, text);
  }
  await logIn(page, number);
  await open(page.getByRole('tab', { name: '我的' }));
  await follow('工作台', '全部功能');
  return {
    ...hands,
    // The same placeholder may also stand on a screen beneath, so only visible fields count.
    fill: (placeholder: string, text: string) =>
      type(page.getByPlaceholder(placeholder).filter({ visible: true }).first(), text),
    /** The back key, on the screen that shows this text. */
    async leave(text: string) {
      // The first wait keeps the key from hitting an earlier screen, the last keeps the next step
      // from starting on this one.
      await shown(text).waitFor();
      await backKey();
      await shown(text).waitFor({ state: 'hidden' });
    },
    // The taps are given by the caller because the album wants a `确定` the first time and none
    // later.
    async addVoucher(...taps: string[]) {
      await follow('上传凭证');
      await pickPhotos(() => follow(...taps));
      await page.getByLabel('图片1', { exact: true }).waitFor();
    },
    async scan(door: string, code: string) {
      await open(door);
      const field = page.getByPlaceholder('或输入编码');
      const question = shown(/相机权限$/);
      // Either the field or the question about the camera comes up, so this waits for whichever is
      // first and answers only if it was the question.
      await field.or(question).waitFor();
      if (await question.isVisible()) await open('确定');
      await type(field, code);
      await open('确定');
    },
  };
}

test('a shop consigns two pieces to the chain, whose desk stores them and sends one back', async (t) => {
  const { page, openPhone } = await openApp(t);
  const shop = await atWorkbench(page, '13800000001');
  // Taken once and read again later, which works because the platform changes these lists in
  // place.
  const books = consignments(currentWorld());
  const ordersBefore = books.orders.length;

  await shop.follow('Plessa寄卖', '商品寄出', '新建寄出单', '创建并发货');
  await shop.sees('请输入寄出单名称');
  await shop.fill('请输入10个字符', '周六寄卖');
  await shop.follow('+ 添加商品');
  // A locator is looked up anew at each use, so this stands for the codes visible at that moment.
  const offered = page.getByText(/^编码：/).filter({ visible: true });
  await shop.open(offered.nth(0));
  await offered.nth(1).click();
  await shop.follow('确认', '确定');
  await shop.fill('输入结算价', '4321');
  await page.waitForTimeout(1000);
  await shop.shown('创建并发货').dblclick();
  await shop.sees('共 2 件商品');
  assert.equal(books.orders.length, ordersBefore + 1);
  // The last two lines belong to the new order. The price check confirms that the first is the one
  // whose price was typed: 4321 yuan are 432,100 fen.
  const [returned, kept] = books.lines.slice(-2);
  assert.ok(returned && kept);
  assert.equal(returned.settle_price, 432_100);

  await shop.fill('请扫描或点击输入快递单号', parcel);
  await shop.follow('确认发货');
  await shop.sees('6225880100002601');
  await page.context().setOffline(true);
  await shop.follow('确认');
  await shop.sees(/网络/);
  await page.context().setOffline(false);
  // The failed try has to leave the shipment unsent, so the same two taps can be made again.
  await shop.follow('确认发货', '确认');
  await shop.sees('待签收 2');
  await shop.leave('新建寄出单');

  const desk = await atWorkbench(await openPhone(), '13800000016');
  await desk.follow('寄卖入库');
  await desk.scan('扫码签收', 'SF1');
  await desk.sees('未找到该物流单号对应的寄出单');
  await desk.scan('扫码签收', parcel);
  await desk.follow('确认签收');
  await desk.sees('请上传凭证');
  await desk.addVoucher('相册', '确定');
  await desk.follow('确认签收', '确定', '确认入库', '确定');
  await desk.sees('出售中 2');
  await desk.leave('签收凭证');
  await desk.sees('已入库 3');
  await desk.leave('扫码签收');

  const owner = currentWorld().shops.find(({ id }) => id === returned.order.shop_id);
  await desk.follow('寄卖退回', '新增退回', String(owner?.shop_name), '添加商品');
  // The desk knows the piece by the code of the chain's copy, while the shop later sees it under
  // its own code.
  await desk.follow(new RegExp(`^编码：${returned.copy?.stock_code}`), '确认', '确定', '确认提交', '确定');
  await desk.sees('待确认 2');

  await shop.follow('Plessa寄卖', '商品退回', '¥4,321');
  await shop.sees(returned.goods.stock_code);
  await shop.follow('确认无误', '确定');
  await shop.sees('等待Plessa退回商品发货');

  await desk.follow('¥4,321');
  await desk.addVoucher('相册');
  await desk.follow('确认发货');
  await desk.sees('请填写快递单号');
  await desk.fill('请扫描或点击输入快递单号', 'SF1');
  // Ships under a wrong number first, so that correcting it is tried too; the shop must then see
  // the corrected one.
  await desk.follow('确认发货', '修改单号');
  await desk.scan('扫描快递单号', 'SF900000002');
  await desk.follow('确认提交');
  await desk.sees('物流单号修改成功');

  await shop.leave('退回详情');
  await shop.follow('SF900000002', '退回物流');
  await shop.sees('寄出物流单号：SF900000002');
  // Each piece is available in just one place: the returned one at the shop (1, 0), the kept one
  // at the chain (0, 1).
  assert.deepEqual(
    [returned.goods, returned.copy, kept.goods, kept.copy].map((goods) => goods?.available_stock_num),
    [1, 0, 0, 1],
  );
});
