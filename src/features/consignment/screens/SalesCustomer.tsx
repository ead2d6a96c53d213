/*
 * Shows a searchable, filterable list of customers that serves two purposes, decided by one route
 * parameter. As a picker, a tap carries the customer on to a new return; otherwise it opens that
 * customer's detail page. Both targets receive the whole customer record as info, so neither
 * depends on an id alone. The staff list is loaded separately and feeds only the filter drawer.
 */
import { StyleSheet, Text } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { salesCustomerListApi } from '@/erp/common/api';
import { cardStyles } from '@/erp/common/list/cardParts';
import { FigureRow } from '@/erp/common/list/FigureRow';
import { SearchView3 } from '@/erp/common/list/SearchView';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getBindInternalStaffApi } from '../api';
import { CustomerLine } from '../desk/CustomerLine';
import { SalesCustomerFilterModal } from '../parts/filters';
import { useStateList } from '../parts/useStateList';
import { goodsTabs } from '../rules';
import type { DeskCustomer } from '../types';

/** The shops that consign with the desk: to look at, or to choose one for a return. */
export default function SalesCustomer({ route: { params } }: ScreenProps<'SalesCustomer'>) {
  // Only the exact type "select" turns the page into a picker. Opened without parameters, it is
  // the plain list.
  const isPicker = params?.type === 'select';
  const page = usePage();
  // No tabs are given, so there is one list and no counts to ask for.
  const { pager, search, drawer } = useStateList<DeskCustomer>({ ask: salesCustomerListApi });
  const staff = useRecord({
    ask: () => getBindInternalStaffApi(),
    // Renames realname to name and drops the other fields, leaving the drawer plain id and name
    // pairs.
    read: (members) => members.map(({ id, realname }) => ({ id, name: realname })),
    isQuiet: true,
  });

  // The figures on a card are looked up by a built key: a tab whose count is "x" reads x_count
  // from the customer. A new entry in goodsTabs therefore needs a matching field on the record.
  return (
    <PageFrame title={isPicker ? '选择客户退回' : '寄卖客户'}>
      <SearchView3 {...search} placeholder="搜索名称、手机号" />
      <PagedList
        pager={pager}
        renderItem={({ item: info }) => (
          <Touch
            style={cardStyles.card}
            onPress={() => skipPage(page, isPicker ? 'SalesReturnAdd' : 'SalesCustomerDetail', { info })}
          >
            <CustomerLine customer={info}>
              <Text style={styles.link}>{isPicker ? '选择' : '查看详情'}</Text>
              <Icon name="chevron-right" size={28} color={colors.accent} />
            </CustomerLine>
            <FigureRow figures={goodsTabs.map(({ name, count }) => [name, info[`${count}_count`]])} />
          </Touch>
        )}
      />
      <SalesCustomerFilterModal {...drawer} staff={staff.data} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({ link: { ...textStyles.caption, color: colors.accent } });
