import { ShopDetailH5 } from '@/core/constants';
import { shopLink } from './profile/poster';
import { cutNickname, readIds, storeFault, videoFault } from './rules';
import { cropImage } from './settings/cropImage';

test.each([
  ['一二三四五六七八九十百', '一二三四五六七八九十'],
  [`${'a'.repeat(19)}云b`, 'a'.repeat(19)],
  [`${'a'.repeat(19)}😀`, 'a'.repeat(19)],
])('the nickname %s is cut to its weight', (typed, kept) => expect(cutNickname(typed)).toBe(kept));

test('lists in texts lose nothing and gain nothing', () => {
  expect(['1,157,', '1,157', '', undefined].map(readIds)).toEqual([[1, 157], [1, 157], [], []]);
});

const store = { physical_name: '湖滨店1', province: '浙江省', address: '湖滨路', image: 'a' };
test.each([
  [{ physical_name: ' \u3000' }, '请输入实体店名字！'],
  [{ physical_name: 'a 1' }, '店铺名字只能使用中文，字母，数字！'],
  [{ province: '' }, '请选择实体店地址！'],
  [{ address: '', image: '' }, '请输入详细地址！'],
  [{ image: '' }, '请补充店铺视频/照片！'],
  [{ image: '', video_url: 'v' }, undefined],
])('a store with %j', (change, fault) => expect(storeFault({ ...store, ...change })).toBe(fault));

test.each([
  [720, 720, 600.9, undefined],
  [720, 1280, 5, '视频宽高比例错误, 请上传横屏视频'],
  [1280, 720, 601, '视频时长不能超过10分钟'],
])('a video of %d by %d and %d seconds', (width, height, seconds, fault) =>
  expect(videoFault({ width, height }, seconds)).toBe(fault),
);

test.each([
  [1000, 1000, '?x-oss-process=image/crop,x_0,y_100,w_1000,h_800'],
  [1000, 500, '?x-oss-process=image/crop,x_188,y_0,w_625,h_500'],
  [1250, 1000, ''],
])('a cover of %d by %d', async (width, height, suffix) =>
  expect(await cropImage('a.jpg', { width, height })).toBe(`a.jpg${suffix}`),
);

test("a sharer's name can't change the link", () => {
  expect(shopLink('e1', { shop_id: 1, avatar: 'a.png', nickname: '小 满&invite_code=X#', invite_code: 'VQ1' })).toBe(
    `${ShopDetailH5}e1&avatar=a.png&username=小 满%26invite_code=X%23&invite_code=VQ1`,
  );
});
