import type { Samples } from '@test/samples';

export const samples: Samples = {
  selectGoodsCat: { watches: { params: { type: 4, c_id: 157 } } },
};
