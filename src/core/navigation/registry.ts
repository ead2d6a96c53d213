import { isDebug } from '../config';
import type { ScreenEntry, ScreenTable } from './routes';

let screens = new Map<string, ScreenEntry>();

/** The shell says here which screens there are, so that links can ask without importing them. */
export function registerScreens(table: ScreenTable) {
  screens = new Map(Object.entries(table).filter(([, { dev }]) => isDebug || !dev));
}

export const hasScreen = (name: string) => screens.has(name);

/** May a link of the app's own scheme open it? */
export const mayLinkOpen = (name: string) => screens.get(name)?.link === true;
