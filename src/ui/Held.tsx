import { useEffect } from 'react';
import { Animated, type ViewProps } from 'react-native';
import { glide, useMotion } from './motion';
import { useSoonSettled } from './page/Below';
import { disabledLook } from './styles';

/**
 * What late options above may yet push: it can't be pressed until they are there or 5 s are over, and pales if that takes a
 * while.
 */
export function Held({ isHeld: isAwaited, style, ...props }: ViewProps & { isHeld: boolean }) {
  const isHeld = !useSoonSettled({ answered: !isAwaited });
  const opacity = useMotion(1);
  useEffect(() => {
    if (!isHeld) return;
    const fade = Animated.sequence([Animated.delay(300), glide(opacity, disabledLook.opacity, 200)]);
    fade.start();
    return () => {
      fade.stop();
      opacity.setValue(1);
    };
  }, [isHeld, opacity]);
  return (
    <Animated.View {...props} aria-hidden={isHeld} style={[style, { opacity }, isHeld && { pointerEvents: 'none' }]} />
  );
}
