/*
 * Drives the photo order form and its guided camera as a user would, tapping buttons by their
 * Chinese labels, and then checks the screen or the orders kept in `currentWorld()`.
 * `IdentificationActionView` is the form, `IdentificationView` the camera that it opens and gets
 * the slots back from. Server answers are scripted with `next`, uploads with `answerHost`, picks
 * from the album with `album`; each has to be set before the tap or render that uses it. Time is
 * faked in every test, so it moves only where a helper or a wait advances it.
 */
import { next } from '@platform/answer';
import { passTime } from '@platform/clock';
import { identOrders } from '@platform/identify/records';
import { requestFor } from '@platform/identifyOrders/expert';
import { currentWorld } from '@platform/server';
import { sampleOrder } from '@platform/trade/records';
import { playPhotos } from '@test/phone/imagePicker';
import { playPermission } from '@test/phone/permissions';
import { renderScreen, shownScreen } from '@test/render';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { nativeEmitter } from '@/core/emitter';
import { goPage } from '@/core/navigation/navigation';
import { addExtraPhotoAction } from '@/features/identifyOrders/api';
import { photoOrderStatus } from '@/features/identifyOrders/codes';
import { signInSample } from '@/features/login/signInSample';
import { answerHost, resetHost } from '@/host/hostModule';
import { submitAuthenticationData } from '../api';
import { submitAuthenOrder } from '../order/api';
import { getAuthenticationPointAction } from './api';
import type { IdentificationActionParams, PhotoSlot } from './types';

const brand = { id: 108, name: 'HALVERN/赫尔文', logo: '' };
const watch: IdentificationActionParams = {
  brandid: 108,
  sid: 108157,
  name: brand.name,
  sname: '通用款式',
  image: '',
  category_name: '腕表',
  category_id: 157,
  brand,
};

/**
 * user-event waits on timers between its steps. Under fake timers those waits would not end unless
 * it can advance the clock itself.
 */
const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
async function press(name: string) {
  const button = await screen.findByRole('button', { name });
  // Nobody taps twice in a moment.
  await act(async () => jest.advanceTimersByTime(1000));
  await user.press(button);
}
/**
 * A filled slot is recognised by its delete button. The query gives null instead of throwing, so
 * it serves for checking that a photo is absent too.
 */
const photoOf = (name: string) => screen.queryByRole('button', { name: `删除${name}` });

/** The user picks this many pictures from the album. */
const album = (count: number, reading?: Promise<void>) =>
  playPhotos(async () => {
    // Holds the pick open until the promise resolves, as if the pictures took long to read;
    // without one the pictures come at once.
    await reading;
    return Array.from({ length: count }, () => ({}));
  });

/** Waits until the photo is up and the camera is ready for the next one. */
async function shoot() {
  await press('拍照');
  await waitFor(() => expect(screen.getByRole('button', { name: '完成' })).toBeEnabled());
}

/**
 * Reads the first order back as the server got it. The points travel as JSON text and are parsed
 * here; with no order at all the list is empty.
 */
const sentPhotos = () => {
  const given = identOrders(currentWorld())[0]?.photos?.given;
  return { ...given, photos: JSON.parse(given?.photos ?? '[]') as PhotoSlot[] };
};

beforeEach(() => {
  jest.useFakeTimers();
});

test('an item is photographed point by point and ordered', async () => {
  // The brand comes as encoded JSON text here and as a plain object in the other tests; the form
  // has to take both.
  await renderScreen('IdentificationActionView', { ...watch, brand: encodeURIComponent(JSON.stringify(brand)) });
  expect(await screen.findByText('请打开表扣拍摄内侧刻印')).toBeOnTheScreen();
  await press('提交鉴定');
  expect(await screen.findByText('请完善鉴定图片')).toBeOnTheScreen();

  await press('表盘正面');
  // No slot is chosen between the shots: after each one the camera moves on to the first slot that
  // is still empty.
  for (let shots = 0; shots < 4; shots += 1) await shoot();
  await press('完成');
  await waitFor(() => expect(photoOf('表扣刻印')).toBeOnTheScreen());
  await press('提交鉴定');
  expect(await screen.findByText('确认订单')).toBeOnTheScreen();

  const { photos, other_pic } = sentPhotos();
  // The series has seven points. Four photos are enough to order, and the three empty points are
  // sent along without an image.
  expect(photos.map(({ image }) => Boolean(image))).toEqual([true, true, true, true, false, false, false]);
  // Without further photos `wireForm` leaves the field out altogether; it does not send an empty
  // text.
  expect(other_pic).toBeUndefined();
});

