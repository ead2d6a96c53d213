import type { Samples, Stage } from '@test/samples';
import { erpGoodsDetail } from '@/erp/common/api';
import { getItemSpuList } from './api';
import type { InboundMode } from './types';

const stored =
  (type: InboundMode, id: number) =>
  async ({ ask }: Stage) => {
    const detail = await ask(erpGoodsDetail, { id });
    for (const key of ['cost_price', 'peer_price', 'agent_price', 'retail_price'] as const) {
      if (detail[key] !== '-') detail[key] = Number(detail[key]) / 100;
    }
    return { type, id, detail };
  };

const recognised =
  (category_id: number) =>
  async ({ ask }: Stage) => {
    const [ai_data] = (await ask(getItemSpuList, { category_id })).data;
    const goods_pic_list = [{ img: ai_data?.media?.official_positive_images ?? '', key: 'photo' }];
    const defaultValue = {
      goods_pic_list,
      peer_price: '21800',
      source: 2,
      warehouse: { id: 2, name: '湖滨门店', code: 'CK0002' },
      customer: {
        id: 4,
        customer_name: '玲珑名品',
        account: { type: 3, bank_name: '招商银行', account_name: '玲珑名品', account_number: '6225880012345678' },
      },
    };
    return { type: 'in' as const, goods_type: 1, category_id, ai_data, defaultValue };
  };

const booked = { id: 100, stock_code: 'VQ100100', goods_code: 'SP100100', category_id: 1, brand_id: 101 };

export const samples: Samples = {
  Inbound: {
    empty: { params: { type: 'in', goods_type: 1 } },
    watch: { params: recognised(157) },
    candidates: { params: recognised(1), tap: ['AI识款'] },
    summary: { params: recognised(1), tap: ['AI识款', '珂薇尔 云拱 小号菱格链条包 酒红色'] },
    unverified: { params: recognised(1), tap: ['同步至贸易售卖', '入库并上架'] },
    pledge: { params: { type: 'in', goods_type: 3 } },
    edit: { params: stored('edit', 100) },
    copy: { params: stored('copy', 200) },
  },
  GoodsOk: {
    synced: { params: { ...booked, type: 'sync', goods_type: 1, erp_ident_card_num: 3 } },
    pledge: { params: { ...booked, goods_type: 3 } },
  },
  SelectErpBrand: { bags: { params: { category_id: 1 } }, adding: { params: { category_id: 1 }, tap: ['添加品牌'] } },
  selectCat: { series: { params: { type: 5, id: 101 } }, brands: { params: { type: 4, c_id: 1 } } },
  SelectSpu: {
    all: {},
    filter: { params: { cateId: 157 }, tap: ['筛选'], hollow: true },
    photo: { params: ({ world }) => ({ url: world.goods[0]?.front_pic }), hollow: true },
  },
};
