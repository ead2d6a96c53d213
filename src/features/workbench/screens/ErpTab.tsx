/*
 * Builds the shop's main screen: a tab navigator with a bar of its own, shown once `ShopOnly` lets
 * it through. The bar draws a tab for each route that has an icon, and the scanner button for the
 * one that has none. Each time a tab gains focus, `renewRights` runs.
 */
import { type BottomTabBarProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { Suspense } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { goBack, goPage } from '@/core/navigation/navigation';
import { screenOf } from '@/core/navigation/registry';
import { useBackKey } from '@/core/navigation/useBackKey';
import { scaleSizeW } from '@/core/screen';
import { ShopOnly } from '@/erp/common/ShopOnly';
import { Icon, type IconName } from '@/ui/Icon';
import { Load } from '@/ui/page/Load';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { DraggableButton } from '../service/DraggableButton';
import { renewRights } from '../shared/renewRights';
import { AllFeatures } from '../tabs/AllFeatures';
import { ErpStatistic } from '../tabs/ErpStatistic';
import { Workbench } from '../tabs/Workbench';

const Tab = createBottomTabNavigator();
/**
 * Fills the place of the scanner, which is no real tab, and stands in for 'ShopDetailPage' if the
 * registry has no such screen.
 */
const Nothing = () => null;

/**
 * The keys must equal the names of the tab screens. A tab missing here is drawn as the scanner
 * button and can't be chosen from the bar.
 */
const icons: Record<string, IconName | undefined> = {
  工作台: 'house',
  全部功能: 'layout-grid',
  数据: 'chart-column',
  我的: 'store',
};

/** The workbench of a shop: four tabs around the scanner. */
export default function ErpTab() {
  return (
    <ShopOnly title="工作台" waiting={<Load />}>
      <Tabs />
    </ShopOnly>
  );
}

function Tabs() {
  // Every screen has a `Suspense` of its own, so the bar stays in place while one of them loads.
  // With `backBehavior` "none" the navigator keeps no way back between tabs; the bar handles the
  // back key.
  return (
    <Tab.Navigator
      backBehavior="none"
      screenOptions={{ headerShown: false }}
      screenListeners={{ focus: renewRights }}
      screenLayout={({ children }) => <Suspense fallback={<Load />}>{children}</Suspense>}
      tabBar={(props) => <MyTabBar {...props} />}
    >
      <Tab.Screen name="工作台" component={Workbench} />
      <Tab.Screen name="全部功能" component={AllFeatures} />
      <Tab.Screen name="扫码" component={Nothing} />
      <Tab.Screen name="数据" component={ErpStatistic} />
      <Tab.Screen
        name="我的"
        component={screenOf('ShopDetailPage') ?? Nothing}
        initialParams={{ isSelf: true, isErp: true }}
      />
    </Tab.Navigator>
  );
}

function MyTabBar({ state, navigation }: BottomTabBarProps) {
  const { bottom } = useInsets();
  // Index 0 is 工作台 because it is declared first. Putting another tab before it would move the back
  // key's rule and the draggable button to that tab.
  const isHome = state.index === 0;
  // The back key asks for one step on the first tab, and for an unlimited number on the others.
  useBackKey(() => goBack(isHome ? 1 : Number.POSITIVE_INFINITY));

  return (
    <View style={[styles.bar, { paddingBottom: bottom }]}>
      <View style={styles.row}>
        {state.routes.map(({ key, name }, index) => {
          const icon = icons[name];
          if (!icon) return <ScanTabItem key={key} />;
          const isChosen = state.index === index;
          const color = isChosen ? '#4DADFE' : colors.caption;
          const press = () => {
            // A custom bar has to send `tabPress` itself, or listeners in the screens would never
            // hear it. It is also sent for the chosen tab, so that a screen can react to a second
            // tap.
            const { defaultPrevented } = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true });
            // A listener that prevents the default keeps the present tab.
            if (!isChosen && !defaultPrevented) navigation.navigate(name);
          };
          return (
            <Touch key={key} aria-selected={isChosen} style={styles.item} onPress={press}>
              <Icon name={icon} color={color} />
              <Text style={[styles.label, { color }]}>{name}</Text>
            </Touch>
          );
        })}
      </View>
      <DraggableButton show={isHome} spaceY={scaleSizeW(200)} />
    </View>
  );
}

/**
 * Opens the scanner as a page by itself, so the chosen tab is still the same on return.
 */
const ScanTabItem = () => (
  <Touch label="扫码" style={styles.item} onPress={() => goPage('ErpScan')}>
    <View style={styles.scan}>
      <Icon name="scan-line" size={54} color={colors.inverse} />
    </View>
  </Touch>
);

/**
 * The scanner's circle is 114 high and begins 22 above the row, so it ends at 92 of the row's 100.
 * Its border has the bar's colour, which makes it look cut out of the bar.
 */
const styles = StyleSheet.create({
  bar: { backgroundColor: colors.card, boxShadow: '0 -2px 12px rgba(17, 26, 52, 0.06)' },
  row: { flexDirection: 'row', height: scaleSizeW(100) },
  item: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  label: { marginTop: scaleSizeW(8), fontSize: scaleSizeW(20) },
  scan: {
    position: 'absolute',
    top: scaleSizeW(-22),
    alignItems: 'center',
    justifyContent: 'center',
    width: scaleSizeW(114),
    height: scaleSizeW(114),
    borderRadius: scaleSizeW(57),
    borderWidth: scaleSizeW(8),
    borderColor: colors.card,
    backgroundColor: colors.accent,
  },
});
