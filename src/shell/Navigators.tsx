import './silence';
import { DefaultTheme, NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ReactNode, Suspense } from 'react';
import { isDebug } from '@/core/config';
import { navigationRef } from '@/core/navigationRef';
import type { ScreenEntry, ScreenTable } from '@/core/routes';
import { useStore } from '@/store/store';
import { Load } from '@/ui/Load';
import { loginScreens, padScreens, screens } from './routes';
import { Tabbar } from './Tabbar';
import { UnbuiltPage } from './UnbuiltPage';

/** A screen to start with in place of the tabs, for tests and for pictures of screens. */
export interface Opened {
  name: string;
  params?: object;
}

const Stack = createNativeStackNavigator();
const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: '#F7F8FA' } };
const options = { headerShown: false } as const;

const layout = ({ children }: { children: ReactNode }) => <Suspense fallback={<Load iden />}>{children}</Suspense>;

const drawScreens = (table: ScreenTable) =>
  Object.entries(table)
    .filter(([, entry]: [string, ScreenEntry]) => isDebug || !entry.dev)
    .map(([name, { screen }]) => <Stack.Screen key={name} name={name} component={screen} />);

const LoginNavigator = () => (
  <Stack.Navigator screenOptions={options} screenLayout={layout}>
    {drawScreens(loginScreens)}
  </Stack.Navigator>
);

const PadNavigator = () => (
  <Stack.Navigator screenOptions={options} screenLayout={layout}>
    {drawScreens(padScreens)}
  </Stack.Navigator>
);

const RootNavigator = () => (
  <Stack.Navigator screenOptions={options} screenLayout={layout}>
    <Stack.Screen name="Tabbar" component={Tabbar} />
    {drawScreens(screens)}
    <Stack.Screen name="UnbuiltPage" component={UnbuiltPage} />
  </Stack.Navigator>
);

/** A route that no area has brought yet shows a plain page with its name. */
function openUnbuilt({ type, payload }: { type: string; payload?: object }) {
  const { name, params } = (payload ?? {}) as { name?: string; params?: object };
  if (!name || !['PUSH', 'NAVIGATE', 'REPLACE', 'POP_TO'].includes(type)) return;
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
      initialState={opened && { routes: [{ name: 'UnbuiltPage', params: { name: '起点' } }, opened] }}
      onStateChange={onStateChange}
      onUnhandledAction={openUnbuilt}
    >
      <Navigator />
    </NavigationContainer>
  );
}
