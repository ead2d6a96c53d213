import { StyleSheet, Text } from 'react-native';
import { ConvertStrToDate, clockParts } from '@/core/format/time';
import { useDeadlines } from '@/core/useDeadlines';
import { colors, textStyles } from '@/ui/theme';

/** The time that is left for bids; `onTimeEnd` comes when it is up. An order that names no end shows none. */
export function Countdown({ endTime, onTimeEnd }: { endTime?: string; onTimeEnd?: () => unknown }) {
  const now = useDeadlines([{ key: 0, at: endTime }], onTimeEnd);
  const end = endTime ? ConvertStrToDate(endTime)?.getTime() : undefined;
  if (end === undefined) return null;
  return <Text style={styles.time}>剩余 {clockParts(Math.max(0, Math.ceil((end - now) / 1000))).join('：')}</Text>;
}

const styles = StyleSheet.create({
  time: { ...textStyles.caption, color: colors.price, fontVariant: ['tabular-nums'] },
});
