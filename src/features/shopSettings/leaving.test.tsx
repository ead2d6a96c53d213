import { open, type Place, type Step, settle, take } from '@test/quick';
import { act, fireEvent, screen } from '@testing-library/react-native';

const turn = async (label: string) => {
  const field = screen.getByLabelText(label);
  await act(async () => fireEvent(field, 'valueChange', !field.props.on));
  await settle();
};

/** The forms of a shop and its staff, each with a change. */
const forms: [place: Place, change: Step[] | string][] = [
  ['ErpTab:functions', ['常用功能', '商品入库']],
  ['HomeGuidePage:filled', [['联系电话', '139']]],
  ['EmpAddPage:edited', '学习'],
  ['EmpAddPage:edited', ['云栖中古']],
  ['EmpAddRole:edited', ['仓库（0/3）']],
  ['ShopEditPage', ['删除图片1']],
  ['ShopInfoSettingPage', [['请输入微信号', 'yunqi']]],
  ['ShopPrintSettingPage', '同行价'],
  ['ShopSendSettingPage', ['增加']],
  ['SetShop:store', ['删除图片1']],
  ['EditShopRealityPage', [['请输入名字', '湖滨店']]],
];
const question = () => screen.queryByText('离开后不会保留已填写的内容，确定离开吗？');

test.each(forms)('%s asks before %j is lost, and only then', async (place, change) => {
  await open(place);
  await take(['返回']);
  expect(question()).toBeNull();
  await screen.unmount();

  await open(place);
  await (typeof change === 'string' ? turn(change) : take(change));
  await take(['返回']);
  expect(question()).toBeOnTheScreen();
});
