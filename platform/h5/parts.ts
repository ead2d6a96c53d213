import { html } from 'hono/html';
import type { Goods, World } from '../world';

/** What a page of the H5 site is made from: its query and what the platform knows. */
export interface Visit {
  query: Record<string, string>;
  world: World;
  /** The reader, once the app has told the page its login. */
  userId?: number;
}
interface SitePage {
  title: string;
  body: ReturnType<typeof html>;
}
export type Pages = Record<string, (visit: Visit) => SitePage>;

interface Row {
  title: string;
  text: string;
  picture?: string;
  /** A page of the site. */
  href?: string;
  /** At the end of the row. */
  more?: string;
}

export const rows = (list: Row[]) =>
  list.map(({ title, text, picture, href, more = '' }) => {
    const image = picture && html`<img src="${picture}" alt="">`;
    const content = html`${image ?? ''}<span>${title}<small>${text}</small></span><small>${more}</small>`;
    return href ? html`<a class="row" href="#${href}">${content}</a>` : html`<div class="row">${content}</div>`;
  });

export const priceOf = ({ retail_price }: Goods) => `¥${(retail_price / 100).toLocaleString('zh-CN')}`;

/** Goods that the app opens when they are tapped. */
export const goodsGrid = (list: Goods[]) => {
  const tiles = list.map((goods) => {
    const { stock_code, front_pic, goods_title } = goods;
    const message = JSON.stringify({ type: 1111, data: { stock_code } });
    return html`<button data-message="${message}"><img src="${front_pic}" alt=""><span>${goods_title}</span><b>${priceOf(goods)}</b></button>`;
  });
  return html`<div class="grid">${tiles}</div>`;
};

export const onSale = ({ goods }: World) => goods.filter(({ sales_channel }) => sales_channel.includes(1));
