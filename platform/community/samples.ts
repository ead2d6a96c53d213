import { daysAgo } from '../clock';
import { pictureUrl } from '../pictures';
import { isOnMarket } from '../stock';
import { sampleVideo } from '../videos';
import type { World } from '../world';
import type { Comment, Post } from './records';

export const sampleZones = () =>
  (
    [
      [1, '行情交流', '涨跌、成交和收货价，同行一起看'],
      [2, '鉴定心得', '刻印、走线、五金，把细节讲明白'],
      [3, '开店经验', '选品、陈列、获客，少走弯路'],
      [12, '展会专区', '展位、房间和现场好货都在这里'],
      [14, '视频专区', '开箱、养护和讲解视频'],
    ] as const
  ).map(([id, name, description], index) => ({ id, name, description, logo_url: pictureUrl(`shop/${index + 1}.jpg`) }));

const picturesOf = (world: World, category: number, count: number, skip = 0) =>
  world.goods
    .filter(({ category_id }) => category_id === category)
    .slice(skip, skip + count)
    .map(({ front_pic }) => front_pic.split(',')[0] ?? '');

const chatter: [zone: number, content: string][] = [
  [1, '这周收了三只通勤托特，两天就走完了。大容量的款今年明显比小包好卖。'],
  [2, '看走线别只看密度，转角处的针距和倾斜方向更说明问题。'],
  [3, '把每件货的来源、成本和瑕疵都记进库存，月底对账省了一半时间。'],
  [1, '附件齐全和裸包的差价又拉开了，收货时记得把盒子、防尘袋问清楚。'],
  [1, '年底回款压力大，压了九十天以上的货准备让价出掉，有需要的同行私聊。'],
  [3, '橱窗换成暖光以后，进店的客人多了不少，皮具的质感也更好看。'],
];

export function samplePosts(world: World): Post[] {
  const options = (first: number, votes: Record<string, number>) =>
    Object.entries(votes).map(([vote_name, count], index) => ({
      id: first + index,
      vote_name,
      votes: count,
      voters: [],
    }));
  const media = (first: number, urls: string[], machine_result = 1) =>
    urls.map((material_url, index) => ({ id: first + index, material_url, machine_result, manual_result: 0 }));
  const onShow = world.goods.filter((goods) => goods.shop_id === 103 && isOnMarket(goods)).slice(0, 5);

  const rows: (Partial<Post> & Pick<Post, 'user_id' | 'content'>)[] = [
    {
      user_id: 6,
      title: '近期箱包行情，哪些在涨？',
      content:
        '整理了店里最近四十笔成交：经典老花稳中有升，黑金链条包涨了约百分之五，季节色回落明显。收货时建议把成色卡严一点，95新以下的周转慢了很多。',
      material: media(100, picturesOf(world, 1, 5)),
      likes: 12344,
      share_count: 268,
    },
    {
      user_id: 7,
      category_id: 2,
      title: '遇到翻新五金怎么谈价',
      content: '重新电镀过的五金颜色偏亮，刻字边缘发圆。我一般按原装价的八成收，并且当面和客人说清楚。',
      material: media(200, picturesOf(world, 1, 3, 6)),
      likes: 486,
      share_count: 35,
    },
    {
      user_id: 1,
      category_id: 3,
      content: '做中古十二年，最大的体会是只收自己看得懂的。今天到的两只，皮面状态都很难得。',
      material: media(300, picturesOf(world, 1, 2, 10)),
      likes: 212,
      likers: [3],
      share_count: 9,
    },
    {
      user_id: 8,
      type: 3,
      content: '今年你店里周转最快的是哪个品类？',
      options: options(1, { 箱包: 126, 腕表: 58, 首饰: 73, 鞋靴: 12, 配饰: 31 }),
      likes: 158,
    },
    {
      user_id: 6,
      type: 2,
      category_id: undefined,
      content: '一分钟看完这周的新货。',
      material: media(500, [sampleVideo]),
      likes: 97,
    },
    {
      user_id: 7,
      type: 4,
      category_id: 12,
      content: '【南巷奢品】上新啦，快来看看吧！\n欢迎来到我的展位【A18】交流选购',
      goods_ids: onShow.map(({ id }) => id),
      shop_id: 103,
      live_broadcast_id: 1,
      live_broadcast_shop_id: 102,
      exhibition_number: 'A18',
      room_number: '1206',
      likes: 64,
    },
    {
      user_id: 5,
      category_id: 2,
      content: '第一次独立看表，请前辈们帮忙看看表盘的印刷有没有问题。',
      material: [...media(700, picturesOf(world, 157, 1)), ...media(701, picturesOf(world, 157, 1, 1), 3)],
      likes: 23,
    },
    { user_id: 8, type: 2, category_id: 2, content: '皮具边油修复的全过程。', material: media(800, [sampleVideo], 2) },
    { user_id: 1, category_id: 3, content: '清仓一批配饰，有意的同行联系我。', show_status: 2 },
    ...Array.from({ length: 24 }, (_, index) => {
      const [category_id = 1, content = ''] = chatter[index % chatter.length] ?? [];
      const material = media(1000 + index * 10, picturesOf(world, index % 2 ? 159 : 1, index % 4, index));
      return { user_id: [6, 7, 8, 12, 1][index % 5] ?? 6, category_id, content, material, likes: (index * 7) % 22 };
    }),
  ];
  return rows.map((row, index) => ({
    id: index + 1,
    type: 1,
    category_id: 1,
    title: '',
    material: [],
    manual_result: 0,
    options: [],
    goods_ids: [],
    likes: 0,
    likers: [],
    share_count: 0,
    show_status: 1,
    created_at: daysAgo(0.3 + index * 0.43),
    ...row,
  }));
}

