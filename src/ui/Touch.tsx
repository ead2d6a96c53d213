import type { ReactNode } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { HitSlop } from './HitSlop';
import { useAfterTyping } from './useAfterTyping';

interface TouchProps extends Omit<PressableProps, 'style' | 'children' | 'hitSlop' | 'onPress'> {
  /** The button's name where no text in it says it. */
  label?: string;
  /** How far around it a tap still counts: what is small reaches 80 units by this. */
  hitSlop?: number;
  /** Quick presses on it are all meant, as on a plus. */
  repeats?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  onPress?: () => void;
}

let last = { x: 0, y: 0, at: 0 };

/** The second of two quick taps on a spot wasn't meant for what the first has brought there. */
function isMeant({ nativeEvent, timeStamp }: GestureResponderEvent, repeats = false) {
  // Keys and screen readers press without a place, and always count.
  const { pageX: x = 0, pageY: y = 0, timestamp: at = timeStamp } = nativeEvent ?? {};
  if (x + y > 0 && Math.hypot(x - last.x, y - last.y) < 20 && at - last.at < 300) return false;
  if (!repeats) last = { x, y, at };
  return true;
}

/** Anything that can be tapped: a button by role, paler while it is pressed. */
export function Touch({ label, repeats, style, children, onPress, ...props }: TouchProps) {
  const press = useAfterTyping(props.disabled ? undefined : onPress);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      {...props}
      onPress={press && ((event) => isMeant(event, repeats) && press())}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    >
      {props.hitSlop ? <HitSlop by={props.hitSlop} /> : null}
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } });
