/*
 * Shows how many photos failed to upload, with one button to send them again and one to give them
 * up. It holds no list itself: the caller passes the count and does the work in `onRetry` and
 * `onDrop`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { usePressLock } from '@/ui/usePressLock';

interface RetryBarProps {
  /**
   * At 0 the bar takes no room at all.
   */
  count: number;
  onRetry: () => unknown;
  onDrop: () => void;
}

/** Offers to send photos again that didn't go up. */
export function RetryBar({ count, onRetry, onDrop }: RetryBarProps) {
  // The hook has to run before the early return below, because React needs the same hooks in the
  // same order on every render, also when `count` goes from 0 to 1.
  const retry = usePressLock(onRetry);
  if (count === 0) return null;
  return (
    <View style={styles.bar}>
      <Text style={styles.text}>{count}张照片没有上传成功</Text>
      <Touch style={styles.button} onPress={retry}>
        <Text style={styles.retry}>重新上传</Text>
      </Touch>
      <Touch label="放弃" style={styles.drop} onPress={onDrop}>
        <Icon name="x" size={32} color={colors.caption} />
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: scaleSizeW(80),
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: scaleSizeW(24),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.dangerSoft,
  },
  text: { flex: 1, color: colors.danger, fontSize: scaleSizeW(26) },
  button: { height: '100%', justifyContent: 'center', paddingHorizontal: scaleSizeW(16) },
  retry: { color: colors.accent, fontSize: scaleSizeW(26), fontWeight: '600' },
  drop: { width: scaleSizeW(80), height: '100%', alignItems: 'center', justifyContent: 'center' },
});
