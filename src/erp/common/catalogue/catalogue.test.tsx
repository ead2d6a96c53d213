import { renderScreen, shownScreen } from '@test/render';
import { screen, userEvent, waitFor } from '@testing-library/react-native';

test('the chosen brand goes to the form that asked, and the picker closes', async () => {
  const callBack = jest.fn();
  const close = jest.fn();
  await renderScreen('selectGoodsCat', { type: 4, c_id: 157, callBack, close });
  const search = await screen.findByPlaceholderText('输入关键词');
  await userEvent.type(search, '没有这个品牌', { submitEditing: true });
  await screen.findByText('没有找到相关品牌');
  await userEvent.press(screen.getByRole('button', { name: '清空' }));
  await userEvent.press(await screen.findByText('HALVERN/赫尔文'));
  expect(callBack.mock.calls).toEqual([[4, expect.objectContaining({ id: 108, name: 'HALVERN/赫尔文' })]]);
  await waitFor(() => expect(shownScreen()?.name).not.toBe('selectGoodsCat'));
  expect(close).toHaveBeenCalledTimes(1);
});
