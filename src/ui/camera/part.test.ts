import { partUnder } from './part';

const view = { width: 300, height: 400 };
const picture = { width: 3000, height: 4000 };
const all = { x: 0, y: 0, ...view };

test.each([
  ['a frame', { x: 30, y: 40, width: 100, height: 50 }, picture, 1, [300, 400, 1000, 500]],
  ['a view that is zoomed in twice', all, picture, 2, [750, 1000, 1500, 2000]],
  ['a view that hides the ends of a long picture', all, { width: 3000, height: 8000 }, 1, [0, 2000, 3000, 4000]],
  ['a frame larger than the picture', { x: -50, y: 0, width: 600, height: 400 }, picture, 1, [0, 0, 3000, 4000]],
])('%s', (_, frame, taken, zoom, expected) => {
  const { originX, originY, width, height } = partUnder(frame, view, taken, zoom);
  expect([originX, originY, width, height]).toEqual(expected);
});
