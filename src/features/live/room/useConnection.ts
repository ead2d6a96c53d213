import { useEffect, useEffectEvent, useState } from 'react';
import { AppState } from 'react-native';
import { watchNetwork } from '@/core/request/line';
import { isANDROID } from '@/core/screen';

/** Whether there is a network and the app is in front; `onBack` runs when either returns, and hears which. */
export function useConnection(onBack?: (returned: 'network' | 'app') => void) {
  const [netConnected, setNetConnected] = useState(true);
  const [focus, setFocus] = useState(true);
  const comeBack = useEffectEvent((returned: 'network' | 'app') => onBack?.(returned));
  useEffect(() => {
    const leaveNetwork = watchNetwork(({ isConnected, isBack }) => {
      setNetConnected(isConnected);
      if (isBack) comeBack('network');
    });
    const app = AppState.addEventListener('change', (state) => {
      if (isANDROID()) setFocus(state === 'active');
      if (state === 'active') comeBack('app');
    });
    return () => {
      leaveNetwork();
      app.remove();
    };
  }, []);
  return { netConnected, focus };
}
