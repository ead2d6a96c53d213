/*
 * Draws a full-screen summary of a session: heading, duration and one row for each caption in
 * `names`. The captions are fixed here, the caller supplies the values, and the two are matched by
 * position. The round button at the top closes the page, and so does the lower one unless
 * `onPress` replaces that.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { RoundButton } from '../room/buttons';
import { dark, darkText } from '../room/dark';
import { durationText } from './status';

/**
 * The order must match `values`: from [100, 30, 10, 100, 200] the first row takes 100 and the
 * second 30. A shorter array leaves the last rows without a figure, and a sixth value is not
 * shown.
 */
const names = ['累计观看人次', '直播间商品数量', '讲解次数', '销售商品', '销售额'];

interface FiguresProps {
  heading: string;
  seconds: number;
  /** Viewers, goods, explanations, goods sold, sales. */
  values: (number | string)[];
  button: string;
  /** What the button does; left out, it closes the page. */
  onPress?: () => void;
  /**
   * Stands after the button, in the same padded column.
   */
  children?: ReactNode;
}

/** A whole page with the duration and the five figures of a session. */
export function Figures({ heading, seconds, values, button, onPress, children }: FiguresProps) {
  const page = usePage();
  // The gradient reaches the top edge of the screen, so the inset is added to its padding to keep
  // the back button below the system's bar.
  const { top } = useInsets();
  const leave = () => closePage(page);
  return (
    <LinearGradient colors={['#263A66', dark.ground]} style={[styles.page, { paddingTop: top + scaleSizeW(24) }]}>
      <RoundButton label="返回上一页" icon="chevron-left" onPress={leave} />
      <Text style={styles.heading}>{heading}</Text>
      <Text style={styles.time}>{durationText(seconds)}</Text>
      {names.map((name, place) => (
        <View key={name} style={styles.row}>
          <Text style={darkText.value}>{name}</Text>
          <Text style={darkText.title}>{values[place]}</Text>
        </View>
      ))}
      <Touch style={[styles.row, styles.back]} onPress={onPress ?? leave}>
        <Text style={darkText.title}>{button}</Text>
      </Touch>
      {children}
    </LinearGradient>
  );
}

/**
 * The lower button takes `row` and then `back`, so the later style wins: it keeps the height and
 * the ground of a row but is narrower, centred and rounder.
 */
const styles = StyleSheet.create({
  page: { flex: 1, gap: scaleSizeW(16), paddingHorizontal: scaleSizeW(40) },
  heading: { ...darkText.title, marginTop: scaleSizeW(72), fontSize: scaleSizeW(56) },
  time: { ...darkText.caption, marginBottom: scaleSizeW(48), fontSize: scaleSizeW(28) },
  row: {
    height: scaleSizeW(96),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: scaleSizeW(32),
    borderRadius: scaleSizeW(16),
    backgroundColor: dark.glass,
  },
  back: {
    width: scaleSizeW(400),
    alignSelf: 'center',
    justifyContent: 'center',
    marginTop: scaleSizeW(80),
    borderRadius: scaleSizeW(48),
  },
});
