import { fireEvent, render, screen } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigation/navigationRef';
import { PageTop, type PageTopProps } from './PageTop';

const called: string[] = [];
const call = (name: string) => () => {
  called.push(name);
};
const navigation = {
  dispatch: (action: object) => called.push(`open ${(action as { payload: { name: string } }).payload.name}`),
};

beforeEach(() => {
  called.length = 0;
});

const rightAction = call('rightAction');
test.each<[string, string, PageTopProps, string[]]>([
  ['a text button', '删除', { rightTitle: '删除', rightAction }, ['rightAction']],
  [
    'a custom button after the right action',
    '批量',
    { rightAction, isCustom: true, rightTxt: '批量', onTapCustom: call('onTapCustom') },
    ['rightAction', 'onTapCustom'],
  ],
  ['an icon', '分享', { rightIcon: 'share-2', rightAction }, ['rightAction']],
  ['an editor without input', '完成', { isEditShop: true, onTapFinish: call('onTapFinish') }, ['onTapFinish']],
  ['the settings of the mine tab', '设置', { type: 'mine', navigation, rightAction }, ['open Setting']],
  ['a tip without a reader', '须知', { xuzhi: true }, []],
  ['a list that can be cleared', '清空', { checkRecord: 3, handleClear: call('handleClear') }, ['handleClear']],
])('the right button: %s', async (_, name, props, expected) => {
  await render(<PageTop title="标题" {...props} />);
  await fireEvent.press(screen.getByRole('button', { name }));
  expect(called).toEqual(expected);
});

test('the back button leaves the screen on its own; an empty right title draws no button', async () => {
  const { value } = navigationRef;
  navigationRef.value = { canGoBack: () => true, dispatch: call('left') } as unknown as typeof value;
  await render(<PageTop title="标题" rightTitle="" />);
  expect(screen.getAllByRole('button')).toHaveLength(1);
  await fireEvent.press(screen.getByRole('button', { name: '返回' }));
  expect(called).toEqual(['left']);
  navigationRef.value = value;
});
