import assert from 'node:assert/strict';
import { test } from 'node:test';
import { figuresOf, salesOf } from '@platform/sales/records';
import { currentWorld } from '@platform/server';
import { openApp } from './app';
import { handsOn, tapInto, write } from './hands';
import { logIn } from './logIn';

const [shopId, traineeId, sellerRole, bagId] = [101, 12, 2, 100];
const refused = '暂无此功能权限，请联系管理员开通权限';

test('a seller locks a bag, sells it and takes it back, finance refunds; the seller sees no cost and no door of others', async (t) => {
  const { page, openPhone } = await openApp(t);
  const world = currentWorld();
  const seller = world.staff.find(({ id }) => id === traineeId);
  const bag = world.goods.find(({ id }) => id === bagId);
  assert.ok(seller && bag);
  seller.role_ids = [sellerRole];
  const pieces = () => ({ sellable: bag.available_stock_num, locked: bag.locked_stock_num });
  const sales = () => salesOf(world, shopId).filter(({ goods }) => goods === bag);

  const { button, tap, sees, open, addPicture, backKey } = handsOn(page);
  const cost = new RegExp(`成本价|${(bag.cost_price / 100).toLocaleString('en').replace(',', ',?')}`);
  const seesNoCost = async (text: string | RegExp) => {
    await sees(text);
    assert.doesNotMatch(await page.locator('body').ariaSnapshot(), cost);
  };

  await logIn(page, '13800000004');
  await tap(/^云栖中古/);
  await open('进入工作台');
  await seesNoCost('待办事项');
  await tap('全部功能');
  // The tile's name also tells what waits behind it.
  await button(/销售售后/).waitFor();
  for (const door of ['售后退款', '回收打款', '仓库列表', '仓库商品', '回收站', '库存盘点']) {
    assert.equal(await button(new RegExp(door)).count(), 0, door);
  }

  await open('在售商品');
  await seesNoCost(`编码：${bag.stock_code}`);
  await open(page.getByText(`编码：${bag.stock_code}`));
  await seesNoCost('总库存 1');
  await tap('商品移库');
  await sees(refused);

  await open('商品锁单');
  await tap('确定提交');
  await sees('请选择客户！');
  await open(/^锁单客户/);
  await tap(/苏婉清/);
  await open(/^锁单员工/);
  await tap(new RegExp(seller.staff_name));
  await write(page.getByLabel('成交总价'), '26000');
  // The tap puts the caret before the 0 that stands there.
  await tapInto(page.getByLabel('总定金'), { x: 8, y: 8 });
  await page.keyboard.type('2000');
  assert.equal(await page.getByLabel('总定金').inputValue(), '2000');
  await tap('确定提交');
  await seesNoCost('可售 0 · 锁定 1');
  await tap('返回');
  await button('切换布局').waitFor();
  await tap('返回');

  await open('锁单商品');
  await seesNoCost(`商品编码：${bag.stock_code}`);
  await open(button('去开单').first());
  await tap(/^销售途径/);
  await open(page.getByRole('radio', { name: '到店' }));
  await tap('确认');
  await open(page.getByRole('radio', { name: '无需发货' }));
  await write(page.getByLabel('尾款'), '23500.50');
  assert.equal(await page.getByLabel('成交价').inputValue(), '25500.5');
  await seesNoCost('锁单开单');

  // The line drops at the first try; the second is an impatient double tap.
  await page.context().setOffline(true);
  await tap('确认开单');
  await sees(/网络/);
  await page.context().setOffline(false);
  await button('确认开单').dblclick();
  await page.getByText('锁单开单').waitFor({ state: 'detached' });
  const [sale, ...others] = sales();
  assert.ok(sale);
  assert.deepEqual([sale.order_reality_price, others, pieces()], [2_550_050, [], { sellable: 0, locked: 0 }]);
  await backKey();

  await open('销售订单');
  await seesNoCost(sale.order_no);
  await open(page.getByText(sale.order_no));
  await seesNoCost('零售总价');
  await tap('删除订单');
  await sees(refused);
  await open('发起售后');
  await tap('确认售后');
  await open(/售后单号/);
  await tap('确认收货');
  await addPicture();
  await tap('确定');
  await seesNoCost('售后图片');
  assert.deepEqual(pieces(), { sellable: 1, locked: 0 });
  assert.equal(await button('确认退款').count(), 0);

  const office = await openPhone();
  const owner = handsOn(office);
  await logIn(office, '13800000001');
  await owner.open('进入工作台');
  await owner.tap('全部功能');
  await owner.open('售后退款');
  await owner.sees(`售后单号: ${sale.afterSales[0]?.order_no}`);
  await owner.open(owner.button('确认退款').first());
  await owner.addPicture();
  await owner.tap('确认退款');
  await office.getByText(`售后单号: ${sale.afterSales[0]?.order_no}`).first().waitFor({ state: 'detached' });

  await tap('返回');
  await open(/售后单号/);
  await seesNoCost('退款凭证');
  await sees('售后完成');
  assert.deepEqual(figuresOf(sale), { money: 0, cost: 0, profit: 0 });
});
