import type { Samples } from '@test/samples';
import { requestShopDetailNew } from './api';

const callBack = () => undefined;

export const samples: Samples = {
  ShopMainSettingPage: { menu: {}, sheet: { tap: ['AI自动识款'] } },
  EditTextPage: { name: { params: { type: 1, value: '云栖中古' } } },
  EditMoreTextPage: { remark: { params: { value: '底角有轻微磨损，五金保护膜还在。\n客户周五来取。', callBack } } },
  EditPhonePage: { phone: { params: { value: '13800000001', callBack } } },
  ShopEditPage: { own: { params: { shopId: 101 } }, categories: { params: { shopId: 101 }, tap: ['主营品类'] } },
  EditShopRealityPage: {
    filled: {
      params: async ({ ask }) => ({ info: (await ask(requestShopDetailNew, {})).physical_store ?? {}, callBack }),
    },
  },
  BusKindPage: { chosen: { params: { ids: '1,157,', callBack } } },
  SetShop: {
    store: {
      params: async ({ ask }) => {
        const { physical_store: store, category, shop_phone: phone } = await ask(requestShopDetailNew, {});
        return { shop: { ...store, name: store?.physical_name, category, phone, is_physical_store: 1 } };
      },
    },
    categories: { tap: ['主营品类'] },
  },
  reviewRecordList: { reviews: { params: { shopId: 102 } }, none: { params: { shopId: 106 } } },
  ErpMine: { owner: {}, staff: { as: 'staff' } },
};
