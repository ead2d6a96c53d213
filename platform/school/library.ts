/*
 * Answers the queries for the article library: its blocks, the lists, the search and the pages of
 * one article. The first answer gives the ids of each block as a comma-separated text, and the
 * list query takes such a text back to fetch the articles. Pictures and dates are worked out from
 * the article's id, so the same article looks alike in the lists and the search.
 */
import {
  getKnowledgeLibrary,
  getOrvaneDetail,
  getOrvaneDetailShare,
  getOrvaneList,
  getZhikuSearch,
} from '@/features/school/api';
import { answer, page } from '../answer';
import { daysAgo } from '../clock';
import { byId, hasWord } from '../records';
import { type Article, articles, blockNames, isFreePage } from './articles';
import { dictionary, schoolPicture } from './contents';

const articleOf = (id: number | string) => byId(articles, id, '文章不存在');
const cardOf = ({ id, title, detail }: Article) => ({
  title,
  sub_title: detail,
  main_photo: schoolPicture(`article-${id}`),
});
/**
 * Six days for each step of the id: article 3 is dated 18 days ago, and a higher id is older.
 */
const dateOf = ({ id }: Article) => daysAgo(id * 6);

// An article's block is the place in blockNames, counted from 0, while the block's own id counts
// from 1. A block without articles gets an empty text.
answer(getKnowledgeLibrary, () => ({
  tabs: ['鉴定字典', 'Orvane'],
  dictionary_ids: dictionary.map(({ id }) => id).join(),
  blocks: blockNames.map((name, place) => ({
    id: place + 1,
    name,
    item_ids: articles.flatMap(({ id, block }) => (block === place ? id : [])).join(),
  })),
}));

answer(getOrvaneList, ({ is_enjoy_vip, ids, ...paging }) => {
  // When ids are given, they alone decide and the member flag is ignored. Otherwise both flags are
  // compared as numbers, so that true equals a 1 sent as text.
  const isAsked = ({ id, isVip }: Article) =>
    ids ? String(ids).split(',').includes(String(id)) : Number(isVip) === Number(is_enjoy_vip);
  const rows = articles.filter(isAsked).map((article) => {
    const { id, title, detail, isVip } = article;
    return {
      id,
      title,
      detail,
      vip: isVip,
      is_enjoy_vip: isVip,
      image: cardOf(article).main_photo,
      created_at: dateOf(article),
    };
  });
  return page(rows, paging);
});

answer(getZhikuSearch, ({ name, ...paging }) => {
  const rows = articles
    .filter(({ title, detail }) => hasWord(name, title, detail))
    .map((article) => ({
      id: article.id,
      ...cardOf(article),
      is_enjoy_vip: article.isVip,
      updated_at: dateOf(article),
    }));
  return page(rows, paging);
});

// All pages are listed, the locked ones too; show tells which may be read. Pictures are numbered
// by the place of the page, from 0.
answer(getOrvaneDetail, ({ id }) => {
  const article = articleOf(id);
  return article.pages.map((_, place) => ({
    title: article.title,
    image: schoolPicture(`page-${article.id}-${place}`),
    show: isFreePage(article, place),
  }));
});

answer(getOrvaneDetailShare, ({ id }) => cardOf(articleOf(id)));
