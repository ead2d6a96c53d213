import type { ReactNode } from 'react';
import { type Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { AnimatedImageBackground } from './AnimatedImageBackground';

export interface BgPageTopProps {
  title?: string;
  goBack: () => void;
  /** The address of the picture. */
  bgUri?: string;
  imageStyle?: StyleProp<ViewStyle>;
  /** Turns into a white bar while the page scrolls by the first 50 points. */
  animated?: boolean;
  /** Follows the page's scrolling. */
  scrollY?: Animated.Value;
}

interface PictureHeaderProps extends Pick<BgPageTopProps, 'goBack' | 'bgUri' | 'imageStyle' | 'animated'> {
  scrollY: Animated.Value;
  /** Kept free above the row for the status bar, in design units. */
  room: number;
  backIcon: ReactNode;
  backStyle?: StyleProp<ViewStyle>;
  left?: ReactNode;
  title: ReactNode;
  right?: ReactNode;
}

/** What a scrolled page changes: `from` at its top, `to` from 50 points on. */
export const scrolled = (scrollY: Animated.Value, from: number, to: number) =>
  scrollY.interpolate({ inputRange: [0, 50], outputRange: [from, to], extrapolate: 'clamp' });

/** The frame of both forms of `BgPageTop`; its picture reaches below it, behind the page. */
export function PictureHeader({ scrollY, animated, room, ...props }: PictureHeaderProps) {
  const { top } = useInsets();
  return (
    <AnimatedImageBackground
      source={props.bgUri}
      style={[
        styles.header,
        // Some phones have a higher status bar than the design; without one the row stands as in the white header.
        { paddingTop: top ? Math.max(scaleSizeW(room), top) : scaleSizeW(24) },
        animated && styles.white,
      ]}
      imageStyle={[styles.picture, props.imageStyle, animated && { opacity: scrolled(scrollY, 1, 0) }]}
    >
      <View style={styles.row}>
        <View style={[styles.part, styles.side]}>
          <Touch label="返回" style={styles.back} onPress={props.goBack}>
            <View style={[styles.arrow, props.backStyle]}>{props.backIcon}</View>
          </Touch>
          {props.left}
        </View>
        <View style={[styles.part, styles.middle]}>{props.title}</View>
        <View style={[styles.part, styles.side, styles.right]}>{props.right}</View>
      </View>
    </AnimatedImageBackground>
  );
}

const styles = StyleSheet.create({
  header: { paddingBottom: scaleSizeW(20) },
  white: { backgroundColor: colors.card },
  picture: { bottom: undefined, width: '100%', height: scaleSizeW(566) },
  row: { height: scaleSizeW(48), flexDirection: 'row', paddingHorizontal: scaleSizeW(28) },
  part: { flexDirection: 'row', alignItems: 'center' },
  side: { flex: 1 },
  middle: { flexShrink: 1 },
  right: { justifyContent: 'flex-end' },
  back: { margin: scaleSizeW(-16), marginLeft: scaleSizeW(-14), padding: scaleSizeW(16) },
  arrow: { width: scaleSizeW(60), height: scaleSizeW(60), overflow: 'hidden' },
});