/** A paid order whose expert misses two photos. */
async function askedOrder() {
  await signInSample('owner');
  const given = { appraisal_classify_id: watch.sid, service_id: 1, form_token: 'form-1' } as const;
  const points = (await getAuthenticationPointAction({ appraisal_classify_id: watch.sid, is_show: 1 }))?.data.data;
  // Places 4 and 5 are the fifth and sixth points, 表冠侧面 and 保卡, which the expert then asks for by
  // name.
  const photos = points?.map((point, at) => ({ ...point, image: at === 4 || at === 5 ? '' : 'https://a' }));
  await submitAuthenticationData({ ...given, photos: JSON.stringify(photos) });
  const [order] = identOrders(currentWorld());
  await submitAuthenOrder({ order_num: order?.order_num ?? '', pay_type: 3 });
  passTime();
  // This is the record of the simulated server itself, so what a test submits later can be read
  // from `order`, and changes to it reach the server.
  return order as NonNullable<typeof order>;
}

test('an expert gets the photos that were left out, and others that the user adds', async () => {
  const order = await askedOrder();
  await renderScreen('IdentificationAddPhotoView', order);
  expect(await screen.findByText(/请补拍表冠侧面、保卡/)).toBeOnTheScreen();
  await press('提交补图');
  expect(await screen.findByText('请完善鉴定图片')).toBeOnTheScreen();
  await press('表冠侧面');
  // Two shots fill the two slots that were asked for. The third finds none empty, gets a further
  // slot, and so arrives in `other_pic`.
  for (let shots = 0; shots < 3; shots += 1) await shoot();
  await press('完成');
  await press('返回');
  expect(await screen.findByText('离开后不会保留已填写的内容，确定离开吗？')).toBeOnTheScreen();
  // Staying must keep the photos, or the submission that follows would be refused as incomplete
  // once more.
  await press('继续填写');
  await press('提交补图');
  expect(await screen.findByText('补图成功')).toBeOnTheScreen();
  expect(order.photos?.added).toMatchObject({ ident_result_id: order.id, other_pic: expect.stringMatching(/jpeg$/) });
});

test('who is asked for photos again is not asked about the earlier ones, whose answer got lost', async () => {
  const order = await askedOrder();
  const addPhotos = async (slot: string, shots: number) => {
    await press(slot);
    for (let taken = 0; taken < shots; taken += 1) await shoot();
    await press('完成');
    await press('提交补图');
  };
  await renderScreen('IdentificationAddPhotoView', order);
  // With 'lost' the server carries out the call, but its answer never reaches the app, which can't
  // know whether the photos arrived.
  next(addExtraPhotoAction, 'lost');
  await addPhotos('表冠侧面', 2);
  await press('我知道了');
  await press('返回');
  await press('离开');

  const [point] = JSON.parse(order.photos?.given.photos ?? '[]') as PhotoSlot[];
  // The expert asks again under the same order id, now for the first point, whose image is
  // emptied. `readRequest` tells such a repeat from the first request by counting the requests in
  // its `turn`.
  order.exchanges?.push(requestFor(order.id, [{ name: '', ...point, image: '' }]));
  order.status = photoOrderStatus.wantsPhotos;
  await act(async () => goPage('IdentificationAddPhotoView', order));
  await addPhotos('表盘正面', 1);
  // One photo answers the new request. What was sent for the first one, and never confirmed, must
  // not get in its way.
  await screen.findByText('补图成功');
});

