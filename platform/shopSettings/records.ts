import { daysAgo } from '../clock';
import { pictureUrl } from '../pictures';
import { records } from '../records';
import type { World } from '../world';

const usual = {
  is_ai_auto_identification: 1,
  is_open_code_padding: 0,
  is_in_sync_trade: 0,
  /** A sale that isn't shipped after so many days is late. */
  delivery_timeout_days: 3,
  shop_xcx_cover_img: '',
  shop_wechat_qrcode: '',
  is_physical_store: 0,
  physical_name: '',
  /** Photos of the store, joined by commas. */
  image: '',
  video_url: '',
};
type ShopSettings = typeof usual;

const image = ['shopFront', 'shelves', 'counter'].map((scene) => pictureUrl(`place/${scene}.jpg`)).join();

const shopSettings = records(
  () =>
    new Map<number, ShopSettings>([
      [101, { ...usual, is_physical_store: 1, physical_name: '云栖中古湖滨店', image }],
      [102, { ...usual, is_physical_store: 1, physical_name: '拾光名品静安店', image }],
    ]),
);

/** What a shop has set beside its record in the world; changes to it are kept. */
export function settingsOf(world: World, shopId: number): ShopSettings {
  const settings = shopSettings(world).get(shopId) ?? { ...usual };
  shopSettings(world).set(shopId, settings);
  return settings;
}

interface Review {
  id: number;
  /** The shop that it is about. */
  shop_id: number;
  /** Who wrote it. */
  user_id: number;
  /** 10 good, 30 bad. */
  type: number;
  content: string;
  label: string[];
  created_at: string;
}

const remarks: [type: number, content: string, ...labels: string[]][] = [
  [10, '成色和描述一致，当天就发了货', '描述相符', '发货快'],
  [10, '合作三年了，从没出过问题', '诚信靠谱'],
  [10, '', '价格实在', '沟通顺畅'],
  [30, '底角的磨损没有提前说明，沟通两天才同意退', '描述不符'],
  [10, '老板很专业，五金和走线都拍了细节图，附件也核对得清清楚楚，包装很用心，客户收到非常满意，下次还来', '专业'],
  [10, '同行价给得爽快'],
];

/** Shop owners have reviewed each other, but for the first shop and the fourth. */
export const reviews = records(
  (world): Review[] => {
    const shops = world.shops.filter(({ category_ids }) => category_ids.length > 0);
    return shops
      .slice(0, 3)
      .flatMap((shop) =>
        shops
          .filter((other) => other !== shop && !(other.id === 104 && shop.id === 101))
          .map(({ user_id }) => ({ shop_id: shop.id, user_id })),
      )
      .map((review, index) => {
        const [type, content, ...label] = remarks[index % remarks.length] as (typeof remarks)[number];
        return { ...review, id: index + 1, type, content, label, created_at: daysAgo(60 - index * 3) };
      });
  },
  { early: true },
);
