import { Hono } from 'hono';
import { bitmap, sendBitmap } from './bitmap';
import { picture } from './index';

/** The styles in which lists ask for a goods photo. */
const listWidths = new Map([
  ['style/list-img', 400],
  ['style/list-img-500', 500],
]);

export const pictures = new Hono();

pictures.get('/:address{.+}', (context) => {
  const address = context.req.param('address');
  const width = address.startsWith('goods/') ? listWidths.get(context.req.query('x-oss-process') ?? '') : undefined;
  context.header('cache-control', 'public, max-age=86400');
  return sendBitmap(context, picture(address), width);
});

/** Draws goods photos before a list asks for them, one at a time. */
export async function drawAhead(urls: string[]) {
  for (const width of [undefined, listWidths.get('style/list-img')]) {
    for (const url of new Set(urls)) await bitmap(picture(url.split('/pictures/')[1] ?? ''), { type: 'jpeg', width });
  }
}
