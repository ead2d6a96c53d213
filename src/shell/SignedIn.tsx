/*
 * Picks the stack behind the login from the store: the tablet's screens alone, or the tabs
 * followed by the screens of the route table.
 */
import { useStore } from '@/store/store';
import { PageTop } from '@/ui/page/PageTop';
import { padScreens, screens } from './routes';
import { drawScreens, ScreenStack, Stack, start } from './stack';
import { Tabbar } from './Tabbar';

const Start = () => <PageTop title={start} hideBack />;

const PadNavigator = () => <ScreenStack>{drawScreens(padScreens)}</ScreenStack>;

/**
 * `start` is registered only when a screen was opened directly: the initial state then names it as
 * the route beneath, and React Navigation drops routes it has no screen for.
 */
const RootNavigator = ({ hasStart }: { hasStart: boolean }) => (
  <ScreenStack>
    <Stack.Screen name="Tabbar" component={Tabbar} />
    {drawScreens(screens)}
    {hasStart && <Stack.Screen name={start} component={Start} />}
  </ScreenStack>
);

/** All that lies behind the login: tablet mode, or the tabs with all screens. */
export default function SignedIn({ hasStart }: { hasStart: boolean }) {
  const isPadLogin = useStore((state) => state.isPadLogin);
  return isPadLogin ? <PadNavigator /> : <RootNavigator hasStart={hasStart} />;
}
