import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';
import { hasFilter } from './hasFilter';

interface FilterButtonProps {
  /** The conditions that its drawer or sheet has set. */
  filter?: object;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
}

/** Opens a list's filter; blue and filled while that narrows the list. */
export function FilterButton({ filter, style, onPress }: FilterButtonProps) {
  const isFiltered = hasFilter(filter);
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
