import { useState } from 'react';
import type { Page, Reply } from '@/core/request/endpoint';
import { useRecord } from '@/ui/page/useRecord';

export type RowsReply<T> = Promise<Reply<T[] | Pick<Page<T>, 'data'>>>;

export const rowsOf = <T>(data: T[] | Pick<Page<T>, 'data'>) => (Array.isArray(data) ? data : (data.data ?? []));

/**
 * A list that comes whole and that the server narrows by a keyword; `search` belongs to its search bar. A `live` one is
 * also asked again when the field is left or emptied, and when the screen comes back to the front.
 */
export function useSearchedRows<T>(ask: (keyword: string | undefined) => RowsReply<T>, { live = true } = {}) {
  const [keyword, setKeyword] = useState('');
  const rows = useRecord({ ask: () => ask(keyword || undefined), read: rowsOf, blank: [], focus: live });
  const reload = () => void rows.reload();
  return {
    rows,
    search: {
      value: keyword,
      placeholder: '输入关键词',
      onChangeText: setKeyword,
      onTapSearch: rows.search,
      onBlur: live ? reload : undefined,
      onTapClear() {
        setKeyword('');
        if (live) rows.search();
      },
    },
  };
}
