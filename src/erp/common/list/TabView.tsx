import { PixelRatio, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { Strip } from '@/ui/tabs/Strip';
import { colors } from '@/ui/theme';

interface TabViewProps {
  tabs: string[];
  tabIndex?: number | string;
  onTap: (index: number) => void;
}

/** Tabs over a list, as wide as their labels; they scroll sideways to the current one. */
export const TabView = ({ tabs, tabIndex, onTap }: TabViewProps) => (
  <View style={styles.strip}>
    <Strip accessibilityRole="tablist" chosen={Number(tabIndex)} gap={0} edge={12}>
      {tabs.map((label, index) => (
        <Tab key={index} label={label} isCurrent={String(tabIndex) === String(index)} onPress={() => onTap(index)} />
      ))}
    </Strip>
  </View>
);

/** Tabs over a list that share the width equally. */
export const TabView2 = ({ tabs, tabIndex, onTap }: TabViewProps) => (
  <View accessibilityRole="tablist" style={styles.strip}>
    {tabs.map((label, index) => (
      <Tab
        key={index}
        isWide
        label={label}
        isCurrent={String(tabIndex) === String(index)}
        onPress={() => onTap(index)}
      />
    ))}
  </View>
);

interface RecordTab {
  id: number | string;
  name: string;
}

interface TabView3Props<T extends string | RecordTab> {
  tabs: T[];
  /** A text tab is known by its place, a record by its `id`. */
  tabIndex?: number | string;
  onTap: (tab: T extends string ? number : T) => void;
  /** The counts beside the labels, by place; 0 isn't shown. */
  tabNum: (number | string | null | undefined)[];
}

export function TabView3<T extends string | RecordTab>({ tabs, tabIndex, onTap, tabNum }: TabView3Props<T>) {
  return (
    <View accessibilityRole="tablist" style={styles.strip}>
      {tabs.map((tab, index) => {
        const { id, name } = typeof tab === 'string' ? { id: index, name: tab } : tab;
        return (
          <Tab
            key={id}
            isWide
            label={name}
            count={tabNum[index]}
            isCurrent={tabIndex === id}
            onPress={() => onTap((typeof tab === 'string' ? index : tab) as Parameters<typeof onTap>[0])}
          />
        );
      })}
    </View>
  );
}

interface TabProps {
  label: string;
  count?: number | string | null;
  isCurrent: boolean;
  isWide?: boolean;
  onPress: () => void;
}

const Tab = ({ label, count, isCurrent, isWide, onPress }: TabProps) => (
  <Touch
    accessibilityRole="tab"
    aria-selected={isCurrent}
    style={[styles.tab, isWide && styles.wide]}
    onPress={onPress}
  >
    <View style={styles.texts}>
      <Text numberOfLines={1} style={[styles.label, isCurrent && styles.current]}>
        {label}
      </Text>
      {Boolean(count) && <Text style={styles.count}>{count}</Text>}
    </View>
    <View style={[styles.bar, isCurrent && styles.blue]} />
  </Touch>
);

const styles = StyleSheet.create({
  strip: { width: '100%', height: scaleSizeW(72), flexDirection: 'row', backgroundColor: colors.card },
  tab: { height: '100%', alignItems: 'center', paddingHorizontal: scaleSizeW(24) },
  // Equally wide, unless larger texts need what shorter ones leave.
  wide: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: PixelRatio.getFontScale() > 1 ? 'auto' : 0,
    paddingHorizontal: scaleSizeW(4),
  },
  texts: { flexDirection: 'row', alignItems: 'baseline', gap: scaleSizeW(10), marginVertical: 'auto' },
  label: { flexShrink: 1, color: colors.caption, fontSize: scaleSizeW(28) },
  current: { color: colors.text, fontWeight: 'bold' },
  count: { color: '#FF7D41', fontSize: scaleSizeW(28) },
  bar: { width: scaleSizeW(56), height: scaleSizeW(6), borderRadius: scaleSizeW(3) },
  blue: { backgroundColor: colors.accent },
});
