import { useFocusEffect } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ReactNode } from 'react';
import { isDebug } from '@/core/config';
import type { ScreenEntry, ScreenTable } from '@/core/navigation/routes';
import { holdTaps } from '@/host/holdTaps';
import { screenLayout } from './screenLayout';

export const Stack = createNativeStackNavigator();
// Newer iPhones take a drag anywhere for the swipe back, which a held screen obeys at its first move: only the edge counts.
const options = { headerShown: false, fullScreenGestureEnabled: false } as const;

export const drawScreens = (table: ScreenTable) =>
  Object.entries(table)
    .filter(([, entry]: [string, ScreenEntry]) => isDebug || !entry.dev)
    .map(([name, { screen }]) => <Stack.Screen key={name} name={name} component={screen} />);

const hold = () => holdTaps();

/** Beside what has to be loaded: a screen comes to the front once that is there, and again on each return. */
function Front() {
  useFocusEffect(hold);
  return null;
}

const layout = ({ children, navigation }: Parameters<typeof screenLayout>[0]) =>
  screenLayout({
    navigation,
    children: (
      <>
        {children}
        <Front />
      </>
    ),
  });

/** A stack whose screens draw their own headers. */
export const ScreenStack = ({ children }: { children: ReactNode }) => (
  <Stack.Navigator screenOptions={options} screenLayout={layout}>
    {children}
  </Stack.Navigator>
);

/** The name of the empty screen below an `Opened` one, which so has a way back. */
export const start = '起点';
