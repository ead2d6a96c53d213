import { isDebug } from '../config';
import type { RouteName, ScreenEntry, ScreenTable } from './routes';

let screens = new Map<string, ScreenEntry>();

type NamesIn<Table> = Table extends ScreenTable ? keyof Table : never;

/** The areas' tables as one, in which no name stands twice. */
export function joinScreens<T extends ScreenTable[]>(tables: [...T]) {
  const joined: Record<string, ScreenEntry> = {};
  for (const [name, entry] of tables.flatMap((table) => Object.entries(table))) {
    if (name in joined) throw new Error(`Registered twice: ${name}`);
    joined[name] = entry;
  }
  return joined as Record<NamesIn<T[number]>, ScreenEntry>;
}

/** The shell says here which screens there are, so that links can ask without importing them. */
export function registerScreens(table: ScreenTable) {
  screens = new Map(Object.entries(table).filter(([, { dev }]) => isDebug || !dev));
}

/** Checks a name that comes from the server or from a link, which alone makes a route name of it. */
export const hasScreen = (name: string): name is RouteName => screens.has(name);

/** For a navigator that shows another area's screen as one of its tabs. */
export const screenOf = (name: string) => screens.get(name)?.screen;

/** May a link of the app's own scheme open it? */
export const mayLinkOpen = (name: string): name is RouteName => screens.get(name)?.link !== undefined;

export const isForGuests = (name: RouteName) => screens.get(name)?.link === 'guests';

/** The names in all screen tables that a `routes.ts` exports. */
export const screenNamesIn = (exported: object): string[] =>
  Object.values(exported)
    .flatMap((table) => Object.entries<Partial<ScreenEntry> | undefined>(table ?? {}))
    .filter(([, entry]) => entry?.screen)
    .map(([name]) => name);
