/*
 * Holds the school's fixed data and builds its contents from it once, when the module loads. A
 * compact row names its teacher, look and point; the mapping adds the id, cover, lessons, category
 * and level, partly from the row's place. Other modules refer to contents by id, so the order of
 * the rows is part of the data. Teachers are looked up by id, and the looks supply both the
 * picture and the goods category.
 */
import type { GoodsPicture } from '../pictures';
import { settings } from '../settings';
import { kinds } from '../world/categories';

export const schoolPicture = (name: string) => `${settings.baseUrl}pictures/school/${name}.jpg`;

/**
 * The id also goes into the number of the portrait, and face into its folder, so changing either
 * one changes the picture. The first teacher is the fallback of teacherOf.
 */
export const teachers = [
  {
    id: 1,
    name: '林知远',
    face: 'man',
    field: '箱包鉴定',
    about: '从业十四年，经手箱包逾二十万件。擅长从走线与五金判断年份。',
  },
  {
    id: 2,
    name: '周慕白',
    face: 'man',
    field: '腕表鉴定',
    about: '高级制表师，曾任品牌售后技师。主讲机芯鉴别与翻新识别。',
  },
  { id: 3, name: '沈嘉宁', face: 'woman', field: '门店运营', about: '从一间小店做到九家连锁，主讲选品、定价与直播。' },
  { id: 4, name: '苏晚', face: 'woman', field: '皮具养护', about: '皮具修复师，十年调色经验，相信少修比多修更难。' },
  { id: 5, name: '韩立川', face: 'man', field: '腕表维修', about: '修表二十年，带出三百多名学员，课上只用真机芯。' },
  { id: 6, name: '唐若琳', face: 'woman', field: '首饰鉴定', about: '珠宝鉴定师，主讲镶嵌工艺、印记与珍珠分级。' },
  { id: 7, name: '贺一鸣', face: 'man', field: '鞋服鉴定', about: '鞋服鉴定组组长，建立了四千余款的标牌样本库。' },
  { id: 8, name: '白露', face: 'woman', field: '箱包鉴定', about: '中古包藏家，专门研究老款的编码与内衬。' },
] as const;

/**
 * The place plus one is the level id, both in contents and in the filter options. Contents take
 * the levels in turn: the row at place 4 gets 4 % 3 + 1, which is level 2.
 */
export const levels = ['小白学习', '小白到入门', '入门到精通'];
/**
 * Rows name a point by its text, which has to match one of these exactly. The id is the place plus
 * one, so a missing or misspelt point becomes -1 + 1 = 0, an id that no option has.
 */
export const points = ['皮料', '走线', '五金', '编码', '机芯', '表盘', '镶嵌', '标牌'];

/**
 * The shape is also the key into kinds, from which contents and the dictionary page take the
 * category. A new shape therefore needs an entry there.
 */
export const looks = {
  flap: { shape: 'flap', colour: 'cream', finish: 'quilt', metal: 'gold' },
  tote: { shape: 'tote', colour: 'brown', finish: 'canvas', metal: 'gold' },
  handle: { shape: 'handle', colour: 'caramel', finish: 'grain', metal: 'gold' },
  hobo: { shape: 'hobo', colour: 'pink', finish: 'grain', metal: 'gold' },
  diver: { shape: 'diver', colour: 'navy', finish: 'links', metal: 'silver' },
  chrono: { shape: 'chrono', colour: 'white', finish: 'links', metal: 'silver' },
  ring: { shape: 'ring', colour: 'white', finish: 'smooth', metal: 'gold' },
  pump: { shape: 'pump', colour: 'red', finish: 'patent', metal: 'gold' },
} as const;
/**
 * Taken from the keys above, so a row with an unknown look does not compile.
 */
export type Look = keyof typeof looks;

export const shownOf = (look: Look): GoodsPicture => ({ ...looks[look], brand: 'VELQUOR', scene: 0 });

/**
 * The labels just document the tuple; values are matched by position. The point comes last because
 * it may be left out.
 */
type Row = [
  subject: number,
  type: number,
  teacher: number,
  look: Look,
  name: string,
  introduction: string,
  point?: string,
];

/**
 * The place sets the id as 701 plus place, so the thirteenth row is 713. Add new rows at the end:
 * one put in between shifts the ids after it, and the broadcasts, banners and study records would
 * point to other contents. The pinned places 5, 8 and 13, now 706, 709 and 714, depend on the
 * order as well.
 */
