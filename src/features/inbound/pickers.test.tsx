import { next } from '@platform/answer';
import { drag, passFrames, scrollerAround } from '@test/phone/list';
import { renderScreen, shownScreen } from '@test/render';
import { listAround } from '@test/scroll';
import { press, type } from '@test/user';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { addCustomShopBrand, getStaffOrder } from './api';
import { BrandLogoStrip } from './library/filterBar';

const hasLeft = (name: string) => waitFor(() => expect(shownScreen()?.name).not.toBe(name));

test('a missing brand is added and then chosen; the form may refuse a choice', async () => {
  const callback = jest.fn().mockResolvedValueOnce(false);
  await renderScreen('SelectErpBrand', { category_id: 157, callback });
  await press('HALVERN/赫尔文');
  await press('添加品牌');
  await type('请输入品牌名称，最多15字', ' ');
  await press('确认');
  expect(await screen.findByText('品牌名称不能为空')).toBeOnTheScreen();
  await type('请输入品牌名称，最多15字', '山间');
  next(addCustomShopBrand, 'unreachable');
  await press('确认');
  await press('确认');
  await press('山间');
  await hasLeft('SelectErpBrand');
  expect(callback.mock.calls.map(([{ brand_id, erp_brand_id }]) => [brand_id, erp_brand_id])).toEqual([
    [108, undefined],
    [undefined, 3],
  ]);
});

test('an own brand is deleted after a question', async () => {
  await renderScreen('ErpCustomBrandManage');
  await press('删除云栖工坊');
  await press('确定');
  await screen.findByText('删除成功');
  expect(screen.queryByText('云栖工坊')).toBeNull();
});

test('the staff stand in the order that the user gave them', async () => {
  next(getStaffOrder, { code: 0, data: [15, 1] });
  await renderScreen('SelectStaffSortList');
  await screen.findByText('长按员工可拖动排序');
  expect(
    screen
      .getAllByText(/^138\*{4}/)
      .slice(0, 2)
      .map(({ children }) => children[0]),
  ).toEqual(['138****0015', '138****0001']);
});

test('the page stands still while somebody of the staff is moved', async () => {
  await renderScreen('SelectStaffSortList');
  const hint = await screen.findByText('长按员工可拖动排序');
  const cell = listAround(screen.getByText('唐可'), 'onStartShouldSetResponderCapture').props;
  const swipe = async () => {
    await passFrames(20);
    drag(hint, 50);
    await passFrames(2);
    return scrollerAround(hint).y;
  };
  cell.onStartShouldSetResponderCapture({ nativeEvent: { touches: [{}] }, touchHistory: { numberActiveTouches: 1 } });
  expect(await swipe()).toBe(0);
  await act(async () => cell.onTouchEnd());
  expect(await swipe()).toBe(50);
});

test.each([
  [{ type: 8 }, '95新/B级', { name: '95新/B级', value: 950 }],
  [{ type: 5, c_id: 1, id: 101 }, '云拱 Arche', { id: 1001, other_name: 'Arche' }],
  [{ type: 6, id: 101, pid: 1001 }, '菱格相机包', { id: 10012 }],
  [{ type: 'staff' }, '唐可', { id: 15, staff_name: '唐可' }],
] as const)('the picker of %j hands its row back', async (params, text, row) => {
  const callBack = jest.fn();
  await renderScreen('selectGoodsCat', { ...params, callBack });
  await press(text);
  expect(callBack.mock.calls).toEqual([[params.type, expect.objectContaining(row)]]);
  await hasLeft('selectGoodsCat');
});

test('a new goods item of the full publish form is offered bags until the user searches', async () => {
  await renderScreen('selectCat', { type: 12, isComCreate: 1 });
  await screen.findByText('箱包');
  expect(screen.queryByText('腕表')).toBeNull();
  await type('输入关键词', '表');
  await press('搜索');
  expect(await screen.findByText('腕表')).toBeOnTheScreen();
});

test('the library drops the series of another brand, and ends with the unknown style', async () => {
  const callBack = jest.fn();
  await renderScreen('SelectSpu', { cateId: 157, callBack });
  await press('筛选');
  for (const option of ['赫尔文', '深域/Abyss', '泰萨罗', '方形', '确定']) await press(option);
  await waitFor(() => expect(screen.queryByText(/^赫尔文 深域/)).toBeNull());
  expect(screen.getAllByText(/^泰萨罗 方庭/)).toHaveLength(4);
  await press('未知款式');
  expect(callBack.mock.calls[0][0]).toMatchObject({ id: 1, price: '0', brand: { name: 'unknown/未知' } });
});

test('a strip of many brands ends with a tile for the others', async () => {
  const onPress = jest.fn();
  const brands = Array.from({ length: 20 }, (_, id) => ({ id, name: `品牌${id}` }));
  await render(<BrandLogoStrip brands={brands} onPress={onPress} />);
  expect(screen.getAllByLabelText(/^品牌/)).toHaveLength(15);
  await fireEvent.press(screen.getByText('更多'));
  expect(onPress).toHaveBeenCalledWith(brands[15], 15);
});
