import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { openApp } from './app';
import { handsOn } from './hands';
import { logIn } from './logIn';

/** For how many milliseconds this button is seen before a tap reaches it. */
async function restOf(page: Page, name: string) {
  const rest = await page.waitForFunction(
    (text) => {
      const button = [...document.querySelectorAll('button')].findLast(
        (one) => one.textContent === text && one.checkVisibility({ visibilityProperty: true, opacityProperty: true }),
      );
      if (!button || button.getBoundingClientRect().y >= innerHeight) return 0;
      button.dataset.seen ??= String(performance.now());
      let isFree = false;
      const end = new AbortController();
      document.addEventListener(
        'click',
        (event) => {
          isFree = true;
          event.stopPropagation();
        },
        { capture: true, signal: end.signal },
      );
      button.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }));
      button.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }));
      end.abort();
      return isFree && performance.now() - Number(button.dataset.seen);
    },
    name,
    { polling: 'raf' },
  );
  return Number(await rest.jsonValue());
}

test('the second of two quick taps presses nothing on the screen, question or sheet that the first has brought', async (t) => {
  const { page } = await openApp(t);
  const { tap } = handsOn(page);
  await logIn(page, '13800000001');
  await page.getByRole('tab').first().waitFor();
  await page.evaluate(() => globalThis.goPage('ErpGoodsDetail', { id: 100 }));
  const steps: [tap: string, brings?: string, rest?: number][] = [
    ['下架', '取消'],
    ['取消'],
    ['编辑', '保存'],
    // It comes into sight near the end of the sheet's way up.
    ['添加商品图片', '相册', 100],
    ['取消'],
    ['返回', '销售开单'],
  ];
  // Less than 0.3 s, as a busy page looks late.
  for (const [first, next, least = 200] of steps) {
    const [rest] = await Promise.all([next ? restOf(page, next) : least, tap(first)]);
    assert.ok(rest >= least, `${next} could be pressed after ${rest} ms`);
  }
});

test('a double tap on the cross of goods leaves those that come up to it, and one on a plus counts twice', async (t) => {
  const { page } = await openApp(t);
  const { button } = handsOn(page);
  await logIn(page, '13800000001');
  await page.getByRole('tab').first().waitFor();
  await page.evaluate(() => globalThis.goPage('OpenOrderPage', { id: 200 }));
  const crosses = button('删除商品');
  await crosses.nth(1).waitFor();
  await page.waitForTimeout(1000);
  await button('增加').first().dblclick();
  await page.getByText('3', { exact: true }).waitFor();
  await crosses.first().dblclick();
  assert.equal(await crosses.count(), 1);
});
