/*
 * Lists the sales of the simple book with a search box and filters, and offers the actions that
 * fit each sale. Book is mounted only once the role is there, so nothing is requested before that.
 * The typed text and the filter choices are the shared state: the pager's request is built from
 * both, and the search and filter handlers ask the pager to reload. Pressing return on a card
 * fills a third state, which mounts the return sheet over the list.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { SearchView5 } from '@/erp/common/list/SearchView';
import { Line, OrderCard } from '@/erp/common/order/OrderBlocks';
import { useRoles } from '@/features/liteStock/shared/access';
import { CardButtons, GoodsSummary } from '@/features/liteStock/shared/GoodsSummary';
import { isOnlineSale, routeOf } from '@/features/liteStock/shared/routeOf';
import { coverOf } from '@/features/market/shared/goods';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { saasOrderList } from '../api';
import { FilterBar, queryOf, thisYear } from '../book/FilterBar';
import { type Returning, ReturnSheet } from '../book/ReturnSheet';
import { isReturned, orderTypeName, stateOf } from '../book/rules';
import type { SaasSaleRecord } from '../types';

/** The simple sale book: a card opens its sale, edits it or takes it back. */
export default function StockOrderListView({ route }: ScreenProps<'StockOrderListView'>) {
  const roles = useRoles('canSell');
  return <PageFrame title="订单管理">{roles && <Book searchTitle={route.params?.searchTitle ?? ''} />}</PageFrame>;
}

function Book({ searchTitle }: { searchTitle: string }) {
  const page = usePage();
  // The route's search title only seeds the box; from then on the text belongs to the user.
  const [typed, setTyped] = useState(searchTitle);
  const [choices, setChoices] = useState(thisYear);
  const [returning, setReturning] = useState<Returning>();
  const pager = usePager({
    // Filter keys are spread after the paging keys and would win over one of the same name. The
    // search is trimmed, and a blank one becomes undefined: 'A12 ' is sent as 'A12', while three
    // spaces send no search text.
    ask: (paging) => saasOrderList({ ...paging, ...queryOf(choices), search: typed.trim() || undefined }),
    focus: 'quiet',
  });

  const renderItem = ({ item }: { item: SaasSaleRecord }) => {
    // A record may come with null or empty details, so line can be undefined and the summary below
    // has to work without a picture or title.
    const line = item.detail?.[0];
    // routeOf returns the route and its parameters together, spread into skipPage. The card and
    // the online sale's button share this function, so both lead to the same place.
    const open = () => skipPage(page, ...routeOf(item));
    // An online sale gets only the button that opens it. Any other sale can be edited, even after
    // a return, but the return button goes away once it is returned. The suggested refund is
    // into_price as text, already in yuan, or an empty string when it is missing.
    return (
      <OrderCard onPress={open}>
        <Line>
          <Text style={textStyles.value}>{orderTypeName(item.order_type)}</Text>
          <Tag {...stateOf(item)} />
        </Line>
        <GoodsSummary picture={line && coverOf(line)} title={line?.goods_title} note={item.sales_customer_name}>
          <Text style={textStyles.caption}>{item.sales_time}</Text>
          <Text style={textStyles.caption}>
            收入 <Price yuan={item.into_price} />
          </Text>
        </GoodsSummary>
        <CardButtons>
          {isOnlineSale(item) ? (
            <MainButton isSmall kind="outlined" title="查看订单详情" onPress={open} />
          ) : (
            <MainButton
              isSmall
              kind="outlined"
              title="编辑"
              onPress={() => skipPage(page, 'ModifyStockOrderView', { id: item.id })}
            />
          )}
          {!isOnlineSale(item) && !isReturned(item) && (
            <MainButton
              isSmall
              kind="outlined"
              title="退货"
              onPress={() => setReturning({ record: item, amount: String(item.into_price ?? '') })}
            />
          )}
        </CardButtons>
      </OrderCard>
    );
  };

  // Typing only stores the text; the reload is called on a search tap, on clearing and on a filter
  // change, not on each keystroke.
  return (
    <>
      <SearchView5
        placeholder="商品标题、订单号、客户"
        value={typed}
        onChangeText={setTyped}
        onTapSearch={() => pager.reload()}
        onTapClear={() => {
          setTyped('');
          pager.reload();
        }}
      />
      <FilterBar
        choices={choices}
        onChange={(next) => {
          setChoices(next);
          pager.reload();
        }}
      >
        <PagedList pager={pager} renderItem={renderItem} empty={<EmptyUi3 msg="暂无订单" />} />
      </FilterBar>
      {returning && <ReturnSheet {...returning} from="StockOrderListView" onClose={() => setReturning(undefined)} />}
    </>
  );
}
