import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Overlay } from '../dialog/Overlay';
import { Icon } from '../Icon';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';

interface SortMaskProps<T> {
  visible: boolean;
  options: readonly T[];
  /** The `value` of the chosen option. */
  sortKeyword: string;
  /** Where it hangs, in points from the top of the view that it lies over. */
  top: number;
  onSelect: (option: T) => void;
  onClose: () => void;
}

type Option = { title: string; value: string };

/** The orders of a list, dropped down under its controls. */
export function SortMask<T extends Option>(props: SortMaskProps<T>) {
  const { visible, options, sortKeyword, top, onSelect, onClose } = props;
  if (!visible) return null;
  return (
    <Overlay style={styles.clear} onClose={onClose}>
      <View style={[styles.dim, { top }]} />
      <View style={[styles.panel, { marginTop: top }]}>
        {options.map((option) => {
          const isChosen = option.value === sortKeyword;
          return (
            <Touch
              key={option.title}
              accessibilityRole="radio"
              aria-checked={isChosen}
              style={styles.option}
              onPress={() => onSelect(option)}
            >
              <Text style={[textStyles.value, isChosen && styles.chosen]}>{option.title}</Text>
              {isChosen && <Icon name="check" size={36} color={colors.accent} />}
            </Touch>
          );
        })}
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  clear: { backgroundColor: 'transparent' },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: colors.mask, pointerEvents: 'none' },
  panel: {
    paddingBottom: scaleSizeW(12),
    borderBottomLeftRadius: scaleSizeW(24),
    borderBottomRightRadius: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  option: {
    height: scaleSizeW(88),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: scaleSizeW(44),
  },
  chosen: { color: colors.accent, fontWeight: '600' },
});