test('who goes back while a photo goes up leaves once it is in its slot, or gives it up', async () => {
  let arrive = (_: boolean) => {};
  const shootSlowly = async (slot: string) => {
    await press(slot);
    await screen.findByTestId('camera');
    await press('拍照');
  };
  await renderScreen('IdentificationActionView', watch);
  // Each upload stays open until the test calls `arrive`, which belongs to the latest upload:
  // `arrive(true)` lets that one succeed.
  answerHost(
    'AliyunOSS',
    'upload',
    () =>
      new Promise((resolve) => {
        arrive = resolve;
      }),
  );
  await shootSlowly('表背');
  // While a photo is going up another slot can't be chosen, so 表背 stays checked.
  await user.press(await screen.findByRole('radio', { name: '表盘细节' }));
  expect(screen.getByRole('radio', { name: '表背' })).toBeChecked();
  // The first tap on back only notes the wish to leave. The camera stays until the upload has
  // ended and then closes by itself.
  await press('返回');
  expect(shownScreen()?.name).toBe('IdentificationView');
  await act(async () => arrive(true));
  await waitFor(() => expect(photoOf('表背')).toBeOnTheScreen());
  expect([photoOf('表盘细节'), shownScreen()?.name]).toEqual([null, 'IdentificationActionView']);

  await shootSlowly('表盘细节');
  // A second tap on back, while the camera still waits for the upload, brings up the question
  // whether to give the photo up.
  const leaveAtOnce = async () => {
    await press('返回');
    await press('返回');
    await screen.findByText('照片还在上传，离开后需要重拍');
  };
  await leaveAtOnce();
  // Staying also takes back the wish to leave: when the photo arrives, the camera moves on to the
  // next slot and does not close.
  await press('继续拍照');
  await act(async () => arrive(true));
  await waitFor(() => expect(screen.getByRole('radio', { name: '表盘细节' })).not.toBeChecked());
  expect(shownScreen()?.name).toBe('IdentificationView');

  await press('拍照');
  await leaveAtOnce();
  await press('离开');
  await waitFor(() => expect(shownScreen()?.name).toBe('IdentificationActionView'));
  // The upload that was given up succeeds after the camera has closed. It must not reach the form,
  // which still counts two photos, 表背 and 表盘细节.
  await act(async () => arrive(true));
  expect(photoOf('表盘细节')).toBeOnTheScreen();
  expect(screen.getByText(/^已传2张/)).toBeOnTheScreen();
});

test('pictures that did not go up are sent again, and none that did is lost', async () => {
  await renderScreen('IdentificationActionView', { ...watch, codeInfo: { code: 'ZS1', image: 'https://code' } });
  await screen.findByRole('button', { name: '表背' });
  album(8);
  let uploads = 0;
  // Only the third upload fails. It holds up the ones behind it: of eight pictures two are up, and
  // 8 - 2 = 6 wait.
  answerHost('AliyunOSS', 'upload', async () => {
    uploads += 1;
    return uploads !== 3;
  });
  await press('从相册批量上传');
  expect(await screen.findByText('6张照片没有上传成功')).toBeOnTheScreen();
  // The photo of the code fills the first point from the start, so 1 + 2 = 3 are up.
  expect(screen.getByText(/已传3张/)).toBeOnTheScreen();
  await press('提交鉴定');
  await screen.findByText('还有6张照片没有上传，请重新上传，或点“×”放弃');

  // A new photo takes the place of the one that waits for its slot, but not of further ones.
  await press('表冠侧面');
  await shoot();
  // This shot goes to a further slot that no waiting picture was meant for, so the number of
  // waiting ones stays at five.
  await press('其他');
  await shoot();
  await press('完成');
  await screen.findByText('5张照片没有上传成功');
  await press('重新上传');
  // Three photos were up, two were shot and five are sent again: 3 + 2 + 5 = 10.
  expect(await screen.findByText(/已传10张/)).toBeOnTheScreen();
  await press('提交鉴定');
  await screen.findByText('确认订单');
  const { photos, other_pic, trace_encryption_code } = sentPhotos();
  expect(photos[0]?.image).toBe('https://code');
  // Ten photos on seven points leave three further ones.
  expect(other_pic?.split(',')).toHaveLength(3);
  expect(trace_encryption_code).toBe('ZS1');
});