const rows: Row[] = [
  [1, 4, 1, 'flap', '菱格链条包：十个必看细节', '从菱格对线到锁扣螺丝', '走线'],
  [1, 4, 2, 'diver', '潜水表鉴定：表圈到机芯', '不开盖也能看出七成', '机芯'],
  [1, 4, 6, 'ring', '首饰鉴定：印记与镶嵌', '十倍放大镜下的真相', '镶嵌'],
  [1, 4, 7, 'pump', '鞋靴鉴定：从鞋底看起', '楦型、标牌与粘合工艺', '标牌'],
  [1, 4, 8, 'tote', '中古老花：年份怎么读', '三十年编码规则一次理清', '编码'],
  [1, 3, 1, 'handle', '荔枝纹：真皮与压纹的区别', '侧光下看颗粒的边缘', '皮料'],
  [1, 3, 1, 'flap', '五金刻字：深浅与收笔', '激光刻与冲压的对比', '五金'],
  [1, 2, 2, 'chrono', '计时码表：听声辨机芯', '通勤路上的十分钟', '机芯'],
  [1, 1, 2, 'diver', '表盘翻新：五处痕迹', '夜光、字体与刻度', '表盘'],
  [1, 1, 8, 'hobo', '内衬与皮标：容易忽略的地方', '翻过来看，破绽更多', '标牌'],
  [1, 3, 1, 'tote', '手缝与机缝：针脚的斜度', '每英寸数一数', '走线'],
  [1, 2, 6, 'ring', '钻戒回收：先问哪三句', '证书、腰码与改圈', '镶嵌'],
  [2, 4, 4, 'handle', '皮具养护：清洁到补色', '门店自己就能做的六件事'],
  [2, 3, 4, 'flap', '羊皮划痕：十分钟修复', '先试边角，再做大面'],
  [2, 3, 4, 'tote', '植鞣革水渍：怎样淡化', '整片润湿比局部擦拭更安全'],
  [2, 1, 4, 'hobo', '浅色包染色：急救指南', '四十八小时内效果最好'],
  [2, 2, 4, 'pump', '梅雨季：仓库如何防霉', '湿度守在五成左右'],
  [3, 4, 5, 'chrono', '腕表维修：拆装与洗油', '从一枚基础机芯开始'],
  [3, 3, 5, 'diver', '防水测试：换圈与加压', '出售前的最后一道检查'],
  [3, 1, 4, 'flap', '链条与锁扣：修还是换', '算清成本再动手'],
  [4, 4, 3, 'tote', '回收报价：留足利润', '行情、成色与周转天数'],
  [4, 3, 3, 'hobo', '第一场直播：排品与话术', '三十件货播满两小时'],
  [4, 2, 3, 'handle', '压货九十天：怎么办', '降价之前还有三条路'],
  [4, 1, 3, 'ring', '老客复购：一张回访表', '卖出之后生意才开始'],
];

/**
 * A course, type 4, has four fixed lessons; any other content is its own single lesson, under its
 * own name.
 */
const lessonsOf = (name: string, type: number) =>
  type === 4 ? ['准备与工具', '常见样本逐个看', '容易出错的地方', '实战与答疑'] : [name];

/** The school's teaching content. */
export const contents = rows.map(([subject, type, teacher_id, look, name, introduction, point], place) => ({
  id: 701 + place,
  subject,
  type,
  teacher_id,
  name,
  introduction,
  shown: shownOf(look),
  category: kinds[looks[look].shape][0],
  cover: schoolPicture(`cover-${701 + place}`),
  lessons: lessonsOf(name, type),
  level: (place % levels.length) + 1,
  point: points.indexOf(point ?? '') + 1,
  isPinned: [5, 8, 13].includes(place),
}));
export type SchoolContent = (typeof contents)[number];

/**
 * Takes anything with a teacher_id. An unknown id yields the first teacher, so callers need not
 * handle a missing one.
 */
export const teacherOf = ({ teacher_id }: { teacher_id: number }) =>
  teachers.find(({ id }) => id === teacher_id) ?? teachers[0];

/** The dictionary's entries, by goods category. */
export const dictionary = [
  { id: 58, name: '箱包', look: 'flap', about: '皮料、走线、五金与编码' },
  { id: 59, name: '腕表', look: 'diver', about: '机芯、表壳与表盘' },
  { id: 60, name: '鞋靴', look: 'pump', about: '楦型、鞋底与标牌' },
  { id: 61, name: '首饰', look: 'ring', about: '印记、镶嵌与证书' },
] as const;
