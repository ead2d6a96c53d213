import { AppConfig, buildSettings } from '@/core/config';
import { contentUrl } from '@/features/school/shared/content';

export interface SpecialRow {
  image: string;
  /** Of pictures and banners, in design units. */
  height?: number;
  url?: string;
  /** A banner. */
  header?: boolean;
  title?: string;
  detail?: string;
  /** 0 has a narrow cover, 3 a price. */
  type?: number;
  free?: boolean;
  price?: string;
  updating?: boolean;
}

interface SpecialSubCategory {
  id: number;
  title: string;
  buyurl?: string;
  list: SpecialRow[];
}

interface SpecialCategory {
  id: number;
  title: string;
  buytitle: string;
  buyurl: string;
  images?: SpecialRow[];
  contents?: SpecialSubCategory[];
}

interface Package {
  /** Names its pictures. */
  key: string;
  title: string;
  /** The course that is bought. */
  goodsId: number;
  basics: string[];
  advanced: string[];
}

const packages: Record<number, Package> = {
  1: {
    key: 'bags',
    title: '箱包鉴定全能课',
    goodsId: 3,
    basics: ['荔枝纹、菱格与涂层帆布', '走线与边油', '拉链、锁扣与刻字', '身份卡与芯片'],
    advanced: ['年份与工艺的变化', '改色与换件的痕迹', '成色分级与回收报价'],
  },
  2: {
    key: 'watches',
    title: '腕表鉴定课',
    goodsId: 1,
    basics: ['打开表盖之前先看什么', '表壳、表冠与表带', '表盘翻新的痕迹', '保卡与附件'],
    advanced: ['机芯打磨与编号', '后镶钻与拼装表', '热门型号的价格区间'],
  },
  3: {
    key: 'shoes',
    title: '鞋服鉴定课',
    goodsId: 4,
    basics: ['鞋标、鞋底与中底走线', '领标与水洗标', '面料与印花', '纽扣与拉链'],
    advanced: ['不同产地的批次差异', '翻新与换底的痕迹', '尺码对价格的影响'],
  },
};
const repair: Package = {
  key: 'repair',
  title: '腕表维修课',
  goodsId: 5,
  basics: ['工具与工作台', '开盖、取芯与装针', '清洗与点油', '防水检测'],
  advanced: ['擒纵机构的调校', '表壳抛光与拉丝', '常见故障的排查'],
};

/** The fixed content of a package's page; any unknown id is the watch repair course. */
export function packageOf(id: number) {
  const { key, title, goodsId, basics, advanced } = packages[id] ?? repair;
  const picture = (name: string) => `${buildSettings.coursePictures}${key}-${name}.jpg`;
  const buyurl = contentUrl(4, goodsId);
  const lesson = (name: string, index: number): SpecialRow => ({
    image: picture(`cover${index}`),
    title: name,
    detail: `${8 + index * 3}分钟`,
    type: 1,
    url: `${contentUrl(3, goodsId)}&lesson=${index}`,
  });
  const trial = basics.slice(0, 2).map((name, index) => ({ ...lesson(name, index), free: true }));
  const banner = { image: picture('banner'), header: true, title, detail: '课程可反复观看，助教在线答疑', url: buyurl };
  const offline = `${AppConfig.htmlUrl}/pages/content/goods-offline`;

  const categories: SpecialCategory[] = [
    {
      id: 0,
      title: '课程介绍',
      buytitle: '立即购买',
      buyurl,
      images: [{ image: picture('intro'), height: 900 }, banner],
    },
    {
      id: 1,
      title: '试听课',
      buytitle: '免费试听',
      buyurl: `${contentUrl(3, goodsId)}&lesson=0`,
      contents: [{ id: 1, title: '公开课', list: trial }],
    },
    {
      id: 2,
      title: '课程目录',
      buytitle: '立即购买',
      buyurl,
      contents: [
        { id: 1, title: '基础篇', list: [banner, ...trial, ...basics.map(lesson).slice(2)] },
        { id: 2, title: '进阶篇', list: advanced.map((name, index) => ({ ...lesson(name, index), url: buyurl })) },
        {
          id: 3,
          title: '资料',
          list: [
            { image: picture('cover0'), title: '随身速查手册', type: 3, url: buildSettings.dictionaryPage },
            { image: picture('cover1'), title: '细节图鉴', detail: '编写中', type: 0 },
          ],
        },
      ],
    },
    {
      id: 3,
      title: '线下实操',
      buytitle: '查看线下班',
      buyurl: offline,
      images: [{ image: picture('offline'), height: 900, url: offline }],
    },
  ];

  return {
    title,
    sharePicture: picture('cover0'),
    header: { title1: '名师授课', title2: '结业证书', moretitle: '了解更多', moreurl: buyurl },
    studentStyles: {
      title: '学员风采',
      moretitle: '更多',
      moreurl: offline,
      videos: [2, 3].map((index) => ({ image: picture(`cover${index}`), url: buildSettings.courseShowVideo })),
    },
    categories,
  };
}
