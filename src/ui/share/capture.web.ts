import type { Shot } from './picture';

/** A screen under another one. */
const covered = "[aria-hidden='true'][style*='display: none']";

export async function capture(view?: Shot) {
  const root = (view?.current ?? document.body) as unknown as HTMLElement;
  // A browser lets no site draw the pages of another.
  if ([...root.querySelectorAll('iframe')].some((frame) => !frame.closest(covered)))
    throw new Error('The page in the frame would stay white.');
  const { default: html2canvas } = await import('html2canvas-pro');
  const { width, height } = root.getBoundingClientRect();
  const scale = window.devicePixelRatio;
  const canvas = document.createElement('canvas');
  // The language chooses the font. A canvas outside the page has none, and would draw wider letters than were laid out.
  canvas.lang = document.documentElement.lang;
  canvas.width = Math.floor(width * scale);
  canvas.height = Math.floor(height * scale);
  // On a phone, questions and sheets are windows of their own, which a picture of the screen doesn't hold.
  const ignoreElements = (element: Element) => element.matches(covered) || (!view && element.ariaModal === 'true');
  await html2canvas(root, { canvas, width, height, scale, useCORS: true, ignoreElements });
  return canvas.toDataURL('image/jpeg', 1);
}
