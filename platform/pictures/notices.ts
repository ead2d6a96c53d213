import { box, group, line, path } from './paint';
import { svg } from './studio';

/** Each with its colour, and its strokes on a grid of 24. */
const signs: Record<string, [colour: string, strokes: string]> = {
  system: ['#ff8547', 'M4 17H20L18 14V9A6 6 0 0 0 6 9V14ZM10 21H14'],
  trade: ['#028bfe', 'M5 7H19L20 21H4ZM9 10V6A3 3 0 0 1 15 6V10'],
  ident: ['#16bf6d', 'M12 2L20 5V12Q20 19 12 22Q4 19 4 12V5ZM8.5 12L11 14.5L15.5 9.5'],
  event: ['#7a5af8', 'M3 8H21V12H3ZM5 12V21H19V12M12 8V21M12 8Q6 8 7 4Q11 2 12 8Q13 2 17 4Q18 8 12 8'],
};

/** The sign of a kind of notices. */
export function drawNotice(name: string) {
  const sign = Object.hasOwn(signs, name) ? signs[name] : undefined;
  if (!sign) return undefined;
  const [colour, strokes] = sign;
  return svg(path(box(0, 0, 96, 96), colour) + group('translate(24 24) scale(2)', line(strokes, '#fff', 2)), 96);
}
