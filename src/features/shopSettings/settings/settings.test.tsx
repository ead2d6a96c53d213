/*
 * Drives the settings screens and the brand picker as a user would, against a simulated server.
 * Answers can be set to fail beforehand with next, and results are checked both on the screen and
 * in the server's records for shop 101.
 */
import { next } from '@platform/answer';
import { currentWorld } from '@platform/server';
import { settingsOf } from '@platform/shopSettings/records';
import { playPhotos } from '@test/phone/imagePicker';
import { renderScreen, shownScreen } from '@test/render';
import { press, type } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { delay } from 'es-toolkit/promise/delay';
import { getMyShopDetail } from '@/core/api';
import { goBack } from '@/core/navigation/navigation';
import { erpShopInfo } from '../api';

/**
 * A function, so that each check reads the records as they are at that moment and not as they were
 * before the save.
 */
const settings = () => settingsOf(currentWorld(), 101);
const shop = () => currentWorld().shops.find(({ id }) => id === 101);

test('a switch is saved as it is chosen, also when the settings did not load', async () => {
  // Without a loaded record no state is known, so neither entry of the sheet may be marked as
  // selected.
  next(erpShopInfo, 'unreachable');
  await renderScreen('ShopMainSettingPage');
  await press('编码补位');
  expect(screen.queryByRole('button', { selected: true })).toBeNull();
  await press('开启后已删除的商品编码支持再次使用');
  // The second field proves that the save left the other switch alone.
  await waitFor(() => expect(settings()).toMatchObject({ is_open_code_padding: 1, is_ai_auto_identification: 1 }));
  expect(screen.getByRole('button', { selected: true })).toHaveTextContent(/支持再次使用/);
});

test('the time-out is saved only once it has loaded, stops at its bound and keeps the label', async () => {
  // The first request fails, so the form and its save button stay away until the reload succeeds.
  next(getMyShopDetail, { code: 50000, message: '服务器繁忙' });
  await renderScreen('ShopSendSettingPage');
  await screen.findByText('重新加载');
  expect(screen.queryByText('保存')).toBeNull();
  const label = shop()?.printable_fields;
  await press('重新加载');
  // Three taps are enough to come down to 1 and be refused once, which brings up the message; 1 is
  // then what gets saved.
  for (let tap = 0; tap < 3; tap += 1) await press('减少');
  expect(await screen.findByText('时间不能为0')).toBeOnTheScreen();
  await press('保存');
  await screen.findByText('保存成功！');
  expect([settings().delivery_timeout_days, shop()?.printable_fields]).toEqual([1, label]);
});

test('a line switched off leaves the preview and the stored label', async () => {
  await renderScreen('ShopPrintSettingPage');
  await screen.findByText('同行价：12800');
  await fireEvent(screen.getByLabelText('同行价'), 'valueChange', false);
  expect(screen.queryByText('同行价：12800')).toBeNull();
  await press('保存');
  await screen.findByText('保存成功！');
  // A line switched off is stored as 0 rather than dropped, and the others keep their 1.
  expect(JSON.parse(shop()?.printable_fields ?? '')).toMatchObject({ peer_price: 0, degree: 1, retail_price: 1 });
});

test('the cover is stored cut to a card, and the opener hears when the screen is left', async () => {
  playPhotos([{ width: 1080, height: 1920 }]);
  const callback = jest.fn();
  await renderScreen('ShopInfoSettingPage', { callback });
  await press('上传封面');
  await press('相册');
  await screen.findByText('更换封面');
  expect(callback).not.toHaveBeenCalled();
  await press('保存');
  await waitFor(() => expect(callback).toHaveBeenCalledTimes(1));
  // Five to four at the full width of 1080 gives a height of 1080 × 4 / 5 = 864, centred at (1920
  // − 864) / 2 = 528.
  expect(settings().shop_xcx_cover_img).toMatch(/crop,x_0,y_528,w_1080,h_864$/);
});

describe('choosing brands', () => {
  const own = { id: 1, title: '#', brand_id: null, erp_brand_id: 1, name: '云栖工坊', chinese_brand_name: '云栖工坊' };

  test('the confirmed brands come back, and once more as the screen closes', async () => {
    const callback = jest.fn();
    await renderScreen('SelectBrandListPage', { selectBrandList: [own], callback });
    await press('AMARISSE/阿玛瑞');
    expect(screen.getByText('已选2个')).toBeOnTheScreen();
    await press('确认选择');
    // Confirming reports the list once and the closing screen reports it again.
    await waitFor(() => expect(callback).toHaveBeenCalledTimes(2));
    expect(callback).toHaveBeenLastCalledWith([own, expect.objectContaining({ id: 113, category_name: '首饰' })]);
    expect(shownScreen()?.name).not.toBe('SelectBrandListPage');
  });

  test('a brand tapped straight from the search field is chosen', async () => {
    await renderScreen('SelectBrandListPage');
    await screen.findByText('已选0个');
    await type('输入关键词', '奥');
    await press('AMARISSE/阿玛瑞');
    // Gives anything the typing set off time to arrive, so the count shows that the tapped brand
    // outlasts it.
    await act(() => delay(400));
    expect(screen.getByText('已选1个')).toBeOnTheScreen();
  });

  test('a search begins the choice anew; going back gives the first list', async () => {
    const callback = jest.fn();
    await renderScreen('SelectBrandListPage', { selectBrandList: [own], callback });
    await screen.findByText('已选1个');
    await type('输入关键词', '奥');
    await screen.findByText('已选0个');
    await press('全选');
    expect(screen.getByText('已选3个')).toBeOnTheScreen();
    await act(async () => goBack());
    // Exactly one call, with one argument, the list first handed in: the three brands chosen after
    // the search are dropped without a confirmation.
    expect(callback.mock.calls).toEqual([[[own]]]);
  });
});
