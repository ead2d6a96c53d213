/*
 * Checks the way into the app and out of it: the tabs, a reload and the logout, and a login during
 * which a part of the app fails to load.
 */
import { test } from 'node:test';
import { openApp } from './app';
import { handsOn } from './hands';
import { logIn } from './logIn';

test('a shop owner logs in, sees every tab, comes back after a reload and logs out', async (t) => {
  const { page } = await openApp(t);
  await logIn(page, '13800000001');

  for (const name of ['知识库', '共享仓', '我的', '首页']) {
    await handsOn(page).open(page.getByRole('tab', { name }));
    await page.getByRole('tab', { name, selected: true }).waitFor();
  }
  await handsOn(page).tap('扫一扫识款');
  await page.getByText('AI智能识款').waitFor();

  await page.reload();
  // The tab is there without another login, so the session has outlived the reload.
  await handsOn(page).open(page.getByRole('tab', { name: '我的' }));
  for (const name of ['设置', '退出登录', '退出']) await handsOn(page).tap(name);
  await page.getByPlaceholder('请输入手机号').waitFor();
});

test('a login whose next bundle does not come says so, and goes on when the line is back', async (t) => {
  // openApp fails a story on any script error, so the one provoked here has to be allowed.
  const { page } = await openApp(t, { allowedError: /Loading module .*SignedIn/ });
  await page.route(/SignedIn/, (request) => request.abort());
  // The block only catches later requests, so the page starts anew.
  await page.reload();
  await logIn(page, '13800000003');
  const { sees, tap } = handsOn(page);
  await sees('页面加载失败');
  await page.unroute(/SignedIn/);
  await tap('重新加载');
  await page.getByRole('tab', { name: '首页', selected: true }).waitFor();
});
