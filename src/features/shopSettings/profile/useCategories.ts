import { useRecord } from '@/ui/page/useRecord';
import { getShopCategory } from '../api';

/** The categories that a shop can name as its main ones. */
export const useCategories = () =>
  useRecord({ ask: () => getShopCategory({ page: 1, per_page: 100 }), read: ({ data }) => data });
