import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';

interface FilterButtonProps {
  /** The list shows less than it would without the filter. */
  isFiltered?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
}

/** Opens a list's filter; blue and filled while one is set. */
export function FilterButton({ isFiltered = false, style, onPress }: FilterButtonProps) {
  const color = isFiltered ? colors.accent : colors.text;
  return (
    <Touch aria-selected={isFiltered} style={[styles.button, style]} onPress={onPress}>
      <Icon name="funnel" size={30} color={color} fill={isFiltered ? color : 'none'} />
      <Text style={[textStyles.value, { color }]}>筛选</Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: scaleSizeW(80),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(8),
  },
});
