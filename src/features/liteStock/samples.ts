import { sampleEstimate } from '@platform/estimates/records';
import { sampleOrder } from '@platform/identifyOrders/samples';
import type { Samples } from '@test/samples';

const as = 'liteSeller';
const [waiting, onSale] = [{ stock_code: 'VQ101855' }, { stock_code: 'VQ100255' }];

export const samples: Samples = {
  PutInGoods: {
    edit: { as, params: onSale },
    listing: { as, params: onSale, tap: ['入库并上架'] },
    category: { as },
    blank: { as, params: { category: { id: 157, name: '腕表' } } },
  },
  MyStockGoodsListView: {
    all: { as },
    filter: { as, tap: ['筛选'] },
    sort: { as, tap: ['排序'] },
    empty: { as: 'newcomer' },
  },
  ChooseGoodsListView: { all: { as } },
  StockGoodsDetailView: {
    onSale: { as, params: onSale },
    waiting: { as, params: waiting, tap: ['店铺电话'] },
    returned: { as, params: { stock_code: 'VQ100455' }, tap: ['关联订单'] },
    tested: { params: ({ world }) => ({ stock_code: sampleOrder(world, 'itemBack').stock_code ?? '' }) },
    estimated: { params: ({ world }) => ({ stock_code: sampleEstimate(world, 'range').stock_code ?? '' }) },
    deleted: { as, params: { stock_code: 'VQ0' } },
  },
};
