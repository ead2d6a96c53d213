/*
 * Checks the tabs by what assistive technology is told, their role, selected state and accessible
 * name, next to a table of cases for `countText`. The `TopTabs` case rerenders one mounted view,
 * so the tapped choice is still there when the owner's `tabId` has to replace it.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { countText } from './countText';
import { PageSwitchUi } from './PageSwitchUi';
import { TabLayout } from './TabLayout';
import { TopTabs } from './TopTabs';

/**
 * One array serves all renders, so between the two bound rerenders only `tabId` differs. The count
 * '0' must add nothing to its tab's name.
 */
const tabs = [
  { id: 0, title: '全部' },
  { id: 7, title: '待签收', tabsCount: 120, showTabsCount: true },
  { id: 9, title: '已入库', tabsCount: '0', showErpCount: true },
];
/**
 * `getByRole` throws unless exactly one tab matches, so each use also proves that no second one is
 * selected.
 */
const chosen = () => screen.getByRole('tab', { selected: true });

test.each<[Parameters<typeof countText>, string]>([
  [[0], ''],
  [['0', 'spaced'], ''],
  [[undefined, 'round'], ''],
  [[3], '3'],
  [['3', 'spaced'], ' 3'],
  [[3, 'round'], '(3)'],
  [[99, 'wide', 99], '（99）'],
  [[120, 'wide', 99], '（99+）'],
])('countText(%j) is "%s"', (given, text) => {
  expect(countText(...given)).toBe(text);
});

test('TopTabs starts on a tab that exists, follows a tap, and then its owner', async () => {
  const tabClick = jest.fn();
  const view = await render(<TopTabs tabs={tabs} initIndex={5} tabClick={tabClick} />);
  expect(chosen()).toHaveAccessibleName('全部');
  await userEvent.press(screen.getByRole('tab', { name: '待签收（99+）' }));
  expect(chosen()).toHaveAccessibleName('待签收（99+）');
  expect(tabClick).toHaveBeenCalledWith(tabs[1]);
  // The id 0 is falsy, yet it must take over from the tapped 7.
  await view.rerender(<TopTabs tabs={tabs} shouldBind tabId={0} tabClick={tabClick} />);
  expect(chosen()).toHaveAccessibleName('全部');
  await view.rerender(<TopTabs tabs={tabs} shouldBind tabId={9} tabClick={tabClick} />);
  expect(chosen()).toHaveAccessibleName('已入库');
});

test('TabLayout hands back the position of a category, whose id may be a text', async () => {
  const onTap = jest.fn();
  await render(
    TabLayout(
      [
        { id: 7, name: '箱包' },
        { id: 9, name: '腕表' },
      ],
      '7',
      onTap,
    ),
  );
  expect(chosen()).toHaveAccessibleName('箱包');
  await userEvent.press(screen.getByRole('tab', { name: '腕表' }));
  // The position 1, not the id 9.
  expect(onTap).toHaveBeenCalledWith(1);
});

// Each row holds the count, `hasSecond`, `isShop` and `isSecondFirst`, then the titles in the
// order they are drawn.
test.each([
  [[0, false, false, false], ['宝贝']],
  [
    [12, true, false, false],
    ['宝贝·12', '店铺'],
  ],
  [
    [12, true, true, true],
    ['店铺', '宝贝·12', '动态', '联系方式'],
  ],
] as const)('PageSwitchUi %j shows %j', async ([count, hasSecond, isShop, isSecondFirst], titles) => {
  await render(PageSwitchUi(count, 0, hasSecond, '店铺', true, () => {}, isShop, isSecondFirst));
  expect(screen.getAllByRole('tab')).toHaveLength(titles.length);
  titles.forEach((title, index) => {
    expect(screen.getAllByRole('tab')[index]).toHaveAccessibleName(title);
  });
});
