import { toQR } from 'toqr';
import { words } from '../pictures/signs';
import { svg } from '../pictures/studio';
import { courseOf } from './courses';

/** A code to scan, as squares of one unit. */
function codeCells(text: string) {
  const cells = toQR(text);
  const size = Math.sqrt(cells.length);
  const squares = [...cells].flatMap((isDark, index) =>
    isDark ? [`M${index % size} ${Math.floor(index / size)}h1v1h-1z`] : [],
  );
  return { size, path: `<path d="${squares.join('')}" fill="#111a34" shape-rendering="crispEdges"/>` };
}

export function drawCode(text: string) {
  const { size, path } = codeCells(text);
  const scale = 300 / (size + 4);
  return svg(
    `<path fill="#fff" d="M0 0h300v300H0z"/><g transform="scale(${scale}) translate(2 2)">${path}</g>`,
    300,
    300,
  );
}

/** The poster of a course, with the code that leads to it. */
export function drawPoster(id: string, address: string) {
  const { name, teacher, introduction } = courseOf(id);
  const { size, path } = codeCells(address);
  const lines = introduction.match(/.{1,16}/gu) ?? [];
  return svg(
    [
      '<path fill="#24405f" d="M0 0h658v1066H0z"/><path fill="#fff" d="M40 40h578v986H40z"/>',
      words('Velquor 商学院', 80, 130, 30, '#028bfe', 2, ''),
      ...(name.match(/.{1,12}/gu) ?? []).map((line, index) =>
        words(line, 80, 220 + index * 64, 46, '#111a34', 1, 'font-weight="bold"'),
      ),
      ...lines.map((line, index) => words(line, 80, 420 + index * 44, 28, '#41485d', 1, '')),
      words(`讲师 ${teacher}`, 80, 640, 28, '#858b9c', 1, ''),
      `<g transform="translate(80 740) scale(${220 / size})">${path}</g>`,
      words('扫码开始学习', 340, 860, 30, '#111a34', 1, ''),
    ].join(''),
    658,
    1066,
  );
}
