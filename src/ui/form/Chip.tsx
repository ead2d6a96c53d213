import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { disabledLook } from '../styles';
import { Touch } from '../Touch';
import { colors } from '../theme';

interface ChipProps {
  text: string;
  isChosen?: boolean;
  /** One of several, any of several, or a plain button such as an earlier search. */
  role?: 'radio' | 'checkbox' | 'button';
  disabled?: boolean;
  /** How many lines its text may take, in a chip that `style` makes high enough. */
  lines?: number;
  /** A width, for a grid; else it is as wide as its text. */
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** An option to tap, on a white ground; a blue one is chosen. Several stand in `chipRow`. */
export const Chip = ({ text, isChosen = false, role = 'button', disabled, lines = 1, style, onPress }: ChipProps) => (
  <Touch
    accessibilityRole={role}
    {...(role === 'button' ? { 'aria-selected': isChosen } : { 'aria-checked': isChosen })}
    disabled={disabled}
    hitSlop={scaleSizeW(8)}
    style={[styles.chip, isChosen && styles.chosen, disabled && disabledLook, style]}
    onPress={onPress}
  >
    <Text numberOfLines={lines} style={[styles.text, isChosen && styles.chosenText]}>
      {text}
    </Text>
  </Touch>
);

export const chipRow = { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(16) } as const;

const styles = StyleSheet.create({
  chip: {
    maxWidth: '100%',
    height: scaleSizeW(64),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: scaleSizeW(20),
    borderWidth: 1,
    borderColor: colors.field,
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  chosen: { borderColor: colors.accent, backgroundColor: colors.accentSoft },
  text: { color: colors.body, fontSize: scaleSizeW(26), textAlign: 'center' },
  chosenText: { color: colors.accent, fontWeight: '600' },
});
