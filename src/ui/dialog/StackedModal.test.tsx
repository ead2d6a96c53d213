import { NavigationContext } from '@react-navigation/native';
import { act, render, screen, within } from '@testing-library/react-native';
import { type ModalProps, Platform, Text } from 'react-native';
import { afterModal } from './StackedModal';
import { Window } from './Window';

/** As on iOS: a modal stays until its dismissal has ended. */
jest.mock('react-native/Libraries/Modal/Modal', () => ({
  __esModule: true,
  default: (props: ModalProps) => jest.requireActual('react').createElement('Modal', { ...props, testID: 'modal' }),
}));

const modals = () => screen.queryAllByTestId('modal', { includeHiddenElements: true });
const states = () => modals().map(({ props }) => props.visible);
const endPresentation = () => act(() => modals().at(-1)?.props.onShow());
const endDismissal = () => act(() => modals().at(-1)?.props.onDismiss());

const Windows = ({ open }: { open: string }) => (
  <>
    {!open.includes('gone') && (
      <Window visible={open.includes('sheet')}>
        <Text>sheet</Text>
        <Window visible={open.includes('inner')}>
          <Text>inner</Text>
        </Window>
      </Window>
    )}
    <Window visible={open.includes('question')}>
      <Text>question</Text>
    </Window>
  </>
);
const show = (open: string) => screen.rerender(<Windows open={open} />);

beforeEach(async () => {
  jest.useFakeTimers();
  jest.replaceProperty(Platform, 'OS', 'ios');
  await render(<Windows open="sheet" />);
});
afterEach(async () => {
  await act(() => jest.advanceTimersByTime(2000));
  jest.useRealTimers();
});

test('the next window, and a camera, wait until the last window is gone', async () => {
  const openCamera = jest.fn();
  afterModal(openCamera);
  await show('question');
  await act(() => jest.advanceTimersByTime(200));
  expect(states()).toEqual([false]);
  expect(screen.queryByText('question')).toBeNull();
  expect(openCamera).not.toHaveBeenCalled();
  await endDismissal();
  await act(() => jest.advanceTimersByTime(50));
  expect(states()).toEqual([true]);
  expect(screen.getByText('question')).toBeOnTheScreen();
  expect(openCamera).toHaveBeenCalledTimes(1);
});

test('a question shows above a sheet that stays open, and outlives it', async () => {
  await show('sheet question');
  expect(states()).toEqual([true]);
  expect(within(screen.getByTestId('modal')).getByText('question')).toBeOnTheScreen();
  await show('question');
  await endDismissal();
  expect(states()).toEqual([true]);
  expect(screen.getByText('question')).toBeOnTheScreen();
});

test('a window whose screen is covered before its turn waits for the screen', async () => {
  const showIn = (isFocused: boolean, open: string) =>
    screen.rerender(
      <NavigationContext value={{ isFocused: () => isFocused, addListener: () => () => undefined } as never}>
        <Windows open={open} />
      </NavigationContext>,
    );
  await showIn(true, 'question');
  await showIn(false, 'question');
  await act(() => jest.advanceTimersByTime(600));
  expect(states()).toEqual([]);
  await showIn(true, 'question');
  expect(states()).toEqual([true]);
});

test('a window that iOS refuses, as under the album, is presented again until it has come up', async () => {
  const [refused] = modals();
  await act(() => jest.advanceTimersByTime(1500));
  const [second] = modals();
  expect(second === refused).toBe(false);
  await endPresentation();
  await act(() => jest.advanceTimersByTime(5000));
  expect(modals()[0] === second).toBe(true);
});

test('a window that is unmounted holds nobody up for long', async () => {
  await show('gone question');
  expect(states()).toEqual([]);
  await act(() => jest.advanceTimersByTime(600));
  expect(screen.getByText('question')).toBeOnTheScreen();
});

test('a window inside another leaves before that one', async () => {
  await show('sheet inner');
  expect(states()).toEqual([true, true]);
  await show('');
  expect(states()).toEqual([true, false]);
  await endDismissal();
  expect(states()).toEqual([false]);
});
