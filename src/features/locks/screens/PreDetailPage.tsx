/*
 * Shows one lock and offers the actions that its status allows. `useRecord` loads the lock by its
 * number and `RecordDetail` hands it to the render function, which picks texts, balance and
 * buttons by `order_status`. Selling and releasing run through `useLockActions`, while editing
 * asks the server anew and passes the answer to the form. Changes made from here come back as a
 * reload of the record.
 */
import { ScrollView } from 'react-native';
import { usePermission } from '@/core/account/permission';
import { lockStatus } from '@/core/codes/sales';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { Sum } from '@/erp/common/list/cardParts';
import { FactCard, StateBlock, scrolledCards } from '@/erp/common/order/DetailFrame';
import { OrderGoodsCard } from '@/features/warehouses/shared/cards';
import { RecordDetail } from '@/features/warehouses/shared/RecordDetail';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { PullDown } from '@/ui/list/PullDown';
import { useRecord } from '@/ui/page/useRecord';
import { FactRow } from '@/ui/text/FactRow';
import { preGoodsDetail } from '../api';
import { formatDeadline } from '../deadline';
import type { GoodsLock } from '../types';
import { endedTexts, useLockActions } from '../useLockActions';

/**
 * Texts by status. A lock in force has no `note` because its deadline takes that place in the
 * state block; `balance` labels the rest to pay, which is due, paid or merely stated.
 */
const states: Record<number, { state: string; note?: string; balance: string }> = {
  [lockStatus.inForce]: { state: '锁单中', balance: '尾款待付' },
  [lockStatus.sold]: { state: '已开单', note: '该商品已开销售单', balance: '尾款已付' },
  [lockStatus.released]: { state: '已关闭', note: '该商品锁单已取消', balance: '尾款金额' },
};

/** One lock, with what its state allows. */
export default function PreDetailPage({ route }: ScreenProps<'PreDetailPage'>) {
  const { order_no = '', callback } = route.params ?? {};
  const page = usePage();
  const [canSeeSales] = usePermission('order_sale');
  // Without an order number there is nothing to ask for, so no request is set up.
  const record = useRecord({ ask: order_no ? () => preGoodsDetail({ order_no }) : undefined, of: [order_no] });
  // The page brings itself up to date and also tells its opener, whose list may still hold the
  // lock under its old status.
  const { askToRelease, sell } = useLockActions(order_no, () => {
    record.reload();
    callback?.();
  });

  // The form sends all amounts: begun with what has been shown for a while, it would undo newer changes.
  const edit = useLockFn(async () => {
    const lock = (await succeed(preGoodsDetail({ order_no, loading: true })))?.data;
    // With no lock in the answer the form stays closed, as it would have nothing to start from.
    if (!lock) return;
    const ended = endedTexts[lock.order_status];
    // A status with an entry in `endedTexts` can't be edited any more, for instance when a
    // colleague released the lock meanwhile. The page keeps its old state until the user pulls it
    // down, which is what the text asks for.
    if (ended) return ToastBox.show(ended);
    // The form works on the lock just fetched, not on the one displayed. Its callback reloads this
    // page alone: the opener's `callback` isn't called for an edit.
    openPage(page, 'PreGoodsPage', {
      type: 'edit',
      order_info: lock,
      order_no,
      id: lock.goods_id,
      callback: record.reload,
    });
  });
  // The button shows for every sold lock; the permission is checked on the tap, so a user without
  // it learns why nothing opens.
  const showSale = ({ sale_order_no = '' }: GoodsLock) =>
    canSeeSales
      ? skipPage(page, 'SaleOrderDetailPage', { order_no: sale_order_no })
      : ToastBox.show('无对应模块访问权限');

  return (
    <RecordDetail title="锁单详情" record={record}>
      {(lock) => {
        // Besides the texts it picks the amount: a sold lock shows `reality_after_money`, others
        // the agreed `after_money`. In force it brings three buttons, sold one, and released none.
        const status = lock.order_status;
        // A status missing from the table leaves the state and the balance label empty, but the
        // page still renders the other facts.
        const { state, note, balance } = states[status] ?? { state: '', balance: '' };
        return (
          <>
            <ScrollView
              contentContainerStyle={scrolledCards}
              refreshControl={<PullDown refreshing={record.pulling} onRefresh={record.pull} />}
            >
              <StateBlock
                state={state}
                tag={status === lockStatus.inForce ? formatDeadline(lock.expire_time) : note}
                number={order_no}
              />
              <OrderGoodsCard goods={lock.goods} />
              <FactCard title="锁单信息">
                <FactRow label="锁单数量" value={lock.goods_num} />
                <FactRow label="锁单仓库" value={lock.warehouse?.name} />
                <FactRow label="定金已付" value={<Sum fen={lock.before_money} size={28} />} />
                <FactRow
                  label={balance}
                  value={
                    <Sum fen={status === lockStatus.sold ? lock.reality_after_money : lock.after_money} size={28} />
                  }
                />
                <FactRow label="锁单客户" value={lock.c_name} />
                <FactRow label="锁单人" value={lock.reserve_user?.staff_name} />
                <FactRow label="锁单时间" value={lock.created_at} />
                <FactRow label="锁单备注" value={lock.remark} />
                {status === lockStatus.sold && <FactRow label="销售单号" value={lock.sale_order_no} />}
              </FactCard>
            </ScrollView>
            {status === lockStatus.inForce && (
              <ButtonBar
                buttons={[
                  { title: '编辑', onPress: edit },
                  { title: '解锁', onPress: () => askToRelease('确定') },
                  { title: '去开单', onPress: () => sell('detail') },
                ]}
              />
            )}
            {status === lockStatus.sold && (
              <ButtonBar buttons={[{ title: '查看销售订单', onPress: () => showSale(lock) }]} />
            )}
          </>
        );
      }}
    </RecordDetail>
  );
}
