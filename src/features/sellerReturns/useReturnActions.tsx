import { useState } from 'react';
import { cleanYuan, startYuan, typedFen } from '@/core/format/price';
import { dataOf } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { FormScroll, PicturesRow } from '@/erp/common/form/FormParts';
import { InputView } from '@/erp/common/form/InputView';
import { SheetButtons } from '@/erp/common/form/SheetButtons';
import { askUser } from '@/ui/dialog/askUser';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { useSendOrRenew } from '@/ui/useSendOrRenew';
import { refundOf } from './amounts';
import { getInOutDetail, inOutCancelQuit, inOutQuitMoney } from './api';
import { type InboundReturnOrder, sellerReturnStatus } from './types';

/** The two ends of a return that awaits its refund, for the list and the detail; the screen draws `overlay`. */
export function useReturnActions(onEnded: (how: 'cancelled' | 'refunded' | 'elsewhere') => void) {
  const [refund, setRefund] = useSetState({
    visible: false,
    wasSent: false,
    id: 0,
    amount: '',
    pictures: [] as string[],
  });
  const [isUploading, setIsUploading] = useState(false);
  const { id, amount, pictures } = refund;
  const renew = () => onEnded('elsewhere');
  const sendRefund = useSendOrRenew(renew, id);
  const sendCancel = useSendOrRenew(renew);
  const hide = () => setRefund({ visible: false });

  const cancel = (order: InboundReturnOrder) =>
    sendCancel({
      call: () => inOutCancelQuit({ id: order.id, loading: true }),
      isHarmless: true,
      form: order.id,
      find: async () => (await dataOf(getInOutDetail({ id: order.id })))?.status === sellerReturnStatus.cancelled,
      successToast: '已取消退货',
      onDone: () => onEnded('cancelled'),
    });

  const confirm = () => {
    if (amount === '') return ToastBox.showTop('请输入退款金额！');
    if (pictures.length === 0) return ToastBox.showTop('请添加退款凭证！');
    setRefund({ visible: false, wasSent: true });
    const form = { refund_amount: typedFen(amount), refund_voucher: pictures.join() };
    return sendRefund({
      call: () => inOutQuitMoney({ id, ...form, loading: true }),
      lookIn: '入库退货详情的退款凭证',
      form,
      find: async () => {
        const order = await dataOf(getInOutDetail({ id }));
        return order?.refund_voucher === form.refund_voucher && order.refund_amount === form.refund_amount;
      },
      successToast: '退款成功！',
      onDone: () => onEnded('refunded'),
    });
  };

  return {
    askToCancel: (order: InboundReturnOrder, content: string) =>
      askUser({ content, handleConfirm: () => cancel(order) }),
    /** With `resumes`, and after a try that wasn't confirmed, what has been entered for this order is still there. */
    openRefund: (order: InboundReturnOrder, { resumes = false } = {}) =>
      setRefund({
        visible: true,
        wasSent: false,
        ...(!((resumes || refund.wasSent) && order.id === id) && {
          id: order.id,
          amount: startYuan(refundOf(order)),
          pictures: [],
        }),
      }),
    overlay: (
      <CustomModal visible={refund.visible} title="确认退款" loading={isUploading} onRequestClose={hide}>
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
