/*
 * Lets the user pick a customer from a searchable list and hands the choice to the `callback` of
 * the route. A tap loads the customer's detail first, since the accounts come with it. If the
 * caller wants an account and the customer has some, a sheet offers them; otherwise the page hands
 * back at once with a null account. Every way of choosing ends in `handBack`, which calls the
 * callback once and then closes the page. A ref remembers the last keyword sent, so that leaving
 * the field or coming back to the page searches only when the text has changed.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { maskNumber } from '@/core/format/text';
import { useLockFn } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useComeBack } from '@/core/navigation/useComeBack';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { type Customer, getCustomerList } from '@/erp/common/api';
import { Caption, cardStyles } from '@/erp/common/list/cardParts';
import { SearchView3 } from '@/erp/common/list/SearchView';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { useSearchOnLeave } from '@/erp/common/list/useSearchOnLeave';
import { AddButton } from '@/erp/common/pick/AddButton';
import { CustomerFilter } from '@/erp/common/pick/filters';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { erpCustomerDetail } from '../api';
import { AccountIcon, GenderAvatar } from '../icons';
import { customerTypes } from '../rules';
import type { CustomerDetail, PayeeAccount } from '../types';

/** Chooses a customer and, when the form asks for it, the account to pay to. */
export default function SelectCustomer({ route, navigation }: ScreenProps<'InBoundSelectView'>) {
  const { with_account, callback } = route.params ?? {};
  const page = usePage();
  // Kept apart from `showsAccounts`, so the sheet still has its title and rows while it slides
  // out.
  const [asked, setAsked] = useState<{ customer: CustomerDetail; accounts: PayeeAccount[] }>();
  const [showsAccounts, setShowsAccounts] = useState(false);
  // A ref and not state, because a second tap may come before the next render and must already see
  // the new value.
  const isDone = useRef(false);
  const searched = useRef('');
  const { pager, search, drawer } = useSearchedList<Customer>({
    perPage: 999,
    end: 'once',
    focus: 'spinner',
    ask: (paging, filter, keyword) => {
      // Recorded when the request starts, not when it answers, so the same text is not sent again
      // while the first request is still running.
      searched.current = keyword ?? '';
      return getCustomerList({ ...paging, ...filter, keyword });
    },
  });

  // Compares the field with the last keyword sent. After a search for "Li" the emptied field holds
  // '' against "Li" and searches again; an untouched field is '' on both sides and does nothing.
  const searchAsTyped = () => search.value !== searched.current && search.onTapSearch();
  const setHasLeft = useSearchOnLeave(searchAsTyped);
  // The field may have been emptied before a customer was added, who must then show.
  useComeBack(searchAsTyped);

  // A null account means that none was chosen, wanted or on file; the callback can't tell these
  // cases apart.
  const handBack = (customer: CustomerDetail, account: PayeeAccount | null) => {
    if (isDone.current) return;
    // Set before the callback runs, so further taps on the sheet during the 200 ms before the page
    // closes have no effect.
    isDone.current = true;
    callback?.(customer, account);
    // With no sheet open there is no slide to wait for, so the page closes at once.
    if (!showsAccounts) return closePage(page);
    // The sheet slides out first.
    setShowsAccounts(false);
    setTimeout(() => closePage(page), 200);
  };

  // Fetches the full record because the callback promises a `CustomerDetail`, while the list row
  // is only a `Customer`.
  const choose = useLockFn(async ({ id }: Customer) => {
    const reply = await succeed(erpCustomerDetail({ id, loading: true }));
    // Stops when the reply has no customer, and also when this page lost the focus during the
    // request. Otherwise a late answer could hand back a customer, or close a page, after the user
    // had moved on.
    if (!reply?.data?.id || !navigation.isFocused()) return;
    // The accounts are split off, so the customer handed back comes without its account list and
    // the chosen account travels as the second argument.
    const { account, ...customer } = reply.data;
    // An empty or missing account list skips the sheet, even for a caller that asked for an
    // account.
    if (!with_account || !account?.length) return handBack(customer, null);
    setAsked({ customer, accounts: account });
    setShowsAccounts(true);
  });

  return (
    <PageFrame
      title="选择客户"
      rightView={<AddButton title="新增客户" right="customer_manage" screen="BuildCustomPage" />}
    >
      <SearchView3
        {...search}
        placeholder="客户搜索"
        onTapClear={() => search.onChangeText('')}
        onBlur={() => setHasLeft(true)}
      />
      <PagedList
        recycles
        pager={pager}
        footer={null}
        renderItem={({ item }) => (
          <Touch style={styles.row} onPress={() => choose(item)}>
            <GenderAvatar gender={item.gender} />
            <View style={styles.texts}>
              <View style={cardStyles.line}>
                <Text numberOfLines={1} style={styles.name}>
                  {item.name}
                </Text>
                <Text style={textStyles.caption}>{maskNumber(item.phone, 3, 4)}</Text>
              </View>
              <Tag text={customerTypes[item.type]} />
            </View>
          </Touch>
        )}
      />
      <CustomerFilter {...drawer} />
      {asked && (
        <CustomModal
          visible={showsAccounts}
          title={`选择(${asked.customer.name})的账户`}
          onRequestClose={() => setShowsAccounts(false)}
        >
          <View style={styles.tip}>
            <Icon name="info" size={28} color={colors.caption} />
            <Caption>选择账户后，财务可直接打款至该账户</Caption>
          </View>
          <ScrollView style={styles.accounts}>
            {asked.accounts.map((account) => (
              <Touch
                key={account.id}
                style={[styles.row, styles.account]}
                onPress={() => handBack(asked.customer, account)}
              >
                <AccountIcon type={account.type || 3} size={44} />
                <Text style={styles.name}>
                  {account.account_name} <Text style={textStyles.caption}>{account.account_number}</Text>
                </Text>
              </Touch>
            ))}
          </ScrollView>
          <MainButton
            kind="outlined"
            title="不选账户"
            style={styles.none}
            onPress={() => handBack(asked.customer, null)}
          />
        </CustomModal>
      )}
    </PageFrame>
  );
}

/**
 * `row` serves both the customers and the accounts. `account` is applied after it and swaps the
 * fixed height for a minimum, so a long account name or number can wrap.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    // Whole points, or some of the lines between the rows get lost.
    height: Math.round(scaleSizeW(138)),
    paddingHorizontal: scaleSizeW(28),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
    backgroundColor: colors.card,
  },
  texts: { flex: 1, gap: scaleSizeW(10) },
  name: { ...textStyles.value, flexShrink: 1, minWidth: 0, fontWeight: '500' },
  tip: { ...cardStyles.line, justifyContent: 'center', margin: scaleSizeW(20) },
  account: { height: 'auto', minHeight: scaleSizeW(138), paddingVertical: scaleSizeW(20) },
  accounts: { maxHeight: scaleSizeW(600) },
  none: { margin: scaleSizeW(28) },
});
