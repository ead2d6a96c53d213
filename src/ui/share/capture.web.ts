import type { Shot } from './picture';

export async function capture(view?: Shot) {
  const root = (view?.current ?? document.body) as unknown as HTMLElement;
  // A browser lets no site draw the pages of another.
  if (root.querySelector('iframe')) throw new Error('The page in the frame would stay white.');
  const { default: html2canvas } = await import('html2canvas-pro');
  const canvas = await html2canvas(root, { useCORS: true });
  return canvas.toDataURL('image/jpeg', 1);
}
