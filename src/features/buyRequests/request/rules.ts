import { commaList, readJson } from '@/core/format/text';
import { secondToNow6 } from '@/core/format/time';
import { ownPicture } from '@/core/links/hosts';
import { requestStatus } from '../codes';
import type { BuyRequest, BuyRequestStyle, Poster, Terms } from '../types';

/** When goods are to be sent; a request or a quote may leave it open. */
export const daysText = (days?: number) => (days ? `${days}天内` : '-');
export const dateList = [3, 7, 15].map((id) => ({ id, name: daysText(id) }));
export const dateList2 = [1, 4, 7, 30, 90].map((id) => ({ id, name: `${id}天` }));

export const lookups = 3;
export const boothSize = (isMember: unknown) => (isMember ? 10 : 4);
/** The photos of a request or a quote, whose author's phone has named their addresses. */
export const photosOf = ({ image }: Pick<Terms, 'image'>) => commaList(image).filter(ownPicture);
export const largePhoto = (url: string) => `${url}?x-oss-process=style/preview-iden`;

export const titleOf = ({ brand_name, series_name, size, color, material }: BuyRequest) =>
  [brand_name, series_name, size, color, material].filter(Boolean).join(' ');
export const styleName = ({ series }: BuyRequestStyle) =>
  [series?.brand?.name, series?.other_name || series?.name].filter(Boolean).join(' ');
export const pictureOf = ({ shop_image, avatar }: Poster) => commaList(shop_image)[0] ?? avatar;

const daysUntil = (time: string) => secondToNow6(time) / 86_400;

export const isOpen = ({ status, purchase_validity_time }: BuyRequest) =>
  status === requestStatus.open && daysUntil(purchase_validity_time) > 0;
export const endText = (time: string) => (daysUntil(time) > 1 ? `${Math.floor(daysUntil(time))}天后结束` : '今天结束');
export const ageText = (time: string) => (-daysUntil(time) > 1 ? `${Math.floor(-daysUntil(time))}天前` : '今天');

/** What a price field keeps of the typed text. */
export const priceInput = (text: string) =>
  /^\d*(\.\d{0,2})?/.exec(
    text
      .replace(/^[^\d.]/, '')
      .replace(/^0+(?=\d)/, '')
      .replace(/^\./, '0.'),
  )?.[0] ?? '';

/** Anyone can write a link, so it gives plain texts, and no picture of another host. */
function linkedStyle(text: string): BuyRequestStyle | undefined {
  const style = (readJson(text) ?? readJson(decodeURIComponent(text))) as BuyRequestStyle | undefined;
  const { series } = style ?? {};
  return (
    style && {
      ...style,
      cumulative_series_count: Number(style.cumulative_series_count) || 0,
      series: series && { ...series, series: ownPicture(String(series.series)) ?? '' },
    }
  );
}

/** The style of a route; a link that holds none counts as no style. */
export function readStyle(item: BuyRequestStyle | string | undefined) {
  try {
    const style = typeof item === 'string' ? linkedStyle(item) : item;
    return style?.series_id ? style : undefined;
  } catch {
    return undefined;
  }
}
