import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { FilterOption } from './types';

interface ChipsProps {
  options: FilterOption[];
  isChosen: (option: FilterOption) => boolean;
  onPress: (option: FilterOption) => void;
}

/** Options beside each other, three in a row. */
export const Chips = ({ options, isChosen, onPress }: ChipsProps) => (
  <View style={styles.chips}>
    {options.map((option, index) => {
      const chosen = isChosen(option);
      return (
        <Touch
          key={`${option.id}-${index}`}
          aria-selected={chosen}
          style={[styles.chip, chosen && styles.chosen]}
          onPress={() => onPress(option)}
        >
          <Text numberOfLines={1} style={[styles.text, chosen && styles.chosenText]}>
            {option.name}
          </Text>
        </Touch>
      );
    })}
  </View>
);

const gap = scaleSizeW(16);

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap },
  chip: {
    width: (scaleSizeW(616) - 2 * gap) / 3,
    height: scaleSizeW(72),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: scaleSizeW(12),
    borderWidth: 1,
    borderColor: colors.field,
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  chosen: { borderColor: colors.accent, backgroundColor: 'rgba(2, 139, 254, 0.08)' },
  text: { color: colors.body, fontSize: scaleSizeW(26) },
  chosenText: { color: colors.accent, fontWeight: '600' },
});
