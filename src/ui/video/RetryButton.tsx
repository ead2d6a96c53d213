/*
 * Draws a word above an icon in one touch area, both in the inverse colour. It keeps no state:
 * what another try means is up to the caller's onPress.
 */
import { StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { Touch } from '../Touch';
import { colors } from '../theme';

/** Stands in the place of a video that couldn't be played. */
export const RetryButton = ({ onPress }: { onPress: () => void }) => (
  <Touch style={styles.button} onPress={onPress}>
    <Text style={styles.text}>重试</Text>
    <Icon name="rotate-cw" size={72} color={colors.inverse} />
  </Touch>
);

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  text: { marginBottom: scaleSizeW(16), fontSize: scaleSizeW(25), color: colors.inverse },
});
