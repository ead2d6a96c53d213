import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openApp } from './app';
import { handsOn } from './hands';
import { logIn } from './logIn';

test('whoever comes back from a row finds the list where it was', async (t) => {
  const { page } = await openApp(t);
  await logIn(page, '13800000003');
  await handsOn(page).tap('在线鉴定');

  await page.getByText('鉴定案例').scrollIntoViewIfNeeded();
  const row = page.getByText('鉴定用户').first();
  await row.scrollIntoViewIfNeeded();
  const place = await row.boundingBox();
  await handsOn(page).open(row);
  await page.getByText('案例详情').waitFor();
  await handsOn(page).tap('返回');
  await page.getByText('案例详情').waitFor({ state: 'detached' });
  assert.deepEqual(await row.boundingBox(), place);
});

test("the browser's back key closes a screen and stays in the app, also after a reload", async (t) => {
  const { page } = await openApp(t);
  await logIn(page, '13800000003');
  const entry = page.getByRole('button', { name: '在线鉴定', exact: true });
  const heading = page.getByText('鉴定案例');
  for (const isReloaded of [false, true]) {
    if (isReloaded) await page.reload();
    await handsOn(page).open(entry);
    await heading.waitFor();
    await page.evaluate('history.back()');
    await heading.waitFor({ state: 'detached' });
    await entry.waitFor();
    await page.waitForFunction('history.state?.ahead');
  }
});

test('who presses the back key twice on a slow phone stays in the app', async (t) => {
  const { page } = await openApp(t);
  await logIn(page, '13800000003');
  const { open, shown, sees } = handsOn(page);
  await open(page.getByRole('button', { name: '在线鉴定', exact: true }));
  await open(shown('鉴定用户'));
  await sees('案例详情');
  // The second press comes before the app has heard of the first.
  await page.evaluate('history.go(-2)');
  await page.getByText('案例详情').waitFor({ state: 'detached' });
  await sees('鉴定案例');
});

test('a list whose rows come while another screen covers it asks for no further page', async (t) => {
  const { openPhone } = await openApp(t);
  // What of the home is drawn by then differs.
  for (const pause of [0, 50, 100]) {
    const page = await openPhone();
    let asked = 0;
    await page.route(/merchant-trade\/list/, async (route) => {
      asked += 1;
      await page.waitForTimeout(1000);
      await route.continue();
    });
    await logIn(page, '13800000001');
    await page.getByRole('tab').first().waitFor();
    await page.waitForTimeout(pause);
    await page.evaluate(() => globalThis.goPage('ErpGoodsList'));
    await page.getByTestId('goods').nth(9).waitFor({ state: 'attached' });
    await page.waitForTimeout(2000);
    assert.equal(asked, 1);
    await page.close();
  }
});
