/*
 * Builds the bottom tabs and draws their bar by hand. One array, `tabs`, feeds both the navigator
 * and the bar, so an index means the same tab in `tabs` and in the navigator's routes; presses,
 * focus and the live badge rely on that. Focus and a timer in the bar both trigger the unread
 * count, which goes into the store. The scan entry has a place in the array but its own button,
 * which opens a page instead of a tab.
 */
import { type BottomTabBarProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useFocusEffect } from '@react-navigation/native';
import { type ComponentType, useEffect } from 'react';
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IMUtil } from '@/core/account/im';
import { SessionStore } from '@/core/account/session';
import { eventWithUserId } from '@/core/analytics';
import { isSpecialAccount } from '@/core/gates';
import { lazy } from '@/core/navigation/lazy';
import { goPage } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { StorageUtil } from '@/core/storage';
import { isIntercept2 } from '@/core/tap';
import { MainHome } from '@/features/home/MainHome';
import { Mine } from '@/features/mine/routes';
import { Web } from '@/features/school/routes';
import { Franchisee } from '@/features/sources/routes';
import { dispatch, useStore } from '@/store/store';
import { Icon, type IconName } from '@/ui/Icon';
import { glide, useMotion } from '@/ui/motion';
import { colors } from '@/ui/theme';
import { preloadWhenIdle } from './preload';
import { screenLayout } from './screenLayout';

const Tab = createBottomTabNavigator();

interface TabEntry {
  /**
   * Serves as route name and React key, so no two tabs shown together may share it.
   */
  name: string;
  label: string;
  icon: IconName;
  /**
   * Sent on a press in addition to the general click event. The scan entry has none, since its
   * button reports for itself.
   */
  event?: string;
  screen: ComponentType;
}

/**
 * The navigator needs a component for the scan route too, though the bar offers no press that
 * navigates to it.
 */
const Nothing = () => <View />;
const scanTab = '扫码';

const home: TabEntry = { name: 'Velquor', label: '首页', icon: 'house', event: 'App.home.tab', screen: MainHome };
/**
 * Shared by the two variants of the second tab, which differ only in route name and screen.
 */
const school = { label: '知识库', icon: 'book-open', event: 'App.school.tab' } as const;
const web: TabEntry = { ...school, name: 'Web', screen: Web };
const franchisee: TabEntry = { ...school, name: 'Franchisee', screen: Franchisee };
const scan: TabEntry = { name: scanTab, label: '', icon: 'scan-line', screen: Nothing };
/**
 * Loaded by a dynamic import, so the market's code isn't needed to draw the first tab.
 */
const trade: TabEntry = {
  name: 'PurchaseTabGoodsList',
  label: '共享仓',
  icon: 'store',
  event: 'App.trade.tab',
  screen: lazy(() => import('@/features/market/screens/PurchaseTabGoodsList')),
};
const mine: TabEntry = { name: 'Mine', label: '我的', icon: 'user-round', screen: Mine };

/**
 * Defined outside the component so that its identity stays the same between renders:
 * `useFocusEffect` would run an inline function again after each render, not just on focus.
 */
const countUnreadChats = () =>
  IMUtil.getUnreadMessageCount((UnReadIMMessageCount) =>
    dispatch({ type: 'UnReadIMMessageCountUpdate', UnReadIMMessageCount }),
  );

/** The app's five tabs, under a bar that also counts unread chats and opens the scan. */
export function Tabbar() {
  const isSpecial = useStore(isSpecialAccount);
  // The order is part of the logic: index 0 gets the home entry, index 1 the school's event and
  // badge. Scan must stay in the list for the navigator as well; left out there, trade would be
  // route 2 but entry 3, and a press on it would open mine.
  const tabs = [home, isSpecial ? franchisee : web, scan, trade, mine];
  useFocusEffect(countUnreadChats);
  useEffect(() => preloadWhenIdle([trade.screen, mine.screen, web.screen]), []);
  return (
    <Tab.Navigator
      screenOptions={{ headerShown: false }}
      screenLayout={screenLayout}
      tabBar={(props) => <MyTabBar {...props} tabs={tabs} isSpecial={isSpecial} />}
    >
      {tabs.map(({ name, screen }) => (
        <Tab.Screen key={name} name={name} component={screen} />
      ))}
    </Tab.Navigator>
  );
}

interface BarProps extends BottomTabBarProps {
  tabs: TabEntry[];
  isSpecial: boolean;
}

