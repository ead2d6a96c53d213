import type { Samples } from '@test/samples';

export const samples: Samples = {
  QuorGoodsListPage: { all: {}, service: { tap: ['鉴定服务'] }, batch: { tap: ['批量操作'] } },
  SyncGoodsListPage: { ready: { tap: ['全选'] }, lacking: { tap: ['不可同步'] }, warehouses: { tap: ['默认仓库'] } },
};
