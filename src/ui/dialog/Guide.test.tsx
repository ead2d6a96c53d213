import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { StorageUtil } from '@/core/storage';
import { Guide } from './Guide';

const step = (url: string) => ({ url, top: 100, right: 30 });
const guideList = { 1: step('https://cdn/1.jpg'), 2: step('https://cdn/2.jpg') };

const load = async (number: number) =>
  fireEvent(await screen.findByLabelText(`引导第${number}步`), 'load', { nativeEvent: { source: {} } });

test('a guide shows its buttons with its pictures, and never again after its end', async () => {
  const end = jest.fn();
  const guide = <Guide guideList={guideList} guideKey="PriceGuide" onEnd={end} />;
  await render(guide);
  await screen.findByLabelText('引导第1步');
  expect(screen.queryByText('跳过引导')).toBeNull();
  await load(1);
  expect(screen.getByText('跳过引导')).toBeOnTheScreen();
  await userEvent.press(screen.getByText('下一步(1/2)'));
  expect(screen.queryByRole('button')).toBeNull();
  await load(2);
  expect(screen.queryByText('跳过引导')).toBeNull();
  await userEvent.press(screen.getByText('开始体验'));
  expect(end).toHaveBeenCalledTimes(1);
  expect(screen.queryByLabelText(/引导/)).toBeNull();

  await screen.unmount();
  await render(guide);
  expect(await StorageUtil.get('PriceGuide')).toBe(true);
  expect(screen.queryByLabelText(/引导/)).toBeNull();
});
