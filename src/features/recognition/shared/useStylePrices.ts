import { useRecord } from '@/ui/page/useRecord';
import { getStylePrices } from '../api';

/** What one style sells for; an answer without the style itself holds nothing. */
export const useStylePrices = (spu_id?: number) =>
  useRecord({
    ask: spu_id ? () => getStylePrices({ spu_id }) : undefined,
    of: [spu_id],
    read: (prices) => (prices.detail ? prices : undefined),
  });
