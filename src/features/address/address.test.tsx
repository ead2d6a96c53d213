/*
 * Runs the address screens, and the forms that take an address from them, against a simulated
 * platform. A test opens a screen with `renderScreen`, acts through the visible labels, and then
 * checks the screen or, through `book`, the platform's own records. `next` decides how the coming
 * call of one endpoint ends, so it has to stand before the tap that causes that call. The table at
 * the end hands adding and deleting to the shared `testSending`.
 */
import { addresses, addressesOf } from '@platform/address/records';
import { next } from '@platform/answer';
import { sampleDetection } from '@platform/inspection/records';
import { marketGoods } from '@platform/market/records';
import { currentWorld } from '@platform/server';
import type { World } from '@platform/world';
import { renderScreen, shownScreen } from '@test/render';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { remove } from 'es-toolkit/array/remove';
import type { RouteName } from '@/core/navigation/routes';
import { resetTapClock } from '@/core/tap';
import { addNewOrUpdateAddress, addressDel, getMyAddressList } from './api';

const book = (userId = 1) => addressesOf(currentWorld(), userId);
const filled = {
  username: '李四',
  userphone: '13900000000',
  province: '浙江省',
  city: '杭州市',
  area: '西湖区',
  address: '文三路 1 号',
};

// The form learns in two ways that the book is empty. At once: the loaded list passes `setDefault:
// true`. Late: the list can't tell yet, and the form hears `addressesRead` while it is already
// open.
test.each(['at once', 'late'])(
  'the first address of a book that comes %s becomes the default and shows in the list',
  async (when) => {
    let release = () => {};
    if (when === 'late') next(getMyAddressList, { after: new Promise<void>((resolve) => (release = resolve)) });
    await renderScreen('AddressListView', undefined, { as: 'newcomer' });
    // Without this wait the button could be pressed before the book has loaded, and both cases
    // would test the late path.
    if (when !== 'late') await waitFor(() => expect(screen.queryByLabelText('加载中')).toBeNull());
    await press('新增地址');
    release();
    await type('请输入姓名', '夏初');
    await type('填写手机号码', '13800000013');
    await type(/请输入详细地址/, '东长安街 1 号');
    await press('省市区县、乡镇等');
    await screen.findByText('东城区');
    await press('确认');
    await press('保存');
    expect(await screen.findByText('北京市北京市东城区东长安街 1 号')).toBeOnTheScreen();
    expect(book(13)).toMatchObject([{ name: '夏初', is_default: 1 }]);
  },
);

// Each row spoils one field of `filled`, so the text shown must come from that field's check.
// 11900000000 has the full 11 digits and is still refused for its prefix.
test.each([
  [{ username: '  ' }, '请输入用户姓名'],
  [{ userphone: '' }, '请输入用户手机号'],
  [{ userphone: '11900000000' }, '请输入正确的手机'],
  [{ area: '' }, '请选择所在地区'],
  [{ address: ' ' }, '请输入详细地址'],
])('%o is not saved', async (wrong, text) => {
  await renderScreen('AddAddressView', { ...filled, ...wrong });
  await press('保存');
  expect(await screen.findByText(text)).toBeOnTheScreen();
  expect(book()).toHaveLength(3);
});

test('as a picker the list hands over the tapped row and closes', async () => {
  const fetchAddress = jest.fn();
  await renderScreen('AddressListView', { fetchAddress });
  await press('林小满');
  // The picker gets the whole row as the list read it, not only its id.
  expect(fetchAddress.mock.calls).toEqual([[expect.objectContaining({ id: 2, area: '余杭区', is_default: 0 })]]);
  expect(shownScreen()?.name).not.toBe('AddressListView');
});

test('a refused default leaves the marks; the next try moves them', async () => {
  await renderScreen('AddressListView');
  // The refusal holds for one call only; the second `choose` gets the platform's normal answer.
  next(addNewOrUpdateAddress, { code: 40001, message: '稍后再试' });
  const choose = async () => {
    // Index 1 is a row that isn't the default yet. A tap on the default one would open no
    // question.
    await userEvent.press((await screen.findAllByRole('radio'))[1] as never);
    await press('确定');
  };
  await choose();
  expect(await screen.findByText('修改失败！')).toBeOnTheScreen();
  await choose();
  // An array in `toMatchObject` must match in length too, so this also proves that the old default
  // lost its mark.
  await waitFor(() => expect(book().filter((row) => row.is_default)).toMatchObject([{ id: 2 }]));
});

test('an entry that was deleted without an answer is gone, and nobody says otherwise', async () => {
  await renderScreen('AddressListView');
  // The platform deletes the row but its answer never arrives. The list must then read the book
  // again instead of reporting a failure.
  next(addressDel, 'lost');
  await userEvent.press((await screen.findAllByText('删除'))[1] as never);
  await press('删除');
  await waitFor(() => expect(screen.queryByText('林小满')).toBeNull());
  expect(screen.queryByText('删除失败！')).toBeNull();
});