test('who goes back while chosen photos are read leaves once all are in their slots', async () => {
  const reading = Promise.withResolvers<void>();
  await renderScreen('IdentificationActionView', watch);
  await press('表背');
  album(2, reading.promise);
  await press('相册');
  await press('返回');
  // The pictures are not even read yet, but the camera already has to wait for them: closing now
  // would lose both.
  expect(shownScreen()?.name).toBe('IdentificationView');
  await act(async () => reading.resolve());
  await waitFor(() => expect(shownScreen()?.name).toBe('IdentificationActionView'));
  expect(screen.getAllByRole('button', { name: /^删除/ })).toHaveLength(2);
  // Their progress lies over every page.
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.queryByText(/^上传中/)).toBeNull();
});

test('the camera is left without a photo that did not go up only after a question', async () => {
  await renderScreen('IdentificationActionView', watch);
  await press('表背');
  await screen.findByTestId('camera');
  answerHost('AliyunOSS', 'upload', async () => false);
  await press('拍照');
  await screen.findByText('1张照片没有上传成功');
  // Both ways out ask the same question, and staying must leave the unsent photo in place for the
  // next round and for the retry below.
  for (const way of ['完成', '返回']) {
    await press(way);
    await screen.findByText('1张照片没有上传成功，离开后需要重拍');
    await press('继续拍照');
  }
  // Takes back the failing upload, so that the retry meets a host that stores the photo.
  resetHost();
  await press('重新上传');
  await waitFor(() => expect(screen.queryByText('1张照片没有上传成功')).toBeNull());
  await press('完成');
  await waitFor(() => expect(photoOf('表背')).toBeOnTheScreen());
});

/**
 * Photos of an earlier order for four points, enough to submit without the camera. `startSlots`
 * matches them by id, so the ids have to be those of the series; it takes only the image, which is
 * why the names can be empty.
 */
const data = Array.from({ length: 4 }, (_, at) => ({ id: 10815701 + at, name: '', image: `https://old/${at}` }));

test('nothing is ordered before the points are there; goods of a trade order go back to it', async () => {
  // Set before the render, because the form asks for the points as soon as it opens.
  next(getAuthenticationPointAction, { code: 50000, message: '服务器繁忙' });
  const callback = jest.fn();
  const order_sn = sampleOrder(currentWorld(), 'received').order_no;
  await renderScreen('IdentificationActionView', { ...watch, order_sn, stock_code: 'S1', callback, data });
  await screen.findByText('拍摄要求没有加载出来');
  // Without points this tap loads them again and orders nothing; only the next tap submits.
  await press('提交鉴定');
  await screen.findByRole('button', { name: '表背' });
  expect(identOrders(currentWorld())).toHaveLength(0);

  await press('提交鉴定');
  await waitFor(() => expect(callback).toHaveBeenCalled());
  expect(sentPhotos()).toMatchObject({ trade_no: order_sn, stock_code: 'S1' });
  // Goods of a trade order go on in `callback`, so the confirm page for an order of its own must
  // not open.
  expect(shownScreen()?.name).not.toBe('IdentificationConfirmView');
});

