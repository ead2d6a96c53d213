import { next } from '@platform/answer';
import { currentWorld } from '@platform/server';
import { reviews, settingsOf } from '@platform/shopSettings/records';
import { playPhotos } from '@test/phone/imagePicker';
import { loadFilm, players, playFilm } from '@test/phone/video';
import { renderScreen, shownScreen } from '@test/render';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { goPage } from '@/core/navigation/navigation';
import { answerHost, hostCalls } from '@/host/hostModule';
import { editShopDetail, requestShopEvaluateDelete, requestShopSaveNew } from '../api';

const shop = () => currentWorld().shops.find(({ id }) => id === 101);
const settings = () => settingsOf(currentWorld(), 101);

async function chooseVideo(width: number) {
  playPhotos([{ width, height: 720 }]);
  playFilm({ isSlow: true });
  await press('上传视频');
  await press('相册');
  await waitFor(() => expect(players).not.toHaveLength(0));
}

async function pickVideo(width: number, status: 'readyToPlay' | 'error') {
  await chooseVideo(width);
  await loadFilm(status);
}

test('the profile keeps its edits through a refusal, and what was not touched stays', async () => {
  await renderScreen('ShopEditPage');
  const [first, , third] = settings().image.split(',');
  await type('最多10个汉字或20个字母', '旗舰店一二三四五');
  await press('删除图片2');
  await press('主营品类');
  await press('首饰');
  await press('腕表');
  await press('确定');
  next(requestShopSaveNew, { code: 140001, message: '名称含有敏感词' });
  await press('保存');
  await screen.findByText('名称含有敏感词');
  await press('保存');
  await screen.findByText('保存成功');
  expect(shop()).toMatchObject({ nickname: '云栖中古旗舰店一二三', category_ids: [1, 161, 157], area: '上城区' });
  expect(settings().image).toBe(`${first},${third}`);
  await act(() => goPage('ShopEditPage'));
  await screen.findByDisplayValue('云栖中古旗舰店一二三');
  expect(screen.getAllByLabelText(/^删除图片/)).toHaveLength(2);
});

test('a video that is upright or unreadable frees the form; the same file can be tried again', async () => {
  await renderScreen('ShopEditPage');
  await pickVideo(400, 'readyToPlay');
  await screen.findByText('视频宽高比例错误, 请上传横屏视频');
  await pickVideo(1280, 'error');
  await screen.findByText('视频无法读取，请重新选择');
  await pickVideo(1280, 'readyToPlay');
  await screen.findByLabelText('删除视频');
  await press('保存');
  await screen.findByText('保存成功');
  expect(settings().video_url).toMatch(/app\/video\/.*\.mp4$/);
});

test('a video that is on its way is left only after a question', async () => {
  await renderScreen('ShopEditPage');
  await chooseVideo(1280);
  await press('返回');
  expect(await screen.findByText('离开后不会保留已填写的内容，确定离开吗？')).toBeOnTheScreen();
});

test('a store is edited as a copy, which loses `image` with its last photo', async () => {
  const info = Object.freeze({
    physical_name: '湖滨',
    province: '浙江省',
    address: '湖滨路',
    image: 'a',
    video_url: 'https://a.example/v.mp4',
  });
  const callBack = jest.fn();
  await renderScreen('EditShopRealityPage', { info, callBack });
  await type('请输入名字', '店');
  await press('删除图片1');
  await press('完成');
  const { image: _, ...kept } = info;
  expect(callBack.mock.calls).toEqual([[{ ...kept, physical_name: '湖滨店' }]]);
});

test('a remark must say something, and comes back as it was typed', async () => {
  const callBack = jest.fn();
  await renderScreen('EditMoreTextPage', { value: ' ', callBack });
  await press('完成');
  await screen.findByText('请输入内容！');
  await type('请输入', '有磨损, ');
  await press('完成');
  expect(callBack.mock.calls).toEqual([[' 有磨损, ']]);
});

test("the shop's name is checked, and a refusal leaves its editor open", async () => {
  await renderScreen('EditTextPage', { type: 1, value: '云栖-中古' });
  await press('完成');
  await screen.findByText('店铺名字只能使用中文，字母，数字！');
  await press('清空');
  await type('请输入', '云栖2店');
  next(editShopDetail, { code: 140001, message: '名称已被使用' });
  await press('完成');
  await screen.findByText('名称已被使用');
  await press('完成');
  await waitFor(() => expect(shownScreen()?.name).not.toBe('EditTextPage'));
  expect(shop()?.shop_name).toBe('云栖2店');
});

test('a phone number is no amount: its first 0 stays', async () => {
  const callBack = jest.fn();
  await renderScreen('EditPhonePage', { callBack });
  await type('请输入', '0571 8888 000');
  await press('完成');
  await waitFor(() => expect(callBack).toHaveBeenCalledWith('05718888000'));
});

test('categories come back in the order of choosing, an unknown one too', async () => {
  const callBack = jest.fn();
  await renderScreen('BusKindPage', { ids: '1,999,157', callBack });
  await press('箱包');
  await press('鞋靴');
  await press('完成');
  expect(callBack.mock.calls).toEqual([['999,157,160,']]);
});

test('a shop that gives up its store sends nothing of it', async () => {
  const given = {
    phone: '13900000000',
    category: [{ id: 157, name: '腕表' }],
    is_physical_store: 1,
    address: '别处',
    image: '',
  };
  await renderScreen('SetShop', { shop: given });
  await screen.findByText('上传图片');
  expect(screen.queryByLabelText('图片1')).toBeNull();
  await fireEvent(screen.getByLabelText('有实体店'), 'valueChange', false);
  await press('保存');
  await waitFor(() => expect(settings().is_physical_store).toBe(0));
  expect(shop()).toMatchObject({ shop_phone: '13900000000', category_ids: [157], address: '湖滨路 28 号 2 楼' });
});

test('staff share the shop under their own name', async () => {
  answerHost('WeChat', 'shareWebpage', () => undefined);
  await renderScreen('ShopCodePage', undefined, { as: 'staff' });
  await press('微信');
  await waitFor(() =>
    expect(hostCalls.find(({ method }) => method === 'shareWebpage')?.args[0]).toMatchObject({
      title: '云栖中古',
      scene: 0,
      webpageUrl: expect.stringContaining('&username=林小满&invite_code=VQ8802'),
    }),
  );
});

test('plain staff visit their shop as guests', async () => {
  await renderScreen('ErpMine', undefined, { as: 'staff' });
  await screen.findByText('员工');
  await press('店铺主页');
  await waitFor(() =>
    expect(shownScreen()).toMatchObject({ name: 'ShopDetailPage', params: { isSelf: false, shopId: 101 } }),
  );
});

test('a tab shows only its reviews', async () => {
  await renderScreen('reviewRecordList', { shopId: 101 });
  await screen.findAllByText('靠谱好评');
  await press(/^差评/);
  await waitFor(() => expect(screen.queryByText('靠谱好评')).toBeNull());
  expect(screen.getByText(/才同意退 描述不符$/)).toBeOnTheScreen();
  expect(screen.queryByText('删除')).toBeNull();
});

testSending([
  {
    name: 'deleting the own review',
    open: () => renderScreen('reviewRecordList', { shopId: 102 }),
    taps: ['删除', '确定'],
    isHarmless: true,
    endpoint: requestShopEvaluateDelete,
    count: () => ({ reviews: reviews(currentWorld()).length }),
    change: { reviews: -1 },
    done: () => !screen.queryByText('删除') && Boolean(screen.queryByText(/^全部\s*4$/)),
  },
]);
