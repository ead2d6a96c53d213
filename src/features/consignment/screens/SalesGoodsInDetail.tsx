/*
 * Takes one incoming order through signing, checking and storing, with the order's status deciding
 * which controls are drawn. The order record and its goods list are loaded apart, so each action
 * has to renew both. Signing, storing and deleting share one ending, which leaves delete mode,
 * reloads and signals the list page. Photos are collected by the voucher hook and marks by the
 * selection hook; both are read only when an action starts.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { emit } from '@/core/emitter';
import { commaList } from '@/core/format/text';
import { useBusy } from '@/core/lock';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { SelectionBar } from '@/erp/common/goodsList/SelectionBar';
import { Caption, cardStyles } from '@/erp/common/list/cardParts';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { askUser } from '@/ui/dialog/askUser';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { useMarks } from '@/ui/list/useMarks';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Tag } from '@/ui/text/Tag';
import { useSendOrRenew } from '@/ui/useSendOrRenew';
import {
  salesDeleteApi,
  salesDetailApi,
  salesReceiveApi,
  salesStockCountApi,
  salesStockListApi,
  salesStorageApi,
} from '../api';
import { source, totals } from '../desk/goods';
import { StateTabs } from '../parts/bars';
import { ConsignedCard, goodsStatusIcon, OrderCard, PriceLine } from '../parts/cards';
import { confirmSeen } from '../parts/confirmSeen';
import { useStateList } from '../parts/useStateList';
import { useVouchers, VoucherCard } from '../parts/vouchers';
import { orderGoodsTabs } from '../rules';
import { type ConsignmentOrder, type ConsignmentOrderGoods, type GoodsCounts, orderStatus } from '../types';

/** One goods-in order: the desk signs for it with photos, takes out what it won't keep, and stores the rest. */
export default function SalesGoodsInDetail({ route: { params } }: ScreenProps<'SalesGoodsInDetail'>) {
  const id = params?.id ?? 0;
  const page = usePage();
  const vouchers = useVouchers();
  // isSending covers signing and storing, which both run through hold. It changes the button text
  // and, by way of mustWait, disables the button.
  const [isSending, hold] = useBusy({ holdFor: 500 });
  // Records only the wish to delete. Whether delete mode is really on also depends on the order's
  // status.
  const [wantsDelete, setWantsDelete] = useState(false);

  const record = useRecord({ ask: () => salesDetailApi({ id }), of: [id] });
  // Undefined until the order has loaded, so no comparison below matches and no action button is
  // offered.
  const status = record.data?.status;
  // What follows an action goes by the order as that has left it.
  const mustWait = isSending || record.loading;
  // Derived rather than stored, so delete mode ends by itself once a reload shows the order in
  // another state. With wantsDelete still true and the status at stored, for example, this is
  // false.
  const isDeleting = wantsDelete && status === orderStatus.toCheck;
  const { pager, counts, tabBar, refresh } = useStateList<ConsignmentOrderGoods, GoodsCounts>({
    tabs: orderGoodsTabs,
    end: 'once',
    spinner: { first: false },
    // Picks status and loading out of the query and passes nothing else from it; the order id and
    // source are fixed.
    ask: (query) => salesStockListApi({ status: query.status, consignment_id: id, source, loading: query.loading }),
    // Asks for the whole order without a status, so the tab figures don't change with the open
    // tab.
    count: () => salesStockCountApi({ consignment_id: id, source }),
  });
  const selection = useMarks(pager);

  // Marks are cleared on the way in as well as on the way out, so no earlier choice can be carried
  // into a later deletion.
  const setDeleting = (isOn: boolean) => {
    setWantsDelete(isOn);
    selection.clearSet();
  };
  // The order's status and totals come from the record and the goods from the pager. Renewing only
  // one would show a new state beside old rows, or the reverse.
  const renew = () => {
    record.reload();
    refresh();
  };
  const send = useSendOrRenew(renew, id);
  // Runs after each successful action. The signal goes out last and makes the goods-in list
  // refresh too.
  const changed = () => {
    setDeleting(false);
    renew();
    emit('SalesGoodsInRefresh');
  };
  // At least one photo is required. The addresses are joined before the dialog opens, so what is
  // sent is what was there when the button was pressed.
  const sign = () => {
    if (vouchers.urls.length === 0) return ToastBox.show('请上传凭证');
    const sign_voucher = vouchers.urls.join();
    askUser({
      title: '签收',
      content: '确认已收到该寄出单的包裹？',
      // hold wraps the whole sending, so the busy state lasts at least as long as the request.
      // void drops the promise, so the dialog's handler returns nothing.
      handleConfirm: () =>
        void hold(() =>
          send({
            call: () => salesReceiveApi({ id, sign_voucher, loading: true }),
            lookIn: '寄卖入库',
            form: sign_voucher,
            // Tells whether the signing has already taken effect by comparing the stored voucher
            // text with the one sent. Photos a and b are sent as "a,b", and only exactly "a,b"
            // counts as a match, so their order matters. If no order comes back, the answer is
            // false.
            find: async () => (await dataOf(salesDetailApi({ id })))?.sign_voucher === sign_voucher,
            successToast: '签收成功',
            onDone: changed,
          }),
        ),
    });
  };
  const store = () =>
    askUser({
      title: '入库',
      content: '入库后将无法删除商品，确认入库？',
      // Storing can't be followed by a deletion, as the dialog says, and delete mode is tied to
      // the toCheck state for the same reason.
      handleConfirm: () =>
        void hold(() =>
          send({
            call: () =>
              confirmSeen({
                seen: record.data,
                // confirmSeen gets the order as drawn on the page, a way to fetch it afresh, and
                // the storing call itself. The user's decision rests on the drawn one, so
                // record.data must be what is on screen.
                ask: () => salesDetailApi({ id }),
                confirm: () => salesStorageApi({ id, loading: true }),
              }),
            isHarmless: true,
            form: 'store',
            // Storing leaves no text of its own to compare, so the order's status serves as the
            // proof that it went through.
            find: async () => (await dataOf(salesDetailApi({ id })))?.status === orderStatus.stored,
            successToast: '操作成功',
            onDone: changed,
          }),
        ),
    });
  const remove = () =>
    send({
      // Two kinds of id meet here: consignment_id is the order, while id is the array of marked
      // goods, spread out of the selection.
      call: () => salesDeleteApi({ consignment_id: id, id: [...selection], loading: true }),
      isHarmless: true,
      successToast: '删除成功',
      onDone: changed,
    });

  // While the order waits for signing, the voucher card works on the photos being collected. In
  // other states it shows the saved ones, splitting the text that sign joined with commas. The
  // state tabs appear only once the order is stored.
  const header = (order: ConsignmentOrder) => (
    <>
      <OrderCard
        title={order.shop_name ?? params?.shop_name}
        state={<Tag text={order.status_name} tone={status === orderStatus.stored ? 'grey' : 'accent'} />}
        figures={totals(order)}
        note={`物流单号：${order.tracking_number || '-'}`}
      >
        <Caption>{order.created_at?.slice(0, 10)}</Caption>
      </OrderCard>
      {status === orderStatus.toSign ? (
        <VoucherCard title="签收凭证" imgList={vouchers.urls} vouchers={vouchers} />
      ) : (
        <VoucherCard title="签收凭证" imgList={commaList(order.sign_voucher)} />
      )}
      {status === orderStatus.stored && (
        <View style={styles.tabs}>
          <StateTabs {...tabBar} counts={counts.status_count} />
        </View>
      )}
    </>
  );

  // A tap on a row marks it in delete mode and opens its detail page otherwise. isChosen is
  // undefined outside delete mode, which differs from false for an unmarked row. Stored goods are
  // shown by their internal code, earlier ones by the shop's. At most one of the two bottom
  // buttons exists, since the status can match only one of them.
  return (
    <PageFrame
      isForm
      title={params?.navBarTitle ?? record.data?.name}
      rightTitle={status === orderStatus.toCheck ? (isDeleting ? '取消' : '删除商品') : undefined}
      rightAction={() => setDeleting(!isDeleting)}
    >
      <RecordView record={record}>
        {(order) => (
          <PagedList
            pager={pager}
            footer={null}
            empty={<EmptyUi3 msg="暂无数据" top={60} />}
            contentContainerStyle={cardStyles.page}
            ListHeaderComponent={header(order)}
            onRefresh={() => {
              // Pulling down reloads the order along with the rows, because the header, the
              // buttons and the row labels depend on its status.
              pager.pull();
              record.reload();
            }}
            renderItem={({ item }) => (
              <ConsignedCard
                label={status === orderStatus.stored ? '内部编码：' : '商家编码：'}
                code={status === orderStatus.stored ? item.plessa_stock_code : item.stock_code}
                goods={item}
                stamp={goodsStatusIcon[item.status]}
                isChosen={isDeleting ? selection.has(item.id) : undefined}
                onPress={() =>
                  isDeleting ? selection.toggleItem(item.id) : skipPage(page, 'SalesDetail', { id: item.id, isBase: 1 })
                }
              >
                <PriceLine fen={item.settle_price} />
              </ConsignedCard>
            )}
          />
        )}
      </RecordView>
      {isDeleting ? (
        <SelectionBar
          rows={pager.rows}
          selection={selection}
          title="确认删除"
          unit="件"
          emptyText="请选择要删除的商品"
          onSubmit={remove}
        />
      ) : (
        <ButtonBar
          buttons={[
            status === orderStatus.toSign && {
              title: isSending ? '提交中' : '确认签收',
              disabled: mustWait || vouchers.busy,
              onPress: sign,
            },
            status === orderStatus.toCheck && {
              title: isSending ? '提交中' : '确认入库',
              disabled: mustWait,
              onPress: store,
            },
          ]}
        />
      )}
    </PageFrame>
  );
}

const styles = StyleSheet.create({ tabs: { marginTop: scaleSizeW(24) } });
