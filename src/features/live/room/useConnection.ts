import { addNetworkStateListener } from 'expo-network';
import { useEffect, useEffectEvent, useState } from 'react';
import { AppState } from 'react-native';
import { isANDROID } from '@/core/screen';

/** Whether there is a network and the app is in front; `onBack` runs when either returns. */
export function useConnection(onBack?: () => void) {
  const [netConnected, setNetConnected] = useState(true);
  const [focus, setFocus] = useState(true);
  const comeBack = useEffectEvent(() => onBack?.());
  useEffect(() => {
    const network = addNetworkStateListener(({ isConnected }) => {
      setNetConnected(isConnected !== false);
      if (isConnected) comeBack();
    });
    const app = AppState.addEventListener('change', (state) => {
      if (isANDROID()) setFocus(state === 'active');
      if (state === 'active') comeBack();
    });
    return () => {
      for (const listener of [network, app]) listener.remove();
    };
  }, []);
  return { netConnected, focus };
}
