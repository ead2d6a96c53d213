import type { ReactNode } from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { useMotion } from '@/ui/motion';
import { colors } from '@/ui/theme';
import { type BgPageTopProps, PictureHeader, scrolled } from './PictureHeader';

interface FullProps extends BgPageTopProps {
  // Properties of the animated form only.
  leftStyle?: StyleProp<ViewStyle>;
  /** Beside the back arrow. */
  leftTitle?: string;
  /** In the place of the title. */
  renderTitle?: () => ReactNode;
  renderRight?: ReactNode | (() => ReactNode);
}

/** The header of the detail screens, over a picture. */
export function BgPageTop({ title, leftStyle, leftTitle, renderTitle, renderRight, ...props }: FullProps) {
  const still = useMotion(0);
  const { animated, scrollY = still } = props;
  const color = scrollY.interpolate({ inputRange: [0, 50], outputRange: [colors.card, '#333333'] });
  const text = (content?: string) => (
    <Animated.Text numberOfLines={1} style={[styles.title, animated && { color }]}>
      {content}
    </Animated.Text>
  );
  return (
    <PictureHeader
      {...props}
      scrollY={scrollY}
      room={104}
      backStyle={animated && leftStyle}
      backIcon={
        <>
          <Animated.View style={{ opacity: animated ? scrolled(scrollY, 1, 0) : 1 }}>
            <Icon name="chevron-left" size={60} color={colors.inverse} />
          </Animated.View>
          {animated && (
            <Animated.View style={[styles.dark, { opacity: scrolled(scrollY, 0, 1) }]}>
              <Icon name="chevron-left" size={60} />
            </Animated.View>
          )}
        </>
      }
      left={animated && Boolean(leftTitle) && text(leftTitle)}
      title={(animated && renderTitle?.()) || text(title)}
      right={animated && (typeof renderRight === 'function' ? renderRight() : renderRight)}
    />
  );
}

const styles = StyleSheet.create({
  title: { color: colors.inverse, fontSize: scaleSizeW(36), fontWeight: '500' },
  dark: { position: 'absolute', top: 0, left: 0 },
});
