/*
 * Checks that the developer screens are reachable, flagged as dev and named correctly, then drives
 * the workbench tabs and the face check through the rendered pages.
 */
import { next } from '@platform/answer';
import { renderScreen } from '@test/render';
import { press } from '@test/user';
import { screen } from '@testing-library/react-native';
import { hasScreen } from '@/core/navigation/registry';
import { getResultFace } from '@/features/verification/api';
import { playSystem } from '@/host/platform';
import { pages } from './pages';
import { devScreens } from './routes';
import { workbenchPages } from './workbenchPages';

test('the index reaches every screen, and none of them is in a release', () => {
  const listed = Object.values(pages).flatMap((group) => Object.values(group));
  // Sorting makes the order irrelevant, but a missing, extra or twice-listed name still fails.
  // TestPage and StoreSetPage are added by hand because the index does not list them.
  expect([...listed, 'TestPage', 'StoreSetPage'].sort()).toEqual(Object.keys(devScreens).sort());
  expect(Object.values(devScreens).filter(({ dev }) => !dev)).toEqual([]);
});

test('the workbench index names only screens that exist, and its tabs narrow it', async () => {
  await renderScreen('ErpMainPage');
  expect(workbenchPages.flatMap(({ list }) => list).filter(({ url }) => !hasScreen(url))).toEqual([]);
  await press('列表页');
  expect(screen.getByText('新增客户')).toBeOnTheScreen();
  // queryByText returns null for absent text, where getByText would throw.
  for (const text of ['Quor贸易', '新增账户']) expect(screen.queryByText(text)).toBeNull();
});

test.each(['android', 'ios'] as const)('on %s the face test reports only a check that passed', async (system) => {
  playSystem(system);
  await renderScreen('CreditButtonListPage');
  // Serves one refused answer; the second round below gets the normal one and passes.
  next(getResultFace, { code: 41802, message: '比对未通过' });
  await press('人脸识别');
  await press('识别通过');
  expect(await screen.findByText('比对未通过')).toBeOnTheScreen();
  await press('人脸识别');
  await press('识别通过');
  expect(await screen.findByText('认证成功！')).toBeOnTheScreen();
});
