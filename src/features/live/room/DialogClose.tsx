import { StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

/** The cross of a dialog whose two buttons both act. */
export const DialogClose = ({ onPress }: { onPress: () => void }) => (
  <Touch label="关闭" style={styles.close} onPress={onPress}>
    <Icon name="x" size={36} color={colors.caption} />
  </Touch>
);

const styles = StyleSheet.create({
  close: { position: 'absolute', top: scaleSizeW(8), right: scaleSizeW(8), padding: scaleSizeW(22) },
});
