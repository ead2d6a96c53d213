import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { disabledLook } from './styles';
import { Touch } from './Touch';
import { colors } from './theme';
import { usePressLock } from './usePressLock';

interface MainButtonProps {
  title: string;
  /** A press counts only when the promise of the last one has settled. */
  onPress: () => unknown;
  /** The one main action of a screen is blue; those beside it are white or outlined. */
  kind?: keyof typeof kinds;
  /** For the actions of a card or a row. */
  isSmall?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The wide button at the end of a form, and the small one on a card. */
export function MainButton({
  title,
  onPress,
  kind = 'blue',
  isSmall = false,
  disabled = false,
  style,
}: MainButtonProps) {
  const press = usePressLock(onPress);
  const { button, text } = kinds[kind];
  return (
    <Touch
      disabled={disabled}
      hitSlop={isSmall ? scaleSizeW(8) : undefined}
      style={[
        styles.button,
        isSmall && styles.small,
        button,
        isSmall && kind === 'white' && styles.edged,
        disabled && disabledLook,
        style,
      ]}
      onPress={press}
    >
      <Text numberOfLines={1} style={[styles.text, isSmall && styles.smallText, text]}>
        {title}
      </Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  button: {
    height: scaleSizeW(88),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(16),
  },
  small: { minWidth: scaleSizeW(172), height: scaleSizeW(64), borderRadius: scaleSizeW(12) },
  smallText: { fontSize: scaleSizeW(26) },
  text: { fontSize: scaleSizeW(32), fontWeight: '600' },
  blue: { backgroundColor: colors.accent },
  onBlue: { color: colors.inverse },
  white: { backgroundColor: colors.card },
  // A small white button needs an edge, as it stands on a white card.
  edged: { borderWidth: 1, borderColor: colors.line },
  onWhite: { color: colors.text },
  outlined: { borderWidth: 1, borderColor: colors.accent, backgroundColor: colors.card },
  onOutlined: { color: colors.accent },
});

const kinds = {
  blue: { button: styles.blue, text: styles.onBlue },
  white: { button: styles.white, text: styles.onWhite },
  outlined: { button: styles.outlined, text: styles.onOutlined },
};
