/*
 * Drives the recognition screens as a user would: it renders a screen, presses buttons by their
 * text, and checks the route, the requests or the platform's records. The phone is scripted
 * through `answerHost` and the play helpers, and single server replies through `next`; each must
 * be set before the step that uses it. The clock is fake, so waiting means moving it, with `pass`
 * for a fixed span or `later` for a text. `openResult` builds on `openLive`, which builds on
 * `layOut`.
 */
import { next } from '@platform/answer';
import { platformItems } from '@platform/inbound/records';
import { recognitionFeedback, recognitions } from '@platform/recognition/records';
import { currentWorld } from '@platform/server';
import { playApp } from '@test/phone/app';
import { playPhotos } from '@test/phone/imagePicker';
import { playAlbum } from '@test/phone/mediaLibrary';
import { asked, playPermission } from '@test/phone/permissions';
import { type RenderOptions, renderScreen, shownScreen } from '@test/render';
import { watchRequests } from '@test/requests';
import { scan } from '@test/scan';
import { press } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { idenVerifyBrand } from '@/core/api';
import { goBack, goPage } from '@/core/navigation/navigation';
import { resetTapClock } from '@/core/tap';
import { erpGoodsDetail } from '@/erp/common/api';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { aiFankui, getAiImgV2 } from './api';

const boundingBox = { x: 0, y: 0, width: 1, height: 1 };
/**
 * One finding of the detector. The identifier is a label such as those in the category table, and
 * the confidence stands both on the finding and on its label.
 */
const seen = (identifier: string, confidence = 1) => ({
  confidence,
  boundingBox,
  objectsMabe: [{ identifier, confidence }],
});
/**
 * Counts what the platform has recorded, so a test can also prove that no search was made.
 */
const searches = () => recognitions(currentWorld()).length;
/**
 * The first catalogue style of a category, or undefined if there is none, which is why callers
 * read it with `?.`.
 */
const styleOf = (category: number) => platformItems(currentWorld()).find((item) => item.category_id === category);

/**
 * Moves the clock in steps of 100 ms, each in its own `act`, so that what one timer sets off can
 * render and start further timers before time goes on. A span is rounded up: 250 takes three
 * steps, 300 ms in all.
 */
async function pass(milliseconds: number) {
  for (let left = milliseconds; left > 0; left -= 100) await act(() => jest.advanceTimersByTimeAsync(100));
}
/**
 * Waits up to 8 seconds, since a result needs the detection, the upload and the search first; the
 * library's default of one second would give up too early.
 */
const later = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 8000 });

