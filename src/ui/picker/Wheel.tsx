import { type ComponentRef, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { Platform, ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { isIOS } from '@/host/platform';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { useLatest } from '../useLatest';

interface WheelProps {
  columns: string[][];
  /** The chosen position of each column. */
  chosen: number[];
  onChange: (column: number, index: number) => void;
  /** How much of the width each column takes; all the same when left out. */
  shares?: number[];
}

const rowHeight = scaleSizeW(84);
const rowsAround = 2;
/** Milliseconds without movement after which a wheel stands still. */
const rest = 120;

/** Columns of texts that turn; the row in the middle is the chosen one. */
export const Wheel = ({ columns, chosen, onChange, shares = [] }: WheelProps) => (
  <View style={styles.wheel}>
    <View style={styles.band} />
    {columns.map((texts, column) => (
      <Column
        key={column}
        texts={texts}
        chosen={chosen[column] ?? 0}
        share={shares[column] ?? 1}
        onChange={(index) => onChange(column, index)}
      />
    ))}
  </View>
);

interface ColumnProps {
  texts: string[];
  chosen: number;
  share: number;
  onChange: (index: number) => void;
}

function Column({ texts, chosen, share, onChange }: ColumnProps) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const offset = useRef(chosen * rowHeight);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** It turns by itself: the rows it passes aren't chosen. */
  const isOnItsWay = useRef(false);
  const isHeld = useRef(false);

  const nearest = () => Math.max(0, Math.min(Math.round(offset.current / rowHeight), texts.length - 1));
  const awaitRest = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => comeToRest.current(), isHeld.current ? 10 * rest : rest);
  };
  const turnTo = (index: number, animated = true) => {
    isOnItsWay.current = true;
    scroller.current?.scrollTo({ y: index * rowHeight, animated });
    // If it stands there already, it tells of nothing.
    awaitRest();
  };
  const watch = (y: number) => {
    // A browser also tells of a wheel that is already gone.
    if (!scroller.current) return;
    offset.current = y;
    awaitRest();
    const index = nearest();
    if (!isOnItsWay.current && index !== chosen) onChange(index);
  };
  const comeToRest = useLatest(() => {
    timer.current = undefined;
    // A finger may pause between two rows. Android doesn't tell when the system takes it away.
    if (isHeld.current && isIOS()) return;
    isHeld.current = false;
    const index = isOnItsWay.current ? chosen : nearest();
    // On a slow phone a wheel that turns by itself may only have paused.
    if (Math.abs(offset.current - index * rowHeight) > 1) {
      scroller.current?.scrollTo({ y: index * rowHeight });
      return;
    }
    isOnItsWay.current = index !== chosen;
    if (index === chosen) return;
    onChange(index);
    // The owner may choose another row instead.
    awaitRest();
  });
  const hold = (isNowHeld: boolean) => {
    isHeld.current = isNowHeld;
    isOnItsWay.current = false;
    awaitRest();
  };

  const follow = useEffectEvent(() => {
    // A wheel that is turned has passed a further row by the time this one is drawn.
    const isTurned = timer.current && !isOnItsWay.current;
    if (!isTurned && Math.round(offset.current / rowHeight) !== chosen) turnTo(chosen);
  });
  // At once: a wheel that has lost its last rows soon tells that it was moved.
  // biome-ignore lint/correctness/useExhaustiveDependencies: other texts may leave the wheel at another row.
  useLayoutEffect(() => follow(), [chosen, texts.length]);
  useEffect(() => () => clearTimeout(timer.current), []);

  return (
    <ScrollView
      ref={scroller}
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      // Android cuts an interval to whole pixels, and would stop beside the later rows.
      snapToOffsets={texts.map((_, index) => index * rowHeight)}
      decelerationRate="fast"
      scrollEventThrottle={16}
      contentContainerStyle={styles.rows}
      style={{ flex: share }}
      onLayout={() => turnTo(chosen, false)}
      // A browser tells of no drag. On a phone a finger that only taps moves a little too.
      onTouchMove={Platform.OS === 'web' ? () => hold(false) : undefined}
      onScrollBeginDrag={() => hold(true)}
      onScrollEndDrag={() => hold(false)}
      onScroll={({ nativeEvent }) => watch(nativeEvent.contentOffset.y)}
    >
      {texts.map((text, index) => (
        <Touch
          key={index}
          aria-selected={index === chosen}
          style={styles.row}
          onPress={() => {
            turnTo(index);
            if (index !== chosen) onChange(index);
          }}
        >
          <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.text, index === chosen && styles.chosen]}>
            {text}
          </Text>
        </Touch>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  wheel: { flexDirection: 'row', height: rowHeight * (2 * rowsAround + 1), paddingHorizontal: scaleSizeW(24) },
  band: {
    position: 'absolute',
    top: rowHeight * rowsAround,
    right: scaleSizeW(24),
    left: scaleSizeW(24),
    height: rowHeight,
    borderRadius: scaleSizeW(16),
    backgroundColor: '#F1F3FB',
  },
  rows: { paddingVertical: rowHeight * rowsAround },
  row: { height: rowHeight, alignItems: 'center', justifyContent: 'center', paddingHorizontal: scaleSizeW(8) },
  text: { color: colors.caption, fontSize: scaleSizeW(28) },
  chosen: { color: colors.text, fontSize: scaleSizeW(30), fontWeight: '600' },
});
