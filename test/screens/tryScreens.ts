import path from 'node:path';
import { Platform } from 'react-native';
import { screenNamesIn } from '@/core/navigation/registry';
import { loginScreens, padScreens, screens } from '@/shell/routes';
import { areaFolders, samplesIn } from '../samples';
import { faultsOf, faultsWithNulls } from './faults';

const registered = ['Tabbar', ...screenNamesIn({ screens, loginScreens, padScreens })];
/** What is missing or hollow is missing on both systems: an iPhone gets the samples only. */
const isIOS = Platform.OS === 'ios';
const hollows = [null, {}, []];

/** The shell answers for its tabs, and for whatever is registered without a `routes.ts`. */
function namesOf(routesFile: string) {
  if (path.basename(path.dirname(routesFile)) !== 'shell') return screenNamesIn(require(routesFile));
  const areas = areaFolders().filter((folder) => folder !== 'shell');
  const brought = areas.flatMap((folder) => screenNamesIn(require(`@/${folder}/routes`)));
  return registered.filter((name) => !brought.includes(name));
}

/** The tests of all screens that a `routes.ts` brings, with the `samples.ts` beside it. */
export function tryScreens(routesFile: string) {
  const samples = samplesIn(path.dirname(routesFile));
  const names = [...new Set([...namesOf(routesFile), ...Object.keys(samples)])];

  test('the shell knows every screen that is named here', () => {
    expect(names.filter((name) => !registered.includes(name))).toEqual([]);
  });

  for (const name of names.filter((one) => registered.includes(one))) {
    const states = Object.entries(samples[name] ?? {}).filter(([, { androidOnly }]) => !(isIOS && androidOnly));
    const tryIt = (title: string, ...how: [Parameters<typeof faultsOf>[1], { data: unknown }?, boolean?]) =>
      test(title, async () => expect(await faultsOf(name, ...how)).toEqual([]));

    describe(name, () => {
      if (!isIOS || states.length === 0) {
        tryIt('without parameters', { as: states[0]?.[1].as, waits: states[0]?.[1].waits });
      }
      // A logout takes a moment, so one for each screen has to do.
      for (const [state, sample] of states) tryIt(state, sample, undefined, sample === states[0]?.[1]);
      if (isIOS) return;
      const [first = ['without parameters', {}] as const, ...others] = states;
      for (const [state, sample] of [first, ...others.filter(([, { hollow }]) => hollow)]) {
        for (const data of hollows) tryIt(`${state}, when all data is ${JSON.stringify(data)}`, sample, { data });
        test(`${state}, with nulls inside`, async () => expect(await faultsWithNulls(name, sample)).toEqual([]));
      }
    });
  }
}
