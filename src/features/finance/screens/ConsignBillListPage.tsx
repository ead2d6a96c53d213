/*
 * Shows settlement notes as a paged list with a search box. useSearchedList ties the box to the
 * pager and asks for the pages through `ask`, and PagedList draws the rows as cards. Tapping a
 * card passes on just the note's id, not the note.
 */
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { NumberLine, OpeningCard } from '@/erp/common/list/cardParts';
import { SearchView4 } from '@/erp/common/list/SearchView';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { consignPaymentNoteList } from '../api';
import { NoteFacts } from '../settlement/NoteFacts';
import type { ConsignNote } from '../types';

/** The settlement notes, the newest first; a tap opens one. */
export default function ConsignBillListPage() {
  const page = usePage();
  const { pager, search } = useSearchedList<ConsignNote>({
    // There is no filter drawer on this screen, so the second argument goes unused. The default
    // applies while no keyword is given, so the request has a string in any case.
    ask: (paging, _, keyword = '') => consignPaymentNoteList({ ...paging, keyword }),
  });
  return (
    <PageFrame title="结款明细">
      <SearchView4 {...search} placeholder="编码、客户、员工、单号" />
      <PagedList
        pager={pager}
        renderItem={({ item }) => (
          <OpeningCard onPress={() => skipPage(page, 'ConsignOrderDetailPage', { id: item.id })}>
            <NumberLine label="结款单号：" number={item.order_no} />
            <NoteFacts hasVouchers note={item} />
          </OpeningCard>
        )}
      />
    </PageFrame>
  );
}
