/*
 * Lists send-out orders under state tabs and offers on each card the actions that its state
 * allows. One hook supplies the pager, counts and tab bar, and its refresh is shared by the
 * sending hook and the creation page. Deleting drops the row in place, while creating an order
 * first has to get past the payee account check.
 */
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { askUser } from '@/ui/dialog/askUser';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Tag } from '@/ui/text/Tag';
import { useSendOrRenew } from '@/ui/useSendOrRenew';
import { deleteConsignmentOrder, getConsignmentList, getConsignmentListCount } from '../api';
import { StateTabs } from '../parts/bars';
import { useTrace } from '../parts/ConsignmentExpressModal';
import { OrderCard, orderTone } from '../parts/cards';
import { useStateList } from '../parts/useStateList';
import { groupedYuan } from '../rules';
import { openShipping } from '../send/orders';
import { checkDefaultAccount } from '../send/payee';
import { type ConsignmentOrder, type Counts, orderStatus } from '../types';

/**
 * A status here is the number an order carries in that state, and count names the figure to read
 * from Counts. The first tab sets no status, and the last has no figure.
 */
const tabs = [
  { name: '全部', count: 'all' },
  { name: '待寄出', status: 0, count: 'wait_send' },
  { name: '待签收', status: 1, count: 'wait_sign' },
  { name: '待确认', status: 2, count: 'wait_confirm' },
  { name: '已入库', status: 3 },
];

/** The shop's send-out orders to the chain, by state. */
export default function GoodsDeliveryList() {
  const page = usePage();
  // The hook gives two halves that belong together: cards call showTrace, and the overlay is drawn
  // as the last child of the page.
  const { showTrace, overlay } = useTrace('order');
  const { pager, counts, tabBar, refresh } = useStateList<ConsignmentOrder, Counts>({
    tabs,
    focus: 'quiet',
    ask: getConsignmentList,
    // Inside this function, page is the list's page number and hides the navigation page of the
    // same name outside. The count request carries the same conditions as the rows, plus the
    // paging values.
    count: (conditions, { page, per_page }) => getConsignmentListCount({ ...conditions, page, per_page }),
    countsEachPage: true,
  });
  const send = useSendOrRenew(refresh);

  const remove = ({ id }: ConsignmentOrder) =>
    askUser({
      title: '删除寄出单',
      content: '确定要删除该寄出单吗？',
      // Nothing is sent until the user confirms the dialog.
      handleConfirm: () =>
        send({
          call: () => deleteConsignmentOrder({ id, loading: true }),
          isHarmless: true,
          successToast: '删除成功',
          // Takes the one deleted row out of the loaded list by its id instead of asking for the
          // list again.
          onDone: () => pager.drop(id),
        }),
    });

  // The check is awaited, and a falsy answer means the creation page isn't opened. The refresh
  // passed along is what that page calls after it has closed itself.
  const create = async () => {
    if (await checkDefaultAccount(page)) openPage(page, 'GoodsDeliveryCreate', { onRefresh: refresh });
  };

  // Delete is offered by comparing states as numbers, so the order of the values in orderStatus
  // matters, not just their being distinct. The amount falls back to total_price when
  // total_cost_price is missing or 0. A missing staff name or creation time leaves its side of the
  // note empty.
  return (
    <PageFrame title="商品寄出" rightTitle="收款账号" rightAction={() => skipPage(page, 'ConsignmentAccount')}>
      <StateTabs {...tabBar} counts={counts} />
      <PagedList
        pager={pager}
        renderItem={({ item }) => (
          <OrderCard
            title={item.name}
            state={<Tag text={item.status_name} tone={orderTone(item.status)} />}
            figures={[
              ['数量', item.goods_num],
              ['合计金额', groupedYuan(item.total_cost_price || item.total_price)],
            ]}
            note={`${item.staff_name ?? ''}｜${item.created_at?.slice(0, 10) ?? ''}`}
            onPress={() => skipPage(page, 'DeliveryGoodsList', { title: item.name, id: item.id })}
          >
            {item.status < orderStatus.toCheck && (
              <MainButton isSmall kind="white" title="删除" onPress={() => remove(item)} />
            )}
            {item.status === orderStatus.toSend && (
              <MainButton isSmall title="寄出发货" onPress={() => openShipping(page, item)} />
            )}
            {item.status === orderStatus.toSign && (
              <MainButton isSmall kind="outlined" title="查看物流" onPress={() => showTrace(item)} />
            )}
          </OrderCard>
        )}
      />
      <ButtonBar buttons={[{ title: '新建寄出单', onPress: create }]} />
      {overlay}
    </PageFrame>
  );
}
