import { useState } from 'react';
import { cleanYuan, typedFen } from '@/core/format/price';
import { useLockFn, useSetState } from '@/core/lock';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { InputView } from '@/erp/common/form/InputView';
import { FormScroll, PicturesRow } from '@/features/sales/shared/FormParts';
import { SheetButtons } from '@/features/sales/shared/SheetButtons';
import { yuanFor } from '@/features/warehouses/shared/stock';
import { askUser } from '@/ui/dialog/askUser';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { useSureSend } from '@/ui/useSureSend';
import { refundOf } from './amounts';
import { getInOutDetail, inOutCancelQuit, inOutQuitMoney } from './api';
import type { InboundReturnOrder } from './types';

const hasStatus = (id: number, status: number) => async () => {
  const order = await dataOf(getInOutDetail({ id }));
  return order ? order.status === status : undefined;
};

/** The two ends of a return that awaits its refund, for the list and the detail; the screen draws `sheet`. */
export function useReturnActions(onEnded: (how: 'cancelled' | 'refunded') => void) {
  const [refund, setRefund] = useSetState({ visible: false, id: 0, amount: '', pictures: [] as string[] });
  const [isUploading, setIsUploading] = useState(false);
  const { id, amount, pictures } = refund;
  const sendRefund = useSureSend(String(id));
  const hide = () => setRefund({ visible: false });

  const cancel = useLockFn(async (orderId: number) => {
    const isDone = (await succeed(inOutCancelQuit({ id: orderId, loading: true }))) || (await hasStatus(orderId, 3)());
    if (!isDone) return;
    ToastBox.show('已取消退货');
    onEnded('cancelled');
  });

  const confirm = () => {
    if (amount === '') return ToastBox.showTop('请输入退款金额！');
    if (pictures.length === 0) return ToastBox.showTop('请添加退款凭证！');
    hide();
    return sendRefund({
      call: () =>
        inOutQuitMoney({ id, refund_amount: typedFen(amount), refund_voucher: pictures.join(), loading: true }),
      hasHappened: hasStatus(id, 2),
      onDone: () => {
        ToastBox.show('退款成功！');
        onEnded('refunded');
      },
    });
  };

  return {
    askToCancel: (order: InboundReturnOrder, content: string) =>
      askUser({ content, handleConfirm: () => cancel(order.id) }),
    /** With `resumes`, what has been entered for this order is still there. */
    openRefund: (order: InboundReturnOrder, { resumes = false } = {}) =>
      setRefund({
        visible: true,
        ...(!(resumes && order.id === id) && { id: order.id, amount: yuanFor(refundOf(order)), pictures: [] }),
      }),
    sheet: (
      <CustomModal
        visible={refund.visible}
        title="确认退款"
        clickMaskClose={false}
        loading={isUploading}
        onRequestClose={hide}
      >
        <FormScroll>
          <InputView
            required
            showLine
            mode={3}
            label="退款金额"
            placeholder="请输入"
            keyboardType="decimal-pad"
            maxLength={10}
            value={amount}
            onChangeText={(text) => setRefund({ amount: cleanYuan(text) })}
          />
          <PicturesRow
            key={id}
            required
            label="退款凭证"
            max={3}
            urls={pictures}
            onChange={(urls) => setRefund({ pictures: urls })}
            onUploading={setIsUploading}
          />
        </FormScroll>
        <SheetButtons confirmText="确认提交" onCancel={hide} onConfirm={confirm} />
      </CustomModal>
    ),
  };
}
