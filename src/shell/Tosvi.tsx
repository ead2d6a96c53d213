import { useState, useSyncExternalStore } from 'react';
import { SessionStore } from '@/core/account/session';
import { readLogins } from '@/core/entries';
import { persistor } from '@/store/store';
import { App } from './App';

interface LaunchProperties {
  UIApplicationLaunchOptionsRemoteNotificationKey?: object;
}

/** The root component: draws nothing until the stored state is back. */
export function Tosvi(properties: LaunchProperties) {
  useState(() => {
    readLogins();
    // The notification that started the app on iOS; the home tab opens what it names.
    if (properties.UIApplicationLaunchOptionsRemoteNotificationKey) {
      SessionStore.saveAppProperties(JSON.stringify(properties));
    }
  });
  const isRestored = useSyncExternalStore(persistor.onFinishHydration, persistor.hasHydrated, persistor.hasHydrated);
  return isRestored ? <App /> : null;
}
