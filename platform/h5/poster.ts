/*
 * Draws scan codes and the posters for courses and shops as SVG text with fixed coordinates. Each
 * poster gets the address for its code from the caller, and codeCells turns it into a path that is
 * scaled to the space left for it.
 */
import { qrCells } from '@/ui/image/qrCells';
import { frontOf } from '../pictures/goods';
import { group } from '../pictures/paint';
import { words } from '../pictures/signs';
import { svg } from '../pictures/studio';
import { courseOf } from './courses';

/** A code to scan, as squares of one unit. */
export function codeCells(text: string) {
  // One cell is one unit, so size is also the width of the drawing. Callers divide the wanted
  // width by it, which keeps the printed code equally large whether the address is short or long.
  const { count, path } = qrCells(text);
  return { size: count, path: `<path d="${path}" fill="#111a34" shape-rendering="crispEdges"/>` };
}

export function drawCode(text: string) {
  const { size, path } = codeCells(text);
  // Two units stay free on each side, the light margin that scanners need. For 25 cells the scale
  // is 600 / 29, about 20.7, and the margin about 41 units.
  const scale = 600 / (size + 4);
  return svg(`<path fill="#fff" d="M0 0h600v600H0z"/><g transform="scale(${scale}) translate(2 2)">${path}</g>`, 600);
}

/** The poster of a course, with the code that leads to it. */
export function drawPoster(id: string, address: string) {
  const { name, teacher, introduction, shown } = courseOf(id);
  const { size, path } = codeCells(address);
  // Lines of 17 characters start at 640 and step by 42, so three of them (640, 682, 724) fit above
  // the teacher at 752. That leaves room for about 51 characters; longer text isn't cut here. An
  // empty introduction matches nothing and gives no lines.
  const lines = introduction.match(/.{1,17}/gu) ?? [];
  return svg(
    [
      '<path fill="#24405f" d="M0 0h658v1066H0z"/><path fill="#fff" d="M32 32h594v1002H32z"/>',
      '<path fill="#eef1f6" d="M32 32h594v470H32z"/>',
      group('translate(329 270) scale(.62) translate(-400 -400)', frontOf(shown)),
      words(name, 72, 580, 36, '#111a34', 1, 'font-weight="bold"'),
      ...lines.map((line, index) => words(line, 72, 640 + index * 42, 27, '#41485d', 1, '')),
      words(`讲师 ${teacher}`, 72, 752, 25, '#858b9c', 1, ''),
      `<g transform="translate(72 800) scale(${190 / size})">${path}</g>`,
      words('Quor商学院', 300, 886, 30, '#028bfe', 1, 'font-weight="bold"'),
      words('扫码开始学习', 300, 934, 26, '#41485d', 1, ''),
    ].join(''),
    658,
    1066,
  );
}

/** The start of a text that users have written, safe inside a drawing. */
const plain = (text: string, length: number) =>
  [...text]
    .slice(0, length)
    .join('')
    .replace(/[<>&]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** The poster of a shop, with the name of the one who shares it. */
export function drawShopPoster(
  { shop_name, introduction }: { shop_name: string; introduction: string },
  sharer: string,
  address: string,
  place = '店铺',
) {
  const { size, path } = codeCells(address);
  // Names and introduction pass through plain, which cuts first and escapes afterwards, so that a
  // code such as "&#38;" isn't cut in half or counted as five characters.
  return svg(
    [
      '<path fill="#fff" d="M0 0h642v892H0z"/><path fill="#24405f" d="M0 0h642v280H0z"/>',
      words('VELQUOR', 321, 72, 22, '#f5d9a0', 8),
      words(plain(shop_name, 12), 321, 160, 46, '#fff', 1, 'text-anchor="middle" font-weight="bold"'),
      words(plain(introduction, 22), 321, 218, 24, '#c9d6e6', 1),
      `<g transform="translate(141 350) scale(${360 / size})">${path}</g>`,
      words(`${plain(sharer, 12)} 邀你来逛`, 321, 784, 30, '#111a34', 1),
      words(`长按或扫码进入${place}`, 321, 832, 24, '#858b9c', 1),
    ].join(''),
    642,
    892,
  );
}
