import { box, ellipse, group, lighter, line, path } from './paint';
import { svg } from './studio';

/** Each with its colour, and its strokes on a grid of 24. */
const symbols: Record<string, [colour: string, strokes: string]> = {
  bell: ['#ff8547', 'M4 17H20L18 14V9A6 6 0 0 0 6 9V14ZM10 21H14'],
  bag: ['#028bfe', 'M5 7H19L20 21H4ZM9 10V6A3 3 0 0 1 15 6V10'],
  shield: ['#16bf6d', 'M12 2L20 5V12Q20 19 12 22Q4 19 4 12V5ZM8.5 12L11 14.5L15.5 9.5'],
  gift: ['#7a5af8', 'M3 8H21V12H3ZM5 12V21H19V12M12 8V21M12 8Q6 8 7 4Q11 2 12 8Q13 2 17 4Q18 8 12 8'],
  cap: ['#ff8547', 'M12 4L22 9L12 14L2 9ZM6 11.5V17Q12 22 18 17V11.5M22 9V15'],
  store: ['#028bfe', 'M5 3H19L22 9Q19 13 15.5 9.5Q12 13 8.5 9.5Q5 13 2 9ZM4 11V21H20V11M9.5 21V16H14.5V21'],
  search: ['#16bf6d', `${ellipse(11, 11, 8)}M17 17L21.5 21.5`],
  tag: ['#c08a1e', `M3 3H12L21.5 12.5L12.5 21.5L3 12Z${ellipse(8, 8, 0.7)}`],
  clock: ['#7a5af8', `${ellipse(12, 12, 9.5)}M12 6.5V12L15.5 14`],
};

/** White on its colour for a kind of notices; pale, like the app's own tiles, for an entry. */
export function drawSymbol(name: string, isPale = false) {
  const symbol = Object.hasOwn(symbols, name) ? symbols[name] : undefined;
  if (!symbol) return undefined;
  const [colour, strokes] = symbol;
  const [ground, ink] = isPale ? [lighter(colour, 0.89), colour] : [colour, '#fff'];
  return svg(path(box(0, 0, 96, 96), ground) + group('translate(24 24) scale(2)', line(strokes, ink, 2)), 96);
}
