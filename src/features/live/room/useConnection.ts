import { useEffect, useEffectEvent, useState } from 'react';
import { AppState } from 'react-native';
import { watchNetwork } from '@/core/request/line';
import { isANDROID } from '@/core/screen';

/** Whether there is a network and the app is in front; `onBack` runs when either returns. */
export function useConnection(onBack?: () => void) {
  const [netConnected, setNetConnected] = useState(true);
  const [focus, setFocus] = useState(true);
  const comeBack = useEffectEvent(() => onBack?.());
  useEffect(() => {
    const leaveNetwork = watchNetwork(({ isConnected, isBack }) => {
      setNetConnected(isConnected);
      if (isBack) comeBack();
    });
    const app = AppState.addEventListener('change', (state) => {
      if (isANDROID()) setFocus(state === 'active');
      if (state === 'active') comeBack();
    });
    return () => {
      leaveNetwork();
      app.remove();
    };
  }, []);
  return { netConnected, focus };
}
