import { colors } from '@/ui/theme';
import './silence';
import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect } from 'react';
import { preload } from '@/core/navigation/lazy';
import { navigationRef } from '@/core/navigation/navigationRef';
import { loginScreens } from '@/features/login/routes';
import { useStore } from '@/store/store';
import { Awaiting } from '@/ui/page/Awaiting';
import { Boundary } from '@/ui/page/Boundary';
import { Load } from '@/ui/page/Load';
import { LoadFailure } from '@/ui/page/LoadFailure';
import { SignedIn } from './signedInPart';
import { drawScreens, ScreenStack, start } from './stack';

/** A screen to start with in place of the tabs, for tests and for pictures of screens. */
export interface Opened {
  name: string;
  params?: object;
}

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: colors.page } };

function LoginNavigator() {
  // Loads what follows the login while the user types the code.
  useEffect(() => {
    const timer = setTimeout(() => preload(SignedIn), 500);
    return () => clearTimeout(timer);
  }, []);
  return <ScreenStack>{drawScreens(loginScreens)}</ScreenStack>;
}

/** A late answer may open a screen after the logout: only those of the login exist then, so it stays closed. */
const stayClosed = () => undefined;

interface NavigatorsProps {
  /** The first screen is there. */
  onReady: () => void;
  onStateChange: () => void;
  opened?: Opened;
}

/** The login's stack, or all that lies behind it. */
export function Navigators({ onReady, onStateChange, opened }: NavigatorsProps) {
  const isIn = useStore((state) => state.isLogin || state.isPadLogin);
  return (
    <NavigationContainer
      ref={(value) => {
        navigationRef.value = value;
      }}
      theme={theme}
      documentTitle={{ enabled: false }}
      initialState={opened && { routes: [{ name: start }, opened] }}
      onReady={onReady}
      onStateChange={onStateChange}
      onUnhandledAction={stayClosed}
    >
      {isIn ? (
        <Boundary failure={(retry) => <LoadFailure onRetry={retry} />}>
          <Awaiting fallback={<Load />}>
            <SignedIn hasStart={opened !== undefined} />
          </Awaiting>
        </Boundary>
      ) : (
        <LoginNavigator />
      )}
    </NavigationContainer>
  );
}
