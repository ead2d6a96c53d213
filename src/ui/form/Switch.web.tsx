import { Pressable, StyleSheet, type SwitchProps, View } from 'react-native';
import { disabledLook } from '../styles';
import { colors } from '../theme';

/** Drawn as on a phone: the browser's own has a thin track that its knob sticks out of. */
export const Switch = ({ value = false, onValueChange, disabled, accessibilityLabel, style }: SwitchProps) => (
  <Pressable
    role="switch"
    aria-label={accessibilityLabel}
    aria-checked={value}
    disabled={disabled}
    style={[styles.place, disabled && disabledLook, style]}
    onPress={() => onValueChange?.(!value)}
  >
    <View style={[styles.track, value && styles.on]}>
      <View style={styles.knob} />
    </View>
  </Pressable>
);

const styles = StyleSheet.create({
  // The touch area is higher than the room it takes.
  place: { marginVertical: -8, paddingVertical: 8 },
  track: { width: 46, padding: 2, alignItems: 'flex-start', borderRadius: 14, backgroundColor: colors.line },
  on: { alignItems: 'flex-end', backgroundColor: colors.accent },
  knob: {
    width: 24,
    height: 24,
    borderRadius: 12,
    backgroundColor: colors.card,
    boxShadow: '0 1px 3px rgba(17, 26, 52, 0.2)',
  },
});
