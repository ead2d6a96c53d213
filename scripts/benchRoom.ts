/*
 * Measures how quickly a live room answers taps while its chat is flooded. A timer posts messages
 * straight into the current world of this process, so the platform has to run here too, and the
 * page must already be logged in. Meanwhile one loop taps every 3 seconds and notes the memory
 * every 15.
 */
import { chatNameOf, postMessage } from '@platform/chat/records';
import { currentWorld } from '@platform/server';
import type { Page } from 'playwright-core';

const perSecond = 50;
const seconds = 60;

/** Milliseconds from a tap on the shop until its card has been drawn. */
async function timeTap(page: Page) {
  const took = await page.getByRole('button', { name: /人观看/ }).evaluate(async (shop: HTMLElement) => {
    const start = performance.now();
    shop.click();
    do await new Promise(requestAnimationFrame);
    while (!document.querySelector('[aria-label=举报]'));
    // Frame callbacks run before the browser paints, so this timeout lets the card be drawn before
    // the clock stops.
    await new Promise((resolve) => setTimeout(resolve));
    return Math.round(performance.now() - start);
  });
  // Unlike a finger's tap, this one also reaches what has just come up.
  await page.getByLabel('关闭', { exact: true }).dispatchEvent('click');
  return took;
}

/** Floods a live room's chat for a minute, and meanwhile taps and watches the memory. */
export async function benchRoom(page: Page, memory: () => Promise<string>) {
  await page.evaluate(() => globalThis.goPage('LivePlayerListView', { selectedRoomID: 1 }));
  await page.getByLabel('聊天内容').waitFor();
  const start = Date.now();
  let sent = 0;
  const flood = setInterval(() => {
    // Catches up with the clock: after a tick that is 100 ms late, about five messages go out at
    // once.
    while (sent < ((Date.now() - start) / 1000) * perSecond) {
      sent += 1;
      const text = JSON.stringify({ type: 0, role: sent % 5, message: `第${sent}条，这只表还有吗` });
      postMessage(currentWorld(), {
        from: chatNameOf(7 + (sent % 3)),
        to: 'live_1',
        is_group: true,
        body: { type: 'text', text },
      });
    }
  }, 1000 / perSecond);

  const taps: number[] = [];
  const used: string[] = [];
  for (let second = 3; second <= seconds; second += 3) {
    // Counts from the start, so slow taps don't push back the later ones.
    await page.waitForTimeout(Math.max(0, start + second * 1000 - Date.now()));
    taps.push(await timeTap(page));
    if (second % 15 === 0) used.push(await memory());
  }
  clearInterval(flood);
  // The time printed below thus includes any backlog the page still had to show.
  await page.getByText(`第${sent}条`).waitFor();
  taps.sort((one, other) => one - other);
  console.log(`room, ${sent} messages in ${Math.round((Date.now() - start) / 1000)} s:`);
  console.log(
    `  ${taps.length} taps answered in ${taps[taps.length >> 1]} ms at the median, the slowest in ${taps.at(-1)} ms`,
  );
  console.log(`  in use every 15 s: ${used.join(', ')}`);
}
