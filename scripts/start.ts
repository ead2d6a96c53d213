import './lib/settings';
import { servePlatform } from '@platform/serve';
import { sampleAccounts } from '@platform/world';
import { toQR } from 'toqr';
import { startApp } from './lib/devServer';

/** Two rows of the code in one row of text, light on dark. */
function drawCode(text: string) {
  const cells = toQR(text);
  const size = Math.sqrt(cells.length);
  const isDark = (x: number, y: number) => Boolean(x >= 0 && x < size && y >= 0 && y < size && cells[y * size + x]);
  const range = (from: number, to: number, step: number) =>
    Array.from({ length: Math.ceil((to - from) / step) }, (_, index) => from + index * step);
  return range(-2, size + 2, 2)
    .map((y) =>
      range(-2, size + 2, 1)
        .map((x) => '█▄▀ '[Number(isDark(x, y)) + 2 * Number(isDark(x, y + 1))])
        .join(''),
    )
    .join('\n');
}
