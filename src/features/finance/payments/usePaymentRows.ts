import { useState } from 'react';
import type { Page, Reply } from '@/core/request/endpoint';
import type { FilterDrawerResult } from '@/erp/common/filter/types';
import { useCounts } from '@/erp/common/list/useCounts';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import type { PageParams } from '@/ui/list/pager';
import type { PaymentRecord, StatusCounts } from '../types';

type Asked = PageParams & { keyword?: string };

/** Payments in two tabs, due and made, with the one whose sheet is open. */
export function usePaymentRows<T extends PaymentRecord>(
  ask: (asked: Asked, filter: FilterDrawerResult, tab: number) => Promise<Reply<Page<T>>>,
  count: (query: object) => Promise<Reply<StatusCounts>>,
) {
  const [tab, setTab] = useState(0);
  const [opened, setOpened] = useState<T>();
  const [counts, recount] = useCounts<StatusCounts>();
  const list = useSearchedList<T>({
    ask: (paging, filter, keyword) => {
      if (paging.page === 1) recount(count({}));
      return ask({ ...paging, keyword }, filter, tab);
    },
  });
  const { pager } = list;
  return {
    ...list,
    opened,
    open: setOpened,
    close: () => setOpened(undefined),
    /** A colleague may have paid it. */
    renew: () => pager.refresh(),
    /** Another payment may have been opened since; the row goes at once, in case the list can't be loaded. */
    finish({ id }: T) {
      setOpened((current) => (current?.id === id ? undefined : current));
      pager.setRows((rows) => rows.filter((row) => row.id !== id));
      pager.reload();
    },
    tabs: {
      tabIndex: tab,
      tabNum: [counts?.status_0, counts?.status_1],
      onTap(index: number) {
        setTab(index);
        pager.reload();
      },
    },
  };
}
