import { Animated, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { PageTop } from '@/ui/page/PageTop';
import { PopoverMenu } from '@/ui/picker/PopoverMenu';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

interface DetailHeaderProps {
  scrollY: Animated.Value;
  /** Without any there is no menu. */
  entries: { title: string; onPress: () => void }[];
  goBack: () => void;
}

/** Lies over the pictures, and turns into a white bar as they scroll away. */
export function DetailHeader({ scrollY, entries, goBack }: DetailHeaderProps) {
  const opacity = scrollY.interpolate({ inputRange: [0, scaleSizeW(300)], outputRange: [0, 1], extrapolate: 'clamp' });
  const icon = (name: IconName) => (
    <View style={styles.round}>
      <Icon name={name} color={colors.inverse} />
      <Animated.View style={[styles.round, styles.dark, { opacity }]}>
        <Icon name={name} color={colors.text} />
      </Animated.View>
    </View>
  );
  return (
    <View style={styles.header}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.ground, { opacity }]} />
      <PageTop
        opaque
        titleView={
          <Animated.Text accessibilityRole="header" style={[textStyles.title, { opacity }]}>
            商品详情
          </Animated.Text>
        }
        leftView={
          <Touch label="返回" hitSlop={scaleSizeW(12)} onPress={goBack}>
            {icon('chevron-left')}
          </Touch>
        }
        rightView={entries.length > 0 && <PopoverMenu title="更多" icon={icon('ellipsis')} entries={entries} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, right: 0, left: 0 },
  ground: { backgroundColor: colors.card },
  round: {
    width: scaleSizeW(60),
    height: scaleSizeW(60),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(30),
    backgroundColor: colors.mask,
  },
  // A little larger than the button that it covers, so that no rim of that shows.
  dark: { position: 'absolute', backgroundColor: colors.card, transform: [{ scale: 1.05 }] },
});
