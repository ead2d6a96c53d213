/*
 * Draws rows under letter headings, with a column of letters that scrolls to each group. On every
 * drawing the rows are grouped, sorted and flattened into lines whose offsets are added up from
 * the given heights. The list's layout, the jumps of the index and the marked letter all rest on
 * these same numbers, so a height that differs from what is drawn puts all three out.
 */
import { groupBy } from 'es-toolkit/array/groupBy';
import { type ComponentRef, type ReactNode, useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { scaleSizeH, scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

interface LetterIndexListProps<T> {
  /**
   * Compared by identity: a new array, even with equal rows, sends the list back to its top.
   */
  rows: T[];
  /**
   * Rows without a letter share the group '', which has a heading and an index entry like the
   * others.
   */
  letterOf: (row: T) => string | null | undefined;
  renderRow: (row: T) => ReactNode;
  onPress: (row: T) => void;
  /** In points, like all heights here: they tell where each group begins, drawn or not. */
  headerHeight: number;
  rowHeight: number;
  /** Above the groups. */
  hot?: ReactNode;
  /**
   * Added to the offsets even when `hot` is missing, so leave it out then.
   */
  hotHeight?: number;
  /** Marks the letter of the group at the top. */
  highlight?: boolean;
  /** False for rows that are left out. */
  drawn?: (row: T) => boolean;
}

/**
 * One item of the flat list: with `row` a row, with `letter` a heading, with neither the hot
 * block.
 */
interface Line<T> {
  offset: number;
  height: number;
  letter?: string;
  row?: T;
  isLast?: boolean;
}

/** Rows in groups by letter, and an index at the right edge that leads to them. */
export function LetterIndexList<T>(props: LetterIndexListProps<T>) {
  const { rows, letterOf, renderRow, onPress, headerHeight, rowHeight, hot, hotHeight = 0, highlight = false } = props;
  const { drawn = () => true } = props;
  const list = useRef<ComponentRef<typeof FlatList<Line<T>>>>(null);
  // An index into `groups`, not into `lines`; -1 marks no letter.
  const [current, setCurrent] = useState(-1);
  const look = highlight ? round : plain;

  // Runs on from group to group, so the sorting has to come before the `map` that adds to it. With
  // `hotHeight` 100, headings of 20 and rows of 50, a first group of two rows spans 100 to 220,
  // and the next starts at 220.
  let end = hotHeight;
  const groups = Object.entries(groupBy(rows, (row) => letterOf(row) ?? ''))
    .sort(([one], [other]) => one.localeCompare(other))
    .map(([letter, all]) => {
      // Left-out rows take no height, but a group that loses all its rows keeps its heading and
      // its letter.
      const shown = all.filter(drawn);
      const start = end;
      end += headerHeight + rowHeight * shown.length;
      return { letter, shown, start, end };
    });
  const lines: Line<T>[] = groups.flatMap(({ letter, shown, start }) => [
    { letter, offset: start, height: headerHeight },
    ...shown.map((row, index) => ({
      row,
      offset: start + headerHeight + rowHeight * index,
      height: rowHeight,
      isLast: index === shown.length - 1,
    })),
  ]);
  // No offset has to move, because the groups already start at `hotHeight`.
  if (hot) lines.unshift({ offset: 0, height: hotHeight });

  // biome-ignore lint/correctness/useExhaustiveDependencies: other rows are read from their beginning.
  useEffect(() => {
    list.current?.scrollToOffset({ offset: 0, animated: false });
    setCurrent(-1);
  }, [rows]);

  const follow = (y: number) => {
    // The first group that ends below the top edge, give or take a small lead: a jump that stops
    // just short of a heading still marks its letter. Over the hot block this is the first group;
    // past the last group the mark stays as it was.
    const index = groups.findIndex((group) => group.end > y + scaleSizeW(5));
    if (index >= 0) setCurrent(index);
  };

  const renderLine = ({ item: { letter, row, height, isLast } }: { item: Line<T> }) => {
    if (row !== undefined) {
      return (
        <Touch style={[styles.row, look.row, { height }, isLast && look.last]} onPress={() => onPress(row)}>
          {renderRow(row)}
        </Touch>
      );
    }
    // Compared with undefined, not tested for being empty: the heading of the group '' would
    // otherwise be drawn as a second hot block.
    if (letter === undefined) return <View style={{ height }}>{hot}</View>;
    return (
      <View style={[styles.header, look.header, { height }]}>
        <Text style={look.headerText}>{letter}</Text>
      </View>
    );
  };

  return (
    <View style={styles.frame}>
      <FlatList
        ref={list}
        data={lines}
        renderItem={renderLine}
        keyExtractor={(_, index) => String(index)}
        getItemLayout={(_, index) => {
          // Known offsets let a letter jump to lines that have not been drawn yet.
          const { height = 0, offset = 0 } = lines[index] ?? {};
          return { length: height, offset, index };
        }}
        initialNumToRender={20}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={200}
        onScroll={highlight ? ({ nativeEvent }) => follow(nativeEvent.contentOffset.y) : undefined}
      />
      <View style={[styles.index, look.index, highlight && { top: hotHeight + scaleSizeW(24) }]}>
        {groups.map(({ letter, start }, index) => (
          <Touch
            key={letter}
            repeats
            label={`到 ${letter}`}
            aria-selected={index === current}
            style={look.cell}
            onPress={() => list.current?.scrollToOffset({ offset: start, animated: true })}
          >
            <View style={[styles.letter, highlight && index === current && styles.current]}>
              <Text style={[look.letter, highlight && index === current && styles.currentText]}>{letter}</Text>
            </View>
          </Touch>
        ))}
      </View>
    </View>
  );
}

/**
 * What both looks share. `round` and `plain` have to define the same names, since the component
 * reads either through `look`.
 */
const styles = StyleSheet.create({
  frame: { flex: 1 },
  header: { justifyContent: 'center' },
  row: { justifyContent: 'center', backgroundColor: colors.card },
  index: { position: 'absolute' },
  letter: {
    width: scaleSizeW(36),
    height: scaleSizeW(36),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(18),
  },
  current: { backgroundColor: '#2F86F6' },
  currentText: { color: colors.inverse },
});

/** The catalogue's pickers: white groups, and an index whose current letter is marked. */
const round = StyleSheet.create({
  header: { paddingLeft: scaleSizeW(20), backgroundColor: colors.card },
  headerText: { color: '#666F83', fontSize: scaleSizeW(24) },
  row: { paddingRight: scaleSizeW(60), paddingLeft: scaleSizeW(20) },
  last: { borderBottomWidth: scaleSizeW(2), borderBottomColor: '#F0F0F0' },
  index: { right: 0, bottom: scaleSizeW(20) },
  cell: { flexShrink: 1, paddingHorizontal: scaleSizeW(20) },
  letter: { color: colors.caption, fontSize: scaleSizeW(22) },
});

/** The plain indexes: grey bands between the groups, and blue letters spread over the height. */
const plain = StyleSheet.create({
  header: { paddingLeft: 12, backgroundColor: '#F7F7F7' },
  headerText: { color: colors.caption, fontSize: 13 },
  row: { paddingHorizontal: 12, borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: colors.line },
  last: {},
  index: { top: 140, right: 0, height: 460, justifyContent: 'space-between' },
  cell: {
    width: scaleSizeW(60),
    maxHeight: scaleSizeH(40),
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  letter: { color: colors.accent, fontSize: 13 },
});
