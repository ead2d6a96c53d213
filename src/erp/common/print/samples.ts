import type { Samples } from '@test/samples';

export const samples: Samples = {
  PrintLabel: {
    one: { params: { id: 100 } },
    staff: { as: 'staff', params: { id: 100 } },
  },
};
