/*
 * Two sheets over the payment list: one takes an amount and vouchers and sends them, the other
 * shows a payment already made. In the first, `confirm` checks the amount, then the vouchers, and
 * only then reaches `kind.pay` through useSendOrRenew. Neither sheet keeps a state of being open:
 * the parent mounts the one that fits and closes it by dropping the record.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { cleanYuan, fenToYuan, yuanToFen } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { cardStyles } from '@/erp/common/list/cardParts';
import { Input } from '@/ui/form/Input';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { FactRow } from '@/ui/text/FactRow';
import { colors, textStyles } from '@/ui/theme';
import { useSendOrRenew } from '@/ui/useSendOrRenew';
import { RequiredLabel } from '../labels';
import { PayeeView } from '../PayeeView';
import type { PaymentRecord } from '../types';
import { useVouchers } from '../useVouchers';
import { Vouchers } from '../Vouchers';
import type { PaymentKind } from './kinds';
import { PaymentSummary } from './PaymentSummary';

interface SheetProps<T extends PaymentRecord> {
  kind: PaymentKind<T>;
  record: T;
  /**
   * Runs on cancel and on the modal's own close request. After a payment the paying sheet calls
   * `onFinish` instead, so that callback has to take the sheet away itself.
   */
  onClose: () => void;
}

/** Records one payment with its vouchers. It is drawn anew for each, so that nothing of the last one is left in it. */
export function PaySheet<T extends PaymentRecord>(
  props: SheetProps<T> & { onRefused: () => unknown; onFinish: () => void },
) {
  const { kind, record, onClose, onRefused, onFinish } = props;
  // Undefined means the field hasn't been touched, which differs from an emptied one: after
  // clearing, the text stays empty and the due sum doesn't jump back in.
  const [typed, setTyped] = useState<string>();
  const vouchers = useVouchers(3);
  const send = useSendOrRenew(onRefused, record.id);
  // `read` gives fen, the field shows yuan, and `confirm` turns the text back into fen.
  const due = String(fenToYuan(kind.read(record).due));
  const amount = typed ?? due;

  const confirm = () => {
    const fen = yuanToFen(amount);
    // A null sum is refused for both kinds. A zero passes only if the kind takes it and it was
    // typed: a refund with nothing due starts at a zero that nobody entered, so confirming it
    // untouched is refused, while entering it goes on to the voucher check. For purchases a zero
    // is refused either way.
    if (fen === null || (fen === 0 && !(kind.takesZero && typed))) return ToastBox.showTop('请输入打款金额');
    const fault = vouchers.fault('请上传打款凭证图片');
    if (fault) return ToastBox.showTop(fault);
    return send({
      // `fen` is the value checked above, fixed at the tap, so typing on while the request is
      // under way doesn't change what is paid.
      call: () => kind.pay(record, fen, vouchers.joined),
      lookIn: `“已${kind.verb}”列表`,
      // Names the list of payments made, built from the verb: 已退款 for refunds, 已打款 for purchases.
      onDone: () => onFinish(),
    });
  };

  // The buttons stand outside the ScrollView, so they stay in reach however long the content
  // grows. `keyboardShouldPersistTaps` lets a tap on a control inside it work at once while the
  // keyboard is up; by default the first tap would only close the keyboard.
  return (
    <CustomModal visible title={kind.title} onRequestClose={onClose}>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.body} contentContainerStyle={styles.content}>
        <PaymentSummary isOnSheet kind={kind} record={record} />
        <Account record={record} />
        <View style={cardStyles.foot}>
          <RequiredLabel text={`${kind.verb}金额`} />
          <View style={[cardStyles.end, styles.field]}>
            <Text style={textStyles.value}>¥</Text>
            <Input
              accessibilityLabel={`${kind.verb}金额`}
              placeholder="请输入"
              keyboardType="decimal-pad"
              // What is due may be longer than what can be typed.
              maxLength={Math.max(kind.maxLength, due.length)}
              value={amount}
              style={[styles.amount, !amount && textStyles.hint]}
              onChangeText={(text) => setTyped(cleanYuan(text))}
            />
            <Icon name="square-pen" size={30} color={colors.caption} />
          </View>
        </View>
        <View style={cardStyles.foot}>
          <RequiredLabel text={`${kind.verb}凭证`} />
        </View>
        {vouchers.strip}
      </ScrollView>
      <View style={styles.buttons}>
        <MainButton kind="outlined" title="取消" style={styles.button} onPress={onClose} />
        <MainButton title={kind.okMsg} style={styles.button} onPress={confirm} />
      </View>
    </CustomModal>
  );
}

/** A payment that has been made: to whom, when, and its vouchers. */
export const SelectQuitMsgModal = <T extends PaymentRecord>({ kind, record, onClose }: SheetProps<T>) => (
  <CustomModal visible title={`${kind.verb}信息`} onRequestClose={onClose}>
    <View style={styles.content}>
      <PaymentSummary isOnSheet kind={kind} record={record} />
      <Account record={record} />
      <View>
        <FactRow label={`${kind.verb}时间`} value={record.payment_time} />
        <FactRow
          label={`${kind.verb}凭证`}
          value={record.payment_voucher ? <Vouchers joined={record.payment_voucher} /> : '无'}
        />
      </View>
    </View>
  </CustomModal>
);

/**
 * A payment record carries the account fields itself, so it is passed on as the payee unchanged.
 * Standing below the sheets that use it is fine, because they first run after the module has
 * loaded.
 */
const Account = ({ record }: { record: PaymentRecord }) => (
  <View style={[cardStyles.foot, styles.account]}>
    <Text style={styles.label}>收款账户</Text>
    <PayeeView payee={record} />
  </View>
);

/**
 * `body` caps the height of the scrolling part, beyond which its content scrolls. `buttons` has no
 * top padding because `content` already ends with its own.
 */
const styles = StyleSheet.create({
  body: { maxHeight: scaleSizeW(920) },
  content: { gap: scaleSizeW(20), padding: scaleSizeW(32) },
  account: { gap: scaleSizeW(40) },
  label: { ...textStyles.label, flexShrink: 0 },
  field: { paddingHorizontal: scaleSizeW(20), borderRadius: scaleSizeW(12), backgroundColor: colors.field },
  amount: { ...textStyles.title, width: scaleSizeW(200), height: scaleSizeW(72), padding: 0, textAlign: 'right' },
  buttons: { flexDirection: 'row', gap: scaleSizeW(24), padding: scaleSizeW(24), paddingTop: 0 },
  button: { flex: 1 },
});
