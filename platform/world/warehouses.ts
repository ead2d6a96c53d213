export interface Warehouse {
  id: number;
  /** 0: the default warehouse, which every shop has as its own. */
  shop_id: number;
  name: string;
  code: string;
  /** 1 in use, 2 stopped. */
  status: 1 | 2;
  memo: string;
  /** Who may see it; the default one is everybody's. */
  staff_ids: number[];
}

export const makeWarehouses = (): Warehouse[] => [
  { id: 1, shop_id: 0, name: '默认仓库', code: 'CK0001', status: 1, memo: '', staff_ids: [] },
  {
    id: 2,
    shop_id: 101,
    name: '湖滨门店',
    code: 'CK0002',
    status: 1,
    memo: '门店陈列，下班前盘点',
    staff_ids: [1, 11, 12],
  },
  {
    id: 3,
    shop_id: 101,
    name: '城西仓',
    code: 'CK0003',
    status: 1,
    memo: '恒温恒湿，贵重商品存放',
    staff_ids: [1, 11, 13],
  },
  { id: 4, shop_id: 101, name: '展会专柜', code: 'CK0004', status: 2, memo: '去年秋季展会使用', staff_ids: [1] },
  { id: 5, shop_id: 102, name: '静安门店', code: 'CK0005', status: 1, memo: '', staff_ids: [2, 16] },
  { id: 6, shop_id: 103, name: '锦江门店', code: 'CK0006', status: 1, memo: '', staff_ids: [3] },
];
