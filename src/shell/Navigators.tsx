import { colors } from '@/ui/theme';
import './silence';
import { DefaultTheme, NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { isDebug } from '@/core/config';
import { navigationRef } from '@/core/navigation/navigationRef';
import type { ScreenEntry, ScreenTable } from '@/core/navigation/routes';
import { useStore } from '@/store/store';
import { loginScreens, padScreens, screens } from './routes';
import { screenLayout } from './screenLayout';
import { Tabbar } from './Tabbar';
import { UnbuiltPage } from './UnbuiltPage';

/** A screen to start with in place of the tabs, for tests and for pictures of screens. */
export interface Opened {
  name: string;
  params?: object;
}

const Stack = createNativeStackNavigator();
const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: colors.page } };
const options = { headerShown: false } as const;

const drawScreens = (table: ScreenTable) =>
  Object.entries(table)
    .filter(([, entry]: [string, ScreenEntry]) => isDebug || !entry.dev)
    .map(([name, { screen }]) => <Stack.Screen key={name} name={name} component={screen} />);

const LoginNavigator = () => (
  <Stack.Navigator screenOptions={options} screenLayout={screenLayout}>
    {drawScreens(loginScreens)}
  </Stack.Navigator>
);

const PadNavigator = () => (
  <Stack.Navigator screenOptions={options} screenLayout={screenLayout}>
    {drawScreens(padScreens)}
  </Stack.Navigator>
);

const RootNavigator = () => (
  <Stack.Navigator screenOptions={options} screenLayout={screenLayout}>
    <Stack.Screen name="Tabbar" component={Tabbar} />
    {drawScreens(screens)}
    <Stack.Screen name="UnbuiltPage" component={UnbuiltPage} />
  </Stack.Navigator>
);

/** A route that no area has brought yet shows a plain page with its name. */
function openUnbuilt({ type, payload }: { type: string; payload?: object }) {
  const { name, params } = (payload ?? {}) as { name?: string; params?: object };
  // What a late answer opens after the logout finds only the login's screens, and stays closed.
  const isReachable = navigationRef.value?.getRootState()?.routeNames.includes('UnbuiltPage');
  if (!name || !isReachable || !['PUSH', 'NAVIGATE', 'REPLACE', 'POP_TO'].includes(type)) return;
  const open = type === 'REPLACE' ? StackActions.replace : StackActions.push;
  navigationRef.value?.dispatch(open('UnbuiltPage', { name, params }));
}

/** Tablet mode, the tabs with all screens, or the login: which stack there is. */
export function Navigators({ onStateChange, opened }: { onStateChange: () => void; opened?: Opened }) {
  const isLogin = useStore((state) => state.isLogin);
  const isPadLogin = useStore((state) => state.isPadLogin);
  const Navigator = isPadLogin ? PadNavigator : isLogin ? RootNavigator : LoginNavigator;
  return (
    <NavigationContainer
      ref={(value) => {
        navigationRef.value = value;
      }}
      theme={theme}
      documentTitle={{ enabled: false }}
      initialState={opened && { routes: [{ name: 'UnbuiltPage', params: { name: '起点' } }, opened] }}
      onStateChange={onStateChange}
      onUnhandledAction={openUnbuilt}
    >
      <Navigator />
    </NavigationContainer>
  );
}
