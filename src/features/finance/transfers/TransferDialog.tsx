/*
 * Asks for proof of a transfer to a seller and then records it. `useVouchers` holds the uploaded
 * pictures and says what is still lacking; `confirm` checks that first and only then passes the
 * request to `send`. The payee line is exported on its own because the list cards show it too.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { cardStyles, Sum } from '@/erp/common/list/cardParts';
import { Dialog } from '@/ui/dialog/Dialog';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { useSendOrRenew } from '@/ui/useSendOrRenew';
import { requestRecycleTransfer } from '../api';
import { RequiredLabel } from '../labels';
import { PayeeView } from '../PayeeView';
import { purchases } from '../payments/kinds';
import type { RecycleTransferRecord } from '../types';
import { useVouchers } from '../useVouchers';

export function PayCustomerComponent({ customer }: Pick<RecycleTransferRecord, 'customer'>) {
  const { name, account_type, bank_name, branch_bank_name } = customer ?? {};
  // Types 1 and 2 give the wallet's name. Type 0 finds an empty string and type 3 finds nothing,
  // so both fall through to `bank_name`, and to a dash if that is missing as well.
  const kind = ['', '微信', '支付宝'][account_type ?? 0] || bank_name || '-';
  // `filter(Boolean)` removes absent parts and the false left by types other than 3, so `join`
  // adds no stray spaces. Type 3 with name A, bank B and branch C reads "A B C"; without a
  // customer only the dash is left.
  return (
    <PayeeView payee={customer} name={[name, kind, account_type === 3 && branch_bank_name].filter(Boolean).join(' ')} />
  );
}

interface TransferDialogProps {
  record: RecycleTransferRecord;
  /**
   * Reached from both the cancel button and the corner cross; neither sends anything.
   */
  onClose: () => void;
  onRefused: () => unknown;
  onFinish: () => void;
}

/** Records that all that is due has been transferred to the seller. */
export function TransferDialog({ record, onClose, onRefused, onFinish }: TransferDialogProps) {
  const vouchers = useVouchers(4, '最多上传4张图片');
  const send = useSendOrRenew(onRefused, record.id);
  // Worked out once and used for both the figure on screen and the request, so what the user
  // confirms is what is sent.
  const amount = purchases.read(record).due;

  const confirm = () => {
    const fault = vouchers.fault('请上传转账凭证');
    if (fault) return ToastBox.showTop(fault);
    // Wrapped in a function so that nothing is sent before `send` runs it. By this point no upload
    // is running and there is at least one picture, as `fault` has returned otherwise.
    const call = () =>
      requestRecycleTransfer({ id: record.id, amount, payment_voucher: vouchers.joined, loading: true });
    return send({ call, lookIn: '“已转账”列表', onDone: () => onFinish() });
  };

  return (
    <Dialog
      visible
      title="确认转账"
      cancelText="取消"
      confirmText="确定"
      boxStyle={styles.box}
      confirmStyle={styles.red}
      corner={
        <Touch label="关闭" style={styles.close} onPress={onClose}>
          <Icon name="x" size={36} color={colors.caption} />
        </Touch>
      }
      onCancel={onClose}
      onConfirm={confirm}
    >
      <View style={styles.content}>
        <PayCustomerComponent customer={record.customer} />
        <View style={cardStyles.foot}>
          <Text style={textStyles.label}>转账金额</Text>
          <Sum fen={amount} size={40} />
        </View>
        <RequiredLabel text="转账凭证" />
        {vouchers.strip}
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  box: { width: scaleSizeW(626) },
  red: { color: colors.danger },
  close: { position: 'absolute', top: 0, right: 0, padding: scaleSizeW(24) },
  content: { alignSelf: 'stretch', gap: scaleSizeW(20), paddingHorizontal: scaleSizeW(16) },
});
