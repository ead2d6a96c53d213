import { type RowsReply, rowsOf } from '@/erp/common/catalogue/useSearchedRows';
import { useRecord } from '@/ui/page/useRecord';

/** The options of a filter that belong to a brand or a category; none without one, or until they have come. */
export function useOptions<T>(id: number | false | null | undefined, ask: (id: number) => RowsReply<T>) {
  return useRecord({ ask: id ? () => ask(id) : undefined, of: [id], read: rowsOf, isQuiet: true }).data ?? [];
}
