import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { areTapsHeld } from '@/host/holdTaps';
import { Below, type Part } from './Below';

const missing: Part = { answered: false, loads: 0 };
const failed: Part = { answered: true, loads: 0 };
const come: Part = { answered: true, loads: 1 };

let isFocused = true;
const navigation = { isFocused: () => isFocused };
const page = (...parts: Part[]) => (
  <NavigationContext value={navigation as never}>
    <Below parts={parts}>
      <Text>支付宝支付</Text>
    </Below>
  </NavigationContext>
);
const show = (...parts: Part[]) => screen.rerender(page(...parts));
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const isShown = () => screen.queryByText('支付宝支付') !== null;

// One clock for all, as the taps are held until a time of it.
beforeAll(() => void jest.useFakeTimers());
beforeEach(async () => {
  isFocused = true;
  await render(page(missing, missing));
});

test('the rest comes with the last part, and no tap is lost', async () => {
  await wait(4000);
  await show(come, missing);
  expect(isShown()).toBe(false);
  await show(come, failed);
  expect([isShown(), areTapsHeld()]).toEqual([true, false]);
});

test('a lost part is waited for once and for 5 s; what comes all the same lets no tap count for a moment', async () => {
  await wait(4900);
  expect(isShown()).toBe(false);
  await wait(100);
  expect([isShown(), areTapsHeld()]).toEqual([true, false]);
  for (const parts of [[come, missing] as const, [come, come] as const]) {
    await show(...parts);
    expect([isShown(), areTapsHeld()]).toEqual([true, true]);
    await wait(1000);
    expect(areTapsHeld()).toBe(false);
  }
  // Another record of the same part.
  await show(missing, come);
  expect(isShown()).toBe(false);
  await show(come, come);
  expect([isShown(), areTapsHeld()]).toEqual([true, false]);
});

test('a failure may push the rest too, and so may another try that succeeds, but not what is brought up to date', async () => {
  await wait(5000);
  for (const part of [failed, come]) {
    await show(missing, part);
    expect(areTapsHeld()).toBe(true);
    await wait(1000);
    await show(missing, { ...part, loads: part.loads && 2 });
    expect(areTapsHeld()).toBe(false);
  }
});

test('what comes while another screen lies above takes no tap there', async () => {
  await wait(5000);
  isFocused = false;
  await show(come, come);
  expect([isShown(), areTapsHeld()]).toEqual([true, false]);
});
