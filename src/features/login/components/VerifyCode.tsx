import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { getSms } from '@/core/api';
import { useLockFn } from '@/core/lock';
import { replyCodes } from '@/core/request/codes';
import { isOk, refusalText, untoldText } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useResendPause } from '@/ui/form/useResendPause';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

interface VerifyCodeProps {
  phone: string;
  /** Numbers of other countries have lengths of their own. */
  otherCountry?: boolean;
  iCode?: string;
  isRegister?: boolean;
  showLoad: () => void;
  hideLoad: () => void;
  /** The server sends no code to this number and says why. */
  showMask: (reason: string) => void;
  styleTx?: StyleProp<TextStyle>;
  styleTxDis?: StyleProp<TextStyle>;
}

/** Has a code sent to the phone number, and again after a minute. */
export function VerifyCode({ phone, otherCountry, iCode, isRegister, ...props }: VerifyCodeProps) {
  const { left, isSent, start } = useResendPause(`${iCode ?? ''} ${phone}`);

  const send = useLockFn(async () => {
    const isComplete = otherCountry ? phone.length >= 6 : phone.length === 11;
    if (!isComplete) return ToastBox.show('手机号输入有误，请确认');
    props.showLoad();
    const end: unknown = await getSms({
      phone,
      ...(otherCountry && { region: iCode }),
      ...(isRegister && { is_register: 1 }),
    }).catch((refusal: unknown) => refusal);
    props.hideLoad();
    if (isOk(end)) {
      start();
      ToastBox.showBottom('短信验证码已发送，请注意查收');
    } else if ((end as { code?: number } | undefined)?.code === replyCodes.numberBlocked)
      props.showMask(refusalText(end));
    else if (untoldText(end)) ToastBox.show(untoldText(end));
  });

  if (left > 0) return <Text style={[styles.text, styles.waiting, props.styleTxDis]}>{left}秒后重发</Text>;
  return (
    <Touch style={styles.button} onPress={send}>
      <Text style={[styles.text, props.styleTx]}>{isSent ? '重新获取' : '获取验证码'}</Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  button: { height: scaleSizeW(80), justifyContent: 'center' },
  text: { fontSize: scaleSizeW(28), color: colors.accent },
  waiting: { color: colors.caption },
});
