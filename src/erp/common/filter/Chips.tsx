import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Chip, chipRow } from '@/ui/form/Chip';
import type { FilterOption } from './types';

interface ChipsProps {
  options: FilterOption[];
  isChosen: (option: FilterOption) => boolean;
  onPress: (option: FilterOption) => void;
}

/** Options beside each other, three in a row. */
export const Chips = ({ options, isChosen, onPress }: ChipsProps) => (
  <View style={chipRow}>
    {options.map((option, index) => (
      <Chip
        key={`${option.id}-${index}`}
        text={option.name}
        isChosen={isChosen(option)}
        style={styles.chip}
        onPress={() => onPress(option)}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  chip: { width: (scaleSizeW(616) - 2 * chipRow.gap) / 3, paddingHorizontal: scaleSizeW(12) },
});
