/*
 * Builds the web pages that the school's links open: dictionary, brand, broadcasts, newcomers,
 * teaching and a shared article. Apart from the article, each page is a title, a sentence and a
 * list of links made by listPage. Ids come from the query as text and are compared as text, and an
 * unknown one still gives a page.
 */
import { html } from 'hono/html';
import { type Pages, rows } from '../h5/parts';
import { goodsPath, pictureUrl } from '../pictures';
import { kinds } from '../world/categories';
import { articles, isFreePage } from './articles';
import { contents, dictionary, looks, type SchoolContent } from './contents';
import { schoolLives } from './lives';
import { brandsOf, contentRowOf } from './rows';

/**
 * Courses, type 4, open on the index page and single contents on the content page.
 */
const linkTo = ({ id, type, name, introduction, shown }: SchoolContent) => ({
  title: name,
  text: introduction,
  picture: pictureUrl(goodsPath(shown)),
  href: `/pages/content/${type === 4 ? 'index' : 'content'}?id=${id}`,
});

/**
 * The list type is read off rows, so the entries here follow whatever rows accepts. The title
 * serves both the page and its heading.
 */
const listPage = (title: string, text: string, list: Parameters<typeof rows>[0]) => ({
  title,
  body: html`<section><h1>${title}</h1><p>${text}</p></section><section>${rows(list)}</section>`,
});

/** The pages that the school's entries lead to, and a shared article. */
export const libraryPages: Pages = {
  '/pages/school/dictionary': ({ query }) => {
    // A missing or unknown entry falls back to the first one.
    const { name, about, look } = dictionary.find(({ id }) => String(id) === query.entry) ?? dictionary[0];
    // Just subject 1 is listed. The category is found through the look's shape, the same way
    // contents gets its own, so the two agree.
    return listPage(
      `${name}字典`,
      about,
      contents.filter(({ category, subject }) => subject === 1 && category === kinds[looks[look].shape][0]).map(linkTo),
    );
  },
  '/pages/school/brand': ({ query, world }) => {
    // An unknown brand leads to a general title and an empty list. The object found here is also
    // what includes looks for below, by identity, so it has to come from the same world as the
    // result of brandsOf.
    const brand = world.brands.find(({ id }) => String(id) === query.brand);
    return listPage(
      brand?.name ?? '品牌',
      '以这个品牌为样本的课程',
      contents.filter((content) => brand && brandsOf(world, content).includes(brand)).map(linkTo),
    );
  },
  '/pages/school/live': ({ world }) =>
    listPage(
      '全部直播',
      '导师在线讲解，错过可看回放。',
      schoolLives(world).map((live) => ({
        title: live.title,
        text: live.broadcast_start.slice(0, 16),
        picture: live.cover_image,
        href: `/pages/content/content?id=${live.content}`,
      })),
    ),
  '/pages/school/newcomer': () =>
    listPage('新人专享课', '这些课程都可以免费试看。', [
      { title: '¥30 课程优惠券', text: '商学院课程满 199 可用', href: '/pages/coupon/index', more: '去领取 ›' },
      ...contents.filter((content) => contentRowOf(content).is_part_watch_free).map(linkTo),
    ]),
  '/pages/school/teach': () =>
    listPage('申请成为导师', '请联系课程顾问提交资料。', [
      { title: '从业五年以上', text: '鉴定、养护、维修或门店经营' },
      { title: '一节试讲', text: '十五分钟，题目自选' },
    ]),
  '/pages/pavi/index': ({ query }) => {
    // An unknown id shows the first article; the optional access after it covers an empty library.
    const article = articles.find(({ id }) => String(id) === query.id) ?? articles[0];
    // The place is that in the full list of pages, as in the show flag of getOrvaneDetail, so both
    // open the same pages.
    const free = article?.pages.filter((_, place) => isFreePage(article, place)) ?? [];
    return {
      title: 'Orvane 会员文库',
      body: html`<section><h1>${article?.title}</h1>${free.map(([heading, text]) => html`<h2>${heading}</h2><p>${text}</p>`)}</section>`,
    };
  },
};
