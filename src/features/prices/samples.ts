/*
 * Lists, for each screen named here, the cases in which it can be shown: the route parameters, the
 * kind of user and the labels to tap. Parameters are either a plain object or a function of the
 * sample world, used where an id or a picture has to be taken from its data. The `Samples` type
 * ties the table together, so a case has to keep to the shape it gives.
 */
import type { Samples } from '@test/samples';

/**
 * Shared by the cases below, so a change here reaches more than one screen.
 */
const bag = { id: 5001, cid: 1, path: 6 };
const category = { id: 1, name: '箱包' };

export const samples: Samples = {
  CheckPriceHome: {
    usual: {},
    newcomer: { as: 'newcomer', params: { isWatch: true } },
    explained: { tap: ['榜单说明'] },
  },
  CheckPriceDetail: {
    usual: { params: bag },
    doubtful: { params: { id: 5040, imgs: [{ id: 5040, title: '', ai_score: 0.6 }], sku: true } },
    unpriced: {
      // Ids are worked out from the place in `world.models`: place 0 is 5001, place 39 is 5040.
      // This takes the first style of category 180. Were there none, `findIndex` would give -1 and
      // the id would be 5000, so the world must hold such a style.
      params: ({ world }) => ({ id: 5000 + world.models.findIndex(({ style }) => style.category_id === 180) + 1 }),
    },
  },
  CheckPriceSearch: {
    usual: { params: { key: '链条包', isFirst: true } },
    found: { params: { key: '链条包', isSearch: true }, hollow: true },
    nothing: { params: { key: '自行车', isSearch: true } },
    filter: { params: { key: '', isCategory: true }, hollow: true },
    box: { params: { key: 'Arche 小号 黑', isChanel: true, isHemers: true }, hollow: true },
  },
  CheckPriceNewSearch: {
    usual: { params: { category, brand: { id: 101, name: 'CORVELLE/珂薇尔' } } },
    brands: { params: { category }, tap: ['品牌'] },
    jewellery: { params: { category: { id: 159, name: '首饰' } }, tap: ['筛选'] },
  },
  CheckPriceCollect: { usual: {}, empty: { as: 'newcomer' } },
  CheckPricePublicDetail: { usual: { params: { id: 101 } } },
  FeedBack: { search: { params: { type: 1, value: '链条包' } } },
  ChanelCamera: { label: {}, box: { params: { isHemers: true } } },
  PriceQueryMiddlePage: { usual: { params: ({ world }) => ({ path: world.goods[0]?.front_pic }) } },
  PriceQueryDetailView: { usual: { params: { id: '1650' } } },
  PriceQueryListView: { usual: {}, series: { tap: ['系列'] }, condition: { tap: ['筛选'] } },
  AiIdentificationListView: {
    usual: { params: ({ world }) => ({ url: world.goods[0]?.front_pic ?? '', category_id: 1 }) },
  },
  AiIdentificationDetailView: { usual: { params: { data: { id: 5005 } } } },
};
