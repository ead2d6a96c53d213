import { html } from 'hono/html';
import { type Pages, rows } from '../h5/parts';
import { pictureUrl } from '../pictures';
import { projectGroups } from './catalogue';

/** The course platform's page about care, which the mine tab opens. */
export const carePages: Pages = {
  '/decorate/page/care': () => ({
    title: '养护服务',
    body: html`<section><img class="cover wide" src="${pictureUrl('banner/care.jpg')}" alt=""><h1>奢侈品养护</h1>
      <p>清洁、补色与翻新。在 App 首页点「奢品养护」下单，也在那里查看养护订单。</p></section>
      ${projectGroups.map(
        ({ name, sub = [] }) =>
          html`<section><h2>${name}</h2>${rows(
            sub.map(({ name: title, desc: text = '', nurse_level }) => ({
              title,
              text,
              more: `¥${(nurse_level?.[0]?.b_end_price ?? 0) / 100}`,
            })),
          )}</section>`,
      )}`,
  }),
};
