/*
 * Answers an address with a drawing: `picture` splits it into a kind and a name, and hands the
 * name to the function that `drawers` keeps for that kind. A drawer gives SVG text, or undefined
 * for a name it doesn't know, and then a plain grey picture takes its place, so the caller gets a
 * string either way.
 */
import { settings } from '../settings';
import { drawBanner } from './banners';
import { drawChain } from './chain';
import { drawCourse } from './course';
import { drawCredit } from './credit';
import { drawEstimate } from './estimates';
import { drawFlag } from './flags';
import { goodsAt } from './goods';
import { drawIdent } from './ident';
import { drawOutline } from './outlines';
import { box, line, linear, path } from './paint';
import { drawPerson } from './people';
import { drawPlace } from './places';
import { drawSchool } from './school';
import { drawBrand, drawCertificate, drawShop, drawSlip, words } from './signs';
import { drawStore } from './stores';
import { svg } from './studio';
import { drawSymbol } from './symbols';

export type { Goods as GoodsPicture, View } from './goods';
export { goodsPath, viewsOf } from './goods';

/** The full address of a picture, for the records of the world: a photo ends in `.jpg`, a sign or a cut-out in `.png`. */
export const pictureUrl = (path: `${string}.${'jpg' | 'png'}`) => `${settings.baseUrl}pictures/${path}`;

/**
 * Kinds that take a number read its leading digits and fall back to 0, so `12x` draws 12 and `abc`
 * draws 0 instead of the grey picture. `cards` falls back to 1.
 */
const drawers: Record<string, (name: string) => string | undefined> = {
  goods: goodsAt,
  man: (name) => drawPerson('man', Number.parseInt(name, 10) || 0),
  woman: (name) => drawPerson('woman', Number.parseInt(name, 10) || 0),
  shop: (name) => drawShop(Number.parseInt(name, 10) || 0),
  store: (name) => drawStore(Number.parseInt(name, 10) || 0),
  // The name itself is what gets drawn, so only 1 to 16 small letters are let through.
  brand: (name) => (/^[a-z]{1,16}$/.test(name) ? drawBrand(name) : undefined),
  certificate: (name) => drawCertificate(Number.parseInt(name, 10) || 0),
  banner: drawBanner,
  chain: drawChain,
  course: drawCourse,
  credit: drawCredit,
  label: (name) =>
    name === 'sale'
      ? svg(path(box(0, 0, 240, 80, 40), '#fff') + words('限时特卖', 120, 55, 42, '#ff4a50', 2), 240, 80)
      : undefined,
  cards: (name) =>
    svg(
      path(box(0, 0, 400, 400), linear('0 #0274f0, 1 #3fb0ff')) +
        path(box(56, 104, 288, 192, 24), '#fff') +
        words(`${Number.parseInt(name, 10) || 1}张`, 200, 206, 80, '#0274f0', 2) +
        words('图片鉴定卡', 200, 262, 34, '#41485d', 2),
      400,
      400,
    ),
  estimate: drawEstimate,
  flag: drawFlag,
  place: drawPlace,
  notice: drawSymbol,
  entry: (name) => drawSymbol(name, true),
  slip: drawSlip,
  school: drawSchool,
  ident: drawIdent,
  outline: drawOutline,
};

const nothing = () =>
  svg(
    path(box(0, 0, 800, 800), linear('0 #f4f5f7, 1 #e8eaee')) +
      line(`${box(290, 320, 220, 180, 18)}M310 480L376 400L424 448L458 416L494 462M440 372h4`, '#c3c8d1', 12),
  );

/** The drawing at an address below the base, as SVG text; a plain one for an address that nothing is drawn for. */
export function picture(address: string) {
  // The address starts at the kind, without the `pictures/` that `pictureUrl` puts in front. The
  // name may hold slashes and ends at the first picture ending:
  // `goods/flap-corvelle-black-quilt-gold-2/front.jpg` gives `goods` and the rest up to `front`.
  // Text after the ending is ignored.
  const [, kind = '', name = ''] = /^\/?(\w+)\/(.+?)\.(?:jpe?g|png)/.exec(address) ?? [];
  const draw = Object.hasOwn(drawers, kind) ? drawers[kind] : undefined;
  return draw?.(name) ?? nothing();
}
