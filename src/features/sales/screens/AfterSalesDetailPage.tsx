/*
 * Shows one after-sale and takes it through its states. While it is open, a bottom bar offers to
 * cancel it and, depending on the state, to receive the goods or confirm the refund; once
 * completed or closed it can be deleted. Everything is drawn from the record loaded for
 * `order_no`. A successful step ends in `changed`, which reloads that record and informs the
 * opener, whereas a deletion informs the opener and closes the page. A refusal in one of the
 * sheets reloads the record, so that the buttons fit the state again.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { noPermissionToast, usePermission } from '@/core/account/permission';
import { afterSaleStatus, refundStatus, refundWays } from '@/core/codes/sales';
import { commaList } from '@/core/format/text';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { DetailFrame, FactCard, StateBlock, scrolledCards } from '@/erp/common/order/DetailFrame';
import { GoodsBlock, OrderCard, WarehouseNote } from '@/erp/common/order/OrderBlocks';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { MainButton } from '@/ui/MainButton';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { colors } from '@/ui/theme';
import { useSendOrRenew } from '@/ui/useSendOrRenew';
import { QuitOkModal, type QuitOkModalRef, ReceiveOkModal, type ReceiveOkModalRef } from '../afterSales/VoucherSheets';
import { refundClose, refundDelete, refundDetail } from '../api';
import { afterSaleIs, isGone } from '../checks';
import { Thumbnails } from '../shared/Thumbnails';
import type { AfterSaleOrder } from '../types';

/** One after-sale: receive its goods, confirm its refund, cancel it, or delete it when it is over. */
export default function AfterSalesDetailPage({ route }: ScreenProps<'AfterSalesDetailPage'>) {
  const { order_no = '', callback } = route.params ?? {};
  const page = usePage();
  const record = useRecord({ ask: () => refundDetail({ order_no }), of: [order_no] });
  const [canDelete] = usePermission('order_return_delete');
  const receipt = useRef<ReceiveOkModalRef>(null);
  const refund = useRef<QuitOkModalRef>(null);
  // Cancelling and deleting have a sender each, and both are given the reload to bring an outdated
  // page up to date.
  const sendClose = useSendOrRenew(record.reload);
  const sendDelete = useSendOrRenew(record.reload);
  // Undefined until the record has loaded, which also keeps the delete button away until then.
  const status = record.data?.order_status;

  // Shared by cancelling and both sheets. `callback` gets no argument here, because in these cases
  // the sale order still exists.
  const changed = () => {
    record.reload();
    callback?.();
  };

  const cancel = () =>
    askUser({
      content: '取消售后该售后单会关闭，确认取消吗？',
      confirmColor: colors.accent,
      // Nothing is sent before the user confirms.
      handleConfirm: () =>
        sendClose({
          call: () => refundClose({ order_no, loading: true }),
          isHarmless: true,
          // Whether the cancelling took effect can be read from the after-sale itself: it did if
          // the state is now closed.
          find: () => afterSaleIs(order_no, ({ order_status }) => order_status === afterSaleStatus.closed),
          onDone: changed,
        }),
    });

  const remove = () => {
    // The button is shown without the permission too; the tap then ends in a toast, before any
    // question is asked.
    if (!canDelete) return noPermissionToast();
    // Worked out once, so that the warning and the report to the opener agree. A completed
    // after-sale warns that the order goes as well and later calls `callback(true)`; a closed one
    // warns that the stock isn't restored and calls `callback(false)`.
    const takesOrder = status === afterSaleStatus.completed;
    askUser({
      content: takesOrder ? '删除后订单也会一并删除，若需查看销售额请重新开单？' : '删除后不会还原库存，是否确认删除？',
      confirmText: '确认删除',
      confirmColor: colors.danger,
      handleConfirm: () =>
        sendDelete({
          call: () => refundDelete({ order_no, loading: true }),
          isHarmless: true,
          // A deleted after-sale has no state left to compare, so its absence is the proof.
          find: () => isGone('afterSale', order_no),
          successToast: '删除成功！',
          // No reload here, as the record is gone. The opener is told before the page closes.
          onDone() {
            callback?.(takesOrder);
            closePage(page);
          },
        }),
    });
  };

  return (
    <DetailFrame
      title="售后单详情"
      remove={
        status === afterSaleStatus.completed || status === afterSaleStatus.closed
          ? { text: '删除', onPress: remove }
          : undefined
      }
    >
      <RecordView record={record}>
        {(afterSale) => (
          <>
            <Cards afterSale={afterSale} />
            {afterSale.order_status < afterSaleStatus.completed && (
              <BottomBar style={styles.bar}>
                <MainButton kind="outlined" title="取消售后" style={styles.button} onPress={cancel} />
                {status === afterSaleStatus.awaitsGoods && (
                  <MainButton
                    title="确认收货"
                    style={styles.button}
                    onPress={() => receipt.current?.setVisible(order_no)}
                  />
                )}
                {status === afterSaleStatus.awaitsRefund && afterSale.order_way === refundWays.bySeller && (
                  <MainButton
                    title="确认退款"
                    style={styles.button}
                    onPress={() => refund.current?.setVisible(afterSale)}
                  />
                )}
              </BottomBar>
            )}
          </>
        )}
      </RecordView>
      <ReceiveOkModal ref={receipt} receiveSuc={changed} onRefused={record.reload} />
      <QuitOkModal ref={refund} receiveSuc={changed} onRefused={record.reload} />
    </DetailFrame>
  );
}