const remarks = [
  '同感，我们这边也是这个走势。',
  '感谢分享，收藏了。',
  '季节色确实不敢压货了。',
  '请问腕表的行情也会整理吗？',
];

export function sampleComments(world: World): Comment[] {
  const rows: (Partial<Comment> & Pick<Comment, 'user_id' | 'content'>)[] = [
    { user_id: 1, content: '杭州这边也一样，黑金款基本到店就走，现在是有客无货。', likes: 86, likers: [8] },
    { user_id: 6, parent_id: 1, content: '是的，我这周已经加价在收了。', likes: 12 },
    { user_id: 7, parent_id: 1, content: '成都慢半拍，不过也开始涨了。', likes: 5 },
    { user_id: 8, parent_id: 2, content: '加了多少？我也参考一下。', likes: 1 },
    { user_id: 9, content: '已加入本周精选。完整的价格走势可以在「查价」里看到。', likes: 40 },
    { user_id: 5, content: '这两只算经典款吗？', images: picturesOf(world, 1, 2, 14), likes: 9 },
    { user_id: 11, content: '说得都不对。', manual_result: 2 },
    { user_id: 12, parent_id: 7, content: '有不同看法可以好好说。', likes: 3 },
    ...Array.from({ length: 8 }, (_, index) => ({
      user_id: [3, 12, 4][index % 3] ?? 3,
      content: remarks[index % 4] ?? '',
    })),
    { user_id: 6, post_id: 3, content: '第二只有客人在找，方便报个同行价吗？', likes: 4 },
    { user_id: 5, post_id: undefined, content_key: '2 1', content: '讲得很细，对照实物看了一遍就记住了。', likes: 18 },
    { user_id: 1, post_id: undefined, content_key: '2 1', content: '希望再出一期讲五金的。', likes: 6 },
  ];
  return rows.map((row, index) => ({
    id: index + 1,
    post_id: 1,
    images: [],
    manual_result: 0,
    likes: 0,
    likers: [],
    created_at: daysAgo(0.28 - index * 0.012),
    ...row,
  }));
}

export const rules = `<p>Velquor社区是二奢同行交流行情、鉴定和经营的地方。发布内容前，请阅读以下规范。</p>
<p>一、真实。请分享亲身经历和真实的成交，不发布虚假价格，不冒用他人的图片。</p>
<p>二、友善。可以有不同意见，不得攻击、辱骂他人，不得泄露他人的隐私。</p>
<p>三、合法。不得发布仿冒商品和违法信息，不得引导站外交易。</p>
<p>违反规范的内容将被折叠或下架，情节严重的账号将被禁止发帖和评论。</p>`;
