import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { DeviceEventEmitter, Platform, Text } from 'react-native';
import { Input } from '../form/Input';
import { type CountryCodeItem, SingleColumnPicker } from '../picker/SingleColumnPicker';
import type { ActionSheetRef } from './ActionSheet';
import { CustomActionSheet } from './CustomActionSheet';
import { CustomModal } from './CustomModal';

beforeEach(() => {
  jest.useFakeTimers();
  // Animations of a browser run on the script's own clock, which a test can turn.
  jest.replaceProperty(Platform, 'OS', 'web');
});
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const isShown = (text: string) => screen.queryByText(text) !== null;

test('every close and nothing else ends with onRequestClose, and an opening cancels a close that is under way', async () => {
  const onRequestClose = jest.fn();
  const sheet = (visible: boolean) => (
    <CustomModal visible={visible} onRequestClose={onRequestClose}>
      <Text>选择店铺</Text>
    </CustomModal>
  );

  await render(sheet(false));
  await pass(300);
  expect(onRequestClose).not.toHaveBeenCalled();

  await screen.rerender(sheet(true));
  await pass(300);
  await screen.rerender(sheet(false));
  await pass(100);
  await screen.rerender(sheet(true));
  await pass(1000);
  expect(isShown('选择店铺')).toBe(true);
  expect(onRequestClose).not.toHaveBeenCalled();

  await fireEvent.press(screen.getByRole('button', { name: '关闭' }));
  await pass(100);
  expect(isShown('选择店铺')).toBe(true);
  await pass(200);
  expect(isShown('选择店铺')).toBe(false);
  expect(onRequestClose).toHaveBeenCalledTimes(1);

  await screen.rerender(sheet(false));
  await pass(300);
  expect(onRequestClose).toHaveBeenCalledTimes(1);
});

const tapBeside = () => fireEvent.press(screen.getByTestId('mask'));
const goBack = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));

test.each([
  ['a tap beside it', {}, undefined, tapBeside, false],
  ['such a tap when that is off', { clickMaskClose: false }, undefined, tapBeside, true],
  ['such a tap while it holds a field', {}, <Input key="field" />, tapBeside, true],
  ['such a tap while it holds a search', {}, <Input key="search" returnKeyType="search" />, tapBeside, false],
  ['the back key', { clickMaskClose: false }, <Input key="field" />, goBack, false],
])('a sheet and %s', async (_, props, field, close, remains) => {
  await render(
    <CustomModal visible {...props}>
      <Text>内容</Text>
      {field}
    </CustomModal>,
  );
  await close();
  await pass(300);
  expect(isShown('内容')).toBe(remains);
});

test('only the newest question of an action sheet is answered', async () => {
  const sheet = createRef<ActionSheetRef>();
  const [first, second] = [jest.fn(), jest.fn()];
  await render(<CustomActionSheet ref={sheet} />);
  await act(() => sheet.current?.onShowCustomActionSheet(first));
  await act(() => sheet.current?.onShowCustomActionSheet(second));
  await fireEvent.press(screen.getByRole('button', { name: '相册' }));
  await pass(1000);
  expect(first).not.toHaveBeenCalled();
  expect(second.mock.calls).toEqual([[2]]);
});

test('a country is found by any of its names and chosen by a tap', async () => {
  const china: CountryCodeItem = { name: '中国', ename: 'China', code: 'CN', areacode: '86' };
  const japan: CountryCodeItem = { name: '日本', ename: 'Japan', code: 'JP', areacode: '81' };
  const onSelect = jest.fn();
  const onClose = jest.fn();
  await render(<SingleColumnPicker visible data={[china, japan]} onSelect={onSelect} onClose={onClose} />);

  const search = (text: string) => fireEvent.changeText(screen.getByLabelText('搜索'), text);
  for (const text of ['日', 'jap', 'jP']) {
    await search(text);
    expect(screen.queryByText(/中国/)).toBeNull();
    expect(screen.getByText('日本/JP')).toBeOnTheScreen();
  }
  await search('火星');
  expect(screen.getByText('无匹配结果')).toBeOnTheScreen();
  await search('  ');
  await fireEvent.press(screen.getByText('中国/CN'));
  await pass(300);
  expect(onSelect.mock.calls).toEqual([[china]]);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('a sheet steps aside while its screen is covered; one that was closing stays closed', async () => {
  const onRequestClose = jest.fn();
  const show = (isFocused: boolean, visible: boolean) =>
    screen.rerender(
      <NavigationContext value={{ isFocused: () => isFocused, addListener: () => () => undefined } as never}>
        <CustomModal visible={visible} onRequestClose={onRequestClose}>
          <Text>选择店铺</Text>
        </CustomModal>
      </NavigationContext>,
    );
  await render(<Text />);
  await show(true, true);
  await show(false, true);
  await pass(1000);
  expect(isShown('选择店铺')).toBe(false);
  await show(true, true);
  expect(isShown('选择店铺')).toBe(true);
  expect(onRequestClose).not.toHaveBeenCalled();

  await show(true, false);
  await pass(100);
  await show(false, false);
  await pass(1000);
  await show(true, false);
  expect(isShown('选择店铺')).toBe(false);
  expect(onRequestClose).toHaveBeenCalledTimes(1);
});
