import { colors } from '@/ui/theme';
import './silence';
import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { isDebug } from '@/core/config';
import { navigationRef } from '@/core/navigation/navigationRef';
import type { ScreenEntry, ScreenTable } from '@/core/navigation/routes';
import { loginScreens } from '@/features/login/routes';
import { useStore } from '@/store/store';
import { PageTop } from '@/ui/page/PageTop';
import { padScreens, screens } from './routes';
import { screenLayout } from './screenLayout';
import { Tabbar } from './Tabbar';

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

/** Lies below an `Opened` screen, which so has a way back. */
const start = '起点';
const Start = () => <PageTop title={start} hideBack />;

const RootNavigator = ({ hasStart }: { hasStart: boolean }) => (
  <Stack.Navigator screenOptions={options} screenLayout={screenLayout}>
    <Stack.Screen name="Tabbar" component={Tabbar} />
    {drawScreens(screens)}
    {hasStart && <Stack.Screen name={start} component={Start} />}
  </Stack.Navigator>
);

/** What a late answer opens after the logout finds only the login's screens, and stays closed. */
const stayClosed = () => undefined;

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
      initialState={opened && { routes: [{ name: start }, opened] }}
      onStateChange={onStateChange}
      onUnhandledAction={stayClosed}
    >
      <Navigator hasStart={opened !== undefined} />
    </NavigationContainer>
  );
}
