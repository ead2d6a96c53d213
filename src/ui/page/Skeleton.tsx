import { type ReactNode, useEffect } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { deviceHeight, scaleSizeW } from '@/core/screen';
import { glide, useMotion } from '../motion';
import { Spinner } from '../Spinner';
import { card } from '../styles';
import { colors } from '../theme';

/** Comes a moment late, so that nothing flashes when the answer is fast. */
function Waiting({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) {
  const opacity = useMotion(0);
  useEffect(() => {
    const fade = Animated.sequence([Animated.delay(150), glide(opacity, 1, 200)]);
    fade.start();
    return fade.stop;
  }, [opacity]);
  return (
    <Animated.View accessible accessibilityRole="progressbar" accessibilityLabel="加载中" style={[style, { opacity }]}>
      {children}
    </Animated.View>
  );
}

const Lines = ({ widths }: { widths: number[] }) =>
  widths.map((width) => <View key={width} style={[styles.line, { width: `${width}%` }]} />);

/** The cards of a page whose record is on its way. */
export const Skeleton = () => (
  <Waiting style={styles.page}>
    <View style={[styles.card, styles.head]}>
      <View style={styles.picture} />
      <View style={styles.beside}>
        <Lines widths={[90, 60, 35]} />
      </View>
    </View>
    <View style={styles.card}>
      <Lines widths={[30, 100, 85, 55]} />
    </View>
    <View style={styles.card}>
      <Lines widths={[30, 95, 70]} />
    </View>
  </Waiting>
);

/** In the place of a list's header until it is known what that holds: the rows wait below the screen. */
export const HeaderSkeleton = () => (
  <View style={styles.screen}>
    <Skeleton />
  </View>
);

/** The ring of a section or a sheet whose record is on its way; `style` gives it the height of what comes. */
export const SmallWait = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <Waiting style={[styles.small, style]}>
    <Spinner color={colors.accent} />
  </Waiting>
);

const bone = { borderRadius: scaleSizeW(8), backgroundColor: '#EDF1F7' };

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  screen: { height: deviceHeight },
  card: { ...card, gap: scaleSizeW(28), paddingVertical: scaleSizeW(32) },
  head: { flexDirection: 'row', alignItems: 'center' },
  picture: { ...bone, width: scaleSizeW(160), height: scaleSizeW(160) },
  beside: { flex: 1, gap: scaleSizeW(28) },
  line: { ...bone, height: scaleSizeW(28) },
  small: { height: scaleSizeW(240), alignItems: 'center', justifyContent: 'center' },
});
