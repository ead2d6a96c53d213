import { getYearCodeList } from '@/features/estimates/api';
import { useRecord } from '@/ui/page/useRecord';

/** The year codes of a brand; `ensure` asks again for a list that has failed to come. */
export function useYearCodes(brand_id: number | undefined, category_id: number | undefined) {
  const record = useRecord({
    ask: brand_id ? () => getYearCodeList({ per_page: 300, page: 1, brand_id, category_id }) : undefined,
    of: [brand_id, category_id],
    blank: [],
  });
  return { list: record.data ?? [], ensure: () => record.failure && record.reload() };
}
