import { Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

interface TouchProps extends Omit<PressableProps, 'style'> {
  /** The button's name where no text in it says it. */
  label?: string;
  style?: StyleProp<ViewStyle>;
}

/** Anything that can be tapped: a button by role, paler while it is pressed. */
export function Touch({ label, style, ...props }: TouchProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      {...props}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    />
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } });
