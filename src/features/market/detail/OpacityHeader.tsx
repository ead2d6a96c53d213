import { clamp } from 'es-toolkit/math/clamp';
import { type Ref, useImperativeHandle, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { useMotion } from '@/ui/motion';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

export interface OpacityHeaderHandle {
  /** Of the white ground, from 0 to 1. */
  changeOpacity: (opacity: number) => void;
}

interface OpacityHeaderProps {
  ref?: Ref<OpacityHeaderHandle>;
  onBack: () => void;
  onShare: () => void;
}

/** Floats over a picture, and turns into a white title bar as the page scrolls. */
export function OpacityHeader({ ref, onBack, onShare }: OpacityHeaderProps) {
  const { top } = useInsets();
  const opacity = useMotion(0);
  const [isWhite, setIsWhite] = useState(false);
  useImperativeHandle(ref, () => ({
    changeOpacity(value) {
      opacity.setValue(clamp(value, 0, 1));
      setIsWhite(value > 0.4);
    },
  }));

  const button = (label: string, icon: IconName, onPress: () => void) => (
    <Touch label={label} hitSlop={scaleSizeW(12)} style={[styles.button, !isWhite && styles.dark]} onPress={onPress}>
      <Icon name={icon} size={icon === 'chevron-left' ? 48 : 38} color={isWhite ? colors.text : colors.inverse} />
    </Touch>
  );
  return (
    <View style={[styles.bar, { paddingTop: top }]}>
      <Animated.View style={[styles.ground, { opacity }]} />
      <View style={styles.row}>
        {button('返回', 'chevron-left', onBack)}
        <Text numberOfLines={1} style={styles.title}>
          {isWhite && '商品详情'}
        </Text>
        {button('分享', 'share-2', onShare)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, right: 0, left: 0 },
  ground: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: colors.card },
  row: { height: scaleSizeW(96), flexDirection: 'row', alignItems: 'center', paddingHorizontal: scaleSizeW(24) },
  button: {
    width: scaleSizeW(64),
    height: scaleSizeW(64),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(16),
  },
  dark: { backgroundColor: colors.mask },
  title: { ...textStyles.title, flex: 1, textAlign: 'center' },
});
