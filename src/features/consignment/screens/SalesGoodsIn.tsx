/*
 * Lists incoming orders by state and opens one either by a tap or by scanning its parcel. Both
 * ways go through the same small conversion, so the detail page gets the same parameters whichever
 * is used. A scan is resolved to an order by up to two lookups. The list also refreshes on a
 * signal, which the detail page emits after it has changed an order.
 */
import { waybillNumber } from '@/core/format/input';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { useSignal } from '@/core/useSignal';
import { Caption } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Tag } from '@/ui/text/Tag';
import { salesGoodsCountApi, salesGoodsListApi, salesLogisticsApi, tryOrderOfParcel } from '../api';
import { totals } from '../desk/goods';
import { StateTabs } from '../parts/bars';
import { useTrace } from '../parts/ConsignmentExpressModal';
import { OrderCard } from '../parts/cards';
import { OrderFilterSales, wholeDays } from '../parts/filters';
import { useStateList } from '../parts/useStateList';
import { type ConsignmentOrder, type Counts, orderStatus } from '../types';

/**
 * The first tab has neither a status nor a figure; the others pair a status number with the name
 * of a figure in Counts.
 */
const tabs = [
  { name: '全部' },
  { name: '待签收', status: 1, count: 'wait_sign' },
  { name: '待确认', status: 2, count: 'wait_confirm' },
  { name: '已入库', status: 3, count: 'in_stock' },
];

/**
 * Turns an order into the detail page's route parameters. Its name becomes the page title, and
 * shop_name stands in on the order card if the loaded order has none.
 */
const detailOf = ({ id, name, shop_name }: ConsignmentOrder) => ({ id, navBarTitle: name, shop_name });

/** The orders that shops have shipped to the desk; a parcel's tracking number opens its order. */
export default function SalesGoodsIn() {
  const page = usePage();
  const { showTrace, overlay } = useTrace('order');
  const { pager, counts, tabBar, search, drawer, refresh } = useStateList<ConsignmentOrder, Counts>({
    tabs,
    readFilter: wholeDays,
    ask: salesGoodsListApi,
    // Leaves out the open tab's status, so the figures for the tabs don't depend on which one is
    // selected. Other conditions are kept.
    count: ({ status, ...conditions }) => salesGoodsCountApi(conditions),
  });
  // Signing, storing and removing goods on the detail page each end in this signal, so the states
  // and counts here don't go stale behind it.
  useSignal('SalesGoodsInRefresh', refresh);

  // The cleaned number is tried first, but only if cleaning changed the text; otherwise the same
  // text would be looked up twice. If that finds an order, the second lookup is skipped. If it
  // finds none, the scanned text is tried exactly as read.
  const openParcel = async ({ code }: { code: string }) => {
    const tracking_number = waybillNumber(code);
    // Shops have also shipped under the whole text of a label.
    const order =
      (tracking_number !== code && (await dataOf(tryOrderOfParcel({ tracking_number, loading: true })))) ||
      (await succeed(salesLogisticsApi({ tracking_number: code, loading: true })))?.data;
    // An answer without an id opens nothing, as the detail page needs the id for its requests.
    if (order?.id) openPage(page, 'SalesGoodsInDetail', detailOf(order));
  };
  // The scanner page gets openParcel as its callback and calls it with an object that holds the
  // code.
  const scan = () => skipPage(page, 'ScanQRCode', { islogisticOrderNo: true, callBack: openParcel });

  // A card that waits for signing offers the parcel's trace; in other states that place shows when
  // the order was created.
  return (
    <PageFrame title="寄卖入库">
      <SearchView {...search} hideScan placeholder="搜索单子名称" />
      <StateTabs {...tabBar} counts={counts} />
      <PagedList
        pager={pager}
        renderItem={({ item }) => (
          <OrderCard
            title={item.shop_name}
            state={<Tag text={item.status_name} tone={item.status === orderStatus.stored ? 'grey' : 'accent'} />}
            figures={totals(item)}
            note={item.name ?? ''}
            onPress={() => skipPage(page, 'SalesGoodsInDetail', detailOf(item))}
          >
            {item.status === orderStatus.toSign ? (
              <MainButton isSmall kind="outlined" title="查看物流" onPress={() => showTrace(item)} />
            ) : (
              <Caption>{item.created_at}</Caption>
            )}
          </OrderCard>
        )}
      />
      <ButtonBar buttons={[{ title: '扫码签收', onPress: scan }]} />
      <OrderFilterSales {...drawer} type={1} />
      {overlay}
    </PageFrame>
  );
}
