import type { Locator, Page } from 'playwright-core';
import { phone } from '../scripts/lib/browser';

type Name = string | RegExp;

/** Taps a field; the keyboard then rises, if the phone has one, and the finger needs a moment to the first key. */
export async function tapInto(field: Locator, position?: { x: number; y: number }) {
  await field.tap({ position });
  await field
    .page()
    .waitForFunction((height) => !('showKeyboard' in window) || innerHeight < height, phone.viewport.height);
  // By the page's own clock, which may be busy.
  await field.evaluate(() => new Promise((resolve) => setTimeout(resolve, 100)));
}

/**
 * Fills a field as people do: a finger's tap, the old text taken away, then key by key, or for Chinese letter by letter
 * until the input method has the word.
 */
export async function write(field: Locator, text: string) {
  const page = field.page();
  const { keyboard } = page;
  await tapInto(field);
  await keyboard.press('Control+End');
  for (const _ of await field.inputValue()) await keyboard.press('Backspace');
  const method = await page.context().newCDPSession(page);
  for (const part of text.match(/\p{Script=Han}+|\P{Script=Han}+/gu) ?? []) {
    if (/\P{Script=Han}/u.test(part)) {
      await keyboard.type(part, { delay: 10 });
      continue;
    }
    for (const letters of ['p', 'pi', 'pin', 'pin y']) {
      const caret = { selectionStart: letters.length, selectionEnd: letters.length };
      await method.send('Input.imeSetComposition', { text: letters, ...caret });
    }
    await method.send('Input.insertText', { text: part });
  }
  await method.detach();
}

/** A finger's way down the screen, beyond the top of what scrolls there. */
export async function pullDown(page: Page) {
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', { x: 195, y: 180 });
  for (let y = 200; y < 700; y += 20) {
    await touch('touchMove', { x: 195, y });
    await page.waitForTimeout(16);
  }
  await touch('touchEnd');
  await finger.detach();
}

/** What a user does with a phone, for all stories. */
export function handsOn(page: Page) {
  const button = (name: Name) => page.getByRole('button', { name, exact: true });
  const shown = (text: Name) => page.getByText(text, { exact: true }).filter({ visible: true }).last();
  const tap = (name: Name) => open(name);

  /**
   * Taps after a pause: the app takes a second screen within a second for a double tap, and drops a tap on what has just
   * come up.
   */
  async function open(door: Name | Locator) {
    const target = typeof door === 'string' || door instanceof RegExp ? button(door).last() : door;
    await target.waitFor();
    await page.waitForTimeout(1000);
    await target.tap();
  }

  /** Answers the album that `ask` opens. */
  async function pickPhotos(ask: () => Promise<void>, count = 1) {
    const [album] = await Promise.all([page.waitForEvent('filechooser'), ask()]);
    await album.setFiles(Array.from({ length: count }, () => 'assets/icon.png'));
  }

  return {
    button,
    shown,
    tap,
    open,
    pickPhotos,
    /** Waits for a text, or a part of one. */
    sees: (text: Name) => page.getByText(text).filter({ visible: true }).first().waitFor(),
    /** Opens one text after the other, button or not. */
    async follow(...texts: Name[]) {
      for (const text of texts) await open(shown(text));
    },
    /** After the same pause, so that the key meets the screen that the last tap opened. */
    async backKey() {
      await page.waitForTimeout(1000);
      await page.evaluate('history.back()');
    },
    /** Fills a picture strip's first place. */
    async addPicture() {
      await tap('添加图片');
      await pickPhotos(() => tap('相册'));
      await page.getByLabel('图片1').first().waitFor();
    },
  };
}
