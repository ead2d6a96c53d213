import { next } from '@platform/answer';
import { act, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { setStringAsync } from 'expo-clipboard';
import { type ReactElement, useState } from 'react';
import '@/core/request/request';
import { requestGetShortLink } from '@/core/api';
import { AppConfig, buildSettings } from '@/core/config';
import * as sizes from '@/core/media/size';
import * as uploads from '@/core/media/upload';
import { ToastBox } from '@/core/toast';
import { answerHost, hostCalls } from '@/host/hostModule';
import { BillDialog } from './BillDialog';
import { hasAction, hasActionH } from './cards';
import { linkPart } from './link';
import { type Shot, shareThumb } from './picture';
import { ShareAction } from './ShareAction';
import { ShareActionH } from './ShareActionH';
import { ShareActionTeacher } from './ShareActionTeacher';
import { ShareDialog } from './ShareDialog';
import type { SheetProps } from './ShareSheet';
import { ShotView } from './ShotView';
import { WebShareActionH } from './WebShareActionH';

beforeEach(() => {
  jest.mocked(setStringAsync).mockClear();
});

const { htmlUrl } = AppConfig;
const h5 = (path: string) => `${htmlUrl}/pages/${path}`;
const link = 'https://a.example/x?a=1';
const long = '好'.repeat(40);
const item = { title: long, icon: 'https://a.example/1.png', introduction: long };
const cut = '好'.repeat(30);
const web = { webpageUrl: link, thumbImageUrl: item.icon };
const mini = { scene: 0, userName: buildSettings.wechatMiniProgram, miniProgramType: 0 };

type Sheet = (props: SheetProps) => ReactElement;

/** Keeps the record as a screen does. */
function Screen({ sheet }: { sheet: Sheet }) {
  const [obj, setObj] = useState({ visible: true });
  return sheet({ obj, update: setObj });
}
const open = (sheet: Sheet) => render(<Screen sheet={sheet} />);
const press = (text: string) => userEvent.press(screen.getByText(text));
const shared = () =>
  hostCalls
    .filter(({ module, method }) => module === 'WeChat' && method !== 'isWXAppInstalled')
    .map(({ method, args }) => [method, args[0]]);

const action: Sheet = (props) => <ShareAction {...props} shareUrl={link} shareItem={item} />;
const activity = '/pages/activity/index?id=9';
const webAction: Sheet = (props) => <WebShareActionH {...props} shareUrl={link} shareItem={item} />;
const miniAction: Sheet = (props) => (
  <WebShareActionH {...props} boolWeChat shareUrl={activity} webpageUrl={link} shareItem={item} />
);
const teacher: Sheet = (props) => (
  <ShareActionTeacher
    {...props}
    webType={4}
    shareUrl={link}
    imgUrl="https://a.example/poster.jpg"
    shareItem={{ title: long }}
  />
);
const panel =
  (more: object): Sheet =>
  (props) => <ShareActionH {...props} shareItem={item} {...more} />;
const post = { shareType: 1, otherParams: { a: 1, b: '', c: null, d: 'x y' } };
const page = (path: string) => ({ webpageUrl: `${htmlUrl}${path}`, thumbImageUrl: item.icon, description: cut });

test.each<[string, Sheet, string, string, object]>([
  ['a link', action, '朋友圈', 'shareWebpage', { ...web, title: cut, description: cut, scene: 1 }],
  ['a page', webAction, '微信好友', 'shareWebpage', { ...web, title: long, description: long, scene: 0 }],
  [
    'a page of the mini-program',
    miniAction,
    '微信好友',
    'shareMiniProgram',
    { ...web, ...mini, title: long, description: long, path: activity },
  ],
  [
    'the same in the moments',
    miniAction,
    '朋友圈',
    'shareWebpage',
    { ...web, title: long, description: long, scene: 1 },
  ],
  [
    'a teacher',
    teacher,
    '微信好友',
    'shareWebpage',
    { webpageUrl: link, title: long, description: expect.stringMatching(/./), thumbImageUrl: '', scene: 0 },
  ],
  [
    'a post',
    panel(post),
    '微信好友',
    'shareWebpage',
    { ...page('/pages/share/post?a=1&d=x%20y'), title: cut, scene: 0 },
  ],
  [
    'a community',
    panel({ ...post, shareType: 2 }),
    '朋友圈',
    'shareWebpage',
    { ...page('/pages/share/community?a=1&d=x%20y'), title: cut, scene: 1 },
  ],
  [
    'the exhibition',
    panel({ ...post, shareType: 'wd' }),
    '微信好友',
    'shareWebpage',
    { ...page('/pages/exhibition/index'), title: cut, scene: 0 },
  ],
  [
    'prices',
    panel({ shareType: 1, otherParams: { address_url: 'CheckPriceHome' } }),
    '微信好友',
    'shareMiniProgram',
    {
      ...mini,
      ...page('/pages/share/post?address_url=CheckPriceHome'),
      path: 'pages/check-price/index',
      title: 'VelquorAI行情查价，百万行情精准查询',
      thumbImageUrl: buildSettings.checkPriceCard,
    },
  ],
  [
    'a price',
    panel({ shareType: 1, otherParams: { address_url: 'CheckPriceDetail', id: 5, path2: 'p' } }),
    '微信好友',
    'shareMiniProgram',
    expect.objectContaining({
      path: `pages/check-price/detail?data=${encodeURIComponent('{"id":5,"path":"p"}')}`,
      title: long,
    }),
  ],
  [
    'the membership',
    panel({ isVip: true }),
    '复制链接',
    'shareMiniProgram',
    expect.objectContaining({ path: '/pages/vip/index', miniProgramType: 2 }),
  ],
])('%s is shared', async (_, sheet, entry, method, card) => {
  await open(sheet);
  await press(entry);
  await waitFor(() => expect(shared()).toEqual([[method, card]]));
  expect(screen.queryByText('- 分享到 -')).toBeNull();
});

test.each<[string, Sheet, string | undefined]>([
  ['with a query', action, `${link}&wxType=link`],
  [
    'without one',
    (props) => <ShareAction {...props} shareUrl="https://a.example/" shareItem={item} />,
    'https://a.example/?wxType=link',
  ],
  ['of nothing', (props) => <ShareAction {...props} shareUrl="" shareItem={item} />, undefined],
  ['to the mini-program', miniAction, 'https://s.example/1'],
])('a link %s is copied', async (_, sheet, expected) => {
  next(requestGetShortLink, { code: 0, data: { link: 'https://s.example/1' } });
  await open(sheet);
  await press('复制链接');
  if (expected) await waitFor(() => expect(ToastBox.toast?.text).toBe('链接已复制到剪贴板'));
  expect(jest.mocked(setStringAsync).mock.calls).toEqual(expected ? [[expected]] : []);
});

test('a refused short link copies nothing, and without WeChat nothing is shared', async () => {
  next(requestGetShortLink, { code: 13001 });
  answerHost('WeChat', 'isWXAppInstalled', async () => false);
  await open(miniAction);
  await press('复制链接');
  await screen.unmount();
  await open(action);
  await press('微信好友');
  await waitFor(() => expect(ToastBox.toast?.text).toBe('没有安装微信软件，请您安装微信之后再试'));
  expect(shared()).toEqual([]);
  expect(setStringAsync).not.toHaveBeenCalled();
});

test('a screen hears the place of the tapped entry', async () => {
  const shareWithIndex = jest.fn();
  await open((props) => <ShareDialog {...props} notincludeentries={[2]} shareWithIndex={shareWithIndex} />);
  expect(screen.queryByText('海报下载')).toBeNull();
  await press('复制链接');
  await screen.unmount();
  await open(({ obj, update }) => (
    <BillDialog obj={{ ...obj, url: '' }} update={update} shareWithIndex={shareWithIndex} />
  ));
  await press('朋友圈');
  expect(shareWithIndex.mock.calls).toEqual([[2], [1]]);
});

test('each opening of the panel takes its own poster, which a tap waits for, and tries again after a failure', async () => {
  jest.spyOn(uploads, 'getAliyunOSSToken').mockResolvedValue(true);
  const late = Promise.withResolvers<string>();
  const upload = jest.spyOn(uploads, 'uploadCropImag').mockReturnValueOnce(late.promise);
  const shotRef: Shot = { current: null };
  const panel = (visible: boolean) => (
    <ShotView ref={shotRef}>
      <ShareActionH obj={{ visible }} update={jest.fn()} shotRef={shotRef} otherParams={{ id: 1 }} />
    </ShotView>
  );
  const page = (picture: number) => `${htmlUrl}/pages/share/other?id=1&imgUrl=https%3A%2F%2Fa.example%2F${picture}.jpg`;
  const { rerender } = await render(panel(false));
  await rerender(panel(true));
  await waitFor(() => expect(upload).toHaveBeenCalledWith('file:///poster.jpg'));
  await press('复制链接');
  await press('微信好友');
  expect([shared(), jest.mocked(setStringAsync).mock.calls]).toEqual([[], []]);
  late.resolve('https://a.example/1.jpg');
  await waitFor(() => expect(shared()).toHaveLength(1));
  expect(setStringAsync).toHaveBeenCalledWith(`${page(1)}&wxType=link`);

  await rerender(panel(false));
  upload.mockRejectedValueOnce(new Error()).mockResolvedValueOnce('https://a.example/2.jpg');
  await rerender(panel(true));
  await waitFor(() => expect(ToastBox.toast?.text).toBe('分享图上传失败'));
  await press('微信好友');
  await waitFor(() => expect(shared()).toHaveLength(2));
  expect(shared().map(([, card]) => (card as { webpageUrl: string }).webpageUrl)).toEqual([page(1), page(2)]);

  // A poster of an earlier opening that fails late leaves the new one.
  const lost = Promise.withResolvers<string>();
  upload.mockReturnValueOnce(lost.promise).mockResolvedValueOnce('https://a.example/3.jpg');
  for (const isOpen of [false, true, false, true]) await rerender(panel(isOpen));
  await waitFor(() => expect(upload).toHaveBeenCalledTimes(5));
  await act(async () => lost.reject(new Error()));
  await press('微信好友');
  await waitFor(() => expect(shared()).toHaveLength(3));
  expect(upload).toHaveBeenCalledTimes(5);
});

test('a poster goes to the outside site by way of the album', async () => {
  const forward = () => press('小红书');
  answerHost('RNFiles', 'download', async () => 'file:///poster.jpg');
  answerHost('RNFiles', 'saveToAlbum', async () => '');
  await open(teacher);
  await forward();
  await waitFor(() => expect(ToastBox.toast?.text).toBe('保存图片失败，请点击分享按钮重试'));
  await screen.unmount();
  answerHost('RNFiles', 'saveToAlbum', async () => 'saved');
  await open(teacher);
  await forward();
  expect(await screen.findByText('转发文案已复制成功')).toBeOnTheScreen();
});

test.each([
  [1000, 1000, 'x_0,y_100,w_1000,h_800'],
  [1000, 500, 'x_188,y_0,w_625,h_500'],
  [1000, 800, ''],
  [1005, 804, ''],
])('the thumbnail of a picture %i by %i is cut to %s', async (width, height, crop) => {
  jest.spyOn(sizes, 'getSize').mockResolvedValueOnce({ width, height });
  expect(await shareThumb('a.png')).toBe(crop ? `a.png?x-oss-process=image/crop,${crop}` : 'a.png');
});

test('pages get the card of the first rule that fits', () => {
  const cards = [
    hasActionH(h5('coupon/index?to=/pages/activity/index'), 'x'),
    hasActionH(h5('handbook/search'), 'x'),
    hasActionH(h5('handbook/detail'), '皮具护理'),
    hasActionH(h5('activity/index'), 'x', { introduction: '', icon: '' }),
    hasAction(`https://a.example/${buildSettings.courseExamPage}`, 'x', 'icon'),
    hasAction('https://a.example/decorate/page/other', 'x', 'icon'),
    hasAction(undefined, 'x'),
  ];
  expect(cards).toMatchObject([
    { introduction: '分享了一张优惠券给你，点击领取>>>' },
    { flag: false },
    { introduction: '点击查看【皮具护理】使用指南' },
    { introduction: 'Velquor|二奢一站式服务', icon: expect.stringContaining(buildSettings.brandLogo) },
    { type: 7, title: '学员试题', icon: buildSettings.courseIcon },
    { type: 10, title: 'x', icon: 'icon' },
    undefined,
  ]);
  expect(linkPart('A&B #1 店')).toBe('A%26B %231 店');
});
