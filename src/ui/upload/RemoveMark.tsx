import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { Touch } from '../Touch';
import { colors } from '../theme';

interface RemoveMarkProps {
  /** What a press removes. */
  label: string;
  onPress: () => void;
  /** Moves it; else it sits on the upper right corner. */
  style?: StyleProp<ViewStyle>;
}

/** The cross on a picture that can be taken away again. */
export const RemoveMark = ({ label, onPress, style }: RemoveMarkProps) => (
  <Touch label={label} hitSlop={scaleSizeW(20)} style={[styles.mark, style]} onPress={onPress}>
    <Icon name="x" size={24} color={colors.inverse} strokeWidth={3} />
  </Touch>
);

const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    top: scaleSizeW(-11),
    right: scaleSizeW(-11),
    width: scaleSizeW(40),
    height: scaleSizeW(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(20),
    backgroundColor: 'rgba(17, 26, 52, 0.7)',
  },
});
