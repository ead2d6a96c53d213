/*
 * Lists, for screens of this feature, the named states in which they can be shown, each described
 * by optional route params, an account role and the labels to tap in turn. The item screen takes
 * its stock code from the sample world.
 */
import { chainGoods } from '@platform/sources/records';
import type { Samples, Stage } from '@test/samples';

/**
 * Takes the last of the chain's goods, or an empty code if the world has none.
 */
const item = ({ world }: Stage) => ({ stock_code: chainGoods(world).at(-1)?.stock_code ?? '' });

export const samples: Samples = {
  Franchisee: { stores: {}, joining: { tap: ['有关加盟'] }, adviser: { tap: ['专属顾问'] } },
  CommercialDetailView: { usual: { params: item }, poster: { params: item, tap: ['分享', '海报下载'] } },
  StudentStock: { shops: {}, goods: { tap: ['宝贝'], hollow: true }, reminded: { as: 'student' } },
  FinStock: { shops: { as: 'franchisee' } },
  PlessaGoods: { chain: {}, fresh: { params: { enterType: 2, boolStudent: true } } },
  PurchaseFindDetail: { inStock: { params: { id: 1 } }, plain: { as: 'buyer', params: { id: 2 } } },
  PurchaseFindConnect: { usual: { params: { category_id: 1 } } },
  FShopHome: { usual: { as: 'franchisee' } },
  FShopUpdateSetting: { usual: { as: 'franchisee' }, empty: {} },
  FShopSettingAdd: { usual: { as: 'franchisee', tap: ['箱包'] }, shops: { as: 'franchisee', tap: ['请选择店铺'] } },
  LeaseGoodsPage: { leased: { params: { type: 1 } }, newest: { params: { type: 2 } } },
};
