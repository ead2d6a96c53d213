/*
 * Collects the reason, amount and day of a refund and sends them through `recordRefundAction`. The
 * fields live in local state that starts from the proposed amount and from today. A press on the
 * button first checks the input, and a failed check shows a toast and sends nothing. The request
 * runs inside the `useSendOnce` sender, and its `onDone` closes the sheet and opens the success
 * page. `from` is handed on to that page untouched.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { cleanYuan, yuanToFen } from '@/core/format/price';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useToday } from '@/core/useToday';
import { DateModal } from '@/erp/common/filter/DateModal';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { ChoiceRow, TextRow } from '@/ui/form/FormRow';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { useSendOnce } from '@/ui/useSendOnce';
import { recordRefundAction } from '../api';
import type { ReturnPlace } from '../routes';
import type { SaasSaleRecord } from '../types';

export interface Returning {
  record: SaasSaleRecord;
  /** Yuan: the refund that is proposed. */
  amount: string;
}

interface ReturnSheetProps extends Returning {
  from: ReturnPlace;
  /**
   * Called by the close control and after a successful return. The modal below is rendered with a
   * constant `visible`, so the owner has to unmount the sheet here to make it disappear.
   */
  onClose: () => void;
}

/** Takes a sale back: reason, refund and day. It stays open until the server has agreed. */
export function ReturnSheet({ record, from, onClose, ...start }: ReturnSheetProps) {
  const page = usePage();
  const send = useSendOnce(record.id);
  const [reason, setReason] = useState('');
  const [amount, setAmount] = useState(start.amount);
  const today = useToday();
  // While no day is chosen the state stays undefined and the default applies, so the day keeps up
  // with `useToday` past midnight. Once a day is confirmed, it stays fixed.
  const [day = today, setDay] = useState<string>();
  const [isPicking, setIsPicking] = useState(false);
  const { id } = record;
  const stock_code = record.detail?.[0]?.stock_code ?? '';

  const refundAction = () => {
    // The request carries whole fen: 12.5 typed becomes 1250. A null result marks text that is no
    // amount.
    const refund_price = yuanToFen(amount);
    if (!reason.trim()) return ToastBox.show('请输入退货原因');
    // Tested against null and not for falsiness, so a parsed refund of 0 fen is let through here.
    if (!amount || refund_price === null) return ToastBox.show('请输入退款金额');
    return send({
      call: () =>
        recordRefundAction({
          id,
          refund_data: [{ stock_code, refund_price }],
          refund_reason: reason.trim(),
          refund_time: day,
          loading: true,
        }),
      lookIn: '订单详情的退货信息',
      onDone: () => {
        // The sheet is closed before the page opens, so it doesn't stay up in the screen left
        // behind.
        onClose();
        openPage(page, 'StockRefundSuccessView', { id, stock_code, from });
      },
    });
  };

  return (
    <CustomModal isForm visible title="退货" showClose onRequestClose={onClose}>
      <View style={styles.rows}>
        <TextRow
          isRequired
          label="退货原因"
          placeholder="请输入退货原因"
          maxLength={100}
          value={reason}
          onChangeText={setReason}
        />
        <TextRow
          isRequired
          label="退款金额"
          placeholder="请输入退款金额"
          inputMode="decimal"
          maxLength={10}
          value={amount}
          onChangeText={(text) => setAmount(cleanYuan(text))}
        />
        <ChoiceRow label="退货日期" placeholder="请选择" value={day} onPress={() => setIsPicking(true)} />
      </View>
      <BottomBar>
        <MainButton title="确认退货" onPress={refundAction} />
      </BottomBar>
      <DateModal
        visible={isPicking}
        date={day}
        minDate={record.sales_time}
        handleCancel={() => setIsPicking(false)}
        handleConfirm={(chosen) => {
          // Nothing is stored while the picker is open; cancelling keeps the earlier day.
          setDay(chosen);
          setIsPicking(false);
        }}
      />
    </CustomModal>
  );
}

const styles = StyleSheet.create({ rows: { paddingHorizontal: scaleSizeW(32) } });