/**
 * The body of the page for a loaded record. The goods card is left out when the after-sale comes
 * without its sale, and the picture card when there are neither receipt pictures nor vouchers.
 */
function Cards({ afterSale }: { afterSale: AfterSaleOrder }) {
  const { sales, order_status } = afterSale;
  const received = commaList(afterSale.receive_image);
  // Vouchers are shown from completion on, even if `refund_image` is filled earlier. This relies
  // on the numeric order of the codes, with completed and closed above the two waiting states, as
  // does the condition of the bottom bar.
  const vouchers = order_status >= afterSaleStatus.completed ? commaList(afterSale.refund_image) : [];
  return (
    <ScrollView contentContainerStyle={scrolledCards}>
      <StateBlock state={ErpUtil.getAfterStatus(order_status)} number={afterSale.order_no} />
      {sales && (
        <OrderCard>
          <GoodsBlock goods={sales} count={sales.goods_num}>
            <WarehouseNote text={`仓库: ${sales.warehouse?.name ?? ''}`} />
          </GoodsBlock>
        </OrderCard>
      )}
      <FactCard title="售后信息">
        <FactRow label="售后数量" value={afterSale.goods_num} />
        <FactRow label="退款金额" value={<Price fen={afterSale.reality_refund_money} />} />
        <FactRow label="售后类型" value={ErpUtil.getAfterType(afterSale.order_type)} />
        <FactRow label="退款状态" value={afterSale.refund_status === refundStatus.due ? '待退款' : '已退款'} />
        <FactRow label="退款方式" value={ErpUtil.getAfterQuiteType(afterSale.order_way)} />
        <FactRow label="售后人" value={afterSale.users?.staff_name} />
        <FactRow label="操作时间" value={ErpUtil.getDayFromTime(afterSale.updated_at)} />
        <FactRow label="售后备注" value={afterSale.remark} />
      </FactCard>
      {received.length + vouchers.length > 0 && (
        <FactCard title="售后图片">
          {received.length > 0 && <Thumbnails label="收货图" urls={received} />}
          {vouchers.length > 0 && <Thumbnails label="退款凭证" urls={vouchers} />}
        </FactCard>
      )}
    </ScrollView>
  );
}

/**
 * With `flex: 1` the buttons share the bar equally, and a lone cancel button fills it.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: scaleSizeW(24) },
  button: { flex: 1 },
});
