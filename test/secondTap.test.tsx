import { screen, waitFor } from '@testing-library/react-native';
import { renderScreen, shownScreen } from './render';
import { press } from './user';

// These fingers are as fast as a user's.
jest.mock('@/host/holdTaps', () => jest.requireActual('@/host/holdTaps'));

let now = 0;
const pass = (ms: number) => {
  now += ms;
};
beforeEach(() => void jest.spyOn(performance, 'now').mockImplementation(() => now));
afterEach(() => jest.restoreAllMocks());

test('for 0.3 s nothing can be pressed on a question or a screen that has just come to the front', async () => {
  await renderScreen('ErpGoodsDetail', { id: 100 });
  await screen.findByText('下架');
  const asks = () => screen.queryByText('确认是否要下架?') !== null;
  const steps: [tap: string, change: () => unknown, before: unknown, after: unknown][] = [
    ['下架', asks, false, true],
    ['取消', asks, true, false],
    ['编辑', () => shownScreen()?.name, 'ErpGoodsDetail', 'Inbound'],
    ['返回', () => shownScreen()?.name, 'Inbound', 'ErpGoodsDetail'],
    ['下架', asks, false, true],
  ];
  for (const [tap, state, before, after] of steps) {
    pass(299);
    await press(tap);
    expect(state()).toBe(before);
    pass(1);
    await press(tap);
    await waitFor(() => expect(state()).toBe(after));
  }
});
