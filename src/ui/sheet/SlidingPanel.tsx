import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import {
  Animated,
  type LayoutChangeEvent,
  type ModalProps,
  Pressable,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { useInFront } from '@/core/navigation/useInFront';
import { holdTaps } from '@/host/holdTaps';
import { SheetInputs, useTapBeside } from '../dialog/besideInputs';
import { Window } from '../dialog/Window';
import { glide, useMotion } from '../motion';
import { colors } from '../theme';
import { useLatest } from '../useLatest';

interface SlidingPanelProps {
  visible: boolean;
  /** Called at the end of every close, also when the owner closes it. */
  onRequestClose?: () => void;
  from?: 'bottom' | 'right';
  /** How long it slides, in milliseconds; 0 shows and hides it at once. */
  duration?: number;
  animationType?: ModalProps['animationType'];
  /** A tap beside the panel closes it, unless there is something to fill in. */
  clickMaskClose?: boolean;
  /** Called by a tap beside the panel, which then doesn't close it. */
  onMaskPress?: () => void;
  /** For a panel with steps: called whenever the user would close it, which then doesn't happen by itself. */
  onBack?: () => void;
  maskStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode | ((close: () => void) => ReactNode);
  /** Above the panel, in the same window. */
  above?: ReactNode;
}

/** Keeps a panel out of sight until it has been measured. */
const farAway = 3000;

/** A panel that slides in from an edge, over the dimmed screen. */
export function SlidingPanel(props: SlidingPanelProps) {
  const { visible, from = 'bottom', duration = 200, clickMaskClose = true, children } = props;
  const isDrawer = from === 'right';
  const [isShown, setIsShown] = useState(visible);
  const [size, setSize] = useState(0);
  // A drawer that is there from the start doesn't slide in.
  const away = useMotion(isDrawer && visible ? 0 : 1);
  const onClosed = useLatest(props.onRequestClose);

  const isInFront = useInFront();
  const isClosing = useRef(false);

  const open = () => glide(away, 0, duration).start();
  const finish = () => {
    isClosing.current = false;
    setIsShown(false);
    setSize(0);
    onClosed.current?.();
  };
  const close = () => {
    if (!isInFront) return finish();
    isClosing.current = true;
    holdTaps();
    glide(away, 1, duration).start(({ finished }) => finished && finish());
  };
  const follow = useLatest(() => {
    // A panel that isn't open has no close to report.
    if (!visible) return isShown ? close() : undefined;
    // If the panel was closing, that ends here, and its window stays.
    away.stopAnimation();
    isClosing.current = false;
    setIsShown(true);
    if (size) open();
  });
  // A covered screen has no window, and nothing slides without one: a close ends now, an open panel comes in anew.
  const stepAside = useLatest(() => {
    away.setValue(1);
    setSize(0);
    if (isClosing.current) finish();
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: only the owner's change of mind moves the panel.
  useEffect(() => follow.current(), [visible]);
  useEffect(() => (isInFront ? undefined : stepAside.current()), [isInFront, stepAside]);
  useEffect(() => () => away.stopAnimation(), [away]);
  // It comes into sight only once it has been measured, for which a busy page takes its time.
  const isMeasured = size > 0;
  useLayoutEffect(() => {
    if (isShown && isInFront) holdTaps(isMeasured ? 300 : 2000);
  }, [isShown, isInFront, isMeasured]);

  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (!size && visible) open();
    setSize(isDrawer ? layout.width : layout.height);
  };

  const leave = props.onBack ?? close;
  const { inputs, tapBeside } = useTapBeside(clickMaskClose ? leave : undefined);
  const offset = away.interpolate({ inputRange: [0, 1], outputRange: [0, size || farAway] });
  const dim = away.interpolate({ inputRange: [0, 1], outputRange: [1, 0] });
  return (
    <Window visible={isShown} animationType={props.animationType ?? 'none'} onRequestClose={leave}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.dim, { opacity: dim }, props.maskStyle]}>
        <Pressable testID="mask" focusable={false} style={styles.mask} onPress={props.onMaskPress ?? tapBeside} />
      </Animated.View>
      <Animated.View
        style={[
          isDrawer ? styles.drawer : styles.sheet,
          { transform: [isDrawer ? { translateX: offset } : { translateY: offset }] },
          props.style,
        ]}
        onLayout={measure}
      >
        {/* The fields of a drawer are filters, which its owner keeps: a tap beside it may close it. */}
        <SheetInputs value={isDrawer ? undefined : inputs}>
          {typeof children === 'function' ? children(leave) : children}
        </SheetInputs>
      </Animated.View>
      {props.above}
    </Window>
  );
}

const styles = StyleSheet.create({
  dim: { backgroundColor: colors.mask },
  mask: { flex: 1 },
  sheet: { marginTop: 'auto', maxHeight: '92%', backgroundColor: colors.card },
  drawer: { height: '100%', marginLeft: 'auto', backgroundColor: colors.card },
});
