import type { LoginResult } from '@/core/api';
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import Login from './screens/Login';

export interface NewAccount {
  phone: string;
  /** The calling code of a foreign number. */
  i_code?: string;
  /** Logs the new account in. */
  callBack: (result: LoginResult) => Promise<unknown>;
}

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    Login: undefined;
    LoginInternational: undefined;
    SelectRole: NewAccount | undefined;
    /** `type`: 1 a seller, 2 a buyer. */
    RegisterMessage: (NewAccount & { type: 1 | 2 }) | undefined;
  }
}

/** The login is in the first bundle; what follows it loads when it is opened. */
export const loginScreens = {
  Login: { screen: Login },
  SelectRole: { screen: lazy(() => import('./screens/SelectRole')) },
  RegisterMessage: { screen: lazy(() => import('./screens/RegisterMessage')) },
  LoginInternational: { screen: lazy(() => import('./screens/LoginInternational')) },
} satisfies ScreenTable;
