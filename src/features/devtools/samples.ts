/*
 * Gives named parameter sets for two screens, so that ListTests appears filled, empty and with
 * other list components, and ErpWidgets once per part.
 */
import type { Samples } from '@test/samples';

export const samples: Samples = {
  ListTests: {
    pager: { params: { count: 45 } },
    empty: { params: { count: 0 } },
    flat: { params: { list: 'CustomFlatList' }, hollow: true },
    pages: { params: { list: 'PaginationList' }, hollow: true },
  },
  ErpWidgets: {
    filter: { params: { part: '筛选' } },
    form: { params: { part: '表单' } },
    list: { params: { part: '列表' }, waits: true },
    index: { params: { part: '索引' } },
    rows: { params: { part: '商品行' }, hollow: true },
  },
};
