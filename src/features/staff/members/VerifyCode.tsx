import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, Text } from 'react-native';
import { useLockFn } from '@/core/lock';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

const pause = 60;

/** The link that has a code sent, and again after a minute; `sendverify` says whether one went out. */
export function VerifyCode({ sendverify }: { sendverify: () => Promise<boolean> }) {
  const [end, setEnd] = useState<number>();
  const [left, setLeft] = useState(0);

  // By the clock, since timers stand still while the user is away to fetch the code.
  useEffect(() => {
    if (!end) return;
    const timer = setInterval(() => {
      const seconds = Math.max(0, Math.round((end - Date.now()) / 1000));
      setLeft(seconds);
      if (seconds === 0) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [end]);

  const send = useLockFn(async () => {
    if (!(await sendverify())) return;
    Keyboard.dismiss();
    setEnd(Date.now() + pause * 1000);
    setLeft(pause);
  });

  if (left > 0) return <Text style={[styles.link, styles.waiting]}>{left}秒后重新发送</Text>;
  return (
    <Touch hitSlop={scaleSizeW(20)} onPress={send}>
      <Text style={styles.link}>{end ? '重新发送' : '发送验证码'}</Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  link: { ...textStyles.value, color: colors.accent },
  waiting: { color: colors.caption },
});
