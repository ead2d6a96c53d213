import { clamp } from 'es-toolkit/math/clamp';
import { useEffect, useRef, useState } from 'react';
import { Animated, Dimensions, PanResponder, StyleSheet, Text } from 'react-native';
import { emit } from '@/core/emitter';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { useMotion } from '@/ui/motion';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { CustomerServiceDialog } from './CustomerServiceDialog';

/** Where the button lies until it is moved: points above the lower edge of the screen. */
const restsAt = 250;
const height = scaleSizeW(160);

/** Keeps a dropped button on the screen; `shift` and the answer are points down from its first place. */
export function restingShift(shift: number, windowHeight: number, spaceY: number) {
  const top = windowHeight - restsAt - height;
  return clamp(top + shift, spaceY, windowHeight - spaceY - height) - top;
}

/** Customer service at the left edge of the workbench; it can be dragged up and down, `spaceY` from the edges. */
export function DraggableButton({ show, spaceY }: { show: boolean; spaceY: number }) {
  const [isOpen, setOpen] = useState(false);
  const [place] = useState(() => new Animated.ValueXY());
  const shift = useRef(0);
  const droppedAt = useRef(0);
  const isDragging = useRef(false);

  const [responder] = useState(() => {
    const drop = (_: unknown, { dy }: { dy: number }) => {
      isDragging.current = false;
      emit('onPanResponder', true);
      droppedAt.current = Date.now();
      shift.current = restingShift(shift.current + dy, Dimensions.get('window').height, spaceY);
      const toValue = { x: 0, y: shift.current };
      Animated.spring(place, {
        toValue,
        speed: 150,
        bounciness: 0,
        overshootClamping: true,
        useNativeDriver: false,
      }).start();
    };
    return PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => Math.hypot(dx, dy) > 4,
      onPanResponderGrant: () => {
        isDragging.current = true;
        emit('onPanResponder', false);
      },
      onPanResponderMove: (_, { dx, dy }) => place.setValue({ x: dx, y: shift.current + dy }),
      onPanResponderTerminationRequest: () => false,
      onPanResponderRelease: drop,
      onPanResponderTerminate: drop,
    });
  });

  // In a browser the end of a drag is also a click.
  const open = () => setOpen(Date.now() - droppedAt.current > 300);
  // The press ends as the drag begins, while the finger is still down.
  const endPress = () => isDragging.current || emit('onPanResponder', true);

  return (
    <>
      <Animated.View
        style={[styles.frame, !show && styles.away, { transform: place.getTranslateTransform() }]}
        {...responder.panHandlers}
      >
        <PanBtn show={show} onPress={open} onPressOut={endPress} />
      </Animated.View>
      <CustomerServiceDialog visible={isOpen} onClose={() => setOpen(false)} />
    </>
  );
}

/** The figure, which comes out once to say what it is for. */
function PanBtn({ show, onPress, onPressOut }: { show: boolean; onPress: () => void; onPressOut: () => void }) {
  const out = useMotion(0);
  const isIntroduced = useRef(false);

  useEffect(() => {
    if (!show || isIntroduced.current) return;
    isIntroduced.current = true;
    const move = (toValue: number) => () =>
      Animated.timing(out, { toValue, duration: 300, useNativeDriver: false }).start();
    const timers = [setTimeout(move(1), 3000), setTimeout(move(0), 7300)];
    return () => {
      for (const timer of timers) clearTimeout(timer);
      out.setValue(0);
    };
  }, [show, out]);

  if (!show) return null;
  const between = (tucked: number, upright: number) =>
    out.interpolate({ inputRange: [0, 1], outputRange: [scaleSizeW(tucked), scaleSizeW(upright)] });
  const rotate = out.interpolate({ inputRange: [0, 1], outputRange: ['22deg', '0deg'] });
  return (
    <Touch
      label="联系专属客服"
      style={styles.button}
      onPressIn={() => emit('onPanResponder', false)}
      onPressOut={onPressOut}
      onPress={onPress}
    >
      <Animated.View style={[styles.tip, { width: between(0, 302), opacity: out }]}>
        <Text numberOfLines={1} style={styles.tipText}>
          有问题您可以联系
        </Text>
        <Text numberOfLines={1} style={styles.tipText}>
          “专属客服”
        </Text>
      </Animated.View>
      <Animated.View
        style={[
          styles.figure,
          { transform: [{ translateX: between(-28, 8) }, { translateY: between(20, 0) }, { rotate }] },
        ]}
      >
        <Icon name="headset" size={46} color={colors.inverse} />
      </Animated.View>
    </Touch>
  );
}

const orange = '#FE916E';

const styles = StyleSheet.create({
  frame: {
    position: 'absolute',
    left: 0,
    bottom: restsAt,
    height,
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  away: { pointerEvents: 'none' },
  button: { justifyContent: 'center', width: scaleSizeW(72) },
  figure: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scaleSizeW(88),
    height: scaleSizeW(88),
    borderRadius: scaleSizeW(44),
    borderWidth: scaleSizeW(4),
    borderColor: colors.card,
    backgroundColor: orange,
    boxShadow: '0 2px 8px rgba(17, 26, 52, 0.2)',
  },
  tip: {
    position: 'absolute',
    left: scaleSizeW(40),
    justifyContent: 'center',
    height: scaleSizeW(64),
    borderRadius: scaleSizeW(32),
    overflow: 'hidden',
    backgroundColor: orange,
  },
  tipText: { marginLeft: scaleSizeW(76), color: colors.inverse, fontSize: scaleSizeW(22), lineHeight: scaleSizeW(28) },
});
