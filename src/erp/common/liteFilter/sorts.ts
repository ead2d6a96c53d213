/** The orders of a list of stock goods; `id` is sent as `sort_by`. */
export const sorts = [
  { id: '', name: '默认排序' },
  { id: 'in_stock_time.asc', name: '按入库时间升序' },
  { id: 'in_stock_time.desc', name: '按入库时间降序' },
  { id: 'updated_at.asc', name: '按修改时间升序' },
  { id: 'updated_at.desc', name: '按修改时间降序' },
  { id: 'peer_price.desc', name: '按同行价' },
  { id: 'cost_price.desc', name: '按成本价' },
];
