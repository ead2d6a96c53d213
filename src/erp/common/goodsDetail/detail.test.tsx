/*
 * Checks the goods detail tabs through their rendered text: which facts each category shows, which
 * tabs are kept, whose log is on view, and how saving pictures is reported. Answers of the server
 * and of the native module are set before rendering, because the components may ask for them as
 * soon as they mount.
 */
import { next } from '@platform/answer';
import { renderScreen } from '@test/render';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { ToastBox } from '@/core/toast';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { erpEditLog } from '../api';
import { Tab } from './Tab';

/**
 * Waits for the text to appear before pressing it, so it also serves content that comes after a
 * request.
 */
const press = async (text: string) => fireEvent.press(await screen.findByText(text));
/**
 * Looks at the present moment without waiting; several matches make `queryByText` throw.
 */
const isShown = (text: string) => screen.queryByText(text) !== null;

test.each([
  [{ category_id: 1, in_stock_type: 1 }, ['配件', '二级类目', '尺寸'], ['内码', '尺码']],
  [{ category_id: 1, in_stock_type: 2 }, ['内码'], []],
  [{ category_id: 157 }, ['表盘直径', '表带材质'], ['二级类目', '尺寸']],
  [{ category_id: 180 }, ['品牌', '商品描述'], ['配件', '系列']],
  [{ category_id: 180, accessories: [{ name: '票据' }] }, ['配件', '票据'], []],
  [{ category_id: 99 }, ['配件'], ['类目', '商品描述']],
  [{}, [], ['配件', '商品描述']],
])('the data of %j', async (detail, shown, hidden) => {
  await render(<Tab detail={detail} />);
  // The filter keeps the order of the list, so equality proves both that each expected text is
  // there and that no hidden one is.
  expect([...shown, ...hidden].filter(isShown)).toEqual(shown);
});

test('a measure of 0 is none', async () => {
  await render(<Tab detail={{ category_id: 157, erp_goods_attribute: { watch_dial_diameter: '0' } }} />);
  expect(isShown('0')).toBe(false);
});

test('kept tabs show their own content, and unknown facts a dash', async () => {
  await render(<Tab showTab={[1, 2]} detail={{ goods_type: 3, source: 2, remark: '客户留言' }} />);
  expect(isShown('商品信息')).toBe(false);
  expect(screen.getByText('散客')).toBeOnTheScreen();
  expect(screen.getAllByText('-')).toHaveLength(5);
  // A remark without pictures has no card.
  expect(isShown('客户留言')).toBe(false);
  await press('操作记录');
  expect(screen.getByText('暂无操作记录')).toBeOnTheScreen();
});

test('the log is that of the goods shown, however late another one comes', async () => {
  await renderScreen('PickerTests');
  let answer = () => {};
  const late = new Promise<void>((resolve) => (answer = resolve));
  const entry = { record_date: '', operation_user_name: '', operation_entry: '这件商品', parsed_change_data: [] };
  next(erpEditLog, { after: late }, { code: 0, data: [entry] });
  // Goods 100 are replaced by goods 200 while the first request is still held by `late`. The entry
  // is found before `answer` is called, so it can't hang on the held request.
  const view = await render(<Tab showTab={[2]} detail={{ id: 100 }} />);
  await view.rerender(<Tab showTab={[2]} detail={{ id: 200 }} />);
  expect(await screen.findByText('操作：这件商品')).toBeOnTheScreen();
  await act(async () => {
    answer();
    // Asked later, so the late one has come before it.
    await erpEditLog({ module: 1, id: 100 });
  });
  // The late answer has arrived by now and must not have replaced the entry.
  expect(isShown('操作：这件商品')).toBe(true);
});

test.each([
  [async (path: string) => path, '保存成功！'],
  [async (path: string) => path !== '2' && path, '保存图片失败，请开启相册权限重试'],
])('all pictures of a card are saved, and one text says how it went', async (saveToAlbum, told) => {
  playSystem('ios');
  // `spyOn` returns the existing spy on the second run, so the calls of the first are cleared.
  const toasts = jest.spyOn(ToastBox, 'show').mockClear();
  answerHost('RNFiles', 'download', async (url: string) => `ph:${url}`);
  answerHost('RNFiles', 'saveToAlbum', async (path: string) => saveToAlbum(path.slice(3)));
  await render(<Tab showTab={[1]} detail={{ detail_img: '1,2,3' }} />);
  await press('下载图片');
  await waitFor(() => expect(toasts.mock.calls).toEqual([[told]]));
  // Also holds when picture 2 fails: the third is still tried.
  expect(hostCalls.filter(({ method }) => method === 'saveToAlbum')).toHaveLength(3);
});
