/*
 * Builds the business school's pages: a course with its lessons, a single lesson, the study gift,
 * offline classes and the dictionary. The id in the query leads to a course from courseOf, and
 * shownCourse lays the name, cover and lessons of the matching goods over it. Buying and
 * note-taking are left to the app: buttons carry a JSON message that the site's script posts.
 * Offline classes list only periods that start after now, with college_code 1 standing for the
 * first of the cities.
 */
import { html } from 'hono/html';
import { nowText } from '../clock';
import { courseGoods, periods, subscriptionOf } from '../courses/records';
import { goodsPath, pictureUrl } from '../pictures';
import { dictionary, shownOf } from '../school/contents';
import { sampleVideo } from '../videos';
import type { World } from '../world';
import { courseOf } from './courses';
import { goodsGrid, onSale, type Pages, rows, type Visit } from './parts';

/** Where the school's colleges are, by their codes from 1 on. */
const cities = ['杭州', '广州', '成都', '北京'];

/**
 * Links name the course by different keys, and the first one present wins, in this order. An empty
 * value counts as present; only when all four are missing does the page fall back to course 1.
 */
const idIn = ({ id, cid, resource_id, md5_id }: Record<string, string>) => id ?? cid ?? resource_id ?? md5_id ?? '1';

/**
 * Finds the goods entry under which a course is sold, or undefined if it isn't for sale. The id
 * from the address is text, so both sides are compared as text.
 */
const soldAs = (world: World, id: string) => courseGoods(world).find((goods) => String(goods.id) === id);

/** Asks the app for its checkout, unless the reader has bought the course. */
function buyButton({ world, userId }: Visit, id: string, title = '立即购买') {
  const sold = soldAs(world, id);
  // An unknown reader still gets the button, since a purchase can only be checked with a userId.
  // Once the app has told the page its login, the page is requested again and the button
  // disappears for a course already bought.
  if (!sold || (userId && subscriptionOf(world, userId, sold.id))) return '';
  // The message carries the id found in the goods, not the text from the address, so the app gets
  // it in the type the goods use. The price is kept in hundredths: 19900 is shown as ¥199.
  const message = JSON.stringify({ type: 2001, data: { id: sold.id } });
  return html`<button class="button" data-message="${message}">${title} ¥${(sold.sell_price / 100).toLocaleString('zh-CN')}</button>`;
}

/** Asks the app for the reader's own note. */
const noteButton = (id: string) =>
  Number(id)
    ? html`<button class="button plain" data-message="${JSON.stringify({ type: 2002, data: { id: Number(id) } })}">写笔记</button>`
    : '';

/** What the school sells keeps its own name and cover on its page. */
function shownCourse(world: World, id: string) {
  const course = courseOf(id);
  const sold = soldAs(world, id);
  // The cover of the goods wins even where the names agree and the rest of the course is kept.
  const shown = { ...course, cover: sold?.cover_img_url ?? course.cover };
  if (!sold || sold.name === course.name) return shown;
  // Goods with a name of their own don't take over the lessons of the course their id happened to
  // lead to. Type 4 gets four general lessons, other goods a single one named after themselves.
  const online = sold.type === 4 ? ['准备与工具', '常见样本逐个看', '容易出错的地方', '实战与答疑'] : [sold.name];
  // An offline class has no lessons, so its page leaves out the table of contents.
  const lessons = sold.is_offline_class ? [] : online;
  // Teacher and category still come from the course, so the lesson page can choose matching goods.
  return { ...shown, name: sold.name, introduction: sold.introduction ?? '', lessons };
}

