import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { glide, useMotion } from '@/ui/motion';
import { Touch } from '@/ui/Touch';
import { TextScrollView } from '@/ui/tabs/TextScrollView';
import { colors, textStyles } from '@/ui/theme';

/** A text that moves sideways, and a marquee with room and without. */
export default function TestAnimPage() {
  const offset = useMotion(0);
  const taps = useRef(0);
  useEffect(() => () => offset.stopAnimation(), [offset]);

  const away = () => glide(offset, scaleSizeW(250), 1000, Easing.linear);
  const alternate = () => {
    taps.current += 1;
    (taps.current % 2 ? away() : glide(offset, 0, 400)).start();
  };
  const repeat = () => {
    offset.setValue(0);
    Animated.loop(away()).start();
  };

  return (
    <View style={styles.page}>
      <Touch hitSlop={scaleSizeW(24)} onPress={alternate}>
        <Text style={textStyles.title}>点击变化</Text>
      </Touch>
      <Touch style={styles.area} onPress={repeat}>
        <Text style={textStyles.value}>开始动画111</Text>
      </Touch>
      <Animated.Text style={[textStyles.value, { transform: [{ translateX: offset }] }]}>hello</Animated.Text>
      <Text style={textStyles.value}>hhl</Text>
      <TextScrollView text="1189898989" style={styles.wide} textStyle={styles.marquee} />
      <TextScrollView text="1189898989" style={styles.narrow} textStyle={styles.marquee} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    gap: scaleSizeW(32),
    paddingTop: scaleSizeW(100),
    backgroundColor: colors.card,
  },
  area: {
    width: scaleSizeW(300),
    height: scaleSizeW(300),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.accentSoft,
  },
  wide: { width: scaleSizeW(500) },
  narrow: { width: scaleSizeW(100), backgroundColor: colors.warningSoft },
  marquee: { fontSize: scaleSizeW(25), color: colors.text },
});
