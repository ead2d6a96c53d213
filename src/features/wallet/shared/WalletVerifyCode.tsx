import { type Ref, useImperativeHandle } from 'react';
import { StyleSheet, Text } from 'react-native';
import { checkInputNumber } from '@/core/format/input';
import { useLockFn } from '@/core/lock';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { TextRow } from '@/ui/form/FormRow';
import { useResendPause } from '@/ui/form/useResendPause';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { getAccountSms, getBailSms, getBalanceSms } from '../api';

export interface CodeButtonRef {
  /** After a refused form: a new code can be asked for at once. */
  reSet: () => void;
}

interface WalletVerifyCodeProps {
  ref?: Ref<CodeButtonRef>;
  type: 'account' | 'bail' | 'balance';
  phone?: string;
  tradeType?: string;
  /** The bank card's number. */
  no?: string;
  name?: string;
  idCard?: string;
  amount?: number | string;
  clearCode?: () => void;
  /** The form still lacks something that the request needs. */
  disabled?: boolean;
}

/** Asks for an SMS code, and counts a minute down before the next one. */
function WalletVerifyCode({ ref, type, phone = '', disabled = false, ...account }: WalletVerifyCodeProps) {
  const { left, isSent, start, end } = useResendPause(phone);
  const isCounting = left > 0;
  useImperativeHandle(ref, () => ({ reSet: end }));

  function request() {
    if (type === 'bail') return getBailSms();
    if (type === 'balance') return getBalanceSms({ phone });
    const { tradeType, no, name, idCard, amount, clearCode } = account;
    clearCode?.();
    const card = { cardNo: no, cardName: name, idNo: idCard };
    return getAccountSms({ mobile: phone, tradeType, ...card, ...(Number(amount) ? { amount } : {}) });
  }

  const send = useLockFn(async () => {
    if (type === 'account' && !/^1[3-9]\d{9}$/.test(phone)) return ToastBox.show('请填写正确手机号！');
    if (!(await succeed(request()))) return;
    start();
    ToastBox.show('短信验证码已发送，请注意查收');
  });

  const idleText = isSent && !disabled ? '重新发送' : '获取验证码';
  return (
    <Touch disabled={disabled || isCounting} style={styles.button} onPress={send}>
      <Text style={[styles.text, disabled && styles.off, isCounting && styles.counting]}>
        {isCounting ? `${left}秒后重新获取` : idleText}
      </Text>
    </Touch>
  );
}

interface CodeRowProps extends Omit<WalletVerifyCodeProps, 'clearCode'> {
  code: string;
  changeCode: (code: string) => void;
}

/** The line for the phone number that the bank sends its code to. */
export const BankPhoneRow = ({ value, onChange }: { value: string; onChange: (phone: string) => void }) => (
  <TextRow
    label="手机号码"
    placeholder="请输入该银行卡预留手机号"
    keyboardType="number-pad"
    maxLength={11}
    clean={checkInputNumber}
    value={value}
    onChangeText={onChange}
  />
);

/** The line of a form for the SMS code, with its button. */
export const CodeRow = ({ code, changeCode, ...button }: CodeRowProps) => (
  <TextRow
    label="验证码"
    placeholder="请输入验证码"
    keyboardType="number-pad"
    autoComplete="one-time-code"
    maxLength={6}
    clean={checkInputNumber}
    value={code}
    onChangeText={changeCode}
  >
    <WalletVerifyCode {...button} clearCode={() => changeCode('')} />
  </TextRow>
);

const styles = StyleSheet.create({
  button: { height: scaleSizeW(88), justifyContent: 'center', paddingLeft: scaleSizeW(16) },
  text: { color: colors.accent, fontSize: scaleSizeW(28) },
  counting: { color: '#8CC8FF' },
  off: { color: colors.hint },
});
