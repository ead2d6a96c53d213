/*
 * Shows the price strip of a timed sale and works out, from the current time and the two times in
 * the goods' config, whether the sale is ahead, running or over. The phase picks the caption and
 * the time being counted to. An effect watches the phase and tells the parent when it changes, so
 * the parent can load the goods anew.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ConvertStrToDate, clockParts } from '@/core/format/time';
import { scaleSizeW } from '@/core/screen';
import { useDeadlines } from '@/core/useDeadlines';
import { ImagePre2 } from '@/ui/image/ImagePre';
import { colors } from '@/ui/theme';
import { peerPriceText } from '../shared/goods';
import type { TradeGoodsItem } from '../types';

/**
 * Rounds up, so 1,500 ms left count as 2 seconds and zero is reached only when the time has really
 * come. A time that is past gives 0, and so does one that is missing or yields no date, because
 * now is then subtracted from itself.
 */
const secondsUntil = (time: string | undefined, now: number) =>
  Math.max(0, Math.ceil(((ConvertStrToDate(time ?? '')?.getTime() ?? now) - now) / 1000));

/** The strip of a timed sale, with its countdown. `onTimeEnd` comes once when the sale begins and once when it is over. */
export function ActivityView({ data, onTimeEnd }: { data: TradeGoodsItem; onTimeEnd?: () => void }) {
  const config = data.merchant_goods_active_config;
  const now = useDeadlines([]);
  const toStart = secondsUntil(config?.active_start_time, now);
  // While the start lies ahead its seconds are non-zero and win. Once they fall to 0 the end time
  // takes over.
  const left = toStart || secondsUntil(config?.active_end_time, now);
  const phase = toStart ? 'ahead' : left ? 'running' : 'over';

  // Holds the phase last dealt with. A sale that is already over at mount starts from '', which
  // differs from 'over', so the effect reports it at once. One that mounts ahead or running
  // matches its own phase and stays silent until the next change.
  const toldPhase = useRef<string>(phase === 'over' ? '' : phase);
  // Reads the latest onTimeEnd without being a dependency, so a new callback from the parent does
  // not run the effect again.
  const tell = useEffectEvent(() => onTimeEnd?.());
  useEffect(() => {
    if (phase !== 'ahead' && toldPhase.current !== phase) tell();
    toldPhase.current = phase;
  }, [phase]);

  // With 90,061 seconds left this is 1 day, and the remaining 3,661 seconds go to the clock as one
  // hour, one minute and one second.
  const days = Math.floor(left / 86_400);
  const [hours, minutes, seconds] = clockParts(left % 86_400);
  const price = peerPriceText(data);
  return (
    <View style={styles.strip}>
      <View style={styles.priced}>
        <Text numberOfLines={1} style={styles.text}>
          同行价 ¥<Text style={[styles.price, price.length > 9 && styles.long]}>{price}</Text>
        </Text>
        {Boolean(config?.active_detail_label) && <ImagePre2 url={config?.active_detail_label} style={styles.label} />}
      </View>
      <View style={styles.clock}>
        <Text style={styles.text}>{{ ahead: '距开始', running: '距结束', over: '活动已结束' }[phase]}</Text>
        {phase !== 'over' && (
          <View style={styles.cells}>
            {days > 0 && <Text style={styles.text}>{days}天</Text>}
            <TimeUnit msg={hours} />
            <Text style={styles.text}>:</Text>
            <TimeUnit msg={minutes} />
            <Text style={styles.text}>:</Text>
            <TimeUnit msg={seconds} />
          </View>
        )}
      </View>
    </View>
  );
}

const TimeUnit = ({ msg }: { msg?: string }) => <Text style={styles.cell}>{msg}</Text>;

const styles = StyleSheet.create({
  strip: {
    height: scaleSizeW(120),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: scaleSizeW(28),
    backgroundColor: colors.price,
  },
  priced: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  text: { color: colors.inverse, fontSize: scaleSizeW(24) },
  price: { fontSize: scaleSizeW(48), fontWeight: 'bold' },
  // Beside the clock there is room for nine characters in the usual size.
  long: { fontSize: scaleSizeW(36) },
  label: { width: scaleSizeW(120), height: scaleSizeW(40) },
  clock: { alignItems: 'flex-end', gap: scaleSizeW(6) },
  cells: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(6) },
  cell: {
    width: scaleSizeW(42),
    borderRadius: scaleSizeW(6),
    overflow: 'hidden',
    backgroundColor: 'rgba(255,255,255,0.25)',
    color: colors.inverse,
    fontSize: scaleSizeW(24),
    lineHeight: scaleSizeW(38),
    textAlign: 'center',
  },
});
