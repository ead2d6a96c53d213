import type { ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { useMotion } from '@/ui/motion';
import { colors } from '@/ui/theme';
import { type BgPageTopProps, PictureHeader, scrolled } from '../PictureHeader';

interface CompactProps extends BgPageTopProps {
  /** At the right end, while the header doesn't change. */
  rightView?: ReactNode;
}

/** The lower form of the header over a picture. */
export function BgPageTop({ title, rightView, ...props }: CompactProps) {
  const still = useMotion(0);
  const { animated, scrollY = still } = props;
  const color = scrollY.interpolate({ inputRange: [0, 50], outputRange: [colors.card, '#000000'] });
  return (
    <PictureHeader
      {...props}
      scrollY={scrollY}
      room={84}
      backIcon={
        // The white arrow slides out at the top, and the dark one in from below.
        <Animated.View style={{ transform: [{ translateY: scrolled(scrollY, 0, -scaleSizeW(60)) }] }}>
          <Icon name="chevron-left" size={60} color={colors.inverse} />
          <Icon name="chevron-left" size={60} />
        </Animated.View>
      }
      title={
        <Animated.Text numberOfLines={1} style={[styles.title, animated && { color }]}>
          {title}
        </Animated.Text>
      }
      right={!animated && rightView}
    />
  );
}

const styles = StyleSheet.create({ title: { color: colors.inverse, fontSize: scaleSizeW(36), fontWeight: '500' } });
