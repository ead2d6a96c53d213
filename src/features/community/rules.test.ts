import { AppConfig } from '@/core/config';
import { brandIcon } from '@/ui/share/cards';
import { changeExtraValue, type PostForm, problemOf, requestOf, resetText } from './publish/form';
import { banNotice, shareIcon, shortCount } from './rules';
import type { CommunityPost } from './types';

const photo = (name: string, machine_result = 1) => ({
  id: 1,
  material_url: `${AppConfig.cdnUrl}${name}.jpg`,
  machine_result,
});

test.each([
  [undefined, '0'],
  [9999, '9999'],
  [10000, '1.0w+'],
  [11500, '1.2w+'],
  [99999, '10.0w+'],
])('a count of %s shows as %s', (count, text) => expect(shortCount(count)).toBe(text));

test.each([
  [
    'photos',
    { type: 1, material: [photo('a', 3), photo('b')] },
    `${photo('b').material_url}?x-oss-process=style/list-img`,
  ],
  ['a text', { type: 1 }, brandIcon],
  ['a photo of another host', { type: 1, material: [{ id: 1, material_url: 'https://a.example/1.jpg' }] }, brandIcon],
  ['a video', { type: 2, material: [photo('a')] }, brandIcon],
  ['goods', { type: 4, exh_goods: [{ front_pic: 'a.jpg,b.jpg' }] }, 'a.jpg?x-oss-process=style/list-img'],
  ['goods without a picture', { type: 4, exh_goods: [{}] }, brandIcon],
])('the card of %s has a picture', (_, post, icon) =>
  expect(shareIcon({ id: 1, ...post } as CommunityPost)).toBe(icon),
);

test.each([
  ['2026-03-02 14:03:20', '评论', '已被平台封禁不允许评论\n剩余1天2小时 3分钟'],
  ['2026-03-02 14:03:20', '发帖', '已被平台封禁不允许发帖\n剩余1天 2小时 3分钟'],
  ['2026-03-01 12:05:00', '发帖', '已被平台封禁不允许发帖\n剩余  5分钟'],
  ['2026-02-01 12:05:00', '评论', '已被平台封禁不允许评论\n剩余 0分钟'],
  [null, '评论', '已被平台封禁不允许评论'],
  [null, '发帖', undefined],
] as const)('a ban until %s, for %s', (banned_end_time, what, notice) => {
  expect(banNotice({ is_ban: true, banned_end_time }, what, Number(new Date(2026, 2, 1, 12)))).toBe(notice);
});

test('links write their sentences once, take names as they are, and leave no trace when cleared', () => {
  let text = changeExtraValue('我的话', 'shop', '甲店');
  text = changeExtraValue(text, 'live', '乙店');
  text = changeExtraValue(text, 'booth', 'A1');
  text = changeExtraValue(text, 'shop', '$&店');
  text = changeExtraValue(text, 'booth', '');
  expect(text.split('\n')).toEqual([
    '我的话',
    '【$&店】上新啦，快来看看吧！',
    '【乙店】开播啦，超多好货来看看吧！',
    '欢迎来到我的展位【】交流选购',
  ]);
  expect(resetText(text)).toBe('我的话');
});

const form = (fields: Partial<PostForm>): PostForm => ({
  type: 1,
  category_id: 1,
  texts: { 1: '', 2: '', 3: '说明' },
  videos: [],
  options: [],
  goodsList: [],
  links: { shop: { id: 103, name: '店' }, booth: 'A1' },
  ...fields,
});

test.each<[Partial<PostForm>, string[], string]>([
  [{}, [], '请输入内容或上传至少一张图片'],
  [{ category_id: 12 }, ['a'], '请输入内容或选择至少一个商品'],
  [{ type: 2 }, [], '请上传视频'],
  [{ type: 3 }, [], '请至少添加一个选项'],
  [{ type: 3, options: ['甲'] }, [], '投票选项不能少于2个'],
  [{ type: 3, options: ['甲', ' '] }, [], '投票选项不能为空'],
  [{ category_id: undefined }, ['a'], '请选择专区'],
])('the form %j with %j is refused', (fields, pictures, problem) => {
  expect(problemOf(form(fields), pictures)).toBe(problem);
});

test.each<[Partial<PostForm>, object]>([
  [
    { type: 3, options: ['红,蓝', '绿'] },
    { category_id: 1, type: 3, content: '说明', image_link: ['a'], vote_list: '绿,红，蓝' },
  ],
  [
    { type: 2, category_id: 14, videos: ['v'] },
    { type: 2, content: '', video_link: 'v' },
  ],
  [
    { category_id: 12, goodsList: [{ id: 7 }] },
    { category_id: 12, type: 4, content: '', goods_ids: [7], shop_id: 103, exhibition_number: 'A1' },
  ],
])('the form %j is sent', (fields, request) => expect(requestOf(form(fields), ['a'])).toEqual(request));
