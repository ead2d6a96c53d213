import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { HitSlop } from './HitSlop';

interface TouchProps extends Omit<PressableProps, 'style' | 'children' | 'hitSlop'> {
  /** The button's name where no text in it says it. */
  label?: string;
  /** How far around it a tap still counts: what is small reaches 80 units by this. */
  hitSlop?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Anything that can be tapped: a button by role, paler while it is pressed. */
export function Touch({ label, style, children, ...props }: TouchProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      {...props}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    >
      {props.hitSlop ? <HitSlop by={props.hitSlop} /> : null}
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } });
