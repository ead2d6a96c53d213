/*
 * Lists the user's own bid orders, narrowed by order number, status tab and filter drawer, which
 * are sent together with each page request. An open order carries a countdown, and when that ends
 * the loaded row is changed or dropped without a new request.
 */
import { useState } from 'react';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { SearchView3 } from '@/erp/common/list/SearchView';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { Tag, type Tone } from '@/ui/text/Tag';
import { getBidOrderList } from '../api';
import { bidStatus } from '../codes';
import { Countdown } from '../order/Countdown';
import { OrderRow } from '../order/orderCards';
import { STATUS } from '../order/rules';
import type { BidOrder } from '../types';
import { FilterBid } from './FilterBid';

/**
 * Statuses that are not named here get the grey tone where the tag is drawn.
 */
const tones: Record<number, Tone> = { [bidStatus.open]: 'warning', [bidStatus.completed]: 'success' };
/**
 * A tab's id is its position and is later sent as the status. This holds only while `STATUS` has
 * its texts under 1, 2, 3 and so on without a gap, since `Object.values` lists such keys in rising
 * order; 0 is left for "全部".
 */
const tabs = ['全部', ...Object.values(STATUS)].map((title, id) => ({ id, title }));

/** The items that the user has put up for bids. */
export function BidOrderList() {
  const page = usePage();
  const [status, setStatus] = useState(0);
  const { pager, search, drawer } = useSearchedList<BidOrder>({
    failed: 'again',
    focus: 'quiet',
    // The tab "全部" has id 0, which becomes `undefined`, so no status is asked for.
    ask: (paging, filter, order_no) => getBidOrderList({ ...paging, ...filter, order_no, status: status || undefined }),
  });
  // Among open orders an ended one no longer belongs and is dropped. Under another tab it stays
  // and is marked as completed, which changes its tag and takes the countdown away.
  const end = (id: number) =>
    status === bidStatus.open ? pager.drop(id) : pager.change(id, { status: bidStatus.completed });
  return (
    <>
      <SearchView3 {...search} placeholder="请输入订单号" />
      <TopTabs
        tabs={tabs}
        tabClick={({ id }) => {
          setStatus(id);
          pager.reload();
        }}
      />
      <PagedList
        pager={pager}
        empty={<EmptyUi3 url="gavel" msg="暂无竞价订单" top={160} />}
        renderItem={({ item }) => (
          <OrderRow
            order={item}
            mark={<Tag text={STATUS[item.status]} tone={tones[item.status] ?? 'grey'} />}
            onPress={() => skipPage(page, 'BidOrderDetail', { order_no: item.order_no })}
          >
            {item.status === bidStatus.open && (
              <Countdown key={item.id} endTime={item.end_time} onTimeEnd={() => end(item.id)} />
            )}
          </OrderRow>
        )}
      />
      <FilterBid {...drawer} />
    </>
  );
}
