/*
 * Walks through the search screen to check that a brand brought back from the whole catalogue
 * disappears once the category changes. It plays the catalogue page's part by calling the
 * functions found in that page's route parameters.
 */
import { renderScreen, shownScreen } from '@test/render';
import { press } from '@test/user';
import { act, screen, waitFor } from '@testing-library/react-native';
import { goBack } from '@/core/navigation/navigation';
import { resetTapClock } from '@/core/tap';

/**
 * Presses one after another, since a later name may appear only through the press before it.
 */
async function tap(...names: (string | RegExp)[]) {
  for (const name of names) {
    resetTapClock();
    await press(name);
  }
}
/**
 * The drawer counts as shut once its reset button is gone.
 */
const isShut = () => waitFor(() => expect(screen.queryByText('重置')).toBeNull());

test('a brand from the whole list is not offered for another category', async () => {
  await renderScreen('CheckPriceNewSearch', { category: { id: 159, name: '首饰' } });
  await tap('筛选', '品牌选项', '全部品牌');
  await waitFor(() => expect(shownScreen()?.name).toBe('selectGoodsCat'));
  const picker = shownScreen()?.params as { callBack: (type: number, brand: object) => void; close: () => void };
  await act(async () => {
    picker.callBack(4, { id: 9999, name: '小众珠宝' });
    picker.close();
    goBack();
  });
  await screen.findByRole('radio', { name: '小众珠宝' });
  await tap(/^确定/);
  await isShut();
  await tap('首饰');
  await screen.findByRole('radio', { name: '腕表' });
  await tap('腕表', /^确定/);
  await isShut();
  await tap('筛选');
  await screen.findByLabelText('品牌选项');
  await waitFor(() => expect(screen.queryByText('加载中')).toBeNull());
  expect(screen.queryByText('小众珠宝')).toBeNull();
});
