import { lazy, preload } from '@/core/navigation/lazy';
import { persistor } from '@/store/store';

/** The tabs, the home and the table of all screens are a bundle of their own, for which the login doesn't wait. */
export const SignedIn = lazy(() => import('./SignedIn'));

/** A signed-in user's start fetches it while the rest of the app is set up. */
export const fetchWhenSignedIn = () => persistor.onFinishHydration(({ isLogin }) => isLogin && preload(SignedIn));
