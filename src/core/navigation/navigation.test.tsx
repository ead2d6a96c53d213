/*
 * Runs the navigation helpers against a real native stack of one-letter screens and compares the
 * names left on it, bottom first, as one string. `open` mounts a container with the given screens
 * and puts it in `navigationRef`, where the helpers look for it. Each drawn screen stores its
 * `PageRef` in `pages`, and `own` hands it to the helper under test, so `open` has to come before
 * `own`.
 */
import { NavigationContainer, useRoute } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { OnceTap, resetTapClock } from '../tap';
import { ToastBox } from '../toast';
import {
  closePage,
  frontPage,
  goBack,
  goPage,
  navigationRef,
  openPage,
  pageReset,
  replacePage,
  skipPage,
  swapPage,
} from './navigation';
import type { PageRef, RouteName } from './routes';
import { usePage } from './usePage';

/** The screens of these tests are none of the app's. */
const named = (letter: string) => letter as RouteName;
const Stack = createNativeStackNavigator();
/** The screens that exist, as their helpers see them. */
const pages: Record<string, PageRef> = {};

function Screen() {
  const page = usePage();
  const { name } = useRoute();
  pages[name] = page;
  return null;
}

const stack = () =>
  navigationRef.value
    ?.getRootState()
    ?.routes.map((route) => route.name)
    .join('');

async function open(names: string) {
  // The state names no `index`, so the last letter lies on top: "ABCDE" starts on E, while F is
  // known to the navigator but not open.
  const routes = [...names].map((name) => ({ name }));
  await render(
    <NavigationContainer
      initialState={{ routes }}
      ref={(value) => {
        navigationRef.value = value;
      }}
    >
      <Stack.Navigator>
        {[...'ABCDEF'].map((name) => (
          <Stack.Screen key={name} name={name} component={Screen} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
}

const own = (name: string) => pages[name] as PageRef;

test('a call before there is a container says so and opens nothing', () => {
  navigationRef.value = null;
  goPage(named('B'));
  expect(ToastBox.toast?.text).toBe('navigation未初始化');
});

// The actions are functions because the pages, with their route keys, exist only once `open` has
// drawn them. For `closePage` from D with a count of 2, D has index 3 and `first` becomes 2: A and
// B stay below, E above, which leaves ABE. A count of 9 from C gives -6, which is raised to 1, so
// A stays, and D and E with it.
test.each<[what: string, action: () => void, left: string]>([
  ['goPage to a screen below returns to it', () => goPage(named('B')), 'AB'],
  ['goPage to a new screen opens it', () => goPage(named('F')), 'ABCDEF'],
  ['openPage opens a second one', () => openPage(own('E'), named('B')), 'ABCDEB'],
  ['openPage above anything', () => openPage(frontPage(), named('F')), 'ABCDEF'],
  ['goBack(3)', () => goBack(3), 'AB'],
  ['goBack past the first screen', () => goBack(9), 'A'],
  ['goBack(0)', () => goBack(0), 'ABCDE'],
  ['pageReset', () => pageReset(named('F')), 'F'],
  ['closePage under others', () => closePage(own('C')), 'ABDE'],
  ['closePage with a count', () => closePage(own('D'), { count: 2 }), 'ABE'],
  ['closePage of what lies above', () => closePage(own('C'), { count: 0 }), 'ABC'],
  ['closePage with names below', () => closePage(own('E'), { also: ['C', 'D'] }), 'AB'],
  ['closePage stops at another name', () => closePage(own('E'), { also: ['C'] }), 'ABCD'],
  ['closePage never takes the first screen', () => closePage(own('C'), { count: 9 }), 'ADE'],
  ['swapPage below others', () => swapPage(own('C'), named('F')), 'ABFDE'],
  ['replacePage', () => replacePage(own('E'), named('F')), 'ABCDF'],
])('%s', async (_, action, left) => {
  await open('ABCDE');
  await act(action);
  expect(stack()).toBe(left);
});

test('a page that has gone closes, swaps and opens nothing; one that is covered opens nothing', async () => {
  await open('ABC');
  const gone = own('C');
  await act(() => goBack());
  await act(() => {
    closePage(gone);
    swapPage(gone, named('F'));
  });
  // `isInFront` finds B's key on top and refuses both pages before `mayOpenScreen` is asked. That
  // order is what leaves the last `skipPage` of this test its tap.
  for (const left of [gone, own('A')]) {
    await act(() => {
      openPage(left, named('F'));
      skipPage(left, named('F'));
      replacePage(left, named('F'));
    });
  }
  expect(stack()).toBe('AB');
  // Nor have they used up the next tap.
  await act(() => skipPage(own('B'), named('F')));
  expect(stack()).toBe('ABF');
});

test('two taps within a second open one screen; a guarded button opens its own', async () => {
  await open('A');
  await act(() => {
    skipPage(own('A'), named('B'));
    skipPage(own('A'), named('C'));
  });
  expect(stack()).toBe('AB');

  // Without this the tap on A would still count against the one on B, which follows within the
  // same second.
  resetTapClock();
  await act(() => {
    OnceTap(() => skipPage(own('B'), named('D')));
  });
  expect(stack()).toBe('ABD');
});
