/*
 * Turns the drawings of bags, watches, jewellery, shoes, clothes and accessories into shop
 * pictures, returned as SVG text. `drawGoods` looks up a view by name; the view lays a backdrop,
 * surface or lining and usually sets the drawing on it with `aim`, framed by the numbers in
 * `shots`. `goodsPath` writes a whole request into an address and `goodsAt` reads it back and
 * draws it, so those two must change together.
 */
import { accessories, others } from './accessories';
import { bags } from './bags';
import { closeUps } from './closeUps';
import { clothes } from './clothes';
import { type Look, lettering, seam } from './craft';
import { jewellery } from './jewellery';
import { colours, metals, piece, textures } from './materials';
import { box, cast, ellipse, group, lighter, path, volume } from './paint';
import { shoes } from './shoes';
import { backdrop, ground, surface, svg } from './studio';
import { watches } from './watches';

/**
 * Later tables win if two share a name. The keys become `Shape`, so a new drawing also needs an
 * entry in `shots` before the types agree.
 */
const drawings = { ...bags, ...watches, ...jewellery, ...shoes, ...clothes, ...accessories, ...others };
export type Shape = keyof typeof drawings;

/** Where the camera looks: the floor it stands on (none: it lies), its middle, its size and its finest spot. */
const shots: Record<Shape, { floor?: number; middle: number; zoom?: number; spot: [x: number, y: number] }> = {
  flap: { floor: 600, middle: 392, zoom: 1.14, spot: [400, 492] },
  tote: { floor: 600, middle: 412, zoom: 1.12, spot: [300, 372] },
  handle: { floor: 600, middle: 430, zoom: 1.2, spot: [400, 470] },
  bucket: { floor: 600, middle: 400, zoom: 1.14, spot: [400, 440] },
  backpack: { floor: 600, middle: 400, zoom: 1.2, spot: [330, 480] },
  clutch: { floor: 600, middle: 520, zoom: 1.22, spot: [400, 550] },
  hobo: { floor: 600, middle: 410, zoom: 1.12, spot: [560, 430] },
  camera: { floor: 600, middle: 390, zoom: 1.14, spot: [500, 430] },
  wallet: { floor: 600, middle: 510, zoom: 1.24, spot: [540, 520] },
  round: { middle: 400, spot: [440, 370] },
  chrono: { middle: 400, spot: [440, 400] },
  diver: { middle: 400, spot: [430, 350] },
  square: { middle: 400, spot: [430, 360] },
  jewel: { middle: 400, spot: [420, 360] },
  ring: { middle: 390, zoom: 1.14, spot: [400, 230] },
  necklace: { middle: 400, spot: [400, 600] },
  pearls: { middle: 392, zoom: 1.1, spot: [400, 560] },
  earrings: { middle: 400, spot: [280, 330] },
  bangle: { middle: 410, zoom: 1.1, spot: [400, 570] },
  bracelet: { middle: 396, zoom: 1.24, spot: [400, 560] },
  pump: { floor: 534, middle: 520, zoom: 1.1, spot: [260, 580] },
  sneaker: { floor: 534, middle: 510, zoom: 1.12, spot: [340, 480] },
  loafer: { floor: 534, middle: 540, zoom: 1.12, spot: [360, 550] },
  boot: { floor: 534, middle: 440, zoom: 1.1, spot: [500, 380] },
  jacket: { middle: 370, zoom: 1.18, spot: [400, 400] },
  coat: { middle: 404, zoom: 1.06, spot: [400, 400] },
  dress: { middle: 404, zoom: 1.06, spot: [400, 400] },
  sweater: { middle: 370, zoom: 1.16, spot: [400, 250] },
  scarf: { middle: 404, zoom: 1.06, spot: [400, 404] },
  belt: { floor: 560, middle: 460, zoom: 1.3, spot: [400, 530] },
  sunglasses: { middle: 410, zoom: 1.16, spot: [250, 400] },
  pen: { middle: 400, zoom: 1.2, spot: [500, 330] },
  suitcase: { floor: 604, middle: 384, zoom: 1.16, spot: [400, 320] },
};

/** A thing in the studio; `scene` chooses the backdrop. */
export interface Goods extends Look {
  shape: Shape;
  scene: number;
}

/** Brings a point of the drawing to the middle of the picture. */
const aim = (content: string, [x, y]: readonly [number, number], zoom: number) =>
  group(`translate(400 400) scale(${zoom}) translate(${-x} ${-y})`, content);

/**
 * A drawing gives either one string or a list of parts. `frontOf` joins the parts while `back`
 * takes the first alone, so what shows only from the front has to come in a later part.
 */
const sidesOf = (goods: Goods) => {
  const sides = drawings[goods.shape](goods);
  return typeof sides === 'string' ? [sides, ''] : sides;
};
export const frontOf = (goods: Goods) => sidesOf(goods).join('');

function whole(goods: Goods, content = frontOf(goods)) {
  const { floor, middle, zoom = 1 } = shots[goods.shape];
  // The floor is in the drawing's units, so it must go through the same zoom to stay under the
  // goods: for `flap`, 400 + (600 - 392) * 1.14 puts it at about 637.
  return (
    (floor ? backdrop(goods.scene, 400 + (floor - middle) * zoom) : surface(goods.scene)) +
    aim(content, [400, middle], zoom)
  );
}

