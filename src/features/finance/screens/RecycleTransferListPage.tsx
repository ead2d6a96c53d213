/*
 * Lists the transfers owed or already made to sellers, one tab for each state, with search and a
 * filter drawer. `usePaymentRows` holds the state: it calls the function below with paging, filter
 * and the tab's status, and the function stamps that status on each row. The stamp then decides
 * the button's title and what a tap opens: the transfer dialog for a due row, the voucher sheet
 * for the others. The tapped row is kept as `opened`, and both overlays are drawn from it.
 */
import { View } from 'react-native';
import { cardStyles } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView3 } from '@/erp/common/list/TabView';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList, plainFooter } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { requestRecycleTransferList, requestRecycleTransferListStatistics } from '../api';
import { RecycleTransferFilter } from '../filters';
import { purchases } from '../payments/kinds';
import { PaymentSummary } from '../payments/PaymentSummary';
import { SelectQuitMsgModal } from '../payments/sheets';
import { usePaymentRows } from '../payments/usePaymentRows';
import { PayCustomerComponent, TransferDialog } from '../transfers/TransferDialog';
import { paymentStatus, type RecycleTransferRecord } from '../types';

/** Transfers to the accounts of those who have sold goods to the shop. */
export default function RecycleTransferListPage() {
  // Category and dates are taken out of the filter by name because they must be reshaped before
  // they are sent; all other conditions stay in `filter` and go out as they are.
  const { pager, search, drawer, tabs, opened, open, close, renew, finish } = usePaymentRows<RecycleTransferRecord>(
    async (asked, { category_id, start_time, end_time, ...filter }, transfer_status) => {
      // The named keys follow the spreads and so win over equal keys in them. An empty date or
      // category becomes undefined instead of an empty condition. The times widen the range to
      // whole days: start and end both 2024-05-01 become 2024-05-01 00:00:00 and 2024-05-01
      // 23:59:59, so a range of one day still finds that day's transfers.
      const reply = await requestRecycleTransferList({
        ...asked,
        ...filter,
        transfer_status,
        category_id: category_id || undefined,
        start_time: start_time ? `${start_time} 00:00:00` : undefined,
        end_time: end_time ? `${end_time} 23:59:59` : undefined,
      });
      // Only the tab tells which transfers are due.
      const rows = reply?.data?.data?.map((row) => ({ ...row, status: transfer_status })) ?? [];
      // A missing reply is passed on as it is, so it doesn't look like an empty page. Otherwise
      // the reply and its `data` are copied with only the rows replaced, which keeps any other
      // fields beside the rows.
      return reply && { ...reply, data: { ...reply.data, data: rows } };
    },
    requestRecycleTransferListStatistics,
  );
  // The two overlays exclude each other, since both test the status of the same `opened` row. The
  // `key` makes React build a new dialog for another transfer; without it, pictures uploaded for
  // one seller could still be in the dialog's state for the next.
  return (
    <PageFrame title="回收转账">
      <SearchView {...search} placeholder={purchases.placeholder} />
      <TabView3 {...tabs} tabs={['待转账', '已转账']} />
      <PagedList
        pager={pager}
        empty={<EmptyUi3 msg="暂无数据" />}
        footer={{ ...plainFooter, loading: '加载中' }}
        renderItem={({ item }) => (
          <View style={cardStyles.card}>
            <PaymentSummary kind={purchases} record={item} />
            <View style={cardStyles.foot}>
              <PayCustomerComponent customer={item.customer} />
              <MainButton
                isSmall
                kind={item.status === paymentStatus.due ? 'blue' : 'outlined'}
                title={item.status === paymentStatus.due ? '去转账' : '查看凭证'}
                onPress={() => open(item)}
              />
            </View>
          </View>
        )}
      />
      <RecycleTransferFilter {...drawer} />
      {opened?.status === paymentStatus.due && (
        <TransferDialog
          key={opened.id}
          record={opened}
          onClose={close}
          onRefused={renew}
          onFinish={() => finish(opened)}
        />
      )}
      {opened && opened.status !== paymentStatus.due && (
        <SelectQuitMsgModal kind={purchases} record={opened} onClose={close} />
      )}
    </PageFrame>
  );
}
