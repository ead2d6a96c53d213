/*
 * Shows a page header above twelve identical cards to try how it reacts to scrolling. The form
 * prop picks one of two header components, and both the header and the scroll view share one
 * animated value: scrolling writes the offset, the header reads it.
 */
import { Animated, StyleSheet, Text, View } from 'react-native';
import { goBack } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { BgPageTop } from '@/erp/common/header/BgPageTop';
import { BgPageTop as CompactBgPageTop } from '@/erp/common/header/compact/BgPageTop';
import { useMotion } from '@/ui/motion';
import { CommonStyles } from '@/ui/styles';
import { colors } from '@/ui/theme';

/**
 * Both components are exported as BgPageTop, hence the alias on import. ErpHeader takes its names
 * from these keys, so a new entry widens the form prop by itself.
 */
const forms = { full: BgPageTop, compact: CompactBgPageTop };
type ErpHeader = keyof typeof forms;

/** A detail screen whose header fades while it scrolls. */
export function ErpHeaderTest({ form, animated }: { form: ErpHeader; animated: boolean }) {
  // Written from JavaScript, as useNativeDriver is false, about every 16 ms while scrolling.
  const scrollY = useMotion(0);
  const Header = forms[form];
  const right = <Text style={styles.right}>删除</Text>;
  return (
    <View style={CommonStyles.container_f7f8fa}>
      <Header
        title="商品详情"
        goBack={() => goBack()}
        animated={animated}
        scrollY={scrollY}
        renderRight={right}
        rightView={right}
      />
      <Animated.ScrollView
        scrollEventThrottle={16}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: scrollY } } }], { useNativeDriver: false })}
      >
        {Array.from({ length: 12 }, (_, index) => (
          <View key={index} style={styles.card}>
            <Text>珂薇尔 云拱 小号菱格链条包 黑色</Text>
          </View>
        ))}
      </Animated.ScrollView>
    </View>
  );
}

/**
 * Margins do not collapse in React Native, so a zero top margin keeps the gap between cards at 24
 * instead of 48.
 */
const styles = StyleSheet.create({
  right: { color: colors.inverse, fontSize: scaleSizeW(28) },
  card: {
    height: scaleSizeW(200),
    margin: scaleSizeW(24),
    marginTop: 0,
    padding: scaleSizeW(28),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
});
