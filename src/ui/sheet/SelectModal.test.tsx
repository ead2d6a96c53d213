import { press } from '@test/user';
import { render } from '@testing-library/react-native';
import { SelectModal } from './SelectModal';

test('a sheet of several options forgets what was cancelled and answers in the order of its list', async () => {
  const handleConfirm = jest.fn();
  const list = ['盒子', '保卡', '票据'].map((name, id) => ({ id, name }));
  await render(
    <SelectModal visible multiple title="配件" id={[2]} {...{ list, handleConfirm }} handleCancel={() => {}} />,
  );
  for (const text of ['保卡', '取消', '盒子', '确认选择']) await press(text);
  expect(handleConfirm.mock.calls).toEqual([
    [
      [2, 0],
      [list[0], list[2]],
    ],
  ]);
});
