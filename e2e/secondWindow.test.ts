import assert from 'node:assert/strict';
import { test } from 'node:test';
import { currentWorld } from '@platform/server';
import { openApp } from './app';
import { handsOn, pullDown, write } from './hands';
import { logIn } from './logIn';

test('a form left open while another window logs in again is saved for the same shop only', async (t) => {
  const { page, openPhone } = await openApp(t);
  const second = await openPhone(page.context());
  const third = await openPhone(page.context());
  const { button, open, tap, sees, follow } = handsOn(page);
  const shopsOf = (name: string) =>
    currentWorld()
      .customers.filter((customer) => customer.name === name)
      .map(({ shop_id }) => shop_id);

  async function enterCustomer(name: string) {
    await open('新增客户');
    await write(page.getByPlaceholder('请输入名字'), name);
    await follow('女', '散客');
  }

  await page.bringToFront();
  await logIn(page, '13800000001');
  await open('进入工作台');
  await open('全部功能');
  await open('客户管理');
  await enterCustomer('何晚晴');
  await pullDown(page);

  await logIn(second, '13800000001');
  await second.getByRole('tab', { name: '首页' }).waitFor();
  await tap('确认提交');
  await page.getByPlaceholder('请输入名字').waitFor({ state: 'detached' });
  assert.deepEqual(shopsOf('何晚晴'), [101]);

  await enterCustomer('顾南枝');
  await logIn(third, '13800000006');
  await third.getByRole('tab', { name: '首页' }).waitFor();
  // The chat's line may have asked just before, and then the notice lies over the button already.
  await button('确认提交').last().tap({ force: true });
  await sees('登录已变更');
  assert.deepEqual(shopsOf('顾南枝'), []);
  await tap('重新加载');
  await follow('我的');
  await sees('陈曼');
  await third.bringToFront();
  await third.reload();
  await handsOn(third).follow('我的');
  await handsOn(third).sees('陈曼');
});

test('a window that stays open over a release is loaded anew when it misses a part', async (t) => {
  const { page } = await openApp(t, { allowedError: /Loading module/ });
  const { open, tap, sees } = handsOn(page);
  await logIn(page, '13800000003');
  await sees('首页');
  // The server has another entry now, and none of the old parts.
  await page.route(/\/static\/js\//, (route) => route.fulfill({ status: 404 }));
  const released = '<script src="/_expo/static/js/web/index-new.js" defer></script>';
  await page.route(/\/$/, (route) => route.fulfill({ contentType: 'text/html', body: released }));
  await open('展会');
  await tap('重新加载');
  await sees('应用已更新');
  await page.unroute(/\/static\/js\//);
  await page.unroute(/\/$/);
  await tap('重新加载');
  await page.getByText('应用已更新').waitFor({ state: 'detached' });
  await open('展会');
  await sees('展会管家微信');
});
