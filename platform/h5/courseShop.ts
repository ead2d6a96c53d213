/*
 * Builds fixed list pages for paths of the course platform, each from a title and pairs of name
 * and text. A "#" within a path is part of its key.
 */
import { html } from 'hono/html';
import { pictureUrl } from '../pictures';
import { type Pages, rows } from './parts';

/**
 * Returns a function, so pictureUrl and the rows run at each visit and not while the modules load.
 */
const list =
  (title: string, ...entries: [title: string, text: string][]) =>
  () => ({
    title,
    body: html`<section>${rows(entries.map(([title, text]) => ({ title, text, picture: pictureUrl('brand/velquor.png') })))}</section>`,
  });

/** In the place of the school's shop on the course platform. */
export const courseShopPages: Pages = {
  '/dezuv_clock/clock_list#/clockList': list(
    '打卡',
    ['21 天鉴定打卡', '每天看一组五金细节'],
    ['开店日记', '记录每周的进与销'],
  ),
  '/evaluation_wechat/exerciseList': list('练习', ['箱包刻印辨析', '20 题'], ['腕表机芯入门', '15 题']),
  '/evaluation_wechat/examination/list': list('考试', ['初级鉴定师结业考试', '60 分钟']),
  '/distribute_recruit': list('推广员招募', ['分享课程，获得佣金', '联系课程顾问即可加入']),
};
