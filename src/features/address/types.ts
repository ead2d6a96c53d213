/** An entry of the address book, as the server sends it and as a picker's `fetchAddress` gets it. */
export interface UserAddress {
  id: number;
  name: string;
  phone: string;
  province: string;
  city: string;
  area: string;
  /** Street and house number. */
  address: string;
  /** 1 for the default address. */
  is_default: number;
}

declare module '@/core/emitter' {
  interface AppSignals {
    /** The address book as the user has just seen it. */
    addressesRead: [UserAddress[]];
  }
}
