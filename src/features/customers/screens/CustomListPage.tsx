/*
 * Lists customers under a strip of three totals, with a search bar, a filter drawer and a button
 * to add a customer. `useSearchedList` ties these together: it hands paging, filter and keyword to
 * `ask`, and gives back the props for the search bar and the drawer and the pager behind the list.
 * On the first page `ask` also starts the count request, so the strip and the rows answer the same
 * conditions. Each row becomes a `CustomItemView`, whose tap opens the detail page with the
 * customer's id.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { toThousands } from '@/core/format/price';
import { birthDay } from '@/core/format/time';
import { openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { type Customer, getCustomerList } from '@/erp/common/api';
import { CountStrip } from '@/erp/common/goodsList/CountStrip';
import { Caption, cardStyles } from '@/erp/common/list/cardParts';
import { FigureRow } from '@/erp/common/list/FigureRow';
import { SearchView3 } from '@/erp/common/list/SearchView';
import { useCounts } from '@/erp/common/list/useCounts';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { CustomerFilter } from '@/erp/common/pick/filters';
import { CustomerType } from '@/erp/common/pick/SelectCustomItemView';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getCustomerListCount } from '../api';
import { GenderAvatar } from '../icons';
import type { CustomerTotals } from '../types';

/** The shop's customer book; a tap opens the customer. */
export default function CustomListPage({ route }: ScreenProps<'CustomListPage'>) {
  const page = usePage();
  // Undefined totals are shown as 0 by the `?? 0` in each cell of the strip.
  const [totals, recount] = useCounts<CustomerTotals>();
  const { pager, search, drawer } = useSearchedList<Customer>({
    ask: (paging, filter, keyword) => {
      // The totals depend on filter and keyword but not on the page, so only the request for page
      // 1 counts again; scrolling on to page 2 or 3 leaves the strip alone.
      if (paging.page === 1) recount(getCustomerListCount({ ...filter, keyword }));
      return getCustomerList({ ...paging, ...filter, keyword });
    },
  });

  // The permission is asked at the tap, not at render, so the button shows for everyone and a
  // refusal ends in a toast.
  const add = async () => {
    // The form page gets a callback that reloads this pager, because the list stays mounted
    // underneath and would otherwise keep its old rows.
    if (await hasPermisson('customer_manage')) openPage(page, 'BuildCustomPage', { callback: () => pager.reload() });
    else noPermissionToast();
  };

  return (
    <PageFrame title="客户列表">
      <CountStrip
        counts={totals}
        cells={[
          ['客户总数', toThousands(totals?.customer_num ?? 0)],
          ['回收总数', toThousands(totals?.recycle_num ?? 0)],
          ['购买总数', toThousands(totals?.buy_num ?? 0)],
        ]}
      />
      <SearchView3 {...search} />
      <PagedList
        recycles
        pager={pager}
        renderItem={({ item }) => (
          <CustomItemView item={item} onTapDetail={() => skipPage(page, 'CustomDetailPage', { id: item.id })} />
        )}
      />
      <BottomBar>
        <MainButton title="新增客户" onPress={add} />
      </BottomBar>
      <CustomerFilter {...drawer} selectData={route.params?.selectData} />
    </PageFrame>
  );
}

function CustomItemView({ item, onTapDetail }: { item: Customer; onTapDetail: () => void }) {
  // An empty hint hides the cake and its text altogether.
  const hint = birthDay(item.birthday);
  // The colour hangs on the exact text that `birthDay` returns for today. If that wording changes
  // there, it must change here too, or the birthday itself gets the accent colour of the other
  // hints.
  const color = hint === '今天生日' ? colors.warning : colors.accent;
  return (
    <Touch style={cardStyles.card} onPress={onTapDetail}>
      <View style={styles.head}>
        <GenderAvatar gender={item.gender} />
        <View style={styles.texts}>
          <View style={styles.first}>
            <Text numberOfLines={1} style={styles.name}>
              {item.name}
            </Text>
            <Tag text={CustomerType(item)} />
            {Boolean(item.customer_shop_id) && <Tag text="寄卖客户" tone="warning" />}
            {Boolean(item.age) && <Tag text={`${item.age}岁`} tone="grey" />}
            {Boolean(hint) && (
              <View style={cardStyles.end}>
                <Icon name="cake" size={28} color={color} />
                <Text style={[textStyles.caption, { color }]}>{hint}</Text>
              </View>
            )}
          </View>
          {Boolean(item.phone) && <Caption>{item.phone}</Caption>}
        </View>
      </View>
      <FigureRow
        figures={[
          ['回收数', item.goods_count],
          ['购买数', item.order_count],
        ]}
      />
    </Touch>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  texts: { flex: 1, gap: scaleSizeW(8) },
  // Beside a long name not all tags have room.
  first: { ...cardStyles.line, flexWrap: 'wrap' },
  name: { ...textStyles.title, flexShrink: 1 },
});
