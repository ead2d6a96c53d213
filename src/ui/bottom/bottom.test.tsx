import { render, screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { playSystem } from '@/host/platform';
import { BottomUi } from './BottomUi';
import { BottomView, BottomView2, BottomView3 } from './BottomView';

test.each([
  ['android', false, [false, false, false]],
  ['ios', false, [true, true, false]],
  ['android', true, [true, true, true]],
] as const)('on %s with visible %s the bars show %j', async (system, visible, shown) => {
  playSystem(system);
  await render(
    <>
      <BottomView visible={visible} msg="提交" onTap={() => {}} />
      <BottomView2 visible={visible} child={<Text>合计</Text>} />
      <BottomView3 visible={visible} child={<Text>分享</Text>} />
    </>,
  );
  expect(['提交', '合计', '分享'].map((text) => screen.queryByText(text) !== null)).toEqual(shown);
});

test('a button that is still at work, or was just tapped, does nothing more', async () => {
  let finish = () => {};
  const submit = jest.fn(() => new Promise<void>((resolve) => (finish = resolve)));
  const pay = jest.fn();
  await render(
    <>
      <BottomView visible msg="提交" onTap={submit} />
      <BottomUi btnArr={[{ title: '付款', onPress: pay }]} />
    </>,
  );
  await userEvent.press(screen.getByRole('button', { name: '提交' }));
  await userEvent.press(screen.getByRole('button', { name: '提交' }));
  expect(submit).toHaveBeenCalledTimes(1);
  finish();
  await userEvent.press(screen.getByRole('button', { name: '提交' }));
  expect(submit).toHaveBeenCalledTimes(2);
  await userEvent.press(screen.getByRole('button', { name: '付款' }));
  await userEvent.press(screen.getByRole('button', { name: '付款' }));
  expect(pay).toHaveBeenCalledTimes(1);
});
