/*
 * Draws the exhibition poster as one SVG: banner, title, the code for the share link and a
 * caption. Pictures are nested as base64 data, so their own markup can't break the outer one.
 */
import { drawCode } from '../h5/poster';
import { picture } from '../pictures';
import { box, path } from '../pictures/paint';
import { words } from '../pictures/signs';
import { svg } from '../pictures/studio';
import { exhibitionGoods, exhibitionName, shareUrl } from './catalogue';

const inset = (drawing: string, x: number, y: number, width: number, height: number) =>
  `<image x="${x}" y="${y}" width="${width}" height="${height}" href="data:image/svg+xml;base64,${Buffer.from(drawing).toString('base64')}"/>`;

export function drawExhibitionPoster(id: unknown) {
  // An id that matches no goods still gets a poster, under the exhibition's name.
  const title = exhibitionGoods.find((goods) => goods.id === Number(id))?.title ?? exhibitionName;
  return svg(
    path(box(0, 0, 750, 1000), '#fff') +
      inset(picture('banner/exhibition.jpg'), 0, 0, 750, 300) +
      words(title, 375, 410, 52, '#111a34', 2) +
      inset(drawCode(shareUrl(id)), 195, 480, 360, 360) +
      words('扫码查看展会', 375, 910, 30, '#858b9c', 2),
    750,
    1000,
  );
}
