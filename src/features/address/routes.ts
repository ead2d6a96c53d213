import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { UserAddress } from './types';

interface AddressFormParams {
  /** Left out: a new address. */
  id?: number;
  username?: string;
  userphone?: string;
  province?: string;
  city?: string;
  area?: string;
  address?: string;
  /** 1 for the default address. */
  default?: number;
  /** The book is empty, so this one becomes the default whatever its switch says. */
  setDefault?: boolean;
}

type AddressRoutes = {
  /** With `fetchAddress` the list is a picker. */
  AddressListView: { fetchAddress?: (address: UserAddress) => unknown } | undefined;
  AddAddressView: AddressFormParams | undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends AddressRoutes {}
}

export const addressScreens = {
  AddressListView: { screen: lazy(() => import('./screens/AddressListView')) },
  AddAddressView: { screen: lazy(() => import('./screens/AddAddressView')) },
} satisfies ScreenTable;
