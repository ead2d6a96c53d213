import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { parseFormat } from '@/core/format/time';
import { useInFront } from '@/core/navigation/useInFront';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { timeParts } from '@/ui/text/Countdown';
import { colors, textStyles } from '@/ui/theme';
import { photoOrderStatus } from '../codes';
import { isWithExperts } from './rules';

const hour = 3_600_000;
const step = 33;

interface ImageIdenCountDownProps {
  orderstatus: number;
  category_id?: number;
  all_identify_time?: number;
  identify_countdown_time?: number;
}

/** How long the experts have worked on a bag: it stands while they wait for photos, and ends after an hour. */
export function ImageIdenCountDownView({
  orderstatus,
  category_id,
  all_identify_time,
  identify_countdown_time = 0,
}: ImageIdenCountDownProps) {
  const isTimed = category_id === categoryIds.bags && identify_countdown_time > 0 && all_identify_time !== undefined;
  const [counted, setCounted] = useState({ from: all_identify_time, time: 0 });
  const time = (all_identify_time ?? 0) + (counted.from === all_identify_time ? counted.time : 0);
  const isLate = time >= hour;
  const isRunning = isTimed && !isLate && isWithExperts(orderstatus);

  // The time is taken from the clock, since the digits rest while the screen is covered or the app is away.
  const start = useRef(0);
  const isInFront = useInFront();
  useEffect(() => {
    if (isRunning && all_identify_time !== undefined) start.current = Date.now();
  }, [isRunning, all_identify_time]);
  useEffect(() => {
    if (!isRunning || !isInFront) return;
    const timer = setInterval(() => setCounted({ from: all_identify_time, time: Date.now() - start.current }), step);
    return () => clearInterval(timer);
  }, [isRunning, isInFront, all_identify_time]);

  const isPaused = orderstatus === photoOrderStatus.wantsPhotos;
  if (!isTimed || !(isPaused || isWithExperts(orderstatus))) return null;
  const color = isLate ? colors.danger : colors.text;
  return (
    <View style={styles.block}>
      <Icon name={isLate ? 'triangle-exclamation-point' : isPaused ? 'pause' : 'clock'} size={30} color={color} />
      <Text style={[textStyles.caption, { color }]}>
        {isLate ? '鉴定超时' : isPaused ? '补图暂停计时' : '结果计时'}
      </Text>
      <Text style={[styles.time, { color }]}>{parseFormat('mm:ss.SS', timeParts(Math.min(time, hour)))}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(10),
    marginTop: scaleSizeW(8),
    paddingVertical: scaleSizeW(10),
    paddingHorizontal: scaleSizeW(28),
    borderRadius: scaleSizeW(40),
    backgroundColor: colors.card,
  },
  time: { ...textStyles.title, fontVariant: ['tabular-nums'] },
});
