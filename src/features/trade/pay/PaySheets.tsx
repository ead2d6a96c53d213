import type { ReactNode } from 'react';
import { Keyboard, KeyboardAvoidingView, StyleSheet, Text, View } from 'react-native';
import { payTypes } from '@/core/codes/trade';
import { checkInputNumber } from '@/core/format/input';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { CustomInput } from '@/ui/form/CustomInput';
import { MainButton } from '@/ui/MainButton';
import { RecordView } from '@/ui/page/RecordView';
import { SmallWait } from '@/ui/page/Skeleton';
import { PayWayRows } from '@/ui/pay/PayWayRows';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { disabledLook } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import type { BankCode } from './useBankCode';
import type { TradePay } from './useTradePay';

interface SheetProps {
  visible: boolean;
  /** Fen. */
  money: number;
  onClose: () => void;
  onTapPay: () => unknown;
}

/** Tells only of the user's closing: after a declined code it opens again, maybe before it has slid away. */
const PaySheet = ({ children, isReady = true, ...sheet }: SheetProps & { isReady?: boolean; children: ReactNode }) => (
  <CustomModal visible={sheet.visible} onBack={sheet.onClose}>
    <KeyboardAvoidingView behavior="padding">
      <View style={styles.sheet}>
        <View style={styles.head}>
          <Price fen={sheet.money} size={60} />
          <Text style={textStyles.caption}>待支付金额</Text>
        </View>
        {children}
        <MainButton title="确认付款" style={!isReady && disabledLook} onPress={sheet.onTapPay} />
      </View>
    </KeyboardAvoidingView>
  </CustomModal>
);

interface WaysProps {
  pay: TradePay;
  money: number;
  /** 0: none. */
  payType: number;
  onChoose: (payType: number) => void;
}

/** As high as all four ways. */
const WaysWait = () => (
  <View style={styles.ways}>
    <SmallWait />
  </View>
);

/** The ways to pay that the platform offers, once they and the balance are known. */
export const TradePayWays = ({ pay, money, payType, onChoose }: WaysProps) => (
  <RecordView isSmall record={pay.config} waiting={<WaysWait />}>
    <RecordView isSmall record={pay.wallet} waiting={<WaysWait />}>
      <PayWayRows
        ways={pay.waysFor(money)}
        value={payType}
        onChange={(code) =>
          code === payTypes.balance && !pay.covers(money) ? ToastBox.show('余额不足！') : onChoose(code)
        }
      />
    </RecordView>
  </RecordView>
);

/** Asks how an order is to be paid. */
export const PayTypeDialog = ({ onTapPay, ...props }: SheetProps & WaysProps) => (
  <PaySheet
    {...props}
    isReady={props.payType > 0}
    onTapPay={() => (props.payType > 0 ? onTapPay() : ToastBox.showTop('请选择支付方式'))}
  >
    <TradePayWays {...props} />
  </PaySheet>
);

/** Asks for the SMS code that releases the balance. */
export function BalancePayDialog({ sms, onTapPay, ...sheet }: SheetProps & { sms: BankCode }) {
  const again = sms.isCounting ? `${sms.seconds}S后重新获取` : '重新获取';

  function confirm() {
    Keyboard.dismiss();
    if (sms.code.length === 6) return onTapPay();
    ToastBox.showTop(sms.code ? '请输入正确的短信验证码' : '请输入短信验证码');
  }

  return (
    <PaySheet {...sheet} onTapPay={confirm}>
      <Text style={textStyles.label}>银行绑定手机号：{sms.phone}</Text>
      <View style={styles.field}>
        <CustomInput
          placeholder="请输入验证码"
          keyboardType="number-pad"
          autoComplete="one-time-code"
          clean={checkInputNumber}
          value={sms.code}
          containerStyle={styles.input}
          style={textStyles.value}
          onChangeText={sms.setCode}
        />
        <Touch
          hitSlop={scaleSizeW(24)}
          onPress={() => (sms.isCounting ? ToastBox.showTop('请稍后再试') : sms.ask(sheet.money))}
        >
          <Text style={[textStyles.value, { color: sms.isCounting ? colors.caption : colors.accent }]}>
            {sms.sentFor === undefined ? '获取验证码' : again}
          </Text>
        </Touch>
      </View>
    </PaySheet>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: scaleSizeW(28), padding: scaleSizeW(32) },
  head: { alignItems: 'center', gap: scaleSizeW(8), paddingTop: scaleSizeW(32) },
  field: {
    height: scaleSizeW(96),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.field,
  },
  input: { flex: 1, minWidth: 0 },
  ways: { height: scaleSizeW(384), justifyContent: 'center' },
});
