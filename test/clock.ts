/** Every test file and every story begins at this moment, so that none depends on the hour or the day of its run. */
const start = Date.parse(process.env.TEST_TIME ?? '2026-12-23T14:00:00+08:00');
if (Number.isNaN(start)) throw new Error('TEST_TIME is no time; write it like 2027-01-01T00:30+08:00.');

/** How far the clock has to move to show that moment now, in milliseconds. */
export const wayToStart = () => start - Date.now();

/** Moves a realm's `Date`, which runs on from there. The browser gets this function as text: it names nothing outside. */
export function shiftClock(way: number, realm: { Date: DateConstructor } = globalThis) {
  const { now } = realm.Date;
  realm.Date.now = () => now() + way;
  realm.Date = new Proxy(realm.Date, {
    construct(Real, parts, kind) {
      return Reflect.construct(Real, parts.length > 0 ? parts : [Real.now()], kind);
    },
  });
}
