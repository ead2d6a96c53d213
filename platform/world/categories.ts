import type { GoodsPicture } from '../pictures';

export interface Category {
  id: number;
  name: string;
  children: { id: number; name: string }[];
}

/** What kind of thing each shape is. */
export const kinds: Record<GoodsPicture['shape'], [category: number, name: string]> = {
  flap: [1, '链条包'],
  tote: [1, '托特包'],
  handle: [1, '手提包'],
  bucket: [1, '水桶包'],
  backpack: [1, '双肩包'],
  clutch: [1, '手拿包'],
  hobo: [1, '腋下包'],
  camera: [1, '相机包'],
  wallet: [1, '钱包'],
  round: [157, '日历腕表'],
  chrono: [157, '计时腕表'],
  diver: [157, '潜水腕表'],
  square: [157, '方形腕表'],
  jewel: [157, '珠宝腕表'],
  jacket: [158, '外套'],
  coat: [158, '风衣'],
  dress: [158, '连衣裙'],
  sweater: [158, '毛衣'],
  ring: [159, '戒指'],
  necklace: [159, '项链'],
  pearls: [159, '珍珠'],
  earrings: [159, '耳饰'],
  bangle: [159, '手镯'],
  bracelet: [159, '手链'],
  pump: [160, '高跟鞋'],
  sneaker: [160, '运动鞋'],
  loafer: [160, '乐福鞋'],
  boot: [160, '靴子'],
  scarf: [161, '丝巾'],
  belt: [161, '腰带'],
  sunglasses: [161, '眼镜'],
  pen: [180, '文具'],
  suitcase: [180, '旅行箱'],
};

const names = { 1: '箱包', 157: '腕表', 158: '服装', 159: '首饰', 160: '鞋靴', 161: '配饰', 180: '其他' };

export const makeCategories = (): Category[] =>
  Object.entries(names).map(([key, name]) => {
    const id = Number(key);
    const own = Object.values(kinds).filter(([category]) => category === id);
    return { id, name, children: own.map(([, kind], index) => ({ id: id * 100 + index + 1, name: kind })) };
  });
