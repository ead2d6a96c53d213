import { StyleSheet, View } from 'react-native';
import { Spinner } from '../Spinner';
import { colors } from '../theme';

/** A white page while a whole screen loads. */
export const LargeLoad = () => (
  <View accessible accessibilityRole="progressbar" accessibilityLabel="加载中" style={styles.page}>
    <Spinner size={120} color={colors.accent} />
  </View>
);

const styles = StyleSheet.create({
  page: {
    ...StyleSheet.absoluteFill,
    zIndex: 9999,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.card,
  },
});
