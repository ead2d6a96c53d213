/*
 * Shows one return and offers what its status permits. While it awaits confirmation, goods can be
 * added or removed and the whole return deleted; when it is to be shipped, photos and a tracking
 * number are collected and sent; once shipped, they are shown for reading and the number can be
 * changed. The loaded record drives the page, and successful edits of goods and shipping run
 * through changed, which reloads it and signals the list. Deleting the return closes the page
 * instead.
 */
import { useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { emit } from '@/core/emitter';
import { commaList } from '@/core/format/text';
import { useBusy } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { SelectionBar } from '@/erp/common/goodsList/SelectionBar';
import { Caption, cardStyles, NumberLine } from '@/erp/common/list/cardParts';
import { SaleOrderExpressModal, type SaleOrderExpressModalRef } from '@/features/sales/shared/SaleOrderExpressModal';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { askUser } from '@/ui/dialog/askUser';
import { PullDown } from '@/ui/list/PullDown';
import { useMarks } from '@/ui/list/useMarks';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { PopoverMenu } from '@/ui/picker/PopoverMenu';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { useSendOrRenew } from '@/ui/useSendOrRenew';
import {
  salesReturnAddApi,
  salesReturnCancelApi,
  salesReturnDeleteApi,
  salesReturnDetailApi,
  salesReturnSendApi,
} from '../api';
import { pickReturnGoods, totals } from '../desk/goods';
import { UpdateTrackingNumberModal } from '../desk/UpdateTrackingNumberModal';
import { ConsignedCard, OrderCard, PriceLine, ReturnTag } from '../parts/cards';
import { TrackingField } from '../parts/fields';
import { useVouchers, VoucherCard } from '../parts/vouchers';
import { returnStatus } from '../types';

/** One return at the desk: change its goods until the shop confirms, then ship it with photos. */
export default function SalesReturnDetail({ route: { params } }: ScreenProps<'SalesReturnDetail'>) {
  const id = params?.id ?? 0;
  const page = usePage();
  const vouchers = useVouchers();
  const trace = useRef<SaleOrderExpressModalRef>(null);
  const [isSending, hold] = useBusy({ holdFor: 500 });
  // Records the user's wish alone; isDeleting below decides whether the delete mode is really on.
  const [wantsDelete, setWantsDelete] = useState(false);
  const [tracking_number, setNumber] = useState('');
  const [showTrackingNumberModal, setShowTrackingNumberModal] = useState(false);

  const record = useRecord({ ask: () => salesReturnDetailApi({ id }), of: [id] });
  const edit = useSendOrRenew(record.reload);
  const send = useSendOrRenew(record.reload, id);
  // Until the record arrives, status is undefined and lines is empty, so neither the selection bar
  // nor the shipping button appears.
  const { status, c_id, goods: lines = [] } = record.data ?? {};
  // Marks are kept by plessa_goods_id and not by the line's own id, because the delete request
  // expects goods ids. The cards toggle and test the same value, so the three places must stay in
  // step.
  const removable = lines.map((line) => ({ id: line.plessa_goods_id }));
  const selection = useMarks({ rows: removable });
  // Derived from the status as well as the wish: if a reload shows that the return has left
  // toConfirm, the delete mode ends by itself although wantsDelete is still true.
  const isDeleting = wantsDelete && status === returnStatus.toConfirm;

  // The marks go together with the mode, so that the next deletion starts with nothing selected.
  const stopDeleting = () => {
    setWantsDelete(false);
    selection.clearSet();
  };
  // Follow-up of adding goods, removing goods and shipping: leaves the delete mode, fetches the
  // return again and tells the list to renew its figures and states.
  const changed = () => {
    stopDeleting();
    record.reload();
    emit('SalesReturnRefresh');
  };

  // The picker gets the return's c_id and its present lines. Here the callback's first argument,
  // the ids, is enough, since the reload afterwards brings the full lines.
  const add = () =>
    pickReturnGoods(page, c_id, lines, (goods_id) =>
      edit({
        call: () => salesReturnAddApi({ id, goods_id, loading: true }),
        isHarmless: true,
        successToast: '添加成功',
        onDone: changed,
      }),
    );

  const removeGoods = () =>
    askUser({
      title: '提示',
      content: '确认删除？',
      handleConfirm: () =>
        edit({
          // The marks are read when the request is built, and are cleared in changed, after
          // success. A failed request therefore leaves the selection as it was.
          call: () => salesReturnDeleteApi({ id, goods_id: [...selection], loading: true }),
          isHarmless: true,
          successToast: '删除成功',
          onDone: changed,
        }),
    });

  const removeOrder = () =>
    askUser({
      title: '删除退回单',
      content: '确定要删除该退回单吗？',
      handleConfirm: () =>
        edit({
          call: () => salesReturnCancelApi({ id, loading: true }),
          isHarmless: true,
          successToast: '删除成功',
          // The return is gone, so there is nothing to reload: the page that opened this one is
          // renewed through its callback, and this one closes.
          onDone() {
            params?.onRefresh?.();
            closePage(page);
          },
        }),
    });

  // Photos are checked before the number, and a number made of blanks counts as missing. hold
  // wraps the whole sending, and isSending disables the button and changes its title meanwhile.
  const ship = () => {
    if (vouchers.urls.length === 0) return ToastBox.show('请上传凭证');
    if (!tracking_number.trim()) return ToastBox.show('请填写快递单号');
    // The photo URLs travel as one comma-joined string: a and b become "a,b". commaList splits the
    // stored string again for the card of a shipped return.
    const form = { return_voucher: vouchers.urls.join(), tracking_number };
    return hold(() =>
      send({
        call: () => salesReturnSendApi({ id, ...form, loading: true }),
        lookIn: '退回详情的退回凭证',
        form,
        // Tells whether this very shipment is already stored, by reading the return afresh. Both
        // photos and number must match; the number is trimmed on both sides because it is sent as
        // typed, so " 123" still matches "123".
        find: async () => {
          const order = await dataOf(salesReturnDetailApi({ id }));
          return (
            order?.return_voucher === form.return_voucher && order.tracking_number?.trim() === tracking_number.trim()
          );
        },
        successToast: '发货成功',
        onDone: changed,
      }),
    );
  };

  const entries = [
    { title: '添加商品', onPress: add },
    { title: '删除商品', onPress: () => setWantsDelete(true) },
    { title: '删除退回单', onPress: removeOrder },
  ];
  // The status is the index into this array, so the order of entries matters: 0 gets the menu or
  // the cancel button, 1 the deletion of the return, 2 the change of the number. Before loading,
  // status ?? -1 finds undefined, and spreading that adds no header action.
  const headerActions = [
    isDeleting
      ? { rightTitle: '取消', rightAction: stopDeleting }
      : { rightView: <PopoverMenu title="操作" entries={entries} /> },
    { rightTitle: '删除退回单', rightStyle: { width: scaleSizeW(150) }, rightAction: removeOrder },
    { rightTitle: '修改单号', rightAction: () => setShowTrackingNumberModal(true) },
  ];

  return (
    <PageFrame isForm title="退回详情" {...headerActions[status ?? -1]}>
      <RecordView record={record}>
        {(order) => (
          <ScrollView
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={cardStyles.page}
            refreshControl={<PullDown refreshing={record.pulling} onRefresh={record.pull} />}
          >
            <OrderCard
              title={order.shop?.nickname}
              state={<ReturnTag status={order.status} />}
              figures={totals(order)}
              note={order.created_at ?? ''}
            >
              <Caption>创建人：{order.staff?.staff_name}</Caption>
            </OrderCard>
            {status === returnStatus.toShip && (
              <VoucherCard title="退回凭证" imgList={vouchers.urls} vouchers={vouchers} />
            )}
            {status === returnStatus.shipped && (
              <VoucherCard title="退回凭证" imgList={commaList(order.return_voucher)} />
            )}
            {Boolean(status) && (
              <View style={cardStyles.card}>
                <SectionTitle
                  title="退回物流"
                  more="查看物流"
                  onMore={status === returnStatus.shipped ? () => trace.current?.getExpressDataById(id) : undefined}
                />
                {status === returnStatus.toShip ? (
                  <TrackingField value={tracking_number} onChange={setNumber} />
                ) : (
                  <NumberLine label="快递单号：" number={order.tracking_number} />
                )}
              </View>
            )}
            {lines.map((line) => (
              <ConsignedCard
                key={line.id}
                label={line.consignment_goods?.plessa_stock_code ? '' : '-'}
                code={line.consignment_goods?.plessa_stock_code}
                goods={line.goods}
                isChosen={isDeleting ? selection.has(line.plessa_goods_id) : undefined}
                onPress={isDeleting ? () => selection.toggleItem(line.plessa_goods_id) : undefined}
              >
                <PriceLine fen={line.cost_price} />
              </ConsignedCard>
            ))}
          </ScrollView>
        )}
      </RecordView>
      {isDeleting && (
        <SelectionBar
          rows={removable}
          selection={selection}
          title="确认删除"
          unit="件"
          emptyText="请选择要删除的商品"
          onSubmit={removeGoods}
        />
      )}
      {status === returnStatus.toShip && (
        <ButtonBar
          buttons={[{ title: isSending ? '提交中' : '确认发货', disabled: isSending || vouchers.busy, onPress: ship }]}
        />
      )}
      <UpdateTrackingNumberModal
        visible={showTrackingNumberModal}
        id={id}
        express_number={record.data?.tracking_number}
        onCancel={() => setShowTrackingNumberModal(false)}
        onConfirm={() => {
          setShowTrackingNumberModal(false);
          // The number shown on the page and the one given to both modals come from the record, so
          // the reload brings them up to date together.
          record.reload();
        }}
      />
      <SaleOrderExpressModal ref={trace} express_number={record.data?.tracking_number} />
    </PageFrame>
  );
}
