import { Keyboard, StyleSheet, Text } from 'react-native';
import { useLockFn } from '@/core/lock';
import { scaleSizeW } from '@/core/screen';
import { useResendPause } from '@/ui/form/useResendPause';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

/** The link that has a code sent, and again after a minute; `sendverify` says whether one went out. */
export function VerifyCode({ phone, sendverify }: { phone: string; sendverify: () => Promise<boolean> }) {
  const { left, isSent, start } = useResendPause(phone);

  const send = useLockFn(async () => {
    if (!(await sendverify())) return;
    Keyboard.dismiss();
    start();
  });

  if (left > 0) return <Text style={[styles.link, styles.waiting]}>{left}秒后重新发送</Text>;
  return (
    <Touch hitSlop={scaleSizeW(20)} onPress={send}>
      <Text style={styles.link}>{isSent ? '重新发送' : '发送验证码'}</Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  link: { ...textStyles.value, color: colors.accent },
  waiting: { color: colors.caption },
});
