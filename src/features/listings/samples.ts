import { type Goods, sampleGoods } from '@platform/world';
import type { Samples, Stage } from '@test/samples';

/** Begins with one more goods item in the shop, which has these facts. */
const having =
  (facts: Partial<Goods>) =>
  ({ world }: Stage) => {
    Object.assign(sampleGoods(world, 4217, { pieces: [[1, 1, 0]] }), facts);
    return {};
  };

export const samples: Samples = {
  QuorGoodsListPage: {
    all: {},
    offShelf: { params: having({ is_sync_trade: 1, goods_status_v2: 1 }), tap: ['未上架'] },
    service: { tap: ['鉴定服务'] },
    batch: { tap: ['批量操作'] },
  },
  SyncGoodsListPage: {
    ready: { tap: ['全选'] },
    lacking: { params: having({ peer_price: 0 }), tap: ['不可同步'] },
    warehouses: { tap: ['默认仓库'] },
  },
};
