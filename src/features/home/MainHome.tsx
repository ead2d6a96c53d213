/*
 * Draws the home tab and ties its side effects to the app growing idle and to the screen gaining
 * and losing focus. The ref `visits` carries two flags from one focus to the next without a
 * render. `changeTemp` goes down to the page, which can ask through it that the next focus be
 * passed over.
 */
import { useEffect, useRef } from 'react';
import { AppState, View } from 'react-native';
import { setUsersIdentity } from '@/core/account/identity';
import { beginLogPageView, endLogPageView, eventWithUserId } from '@/core/analytics';
import { refreshTradeAccess } from '@/core/gates';
import { useFocus } from '@/core/navigation/useFocus';
import { useIdle } from '@/core/useIdle';
import { isIOS } from '@/host/platform';
import { CanLocal } from '@/ui/gates/CanLocal';
import { CommonStyles } from '@/ui/styles';
import { HomePage, type HomePageHandle } from './HomePage';
import { startSession } from './start/startSession';
import { UpdatePrompt } from './start/UpdatePrompt';
import { useNotifications } from './useNotifications';

const pageName = 'app首页';

/** The first tab: it starts the session's services, opens notifications, and keeps what is known of the user fresh. */
export function MainHome() {
  const page = useRef<HomePageHandle>(null);
  const visits = useRef({ isFirst: true, skipsNext: false });
  useNotifications();

  const isIdle = useIdle();
  // Runs whenever `isIdle` changes and does nothing while it is false, so the session's services
  // don't compete with the first drawing.
  useEffect(() => {
    if (!isIdle) return;
    refreshTradeAccess();
    startSession();
  }, [isIdle]);
  useEffect(
    () => () => {
      if (isIOS()) endLogPageView('离开首页啦');
    },
    [],
  );

  useFocus(() => {
    const { isFirst, skipsNext } = visits.current;
    // Both flags are reset before anything acts on them, so one call of `changeTemp` spares one
    // focus. The focus after that refreshes again.
    visits.current = { isFirst: false, skipsNext: false };
    let counting: ReturnType<typeof setTimeout> | undefined;
    if (!skipsNext) {
      // On the first focus there is nothing old to renew, so the refresh is left out but the view
      // is still logged.
      if (!isFirst) {
        refreshTradeAccess();
        setUsersIdentity();
        page.current?.refresh();
      }
      beginLogPageView(pageName);
      eventWithUserId('Home');
      // The delayed event is for stays of a second or more: the cleanup clears the timer on a
      // shorter one. After a skipped focus `counting` is undefined, which `clearTimeout` ignores.
      counting = setTimeout(() => eventWithUserId('App.home.pv'), 1000);
    }
    const leaving = AppState.addEventListener('change', (state) => {
      if (state === 'background' || state === 'inactive') eventWithUserId('App.home.appState');
    });
    return () => {
      clearTimeout(counting);
      leaving.remove();
      endLogPageView(pageName);
    };
  });

  const changeTemp = () => {
    visits.current.skipsNext = true;
  };

  return (
    <View style={CommonStyles.container_f7f8fa}>
      <HomePage ref={page} changeTemp={changeTemp} isIdle={isIdle} />
      <UpdatePrompt />
      <CanLocal />
    </View>
  );
}
