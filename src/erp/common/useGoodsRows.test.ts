import { act, renderHook } from '@testing-library/react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import type { ErpGoodsRecord } from './api';
import { type GoodsRow, useGoodsRows } from './useGoodsRows';

const row = (code: number, w_id = 1): GoodsRow => ({
  stock_code: `VQ${code}`,
  w_id,
  goods_warehouse_stocks: [{ id: code * 10 + w_id }],
});
const rows = (count: number) => Array.from({ length: count }, (_, index) => row(index + 1));

async function openForm(count: number, appends = false) {
  const { result } = await renderHook(() => useGoodsRows({ appends }));
  await act(() => result.current.setRows(rows(count)));
  const scrollTo = jest.fn();
  result.current.scroller.current = { scrollTo, getInnerViewRef: () => 'content' } as never;
  for (let index = 0; index < count; index++) {
    const measureLayout = (_: string, tell: (left: number, top: number) => void) => tell(0, 100 + 300 * index);
    result.current.viewOf(index)({ measureLayout } as never);
  }
  return { form: () => result.current, scrollTo };
}

test('picked goods take the place of their old rows, up to twenty', async () => {
  const { form } = await openForm(2);
  await act(() => expect(form().add([row(1, 2), row(1, 3)])).toBe(true));
  expect(form().goods_w_ids).toEqual(['VQ2-1', 'VQ1-2', 'VQ1-3']);

  await act(() => form().setRows(rows(19)));
  await act(() => expect(form().add([row(30)], 2)).toBe(false));
  expect(ToastBox.toast?.text).toBe('一次最多选择20个商品！');
  await act(() => expect(form().add([row(30)])).toBe(true));
  expect(form().hasRoom()).toBe(false);
});

test('a goods item of which the user sees no piece to take is refused, not passed over', async () => {
  const { form } = await openForm(1);
  await act(() => expect(form().add([])).toBe(false));
  expect(ToastBox.toast?.text).toBe('可售库存为0，该商品不能选择！');

  const goods = { available_stock_num: 1, locked_stock_num: 0, stock_distribution: [] } as never as ErpGoodsRecord;
  await act(() => form().start([], goods));
  expect(ToastBox.toast?.text).toBe('您不可见该商品所在的仓库，请联系管理员');
  await act(() => form().start([], { ...goods, available_stock_num: 0 }));
  expect(ToastBox.toast?.text).toBe('可售库存为0，该商品不能选择！');
});

test('refused goods say why on their rows, and the page goes to the first of them', async () => {
  const { form, scrollTo } = await openForm(3);
  const refuse = (...error_data: object[]) =>
    act(() => expect(form().isRefused({ code: 160000, message: '库存已变化', data: { error_data } })).toBe(true));
  await refuse({ stock_id: 31, type: 1 }, { stock_id: 21, type: 2 });
  expect(form().rows.map(({ error }) => error)).toEqual([undefined, '库存不足', '商品已删除']);
  expect(scrollTo.mock.calls).toEqual([[{ y: 400 - scaleSizeW(20) }]]);
  expect(ToastBox.toast).toBeUndefined();

  await refuse({ stock_id: 999, type: 1 });
  expect(ToastBox.toast?.text).toBe('库存已变化');
  expect(form().isRefused({ code: 0, data: null })).toBe(false);
});

test('a form is sent once, however often its button is pressed', async () => {
  const { form } = await openForm(1);
  let finish = () => {};
  const send = jest.fn(
    () =>
      new Promise<void>((resolve) => {
        finish = resolve;
      }),
  );
  await act(async () => {
    form().submit(send);
    form().submit(send);
  });
  await act(async () => finish());
  expect(send).toHaveBeenCalledTimes(1);
});
