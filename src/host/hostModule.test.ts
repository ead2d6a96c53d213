import { callHost } from './hostModule';

/** A method as React Native makes it on a phone: its `length` is how many arguments it takes, and no others will do. */
const methodOf = (length: number, answer: (...args: unknown[]) => unknown) =>
  Object.defineProperty(
    (...args: unknown[]) => {
      if (args.length !== length) throw new Error(`Called with ${args.length} arguments, expected ${length}.`);
      return answer(...args);
    },
    'length',
    { value: length },
  );
const last = (args: unknown[]) => args.at(-1) as (failure?: string) => void;

test.each([
  ['a promise', methodOf(1, async (key) => key), 'key'],
  ['a promise that ends badly', methodOf(1, async () => Promise.reject('no')), 'failed: no'],
  ['a callback', methodOf(2, (...args) => last(args)()), undefined],
  ['a callback that hears why not', methodOf(2, (...args) => last(args)('no')), 'failed: no'],
  ['nothing, as the phone lacks it', undefined, undefined],
])('a method may answer by %s', async (_, method, end) => {
  expect(await callHost(method, 'key').catch((failure) => `failed: ${failure}`)).toBe(end);
});
