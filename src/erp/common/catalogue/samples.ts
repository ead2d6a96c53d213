import type { Samples } from '@test/samples';

export const samples: Samples = {
  selectGoodsCat: {
    watches: { params: { type: 4, c_id: 157 } },
    series: { params: { type: 5, c_id: 1, id: 101 }, hollow: true },
    styles: { params: { type: 6, c_id: 1, id: 101, pid: 1001 } },
    grades: { params: { type: 8 } },
    categories: { params: { type: 12 } },
    staff: { params: { type: 'staff' }, hollow: true },
    warehouses: { params: { type: 'warehouse' } },
  },
};
