/*
 * Helpers for the tests of the trade screens: they take a sample order from the current world,
 * open a screen on its number, press and look for text.
 */
import { currentWorld } from '@platform/server';
import { sampleOrder } from '@platform/trade/records';
import type { SampleName } from '@platform/trade/samples';
import { type RenderOptions, renderScreen } from '@test/render';
import { press } from '@test/user';
import { screen } from '@testing-library/react-native';
import type { RouteName } from '@/core/navigation/routes';
import { resetTapClock } from '@/core/tap';

export const order = (name: SampleName) => sampleOrder(currentWorld(), name);

export const sees = (text: string | RegExp) => screen.findAllByText(text);

export async function tap(...names: (string | RegExp)[]) {
  for (const name of names) {
    // Reset before each press, so that the tap before has no bearing on this one.
    resetTapClock();
    await press(name);
  }
}

export const openOrder = (name: SampleName, screenName: RouteName = 'OrderDetailInsidePage', options?: RenderOptions) =>
  renderScreen(screenName, { order_no: order(name).order_no }, options);