test('after a lost answer a changed form makes an order of its own, and the same one does not', async () => {
  await renderScreen('IdentificationActionView', { ...watch, data });
  await screen.findByRole('button', { name: '表背' });
  next(submitAuthenticationData, 'lost', 'lost');
  // The same form is sent twice, and both answers get lost. The second round must find the order
  // of the first and not add one; the exact list of two remarks at the end depends on that too.
  for (let sent = 0; sent < 2; sent += 1) {
    await press('提交鉴定');
    await waitFor(() => expect(identOrders(currentWorld())).toHaveLength(1));
  }
  await user.type(screen.getByPlaceholderText('购买渠道、使用情况等，选填'), '有划痕');
  await press('提交鉴定');
  await screen.findByText('确认订单');
  expect(identOrders(currentWorld()).map(({ photos }) => photos?.given.remark)).toEqual([undefined, '有划痕']);
});

test('who changes the photos of traded goods after a lost answer hears that the first ones are being judged', async () => {
  const { order_no: order_sn } = sampleOrder(currentWorld(), 'received');
  await renderScreen('IdentificationActionView', { ...watch, order_sn, stock_code: 'S1', callback: jest.fn(), data });
  await screen.findByRole('button', { name: '表背' });
  next(submitAuthenticationData, 'lost');
  await press('提交鉴定');
  await waitFor(() => expect(identOrders(currentWorld())).toHaveLength(1));
  await user.type(screen.getByPlaceholderText('购买渠道、使用情况等，选填'), '有划痕');
  // Unlike the form without a trade order, a changed one can't make a second order here: the trade
  // order already has its authentication.
  await press('提交鉴定');
  await screen.findByText('该订单已发起图片鉴定');
});

test('the camera fills slots out of the album and gives them back with what they came from', async () => {
  const data = ['甲', '乙', '丙'].map((name, at) => ({ id: at + 1, name, image: at === 0 ? 'https://a' : undefined }));
  const fetchData = jest.fn();
  await renderScreen('IdentificationView', { data, beginIndex: 2, maxLength: 4, fetchData });
  // Shooting starts at 丙, place 2. The two pictures go to places 2 and 3, the latter a new slot,
  // and the camera then returns to 乙, the first empty one.
  album(2);
  await press('相册');
  await waitFor(() => expect(screen.getByRole('radio', { name: '乙' })).toBeChecked());
  await press('完成');
  const names = (call: number) => fetchData.mock.calls[call][0].map(({ name }: PhotoSlot) => name);
  // 乙 is still empty but goes back all the same, because it has an id.
  expect(names(0)).toEqual(['甲', '乙', '丙', '其他']);
  // The source is 1: the first slot has a photo, and the pictures came from the album while a slot
  // was still empty.
  expect(fetchData.mock.calls[0].slice(1)).toEqual([1, data]);

  // Fills 乙. All four slots are full and `maxLength` is 4, so no slot is selected any more.
  await shoot();
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();
  // A shot without a selected slot is still kept: it is added as a fifth, beyond `maxLength`, and
  // makes the source 2.
  await shoot();
  await press('完成');
  expect(names(1)).toEqual(['甲', '乙', '丙', '其他', '其他']);
  expect(fetchData.mock.calls[1][1]).toBe(2);
});

test('photos from the pages of the phone take the place of the list; an unreadable list changes nothing', async () => {
  await renderScreen('IdentificationActionView', watch);
  await screen.findByRole('button', { name: '表背' });
  await act(async () => nativeEmitter.emit('synchronizePhoto', JSON.stringify([{ name: '其他', image: 'https://a' }])));
  // Text that is no JSON must neither throw nor empty the list that the event before it has set.
  await act(async () => nativeEmitter.emit('synchronizePhoto', '{broken'));
  expect(photoOf('其他')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: '表背' })).toBeNull();
  // Photos that came from outside the form count as filled in, so leaving asks first.
  await press('返回');
  await screen.findByText('离开后不会保留已填写的内容，确定离开吗？');
});

test('without the permission the camera takes no photo and says why', async () => {
  playPermission('CAMERA', 'denied');
  await renderScreen('IdentificationView', { data: [{ name: '表背' }], beginIndex: 0 });
  await press('拍照');
  expect(await screen.findByText('相机权限未开启，请开启权限重试')).toBeOnTheScreen();
});
