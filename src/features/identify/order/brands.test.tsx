/*
 * Checks where a tap on a brand leads, and that a failed request for series can be repeated. The
 * kind of order and the number of series decide the next screen.
 */
import { next } from '@platform/answer';
import { renderScreen, shownScreen } from '@test/render';
import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { getAuthenSerialListData } from '../api';

// Type 0 goes on to series or straight to the photos; type 1 goes to the confirmation with the
// catalogue ids of category and brand.
test.each([
  [0, 'a brand with several series', 'CORVELLE 珂薇尔', 'IdentifyChooseSerialView', { id: 101, category_id: 1 }],
  [0, 'a brand with one series', 'SELENQUE 瑟兰珂', 'IdentificationActionView', { sid: 112157, category_name: '腕表' }],
  [1, 'a CCIC listing', 'CORVELLE 珂薇尔', 'IdentificationConfirmView', { type: 1, zj_c_id: 7001, zj_b_id: 8101 }],
] as const)('type %d, %s, leads on', async (type, _, name, opened, params) => {
  // SELENQUE is looked up under category 157, the others under 1.
  const category_id = name.startsWith('SEL') ? 157 : 1;
  await renderScreen('IdentifyChooseBrandView', { type, category_id, category_name: '', zj_c_id: 7001 });
  await userEvent.press(await screen.findByText(name));
  await waitFor(() => expect(shownScreen()).toMatchObject({ name: opened, params }));
});

test('series that did not come are not shown as none, and can be asked for again', async () => {
  // One failure is queued, so the reload gets the usual reply.
  next(getAuthenSerialListData, 'unreachable');
  await renderScreen('IdentifyChooseSerialView', { id: 108, category_id: 157 });
  await screen.findByText('页面加载失败，请检查网络后重试');
  expect(screen.queryByText('通用款式')).toBeNull();
  await userEvent.press(screen.getByText('重新加载'));
  expect(await screen.findByText('注意事项')).toBeOnTheScreen();
});
