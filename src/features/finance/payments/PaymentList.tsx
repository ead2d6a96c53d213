/*
 * One screen serves refunds and purchases alike: `kind` supplies the texts, the requests and the
 * filter drawer, while usePaymentRows holds the tab, the rows and the opened record. The button on
 * a card opens its record, and the record's status picks the sheet: one for paying while it is
 * due, otherwise one that only shows the payment. Paying takes the row out through `finish`; a
 * refusal refreshes the list through `renew`.
 */
import { View } from 'react-native';
import type { FilterSelection } from '@/erp/common/filter/types';
import { cardStyles } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView3 } from '@/erp/common/list/TabView';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { withCopies } from '../filters';
import { PayeeView } from '../PayeeView';
import { type PaymentRecord, paymentStatus } from '../types';
import type { PaymentKind } from './kinds';
import { PaymentSummary } from './PaymentSummary';
import { PaySheet, SelectQuitMsgModal } from './sheets';
import { usePaymentRows } from './usePaymentRows';

/** The payments of one kind. A card goes by its own `status`: the rows of the last tab stay until the next have come. */
export function PaymentList<T extends PaymentRecord>({
  kind,
  selectData,
}: {
  kind: PaymentKind<T>;
  /**
   * Goes to the drawer alone; the list request takes its filter from what the hook passes in.
   */
  selectData?: FilterSelection;
}) {
  // `Filter` needs its capital, because JSX takes a lower-case name for a built-in element.
  const { verb, Filter } = kind;
  // `status` comes last in the spread, so neither paging nor a filter field can override the tab.
  // The hook passes its tab index here: 0 for the first tab, 1 for the second.
  const { pager, search, drawer, tabs, opened, open, close, renew, finish } = usePaymentRows<T>(
    (asked, filter, status) => kind.list({ ...asked, ...withCopies(filter), status }),
    kind.count,
  );
  // The key on PaySheet forces fresh state when another record is opened. `onFinish` holds the
  // record its sheet was drawn for, which lets `finish` tell it from one opened since.
  return (
    <PageFrame title={kind.title}>
      <SearchView {...search} placeholder={kind.placeholder} />
      <TabView3 {...tabs} tabs={[`待${verb}`, `已${verb}`]} />
      <PagedList
        pager={pager}
        renderItem={({ item }) => (
          <View style={cardStyles.card}>
            <PaymentSummary kind={kind} record={item} />
            <View style={cardStyles.foot}>
              <PayeeView payee={item} />
              <MainButton
                isSmall
                kind={item.status === paymentStatus.due ? 'blue' : 'outlined'}
                title={item.status === paymentStatus.due ? `确认${verb}` : `查看${verb}信息`}
                onPress={() => open(item)}
              />
            </View>
          </View>
        )}
      />
      <Filter {...drawer} selectData={selectData} />
      {opened?.status === paymentStatus.due && (
        <PaySheet
          key={opened.id}
          kind={kind}
          record={opened}
          onClose={close}
          onRefused={renew}
          onFinish={() => finish(opened)}
        />
      )}
      {opened && opened.status !== paymentStatus.due && (
        <SelectQuitMsgModal kind={kind} record={opened} onClose={close} />
      )}
    </PageFrame>
  );
}
