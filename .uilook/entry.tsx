/*
 * Mounts the WidgetsBase screen by itself on the web, together with the outlets for questions and
 * toasts, and hands it the page's `open` query parameter as a route parameter.
 */
import '@expo/metro-runtime';
import { registerRootComponent } from 'expo';
import { Suspense, useState } from 'react';
import { View } from 'react-native';
import WidgetsBase from '../src/features/devtools/screens/WidgetsBase';
import { HostQuestion } from '../src/ui/HostQuestion';
import { ToastOutlet } from '../src/ui/ToastOutlet';
import { ToastBox } from '../src/core/toast';

(globalThis as any).ToastBox = ToastBox;
/**
 * A missing `open` and an empty one both become undefined.
 */
const open = new URLSearchParams(location.search).get('open') || undefined;
function Root() {
  return (
    <View style={{ flex: 1 }}>
      <Suspense><WidgetsBase {...({ route: { params: { open } } } as any)} /></Suspense>
      <HostQuestion />
      <ToastOutlet />
    </View>
  );
}
registerRootComponent(Root);
