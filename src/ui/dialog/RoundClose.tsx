import { StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { Touch } from '../Touch';
import { colors } from '../theme';

/** The ring with a cross that closes what lies on the dimmed screen above it. */
export const RoundClose = ({ onPress }: { onPress: () => void }) => (
  <Touch label="关闭" style={styles.ring} onPress={onPress}>
    <Icon name="x" size={40} color={colors.inverse} />
  </Touch>
);

const styles = StyleSheet.create({
  ring: {
    width: scaleSizeW(80),
    height: scaleSizeW(80),
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: scaleSizeW(44),
    borderWidth: scaleSizeW(3),
    borderColor: colors.card,
    borderRadius: scaleSizeW(40),
  },
});
