/*
 * Draws a row of tabs and reports the index of the pressed one, while the caller holds which is
 * chosen. An index stands for a tab's meaning, not its position: the second tab is 1 even when it
 * is drawn first. `PageSwitch` takes named props, hands them on by position and fixes `isFlush` to
 * true.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ColorPalette } from '../colors';
import { colors } from '../theme';

/** One tab of `PageSwitchUi`. */
export const pageTabUi = (
  title: string,
  index: number,
  isChosen: boolean,
  isFlush: boolean,
  onPress: () => void,
  isLow = false,
) => (
  <Pressable key={index} accessibilityRole="tab" aria-selected={isChosen} style={styles.tab} onPress={onPress}>
    <Text style={[styles.title, isChosen && styles.chosen]}>{title}</Text>
    <View style={[styles.line, isChosen && styles.shown, isChosen && !isFlush && isLow && styles.low]} />
  </Pressable>
);

/** Switches a shop's or a warehouse's page between its goods and what else it shows. */
export function PageSwitchUi(
  count: number,
  chosen: number,
  hasSecond: boolean,
  secondTitle: string,
  isFlush: boolean,
  onSelect: (index: number) => void,
  isShop = false,
  isSecondFirst = false,
) {
  // `isLow` shows only on a chosen tab while `isFlush` is false: its line then gets a top margin.
  const tab = (title: string, index: number, isLow = false) =>
    pageTabUi(title, index, chosen === index, isFlush, () => onSelect(index), isLow);
  return (
    <View accessibilityRole="tablist" style={[styles.row, isShop && styles.white]}>
      {isSecondFirst && tab(secondTitle, 1)}
      {tab(count ? `宝贝·${count}` : '宝贝', 0)}
      {hasSecond && !isSecondFirst && tab(secondTitle, 1)}
      {isShop && tab('动态', 2, true)}
      {isShop && tab('联系方式', 3, true)}
    </View>
  );
}

interface PageSwitchProps {
  /** How many goods there are. */
  count?: number;
  /** 0 the goods, 1 the second tab, 2 "动态", 3 "联系方式". */
  chosen: number;
  /**
   * Unless `isSecondFirst` is set, a missing or empty title leaves the second tab out.
   */
  secondTitle?: string;
  isSecondFirst?: boolean;
  /** Adds the tabs 2 and 3. */
  isShop?: boolean;
  /**
   * Also called for a press on the tab that is already chosen.
   */
  onSelect: (index: number) => void;
}

/** `PageSwitchUi` by names. */
export const PageSwitch = ({ count = 0, chosen, secondTitle, isSecondFirst, isShop, onSelect }: PageSwitchProps) =>
  PageSwitchUi(count, chosen, Boolean(secondTitle), secondTitle ?? '', true, onSelect, isShop, isSecondFirst);

/**
 * An unchosen tab keeps its line's room without a colour, and both title sizes share one line
 * height, so choosing a tab doesn't shift the titles unless `low` adds its margin.
 */
const styles = StyleSheet.create({
  row: {
    width: scaleSizeW(750),
    minHeight: scaleSizeW(90),
    flexDirection: 'row',
    justifyContent: 'space-around',
    alignItems: 'flex-end',
    paddingHorizontal: scaleSizeW(25),
    paddingBottom: scaleSizeW(14),
    backgroundColor: '#F5F7FA',
  },
  white: { backgroundColor: colors.card },
  tab: { flex: 1, alignItems: 'center' },
  title: {
    zIndex: 1,
    color: colors.caption,
    fontSize: scaleSizeW(28),
    lineHeight: scaleSizeW(48),
  },
  chosen: { color: ColorPalette.color_1a, fontSize: scaleSizeW(32), fontWeight: 'bold' },
  line: { width: scaleSizeW(48), height: scaleSizeW(8), borderRadius: scaleSizeW(4) },
  shown: { backgroundColor: colors.accent },
  low: { marginTop: scaleSizeW(8) },
});