function MyTabBar({ state, navigation, tabs, isSpecial }: BarProps) {
  const { bottom } = useSafeAreaInsets();
  const isPlayingLive = useStore((store) => store.isPlayingLive);

  // Without a dependency list this runs after each render of the bar and restarts the wait. Three
  // renders within two seconds, as when tabs are changed quickly, thus give one count, two seconds
  // after the last of them.
  useEffect(() => {
    const timer = setTimeout(countUnreadChats, 2000);
    return () => clearTimeout(timer);
  });

  // Opens the trade tab once: the stored flag is deleted after use, so a later mount finds nothing
  // and stays where it is. The read is asynchronous, so the bar may be drawn with the first tab
  // focused before the change.
  useEffect(() => {
    StorageUtil.get('firstGoTrade').then((isFirst) => {
      if (!isFirst) return;
      navigation.navigate(trade.name);
      StorageUtil.deleteItem('firstGoTrade');
    });
  }, [navigation]);

  // Does by hand what the default bar would do. `tabPress` is emitted for the focused tab too, so
  // that its screen can react to a second press; only the navigation is skipped then, or when a
  // listener has prevented it. The analytics events go out in either case.
  const press = (index: number) => {
    const route = state.routes[index];
    if (!route) return;
    const { defaultPrevented } = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    eventWithUserId('IM.TabClick');
    if (index === 1) eventWithUserId('Shangxueyuan.TabClick');
    const event = tabs[index]?.event;
    if (event) eventWithUserId(event);
    if (state.index !== index && !defaultPrevented) navigation.navigate(route.name);
  };

  return (
    <View style={[styles.bar, { paddingBottom: bottom }]}>
      <View style={styles.row} accessibilityRole="tablist">
        {tabs.map((tab, index) => {
          // Returns before `press` is attached, so scanning never changes the focused tab.
          if (tab.name === scanTab) return <ScanTabItem key={tab.name} />;
          const isFocused = state.index === index;
          return (
            <Pressable
              key={tab.name}
              accessibilityRole="tab"
              accessibilityLabel={tab.label}
              aria-selected={isFocused}
              style={styles.entry}
              onPress={() => press(index)}
            >
              {index === 0 ? <HomeEntry tab={tab} isFocused={isFocused} /> : <Entry tab={tab} isFocused={isFocused} />}
              {index === 1 && isPlayingLive && !isSpecial && <Text style={styles.live}>直播中</Text>}
            </Pressable>
          );
        })}
      </View>
    </View>
  );
}

function Entry({ tab, isFocused }: { tab: TabEntry; isFocused: boolean }) {
  const color = isFocused ? colors.accent : colors.caption;
  return (
    <>
      <Icon name={tab.icon} size={42} color={color} />
      <Text style={[styles.label, { color }]}>{tab.label}</Text>
    </>
  );
}

/** While the home feed is scrolled down, the home entry offers the way back to its top. */
function HomeEntry({ tab, isFocused }: { tab: TabEntry; isFocused: boolean }) {
  // The two values run opposite to each other. With `showTop` false the entry is at 1 and the
  // arrow at 0; when it turns true, the effect below sends the entry to 0 and the arrow to 1, in
  // parallel. Each value drives both opacity and scale.
  const showTop = useStore((store) => store.showTop);
  const entry = useMotion(showTop ? 0 : 1);
  const arrow = useMotion(showTop ? 1 : 0);

  useEffect(() => {
    const fade = (value: Animated.Value, isShown: boolean) => glide(value, Number(isShown), isShown ? 300 : 200);
    Animated.parallel([fade(entry, !showTop), fade(arrow, showTop)]).start();
  }, [showTop, entry, arrow]);

  // Stands below the hooks because React needs them called in the same order on each render. An
  // unfocused home tab shows its plain entry even while `showTop` is true.
  if (!isFocused) return <Entry tab={tab} isFocused={false} />;
  return (
    <>
      <Animated.View style={[styles.home, { opacity: entry, transform: [{ scale: entry }] }]}>
        <Entry tab={tab} isFocused />
      </Animated.View>
      <Animated.View style={[styles.toTop, { opacity: arrow, transform: [{ scale: arrow }] }]}>
        <Icon name="arrow-up-to-line" size={40} color={colors.inverse} />
      </Animated.View>
    </>
  );
}

/**
 * The page is opened before the user id is read, so the wait for storage doesn't delay it. The id
 * is needed only for the event, where a missing one is sent as 0.
 */
function ScanTabItem() {
  const scanGoods = async () => {
    if (isIntercept2()) return;
    goPage('LiveIdentPage');
    const userId = (await SessionStore.getUserID()) ?? 0;
    eventWithUserId('HomeEntry.AIPriceQuery', { params: JSON.stringify({ userId, vqoFromPage: 'home_scan' }) });
  };
  return (
    <Pressable accessibilityRole="button" accessibilityLabel="扫一扫识款" style={styles.scan} onPress={scanGoods}>
      <View style={styles.scanFace}>
        <Icon name="scan-line" size={56} color={colors.inverse} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.card, boxShadow: '0 -2px 12px rgba(17, 26, 52, 0.06)' },
  row: { flexDirection: 'row', height: scaleSizeW(100), alignItems: 'flex-end', justifyContent: 'space-around' },
  entry: { width: scaleSizeW(143), height: scaleSizeW(100), alignItems: 'center', justifyContent: 'center' },
  home: { alignItems: 'center' },
  label: { marginTop: scaleSizeW(8), fontSize: scaleSizeW(20) },
  live: {
    position: 'absolute',
    top: 0,
    right: scaleSizeW(-6),
    width: scaleSizeW(76),
    lineHeight: scaleSizeW(30),
    borderRadius: scaleSizeW(15),
    overflow: 'hidden',
    backgroundColor: colors.danger,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    textAlign: 'center',
  },
  toTop: {
    position: 'absolute',
    width: scaleSizeW(76),
    height: scaleSizeW(76),
    borderRadius: scaleSizeW(38),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.accent,
  },
  scan: { width: scaleSizeW(178), height: scaleSizeW(140), alignItems: 'center' },
  scanFace: {
    width: scaleSizeW(108),
    height: scaleSizeW(108),
    borderRadius: scaleSizeW(54),
    borderWidth: scaleSizeW(8),
    borderColor: colors.card,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.accent,
  },
});