/** The business school: courses, their lessons, gifts and classes, and the course platform's own pages. */
export const schoolPages: Pages = {
  '/pages/content/index': (visit) => {
    const { query, world } = visit;
    const id = idIn(query);
    const course = shownCourse(world, id);
    // Readers see lessons counted from 1 while the link counts from 0. The third lesson reads "第 3
    // 节 · 14 分钟" (8 + 2 * 3) and links to lesson=2; only the first is marked as a free trial.
    const lessons = course.lessons.map((title, index) => ({
      title,
      text: `第 ${index + 1} 节 · ${8 + index * 3} 分钟`,
      href: `/pages/content/content?id=${id}&lesson=${index}`,
      more: index ? '' : '试看',
    }));
    return {
      title: course.name,
      body: html`<section><img class="cover" src="${course.cover}" alt=""><h1>${course.name}</h1>
        <p>${course.introduction}</p><small>讲师 ${course.teacher}</small>${buyButton(visit, id)}</section>
        ${lessons.length ? html`<section><h2>课程目录</h2>${rows(lessons)}</section>` : ''}`,
    };
  },
  '/pages/content/content': (visit) => {
    const { query, world } = visit;
    const id = idIn(query);
    const course = shownCourse(world, id);
    // A missing or non-numeric lesson becomes NaN and then 0, the first lesson.
    const lesson = Number(query.lesson) || 0;
    // Undefined after the last lesson, which drops the link to the next one.
    const next = course.lessons[lesson + 1];
    // Goods on sale in the course's category; each lesson shows the next two of them. Lesson 0
    // takes positions 0 and 1, lesson 1 takes 2 and 3, and the grid is empty once they run out.
    const goods = onSale(world).filter(({ category_id }) => category_id === course.category);
    // Where the index has no lesson, as in a course without lessons, the course's name serves as
    // title. Type 4 shows no buy button here, though its course page does.
    return {
      title: course.lessons[lesson] ?? course.name,
      body: html`<section><video class="cover" src="${sampleVideo}" controls playsinline preload="metadata"></video>
        <h1>${course.lessons[lesson] ?? course.name}</h1><small>${course.name} · ${course.teacher}</small>
        ${soldAs(world, id)?.type === 4 ? '' : buyButton(visit, id)}${noteButton(id)}</section>
        <section><h2>课堂笔记</h2><p>先看整体，再看细节。把实物放在自然光下，从皮面的毛孔和光泽开始，依次检查走线、边油和五金；每一处都拍下来，方便对照样本。</p>
        <p>遇到拿不准的地方不要急着下结论，提交专家复核更稳妥。</p></section>
        <section><h2>课程中的商品</h2>${goodsGrid(goods.slice(lesson * 2, lesson * 2 + 2))}</section>
        ${next ? html`<a class="button" href="#/pages/content/content?id=${id}&lesson=${lesson + 1}">下一节：${next}</a>` : ''}`,
    };
  },
  '/pages/content/study-gift': () => ({
    title: '学习礼包',
    body: html`<section><img class="cover wide" src="${pictureUrl('banner/school.jpg')}" alt=""><h1>学满三节，领取鉴定卡</h1>
      ${rows([
        { title: '完成 1 节课程', text: '获得 20 积分', more: '已完成' },
        { title: '完成 3 节课程', text: '获得专家鉴定卡一张', more: '1 / 3' },
        { title: '提交一份课堂作业', text: '获得线下课程优惠券', more: '未开始' },
      ])}</section><a class="button" href="#/pages/content/index?id=1">继续学习</a>`,
  }),
  '/pages/content/goods-offline': (visit) => ({
    title: '线下课程',
    body: html`<section><img class="cover wide" src="${pictureUrl('banner/school.jpg')}" alt=""><h1>箱包鉴定实操班</h1>
      <p>五天小班教学，每人经手一百件实物。</p>
      ${rows(
        periods(visit.world)
          .filter(({ course_name, start_at }) => course_name === '箱包鉴定实操班' && start_at > nowText())
          .map(({ period, college_code, start_at, end_at, people_count, already_count }) => ({
            title: `第${period}期 · ${cities[college_code - 1]}`,
            text: `${start_at} 至 ${end_at}`,
            more: people_count > already_count ? `余 ${people_count - already_count} 席` : '已满',
          })),
      )}</section>${buyButton(visit, '11', '支付定金')}<a class="button plain" href="#/pages/exam/form">预约报名</a>`,
  }),
  // The course platform's own page, which the home opens as "鉴定字典".
  '/decorate/page/dictionary': () => ({
    title: '鉴定字典',
    body: html`<section><h1>鉴定字典</h1><p>按品类查看真品细节：皮料、走线、五金、机芯与印记。</p></section>
      <section>${rows(
        dictionary.map(({ id, name, about, look }) => ({
          title: name,
          text: about,
          picture: pictureUrl(goodsPath(shownOf(look))),
          href: `/pages/school/dictionary?entry=${id}`,
        })),
      )}</section>`,
  }),
};
