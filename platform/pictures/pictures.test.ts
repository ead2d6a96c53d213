/*
 * Checks the drawn pictures from the outside, by requesting them from the platform and decoding
 * the bytes that come back. The cases cover format and width, codes that a scanner can read, a
 * photo that really appears on a poster, and Chinese glyphs that are really rendered.
 */
import { BinaryBitmap, HybridBinarizer, QRCodeReader, RGBLuminanceSource } from '@zxing/library';
import sharp from 'sharp';
import { shareCodeOf } from '../goods/records';
import { platform } from '../index';
import { currentWorld } from '../server';
import { settings } from '../settings';
import type { Goods } from '../world';
import { bitmap } from './bitmap';
import { words } from './signs';
import { svg } from './studio';

async function load(address: string) {
  const response = await platform.request(address.startsWith('http') ? address : settings.baseUrl + address);
  return { type: response.headers.get('content-type'), picture: sharp(Buffer.from(await response.arrayBuffer())) };
}

const photo = 'pictures/goods/flap-corvelle-black-quilt-gold-0/front.jpg';

// The unknown address is expected to give an ordinary jpeg 800 wide, not an error. The list style
// must match the width of 400 set where pictures are served.
test.each([
  [photo, 'jpeg', 800, false],
  [`${photo}?x-oss-process=style/list-img`, 'jpeg', 400, false],
  ['pictures/label/sale.png', 'png', 720, true],
  ['pictures/nowhere.jpg', 'jpeg', 800, false],
  ['marketplace/introduction.png', 'png', 750, true],
])('%s is a %s, %i wide', async (address, format, width, hasAlpha) => {
  const { type, picture } = await load(address);
  expect(type).toBe(`image/${format}`);
  expect(await picture.metadata()).toMatchObject({ format, width, hasAlpha });
});

/**
 * A function, so that the world is read when the test runs and not while the table is built.
 */
const goodsPoster = () => `h5/goods-poster.jpg?code=${shareCodeOf(currentWorld().goods[0] as Goods)}`;

test.each([
  [() => 'h5/code.png?text=velquor_kefu', 'velquor_kefu'],
  [() => 'h5/exhibition-poster.jpg?id=1', 'id=1'],
  [() => `h5/shop-poster.jpg?id=101&name=${encodeURIComponent('<李 & 王>')}`, 'shop_id=101'],
  [goodsPoster, 'share_goods_code='],
])('a code can be scanned: %#', async (address, text) => {
  const { picture } = await load(address());
  const { data, info } = await picture.greyscale().raw().toBuffer({ resolveWithObject: true });
  // The raw grey image has one byte for each pixel, which the reader takes as brightness without
  // converting it.
  const source = new RGBLuminanceSource(new Uint8ClampedArray(data), info.width, info.height);
  expect(new QRCodeReader().decode(new BinaryBitmap(new HybridBinarizer(source))).getText()).toContain(text);
});

test('a poster shows the photo of its goods', async () => {
  const { picture } = await load(goodsPoster());
  // Written to a buffer first because sharp takes stats from its input, not from the result of a
  // pending extract.
  const top = await picture.extract({ left: 0, top: 0, width: 658, height: 658 }).toBuffer();
  // A plain area would have a deviation near zero.
  expect((await sharp(top).stats()).channels[0]?.stdev).toBeGreaterThan(30);
});

test('Chinese is written in its own signs, not in boxes', async () => {
  const { info } = await sharp(await bitmap(svg(words('一', 200, 240, 100, '#000'), 400), { type: 'png' }))
    .trim()
    .toBuffer({ resolveWithObject: true });
  // This sign is one flat stroke, so trimmed it is far wider than tall; the box for a missing
  // glyph is not.
  expect(info.width).toBeGreaterThan(info.height * 4);
});
