/*
 * Lists the states in which each marketplace screen is to be shown, by route: its parameters, the
 * user, and the texts to tap after opening. The taps depend on the sample records, so the "7" in a
 * button text has to match the goods listed for shop 1.
 */
import type { Samples } from '@test/samples';

const shop = { authorize_id: 1 };

export const samples: Samples = {
  XianyuShopList: { bound: {}, none: { as: 'dealer' } },
  XianyuShopDetail: { valid: { params: shop }, salesperson: { params: shop, tap: ['开单销售'] } },
  XianYuWebView: { authorize: { params: { url: 'http://localhost:8790/marketplace/partner/authorize' }, waits: true } },
  SetSyncShopRules: { stored: { params: shop }, fresh: { params: { authorize_id: 2 } } },
  XianyuPayPage: { renewal: { params: shop } },
  XianyuPayResult: { opened: { params: { result: true } }, failed: { params: { result: false } } },
  ErpXianYuGoodsList: {
    toList: { params: shop },
    listed: { params: { ...shop, is_sync: 1 } },
    price: { params: { ...shop, is_sync: 1 }, tap: ['全选', '一键改价 7'] },
    shops: { params: {}, hollow: true },
  },
  SyncRecordList: { all: {}, filter: { tap: ['任务类型'] } },
  SyncRecordDetail: { listing: { params: { id: 1 } }, removal: { params: { id: 3 } } },
};
