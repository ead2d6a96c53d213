import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { colors } from '@/ui/theme';

/** From the top of a screen down into its grey. */
export const workbenchBlue = ['#0B6FE8', '#3FA2FF', colors.page] as const;

interface AnimatedImageBackgroundProps extends ViewProps {
  /** Left out: the workbench's own blue. */
  source?: string;
  /** The style of the picture; may be animated. */
  imageStyle?: Animated.WithAnimatedValue<StyleProp<ViewStyle>>;
  children?: ReactNode;
}

/** A box with a picture behind its content. */
export const AnimatedImageBackground = ({ source, imageStyle, children, ...box }: AnimatedImageBackgroundProps) => (
  <View {...box}>
    <Animated.View style={[styles.picture, imageStyle]}>
      {source ? (
        <ImageCustom url={source} style={styles.fill} />
      ) : (
        <LinearGradient colors={workbenchBlue} locations={[0, 0.5, 1]} style={styles.fill} />
      )}
    </Animated.View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  picture: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, overflow: 'hidden', pointerEvents: 'none' },
  fill: { flex: 1 },
});
