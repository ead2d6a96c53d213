/*
 * Draws a bar of tabs and keeps the chosen id itself, so a tap shows at once and is also handed to
 * the owner. With `shouldBind`, a new `tabId` or a new `tabs` array replaces that choice during
 * render. Until something has been chosen, the tab at `initIndex` stands in.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { countText } from './countText';

type TabId = number | string;

interface TopTab {
  id: TabId;
  title: string;
  tabsCount?: number | string;
  /** Shows `tabsCount` after a blank. */
  showErpCount?: boolean;
  /** Shows `tabsCount` in brackets. */
  showTabsCount?: boolean;
  /** For the red badge, which the bar switches on. */
  count?: number;
  /** A word at the title's upper right corner. */
  mark?: string;
}

interface TopTabsProps<T extends TopTab> {
  tabs: T[];
  tabClick: (tab: T) => void;
  initIndex?: number;
  /** With `shouldBind`, the tab that the owner holds as chosen. */
  tabId?: TabId;
  shouldBind?: boolean;
  /**
   * Given before scaling, as are `lineWidth`, `barHeight` and `borderRadius`.
   */
  fontSize?: number;
  fontActiveColor?: string;
  unActiveColor?: string;
  activeColor?: string;
  lineWidth?: number;
  barHeight?: number;
  borderRadius?: number;
  backgroundColor?: string;
  showCount?: boolean;
  mainStyle?: StyleProp<ViewStyle>;
  tabStyle?: StyleProp<ViewStyle>;
}

/** Equally wide tabs over a list, with a count on each. */
export function TopTabs<T extends TopTab>(props: TopTabsProps<T>) {
  const { tabs, tabClick, initIndex = 0, tabId, shouldBind } = props;
  // An index outside the list falls back to the first tab. An empty list gives undefined, which
  // `first?.id` below allows for.
  const first = tabs[initIndex] ?? tabs[0];
  // Undefined until a tap or the owner chooses. The fallback below uses `??`, because 0 is a valid
  // id.
  const [chosenId, setChosenId] = useState<TabId>();

  // A missing or empty `tabId` counts as no choice, while 0 counts as one.
  const ownerId = shouldBind && (tabId || tabId === 0) ? tabId : undefined;
  const [followed, setFollowed] = useState<{ tabs: T[]; ownerId: TabId }>();
  // `followed` is the pair last taken over from the owner. While it stays the same, a tap stands:
  // with `tabId` 0, a tap on 7 keeps 7 until the owner passes another id or array. Storing the
  // pair also ends the repeated render that setting state here causes. An owner that builds `tabs`
  // anew on each render takes the choice back each time.
  if (ownerId !== undefined && (followed?.tabs !== tabs || followed.ownerId !== ownerId)) {
    setFollowed({ tabs, ownerId });
    setChosenId(ownerId);
  }

  // The owner gets the whole tab, also when it was already chosen.
  const press = (tab: T) => {
    setChosenId(tab.id);
    tabClick(tab);
  };
  return (
    <View
      accessibilityRole="tablist"
      style={[styles.bar, { backgroundColor: props.backgroundColor ?? colors.card }, props.mainStyle]}
    >
      {tabs.map((tab) => (
        <Tab
          key={tab.id}
          {...props}
          tab={tab}
          isChosen={tab.id === (chosenId ?? first?.id)}
          onPress={() => press(tab)}
        />
      ))}
    </View>
  );
}

interface TabProps extends Omit<TopTabsProps<TopTab>, 'tabs' | 'tabClick'> {
  tab: TopTab;
  isChosen: boolean;
  onPress: () => void;
}

/**
 * `fontSize` is kept apart because its default differs: 28 for the title, 24 for the number of
 * `showErpCount`. A given size applies to both.
 */
function Tab({ tab, isChosen, onPress, fontSize, ...look }: TabProps) {
  const { lineWidth = 28, barHeight = 8, borderRadius = 2, activeColor = '#3A90FD', showCount, tabStyle } = look;
  const { fontActiveColor = colors.text, unActiveColor = colors.caption } = look;
  const size = { fontSize: scaleSizeW(fontSize ?? 28) };
  const line = {
    width: scaleSizeW(lineWidth),
    height: scaleSizeW(barHeight),
    borderRadius: scaleSizeW(borderRadius),
    backgroundColor: isChosen ? activeColor : 'transparent',
  };
  // The counts sit inside the title's text, so they share its single line and become part of the
  // tab's accessible name, while the mark is hidden from it. The badge needs both `showCount` and
  // a count other than 0; 1200 reads "999+".
  return (
    <Touch accessibilityRole="tab" aria-selected={isChosen} style={[styles.tab, tabStyle]} onPress={onPress}>
      <Text
        numberOfLines={1}
        style={[size, isChosen ? { color: fontActiveColor, fontWeight: 'bold' } : { color: unActiveColor }]}
      >
        {tab.title}
        {tab.showErpCount && (
          <Text style={{ fontSize: scaleSizeW(fontSize ?? 24) }}>{countText(tab.tabsCount, 'spaced')}</Text>
        )}
        {tab.showTabsCount && <Text style={styles.count}>{countText(tab.tabsCount, 'wide', 99)}</Text>}
      </Text>
      <View style={[styles.line, line]} />
      {tab.mark ? (
        <Text aria-hidden style={styles.mark}>
          {tab.mark}
        </Text>
      ) : null}
      {showCount && Boolean(tab.count) && (
        <View style={styles.badge}>
          <Text style={styles.badgeText}>{countText(tab.count, 'plain', 999)}</Text>
        </View>
      )}
    </Touch>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', height: scaleSizeW(72) },
  tab: { flex: 1, height: scaleSizeW(72), alignItems: 'center', justifyContent: 'center' },
  count: { fontSize: scaleSizeW(24) },
  line: { position: 'absolute', bottom: 0 },
  badge: {
    position: 'absolute',
    top: scaleSizeW(4),
    right: scaleSizeW(20),
    minWidth: scaleSizeW(32),
    alignItems: 'center',
    paddingHorizontal: scaleSizeW(8),
    paddingVertical: scaleSizeW(4),
    borderRadius: scaleSizeW(12),
    backgroundColor: '#FF4D4F',
  },
  mark: {
    position: 'absolute',
    top: 0,
    right: 0,
    overflow: 'hidden',
    paddingHorizontal: scaleSizeW(6),
    borderRadius: scaleSizeW(10),
    backgroundColor: colors.warning,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
  },
  badgeText: { color: colors.inverse, fontSize: scaleSizeW(22) },
});
