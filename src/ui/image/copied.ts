import { createContext } from 'react';

/** Whether what is drawn here may be copied as a picture; `ShotView` says so. */
export const Copied = createContext(false);
