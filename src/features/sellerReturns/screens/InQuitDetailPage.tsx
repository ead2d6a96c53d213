/*
 * Shows one return to a seller and, while it awaits the refund, offers to cancel it or confirm the
 * money. The order's status decides the note, the vouchers and the buttons, so an action is
 * followed by a reload instead of a change made here. Dialogs come from `useReturnActions` as
 * `overlay` and are drawn beside the loaded order.
 */
import { ScrollView } from 'react-native';
import { usePermission } from '@/core/account/permission';
import type { ScreenProps } from '@/core/navigation/routes';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { Sum } from '@/erp/common/list/cardParts';
import { FactCard, StateBlock, scrolledCards } from '@/erp/common/order/DetailFrame';
import { Thumbnails } from '@/features/sales/shared/Thumbnails';
import { OrderGoodsCard } from '@/features/warehouses/shared/cards';
import { RecordDetail } from '@/features/warehouses/shared/RecordDetail';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { useRecord } from '@/ui/page/useRecord';
import { FactRow } from '@/ui/text/FactRow';
import { costOfReturn, refundOf, vouchersOf } from '../amounts';
import { getInOutDetail } from '../api';
import { sellerReturnStatus } from '../types';
import { useReturnActions } from '../useReturnActions';

/**
 * Keyed by status; one that isn't listed gives no note.
 */
const notes: Record<number, string> = {
  [sellerReturnStatus.awaitsRefund]: '待客户退款，退款后请及时确认',
  [sellerReturnStatus.completed]: '入库退货单已完结，库存已清除',
  [sellerReturnStatus.cancelled]: '入库退货已取消，库存已恢复',
};

/** One return to a seller, with its refund. */
export default function InQuitDetailPage({ route }: ScreenProps<'InQuitDetailPage'>) {
  // The params may be missing altogether, and then there is no `order_id` and nothing is asked
  // for.
  const { order_id, callback } = route.params ?? {};
  const [canSeeCost] = usePermission('is_show_cost');
  const record = useRecord({ ask: order_id ? () => getInOutDetail({ id: order_id }) : undefined, of: [order_id] });
  // Runs after an action with the way it ended. Only a recorded refund is passed on to the opener,
  // as the route promises; a cancelled return just reloads this page.
  const { askToCancel, openRefund, overlay } = useReturnActions((how) => {
    if (how === 'refunded') callback?.();
    // The new status takes the buttons away, since they are drawn only while the refund is
    // awaited.
    record.reload();
  });

  // `is_refunded` picks both the label and, in `refundOf`, the amount, so the two have to test the
  // same value. The cost is that of all the pieces: three at 1500 fen show 4500. Vouchers need a
  // completed order and at least one picture, which avoids an empty card. `resumes` keeps a typed
  // amount when the refund dialog is closed and opened again.
  return (
    <RecordDetail title="入库退货详情" record={record}>
      {(order) => (
        <>
          <ScrollView contentContainerStyle={scrolledCards}>
            <StateBlock
              state={ErpUtil.getInOutStatus(order.status)}
              tag={notes[order.status]}
              number={order.return_no}
            />
            <OrderGoodsCard goods={order.goods} />
            <FactCard title="退货信息">
              <FactRow label="售后数量" value={order.return_num} />
              <FactRow label="退货仓库" value={order.warehouse?.name} />
              <FactRow label="退货客户" value={order.customer?.name} />
              {canSeeCost && <FactRow label="成本价" value={<Sum fen={costOfReturn(order)} size={28} />} />}
              <FactRow
                label={order.is_refunded === 1 ? '客户已退款' : '客户需退款'}
                value={<Sum fen={refundOf(order)} size={28} />}
              />
              <FactRow label="创建人" value={order.staff?.staff_name} />
              <FactRow label="操作时间" value={order.created_at} />
            </FactCard>
            {order.status === sellerReturnStatus.completed && vouchersOf(order).length > 0 && (
              <FactCard title="退款凭证">
                <Thumbnails label="凭证图片" urls={vouchersOf(order)} />
              </FactCard>
            )}
          </ScrollView>
          {order.status === sellerReturnStatus.awaitsRefund && (
            <ButtonBar
              buttons={[
                { title: '取消退货', onPress: () => askToCancel(order, '取消退货后会恢复可售库存，确认取消退货吗？') },
                { title: '确认退款', onPress: () => openRefund(order, { resumes: true }) },
              ]}
            />
          )}
          {overlay}
        </>
      )}
    </RecordDetail>
  );
}