beforeEach(() => {
  // The fake clock also runs along with real time, so waiting queries get on without `pass`.
  jest.useFakeTimers({ advanceTimers: true });
  // One plain photo is what the picker gives by default; a test that needs another calls this
  // again.
  playPhotos([{}]);
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * Nothing is measured in a test, so the size has to be handed in. The handler may sit on an
 * ancestor of the view with the test id, hence the climb to the first one that has `onLayout`.
 */
async function layOut() {
  let view = await screen.findByTestId('camera');
  while (view.parent && !view.props.onLayout) view = view.parent;
  await fireEvent(view, 'layout', { nativeEvent: { layout: { width: 750, height: 1600 } } });
}

/**
 * Leaves the live camera open and measured. Detection can run from here on, so a test that changes
 * the detector's answers does so before this call.
 */
async function openLive(options?: RenderOptions) {
  await renderScreen('LiveIdentPage', undefined, options);
  await press('实时识别');
  await screen.findByText(/请将要识别的物体放在框内/);
  await layOut();
}

async function openResult(options?: RenderOptions) {
  await openLive(options);
  await press('相册');
  await later('查看详情');
  // The caller's first press then starts from a fresh tap clock.
  resetTapClock();
}

describe('the live camera', () => {
  // The outcome doesn't simply follow the height of the version: on Android 1.2.0 and 1.10.0 open
  // the live camera, while 1.2.1 between them opens the one for photos.
  test.each([
    ['android', '1.2.0', true],
    ['android', '1.10.0', true],
    ['android', '1.2.1', false],
    ['ios', '3.2.0', true],
  ] as const)('is behind the scan button on %s %s: %s', async (system, version, isLive) => {
    playSystem(system);
    // Has to be in place before the render, because the screen picks its camera by this version.
    answerHost('RNToolsManager', 'fetchAppVersion', (done) => done(version, version));
    await renderScreen('LiveIdentPage');
    expect(await screen.findByText(isLive ? /请将要识别的物体放在框内/ : '请将箱包主体放在虚线框内')).toBeOnTheScreen();
  });

  test('takes a steady thing once, and starts over when the result is closed', async () => {
    await openLive();
    await later('查看详情');
    // Exactly one: the thing is still in view, but further looks at it must not search again.
    expect(searches()).toBe(1);
    await press('关闭');
    expect(await later(/请将要识别的物体放在框内/)).toBeOnTheScreen();
  });

  test('looks for nothing while the user is asked about the album', async () => {
    // Replaced by the promise's own `resolve` once the alert is shown, so the test decides when
    // the user agrees.
    let agree = (_: boolean) => {};
    playPermission('WRITE_EXTERNAL_STORAGE', 'undetermined', 'granted');
    answerHost('RnAlterHelper', 'showAlert', () => new Promise((resolve) => (agree = resolve)));
    // The steps of `openLive` are spelled out here, because the layout may follow only after the
    // user's answer.
    await renderScreen('LiveIdentPage');
    await press('实时识别');
    // As long as `later` waits for a result, so that the zero below isn't just a matter of looking
    // too early.
    await pass(8000);
    expect(searches()).toBe(0);
    await act(async () => agree(true));
    await layOut();
    expect(await later('查看详情')).toBeOnTheScreen();
  });

  test.each(['app', 'screen'])('looks anew when the user comes back from another %s', async (other) => {
    // A detector that works but finds nothing, which after a while brings up the message that
    // nothing was recognised.
    answerHost('LiveCameraModule', 'detectObjects', async () => []);
    await openLive();
    if (other === 'screen') await act(async () => goPage('AddressListView'));
    await pass(12000);
    // With the address list on top the camera's screen counts as hidden, and queries leave hidden
    // elements out unless told otherwise.
    expect(screen.getByText(/AI未识别到物体/, { includeHiddenElements: true })).toBeTruthy();
    await act(async () => {
      if (other === 'screen') goBack();
      else playApp('active');
    });
    expect(await screen.findByText(/请将要识别的物体放在框内/)).toBeOnTheScreen();
  });

  test('without a detector asks for a photo, and then for its category', async () => {
    // Undefined instead of a function stands for a phone whose module lacks the method, unlike an
    // empty list of findings.
    answerHost('LiveCameraModule', 'detectObjects', undefined);
    answerHost('LiveCameraModule', 'recognizeImage', undefined);
    await openLive();
    await pass(12000);
    expect(screen.getByText(/AI未识别到物体/)).toBeOnTheScreen();
    await press('拍照');
    // This choice only shows a notice that the feature is still to come; the question stays open,
    // so a real category can be pressed next.
    await press('其他');
    expect(await screen.findByText('功能开发中，敬请期待！')).toBeOnTheScreen();
    await press('腕表');
    expect(await later(styleOf(157)?.title ?? '')).toBeOnTheScreen();
  });

  test.each([
    ['android', 'file:///recent', 'file:///recent'],
    ['ios', 'ph://A1/L0', '/jpeg-of-A1/L0'],
  ] as const)('on %s asks once for the newest photos, and reads %s from %s', async (system, path, file) => {
    playSystem(system);
    // Both versions are ones that open the live camera in the first test's table.
    const version = system === 'ios' ? '3.2.0' : '1.2.0';
    answerHost('RNToolsManager', 'fetchAppVersion', (done) => done(version, version));
    playAlbum(path);
    playPermission('PHOTO_LIBRARY', 'undetermined', 'limited');
    answerHost('PhotoKit', 'requestImage', async ({ uri, format }) => `${format}-of-${uri}`);
    answerHost('RNFiles', 'writeBase64', async (_, base64) => `file:///${base64}`);
    await renderScreen('LiveIdentPage');
    await screen.findByLabelText('最近的照片1');
    await screen.unmount();
    await renderScreen('LiveIdentPage');
    await screen.findByLabelText('最近的照片1');
    // Two renders but one entry: the second finds the permission granted, and limited access is
    // enough.
    expect(asked).toEqual(['PHOTO_LIBRARY']);
    await press('最近的照片1');
    await later('查看详情');
    expect(hostCalls.find(({ method }) => method === 'recognizeImage')?.args).toEqual([file]);
  });

  test('is back after a failed upload', async () => {
    answerHost('AliyunOSS', 'upload', async () => false);
    await openLive();
    await press('相册');
    await screen.findByText('上传失败，请重试');
    expect(await screen.findByText(/请将要识别的物体放在框内/)).toBeOnTheScreen();
    // The upload comes before the search, so its failure must leave no search behind.
    expect(searches()).toBe(0);
  });

  test('asks once for a foreign code, and still opens the goods of the next', async () => {
    answerHost('LiveCameraModule', 'detectObjects', undefined);
    await openLive();
    // Hides the imported `asked`, which lists permissions; this one gives the requests made to an
    // endpoint.
    const asked = watchRequests();
    const [goods] = currentWorld().goods;
    for (const code of ['../foreign', '../foreign', goods?.stock_code]) {
      await scan(code ?? '');
      await pass(600);
    }
    await waitFor(() => expect(shownScreen()).toMatchObject({ name: 'ErpGoodsDetail', params: { id: goods?.id } }));
    // Three scans make two requests: one for the foreign code, whose repeat is passed over, and
    // one for the goods.
    expect(asked(erpGoodsDetail).filter(({ source }) => source === 'scan')).toHaveLength(2);
  });

  test('reads no code behind what lies above it', async () => {
    await openLive();
    const asked = watchRequests();
    // Opens the notes above the camera, so the scan that follows happens behind them.
    await press('识别须知');
    await scan(currentWorld().goods[0]?.stock_code ?? '');
    await pass(300);
    expect(asked(erpGoodsDetail)).toHaveLength(0);
    expect(shownScreen()?.name).toBe('LiveIdentPage');
  });

  test('in its plainer form wants one thing in an album picture', async () => {
    // Two findings in one picture: this form answers with advice to photograph the thing alone,
    // and doesn't search.
    answerHost('LiveCameraModule', 'recognizeImage', async () => ({ metaData: [seen('HandBag'), seen('Watch')] }));
    await renderScreen('LiveIdentificationView');
    await press('相册');
    expect(await screen.findByText('建议将主体单独放在框内拍摄，保证背景干净')).toBeOnTheScreen();
    expect(searches()).toBe(0);
  });
});

describe('the result', () => {
  // Only this part of the uploaded picture's address is checked, not its full name.
  const picture = expect.stringContaining('/oss/');

  test.each([
    ['去估价', 'AddBid', { front_pic: picture, category: { id: 1, category_configure_id: expect.any(Number) } }],
    ['去鉴定', 'IdentificationActionView', { front_pic: picture, category_id: 1, sid: expect.any(Number) }],
    ['去入库', 'Inbound', { type: 'in', defaultValue: { goods_pic_list: [{ img: picture }] } }],
    ['去找货', 'TradeSearchCamera', { searchImg: picture, category_id: 1 }],
    ['查看详情', 'CheckPriceDetail', { cid: 1, path: 2, markId: 1 }],
    [
      '没找到 搜一搜',
      'CheckPriceNewSearch',
      { category: { name: '箱包' }, brand: { name: expect.stringMatching(/./) } },
    ],
  ])('%s opens %s', async (button, name, params) => {
    await openResult();
    await press(button);
    // Compares just the listed parameters; the screen may receive more.
    await waitFor(() => expect(shownScreen()).toMatchObject({ name, params }));
  });

  test('says why a shortcut leads nowhere', async () => {
    await openResult({ as: 'trainee' });
    // The two refusals have different sources: this reply turns the brand down, while the
    // trainee's lack of rights stops the inbound button.
    next(idenVerifyBrand, { code: 0, data: { is_merchant_ident: false } });
    await press('去鉴定');
    await screen.findByText('不支持该品牌');
    await press('去入库');
    await screen.findByText(/暂无此功能权限/);
    expect(shownScreen()?.name).toBe('LiveIdentPage');
  });

  test('the only match opens its prices, with a word of doubt, and the panel is there on the way back', async () => {
    // A single item leaves nothing to choose, so its page opens without a tap, and the score of
    // 0.5 brings the warning there.
    next(getAiImgV2, { code: 0, data: { items: [{ ...styleOf(1), ai_score: 0.5 }] } });
    await openLive();
    await press('相册');
    await waitFor(() => expect(shownScreen()?.name).toBe('CheckPriceDetail'), { timeout: 8000 });
    await screen.findByText(/相似度偏低/);
    await act(async () => goBack());
    expect(await screen.findByText('快速商品入库')).toBeOnTheScreen();
  });

  test('of two things shows the one that was tapped last', async () => {
    // The things are numbered by confidence, not by their order here: the bag with 1 becomes 物品1
    // and the watch with 0.8 becomes 物品2.
    answerHost('LiveCameraModule', 'recognizeImage', async () => ({ metaData: [seen('Watch', 0.8), seen('HandBag')] }));
    await openResult();
    await press('物品2');
    await press('物品1');
    await press('物品2');
    // Gives the answers to all three taps time to arrive, so a late one for 物品1 would show up
    // here.
    await pass(3000);
    expect(screen.getByText(styleOf(157)?.title ?? '')).toBeOnTheScreen();
    expect(screen.queryByText(/^尺寸 /)).toBeNull();
  });

  test('a failed search can be tried again', async () => {
    // Holds for one request only, so the retry below gets the platform's regular answer.
    next(getAiImgV2, 'lost');
    await openLive();
    await press('相册');
    await screen.findByText('识别失败，请重试');
    // A lost reply must not read like a search that found nothing.
    expect(screen.queryByText('暂未找到')).toBeNull();
    await press('重新加载');
    expect(await later('查看详情')).toBeOnTheScreen();
  });
});

describe('the camera for photos', () => {
  test('searches a photo in the chosen category, also after a failed upload', async () => {
    // False for the first upload and true for all later ones, so the second shot gets through.
    const upload = jest.fn().mockResolvedValueOnce(false).mockResolvedValue(true);
    answerHost('AliyunOSS', 'upload', upload);
    await renderScreen('PriceQueryAICameraView');
    await press('腕表');
    await press('拍照');
    await screen.findByText('上传失败，请重试');
    await screen.findByTestId('camera');
    await press('拍照');
    await screen.findByText('识别出以下款式');
    resetTapClock();
    await press(styleOf(157)?.title ?? '');
    expect(shownScreen()).toMatchObject({
      name: 'CheckPriceDetail',
      params: { id: styleOf(157)?.id, cid: 157, path: 2 },
    });
  });

  test('takes another category while the photo goes up, but not during the search', async () => {
    // These two functions are the gates of the test: `arrive` ends the upload and `find` releases
    // the search, so each phase lasts until the test moves on.
    let arrive = (_: boolean) => {};
    let find = () => {};
    answerHost('AliyunOSS', 'upload', () => new Promise((resolve) => (arrive = resolve)));
    next(getAiImgV2, { after: new Promise<void>((resolve) => (find = resolve)) });
    await renderScreen('PriceQueryAICameraView');
    // The watch is chosen while the upload hangs, and the search that follows has to use it.
    for (const name of ['拍照', '腕表']) await press(name);
    await act(async () => arrive(true));
    // The upload is over and the search is still held back, which is when the categories are
    // locked.
    await waitFor(() => expect(screen.getByRole('radio', { name: '鞋靴' })).toBeDisabled());
    await act(async () => find());
    expect(await screen.findByText(styleOf(157)?.title ?? '')).toBeOnTheScreen();
  });

  test('shows no price of 0 for a style without a market price', async () => {
    // A market price of 0 means that there is none, so a dash is expected in its place.
    const style = { ...styleOf(1), average_market_price: { average_market_price: 0, price_float_month: 0 } };
    next(getAiImgV2, { code: 0, data: { items: [style] } });
    await renderScreen('PriceQueryAICameraView', { resultImage: 'http://localhost/mine.jpg', cid: 1 });
    expect(await screen.findByText('行情价 -')).toBeOnTheScreen();
  });

  test.each([
    [{ mimeType: 'video/mp4' }, /您选择的是视频/],
    [{ mimeType: 'image/avif' }, /图片格式不符合要求/],
    [{ fileSize: 20_480_001 }, /体积大于20M/],
    [{ fileSize: 5_000_000 }, '识别出以下款式'],
  ])('an album file with %j', async (photo, text) => {
    playPhotos([photo]);
    await renderScreen('PriceQueryAICameraView');
    await press('相册');
    expect(await screen.findByText(text)).toBeOnTheScreen();
  });

  test.each([
    ['a shot', '拍照', undefined, '切换识别箱包'],
    ['a picked picture', '相册', undefined, '切换识别箱包'],
    ['a shot with a label in small letters', '拍照', 'watch', '切换识别腕表'],
  ])('on an iPhone %s passes the detector, whose findings go with the search', async (_, button, label, answer) => {
    playSystem('ios');
    if (label) answerHost('RNRecognizeManager', 'recognizeImage', async () => [seen(label)]);
    await renderScreen('PriceQueryAICameraView');
    // The findings travel inside the search request, so the calls to `fetch` are recorded and the
    // search is picked out by its path.
    const requests = jest.spyOn(globalThis, 'fetch');
    // Shoes are chosen first, so that the detector's bag or watch disagrees with the choice and
    // the question appears.
    for (const name of ['鞋靴', button, answer]) await press(name);
    await screen.findByText('识别出以下款式');
    const search = requests.mock.calls.find(([address]) => String(address).includes(getAiImgV2.path));
    expect(JSON.stringify(search)).toMatch(/target_detection_results.*objectsMabe/);
  });

  test.each([
    ['继续识别箱包', 1],
    ['切换识别腕表', 157],
  ])('asks when the detector sees another category: %s', async (answer, category) => {
    playSystem('ios');
    // Bags are what the screen starts with, as the answer 继续识别箱包 shows, so a watch is enough to
    // raise the question.
    answerHost('RNRecognizeManager', 'recognizeImage', async () => [seen('WATCH')]);
    await renderScreen('PriceQueryAICameraView');
    await press('相册');
    await screen.findByText(/不一致，是否继续/);
    expect(searches()).toBe(0);
    await press(answer);
    await screen.findByText('识别出以下款式');
    // Collects every catalogue title on the screen; a set with one category proves that no style
    // of another is among them.
    const titles = platformItems(currentWorld()).filter(({ title }) => screen.queryByText(title));
    expect(new Set(titles.map(({ category_id }) => category_id))).toEqual(new Set([category]));
    expect(screen.queryByText(/不一致，是否继续/)).toBeNull();
  });
});

describe('the price pages', () => {
  test('thank for feedback only once it has arrived', async () => {
    const image = styleOf(1)?.media.official_positive_images;
    // The page gets the address with a processing suffix, while the feedback recorded at the end
    // must carry the bare one.
    await renderScreen('AiResult', { url: `${image}?x-oss-process=style/img-search`, category_id: 1 });
    // Refuses only the first press. The second succeeds, and the single record at the end shows
    // that the refused one left no trace.
    next(aiFankui, { code: 40001, message: '稍后再试' });
    await press('结果不对');
    await screen.findByText('稍后再试');
    expect(screen.queryByText('反馈成功')).toBeNull();
    await press('结果不对');
    await screen.findByText('反馈成功');
    expect(recognitionFeedback(currentWorld())).toMatchObject([{ image, spu_id: styleOf(1)?.id }]);
  });

  test('load the variant that a filter leaves, and keep the filter', async () => {
    const [first, second] = platformItems(currentWorld());
    // The position doubles as the size key: the first style gets 0, which is 甲号, and the second
    // gets 1, which is 乙号. Choosing 乙号 therefore leaves the second style.
    const data_list = [first, second].map((item_detail, key) => ({ item_detail, item_filter: { 尺寸: key } }));
    const filterListMap = { [first?.id ?? 0]: { data_list, filter_list: { 尺寸: { 0: '甲号', 1: '乙号' } } } };
    next(getAiImgV2, { code: 0, data: { items: [first], filterListMap } });
    await renderScreen('PriceQueryDetailAi', { spu_id: first?.id, resultImage: 'http://localhost/mine.jpg' });
    for (const name of ['相似款式', '乙号', '确定']) await press(name);
    await pass(500);
    expect(await screen.findByText(second?.title ?? '')).toBeOnTheScreen();
    await press('相似款式');
    // Opening the filter again must show the earlier choice, although the page now holds another
    // variant.
    expect(await screen.findByRole('radio', { name: '乙号' })).toBeChecked();
  });
});
