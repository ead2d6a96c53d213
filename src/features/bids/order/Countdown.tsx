import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text } from 'react-native';
import { ConvertStrToDate, clockParts } from '@/core/format/time';
import { useDeadlines } from '@/core/useDeadlines';
import { colors, textStyles } from '@/ui/theme';

/** The time that is left for bids; `onTimeEnd` comes once. An order that names no end shows none. */
export function Countdown({ endTime, onTimeEnd }: { endTime?: string; onTimeEnd?: () => void }) {
  const now = useDeadlines([]);
  const end = endTime ? ConvertStrToDate(endTime)?.getTime() : undefined;
  const left = Math.max(0, Math.ceil(((end ?? 0) - now) / 1000));
  const isOver = end !== undefined && left === 0;
  const tell = useEffectEvent(() => onTimeEnd?.());
  useEffect(() => {
    if (isOver) tell();
  }, [isOver]);
  if (end === undefined) return null;
  return <Text style={styles.time}>剩余 {clockParts(left).join('：')}</Text>;
}

const styles = StyleSheet.create({
  time: { ...textStyles.caption, color: colors.price, fontVariant: ['tabular-nums'] },
});
