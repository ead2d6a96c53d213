import { type ComponentRef, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Platform, ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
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
  /** While the wheel turns by itself, the rows it passes aren't chosen. */
  const target = useRef<number>(undefined);
  const isHeld = useRef(false);
  const [rests, setRests] = useState(0);

  const nearest = () => Math.max(0, Math.min(Math.round(offset.current / rowHeight), texts.length - 1));
  const turnTo = (index: number, animated = true) => {
    target.current = index;
    scroller.current?.scrollTo({ y: index * rowHeight, animated });
  };
  const awaitRest = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => comeToRest.current(), rest);
  };
  const watch = (y: number) => {
    // A browser also tells of a wheel that is already gone.
    if (!scroller.current) return;
    offset.current = y;
    awaitRest();
    const index = nearest();
    if (target.current === undefined && index !== chosen) onChange(index);
  };
  const comeToRest = useLatest(() => {
    timer.current = undefined;
    // A finger may pause between two rows.
    if (isHeld.current) return;
    // On a slow phone a wheel that turns by itself may only have paused.
    const index = target.current ?? nearest();
    if (Math.abs(offset.current - index * rowHeight) > 1) return turnTo(index);
    target.current = undefined;
    if (index === chosen) return;
    onChange(index);
    setRests(rests + 1);
  });
  const takeOver = () => {
    target.current = undefined;
  };

  const follow = useEffectEvent(() => {
    // A wheel that is flung has passed a further row by the time this one is drawn. It follows once it rests.
    const isFlung = timer.current && target.current === undefined;
    if (!isFlung && nearest() !== chosen) turnTo(chosen);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: other texts may leave the wheel at another row.
  useEffect(() => follow(), [chosen, texts.length, rests]);
  useEffect(() => () => clearTimeout(timer.current), []);

  return (
    <ScrollView
      ref={scroller}
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      snapToInterval={rowHeight}
      decelerationRate="fast"
      scrollEventThrottle={16}
      contentContainerStyle={styles.rows}
      style={{ flex: share }}
      onLayout={() => {
        turnTo(chosen, false);
        // If it stands there already, it tells of nothing.
        awaitRest();
      }}
      // A browser tells of no drag. On a phone a finger that only taps moves a little too.
      onTouchMove={Platform.OS === 'web' ? takeOver : undefined}
      onScrollBeginDrag={() => {
        isHeld.current = true;
        takeOver();
      }}
      onScrollEndDrag={() => {
        isHeld.current = false;
        awaitRest();
      }}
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