// The typed text is added to the name that the form was opened with, hence 沈知远先生. Cancelling
// closes the form without sending it.
test.each([
  ['确定', '沈知远先生'],
  ['取消', '沈知远'],
])('going back from an edit and answering %s leaves the name %s', async (choice, name) => {
  await renderScreen('AddressListView');
  await press('修改沈知远的地址');
  await type('请输入姓名', '先生');
  resetTapClock();
  await press('返回');
  await press(choice);
  await waitFor(() => expect(shownScreen()?.name).toBe('AddressListView'));
  expect(await screen.findByText(name)).toBeOnTheScreen();
});

// The params are functions because the ids and stock codes come from the world of the running
// test.
test.each<[RouteName, (world: World) => object]>([
  ['AppointmentMaintenance', () => ({})],
  ['XetOrderConfirmPage', () => ({ id: 1 })],
  ['SendCommercialView', () => ({ order_id: 1, type: 2 })],
  ['QOSendCommercialView', (world) => ({ order_id: sampleDetection(world, 'toSend').id })],
  [
    'OrderCreateInsidePage',
    (world) => ({ stock_code: marketGoods(world).find(({ shop_id }) => shop_id === 102)?.stock_code }),
  ],
])('%s shows the chosen address as the book has it, and the default once it is deleted', async (name, paramsIn) => {
  await renderScreen(name, paramsIn(currentWorld()) as never);
  // Opens the book by tapping the address shown, makes the further taps there, and waits until the
  // form is in front again.
  const lookIntoBook = async (shown: RegExp, ...taps: (string | RegExp)[]) => {
    for (const tap of [shown, ...taps]) {
      resetTapClock();
      await press(tap);
    }
    await waitFor(() => expect(shownScreen()?.name).toBe(name));
  };
  await lookIntoBook(/湖滨路/, /武康路/);
  // Changes the platform's record behind the app's back, so the form can show the new street only
  // by following a fresh reading of the book.
  const correct = (id: number, address: string) =>
    Object.assign(book().find((one) => one.id === id) ?? {}, { address });
  correct(3, '安福路 201 号');
  await lookIntoBook(/武康路/, '返回');
  await screen.findByText(/安福路/);
  remove(addresses(currentWorld()), ({ id }) => id === 3);
  // The default gets a new street as well. Falling back to a copy of it read earlier would show
  // 湖滨路 and fail below.
  correct(1, '北山街 1 号');
  await lookIntoBook(/安福路/, '返回');
  await waitFor(() => expect(screen.queryByText(/安福路|湖滨路/)).toBeNull());
  expect(screen.getAllByText(/北山街/)).not.toHaveLength(0);
});

test('an address corrected on the way to paying is the one that is sent, however late the book answers', async () => {
  await renderScreen('XetOrderConfirmPage', { id: 1 });
  await press(/湖滨路/);
  resetTapClock();
  await press('修改沈知远的地址');
  await type(/请输入详细地址/, ' B 座');
  await press('保存');
  await press('确定');
  // The list has to have read the corrected book before the next reading is made to fail;
  // otherwise the list itself would meet that failure.
  await screen.findByText(/B 座/);
  // The form's own reading on return fails, so the corrected street can only have come with the
  // list's `addressesRead` signal.
  next(getMyAddressList, 'unreachable');
  resetTapClock();
  await press('返回');
  await waitFor(() => expect(shownScreen()?.name).toBe('XetOrderConfirmPage'));
  expect(screen.getByText(/湖滨路/)).toHaveTextContent(/B 座/);
});

testSending([
  {
    name: 'adding an address',
    open: () => renderScreen('AddAddressView', filled),
    taps: ['保存'],
    endpoint: addNewOrUpdateAddress,
    // `asFilled` compares street and phone, so an entry saved with the wrong contents doesn't pass
    // as a success.
    count: () => ({
      addresses: book().length,
      asFilled: book().filter((one) => one.address === filled.address && one.phone === filled.userphone).length,
    }),
    change: { addresses: 1, asFilled: 1 },
    done: '添加成功',
    // Changes only the name, which `asFilled` leaves out, so an edited form is expected to make
    // the same change.
    edit: () => type('请输入姓名', '海'),
  },
  {
    name: 'deleting an address',
    // The `id` turns the form into an edit, which has 删除 in its title bar. The first tap is that
    // one, the second confirms the question.
    open: () => renderScreen('AddAddressView', { ...filled, id: 2 }),
    taps: ['删除', '删除'],
    isHarmless: true,
    endpoint: addressDel,
    count: () => ({ addresses: book().length }),
    change: { addresses: -1 },
    // A deletion shows no success toast; the closed form is the sign that it worked.
    done: () => shownScreen()?.name !== 'AddAddressView',
    refused: '删除失败！',
  },
]);