/** A watch shows its lid from behind, a bag a pocket. */
function back(goods: Goods) {
  const hex = colours[goods.colour].hex;
  const behind =
    goods.shape in watches
      ? path(ellipse(400, 400, 112), '#b9bdc2') +
        volume(ellipse(400, 400, 112), 26, 0.6) +
        lettering(goods.brand, 400, 396, 20, '#4b4f55') +
        lettering('STAINLESS STEEL', 400, 424, 10, '#4b4f55')
      : seam('M268 486Q400 512 532 486', hex, 3);
  return whole(goods, (sidesOf(goods)[0] ?? '') + behind);
}

/** The maker's label with its number, sewn to the lining. */
function label(goods: Goods) {
  const hex = lighter(colours[goods.colour].hex, 0.08);
  const patch = box(190, 270, 420, 240, 18);
  const tan = '#c59a6b';
  const ink = '#5d3b1e';
  // The lining starts at -90 so that its edge stays out of the picture. The number follows from
  // the goods alone: scene 1 and a brand of eight letters give 4100 + 731 + 776 = 5607.
  return [
    piece(box(-90, -90, 980, 980), hex, goods.finish, 90),
    cast(patch, 10, 0.4),
    piece(patch, tan, 'smooth', 30),
    seam(box(204, 284, 392, 212, 12), tan, 3),
    lettering(goods.brand, 400, 384, 44, ink),
    lettering('MADE BY HAND', 400, 424, 16, ink),
    lettering(`No. ${4100 + goods.scene * 731 + goods.brand.length * 97}`, 400, 462, 20, ink),
  ].join('');
}

/** With the box it came in. */
function set(goods: Goods) {
  const wrap = '#2f4740';
  const lid = box(60, 216, 440, 92, 5);
  const { middle, zoom = 1, floor } = shots[goods.shape];
  // Order is depth: the goods come last and so stand in front of the box. With a floor, y 644 of
  // the drawing lands at 690; without one, the middle of the drawing lands at 470.
  return [
    backdrop(goods.scene, 540),
    ground(284, 610, 470),
    piece(box(70, 240, 420, 370, 5), wrap, 'smooth', 40),
    cast(lid, 5, 0.3),
    piece(lid, lighter(wrap, 0.05), 'smooth', 20),
    lettering(goods.brand, 280, 274, 30, '#dcbc7c'),
    group(
      `translate(510 ${floor ? 690 : 470}) scale(${0.76 * zoom}) translate(-400 ${floor ? -644 : -middle})`,
      frontOf(goods),
    ),
  ].join('');
}

/** Laid on the table. */
const angle = (goods: Goods) => {
  const { middle, zoom = 1 } = shots[goods.shape];
  // `aim` brings the middle to 400 400, the same point the group turns about, so the tilt doesn't
  // push the goods aside.
  return surface(goods.scene + 1) + group('rotate(-14 400 400)', aim(frontOf(goods), [400, middle], zoom * 0.94));
};
/**
 * The fixed zoom of 3 replaces the shape's own, and `spot` is in the drawing's units, so changing
 * `zoom` leaves this view alone.
 */
const detail = (goods: Goods) => surface(goods.scene) + aim(frontOf(goods), shots[goods.shape].spot, 3);

const views = { front: whole, angle, detail, back, label, set, ...closeUps };
export type View = keyof typeof views;

/** The pictures a shop takes of such a thing, the main one first. */
export function viewsOf(shape: Shape): View[] {
  // These lists are what is offered, not a limit: `goodsAt` draws any known view of any known
  // shape.
  if (shape in bags) return ['front', 'back', 'detail', 'angle', 'label', 'set'];
  if (shape in watches) return ['front', 'detail', 'back', 'angle', 'set'];
  if (shape in shoes) return ['front', 'detail', 'label', 'set'];
  return shape in clothes ? ['front', 'detail', 'label'] : ['front', 'detail', 'angle'];
}

export const drawGoods = (goods: Goods, view: View) => svg(views[view](goods));

/**
 * Looks at own keys only, since `in` would also accept inherited names such as `constructor` from
 * an address.
 */
const isOf = <T extends object>(table: T, name?: string): name is Extract<keyof T, string> =>
  Object.hasOwn(table, name ?? '');

/** The address of a picture says all that is drawn: `flap-corvelle-black-quilt-gold-2/front`. */
export function goodsPath({ shape, brand, colour, finish, metal, scene }: Goods, view: View = 'front') {
  // Hyphens separate the parts, so no part may contain one. `goodsAt` reads a single digit as the
  // scene, and gives the brand back in capitals: scene 10 or a brand with a space would not
  // survive the trip.
  return `goods/${[shape, brand.toLowerCase(), colour, finish, metal, scene].join('-')}/${view}.jpg` as const;
}

export function goodsAt(name: string) {
  const [, shape, brand = '', colour, finish, metal, scene, view] =
    /^(\w+)-([a-z]+)-(\w+)-(\w+)-(\w+)-(\d)\/(\w+)$/.exec(name) ?? [];
  // A name that doesn't fit the pattern leaves these undefined and ends here like an unknown word,
  // with undefined for the caller.
  if (
    !isOf(drawings, shape) ||
    !isOf(colours, colour) ||
    !isOf(textures, finish) ||
    !isOf(metals, metal) ||
    !isOf(views, view)
  )
    return;
  return drawGoods({ shape, brand: brand.toUpperCase(), colour, finish, metal, scene: Number(scene) }, view);
}
