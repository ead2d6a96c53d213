import '@expo/metro-runtime';
import '@/host/lateStyles';
import '@/host/basics';
import '@/host/nativeEvents';
// A browser's back key must be heard from the first screen on.
import '@/core/navigation/backKey';
// Loads all further bundles. It must run first, and named imports run only when they are needed.
import 'expo/src/async-require/index';
import { registerRootComponent } from 'expo';
import { Appearance, AppRegistry, Platform } from 'react-native';
import { goBack, goPage } from '@/core/navigation/navigation';
import { fetchWhenSignedIn } from '@/shell/signedInPart';
import { Tosvi } from '@/shell/Tosvi';

Object.assign(globalThis, { goPage, goBack });

// Android's build ignores `userInterfaceStyle`: in the dark mode, its fields would get light text on our white.
if (Platform.OS === 'android') Appearance.setColorScheme('light');

fetchWhenSignedIn();
AppRegistry.registerComponent('tosvi', () => Tosvi);
// A developer's address that names an account and a screen; no part of release builds.
if (__DEV__ && /[?&](as|open)=/.test(globalThis.location?.search)) import('@/shell/debugEntry');
else registerRootComponent(Tosvi);
