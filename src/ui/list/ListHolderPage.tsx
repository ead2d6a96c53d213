import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { glide, useMotion } from '../motion';
import { PageTop } from '../page/PageTop';
import { colors } from '../theme';

interface ListHolderPageProps {
  visible: boolean;
  title?: string;
  hideTitleBar?: boolean;
  isNotSafe?: boolean;
}

const cards = [1, 2, 3, 4, 5, 6, 7, 8];

/** Stands in for a list until its first page has loaded. */
export const ListHolderPage = ({ visible, title, hideTitleBar = false, isNotSafe = false }: ListHolderPageProps) =>
  visible && (
    <View style={styles.page}>
      {!hideTitleBar && <PageTop title={title} isSafeView={!isNotSafe} hideBack />}
      <Cards />
    </View>
  );

function Cards() {
  const opacity = useMotion(1);
  useEffect(() => {
    const pulse = Animated.loop(Animated.sequence([glide(opacity, 0.4, 700), glide(opacity, 1, 700)]));
    pulse.start();
    return pulse.stop;
  }, [opacity]);
  return (
    <View style={styles.cards}>
      <Animated.View accessible accessibilityLabel="加载中" style={{ opacity }}>
        {cards.map((card) => (
          <View key={card} style={styles.card}>
            <View style={styles.picture} />
            <View style={styles.lines}>
              <View style={styles.line} />
              <View style={[styles.line, styles.shorter]} />
              <View style={[styles.line, styles.short]} />
            </View>
          </View>
        ))}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { zIndex: 999, backgroundColor: colors.card },
  cards: { backgroundColor: colors.page },
  card: {
    flexDirection: 'row',
    gap: scaleSizeW(24),
    padding: scaleSizeW(28),
    width: scaleSizeW(718),
    height: scaleSizeW(294),
    marginTop: scaleSizeW(20),
    marginLeft: scaleSizeW(16),
    borderRadius: 4,
    backgroundColor: colors.card,
  },
  picture: { width: scaleSizeW(238), borderRadius: 4, backgroundColor: '#EEF0F3' },
  lines: { flex: 1, gap: scaleSizeW(28), paddingTop: scaleSizeW(12) },
  line: { height: scaleSizeW(32), borderRadius: 4, backgroundColor: '#EEF0F3' },
  shorter: { width: '70%' },
  short: { width: '40%' },
});
