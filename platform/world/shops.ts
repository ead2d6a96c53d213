import { pictureUrl } from '../pictures';

export interface Shop {
  id: number;
  /** The owner. */
  user_id: number;
  shop_name: string;
  nickname: string;
  new_avatar: string;
  shop_phone: string;
  shop_wechat_code: string;
  introduction: string;
  province: string;
  city: string;
  area: string;
  address: string;
  /** Main categories. */
  category_ids: number[];
  /** 3: a consignment shop; without one it is an ordinary one. */
  shop_type?: number;
  /** JSON text: which lines its labels have. */
  printable_fields?: string;
}

const labelLines = JSON.stringify({ degree: 1, peer_price: 1, retail_price: 1, accessories: 1 });

const rows: Omit<Shop, 'nickname' | 'new_avatar' | 'shop_wechat_code'>[] = [
  {
    id: 101,
    user_id: 1,
    shop_name: '云栖中古',
    shop_phone: '13800000001',
    introduction: '中古箱包专门店，支持 7 天鉴定无忧退',
    province: '浙江省',
    city: '杭州市',
    area: '上城区',
    address: '湖滨路 28 号 2 楼',
    category_ids: [1, 159, 161],
  },
  {
    id: 102,
    user_id: 6,
    shop_name: '拾光名品',
    shop_phone: '13800000006',
    introduction: '腕表珠宝回收寄卖，静安实体店',
    province: '上海市',
    city: '上海市',
    area: '静安区',
    address: '愚园路 316 号',
    category_ids: [157, 159],
  },
  {
    id: 103,
    user_id: 7,
    shop_type: 3,
    shop_name: '南巷奢品',
    shop_phone: '13800000007',
    introduction: '加盟店，箱包鞋履每周上新',
    province: '四川省',
    city: '成都市',
    area: '锦江区',
    address: '大慈寺路 66 号',
    category_ids: [1, 160, 158],
  },
  {
    id: 104,
    user_id: 8,
    shop_name: '半糖二奢',
    shop_phone: '13800000008',
    introduction: '小而美的二奢工作室，线上同步发货',
    province: '广东省',
    city: '广州市',
    area: '天河区',
    address: '体育东路 108 号 1203',
    category_ids: [1, 161],
  },
];

export const makeShops = (): Shop[] =>
  rows.map((shop, index) => ({
    printable_fields: labelLines,
    ...shop,
    nickname: shop.shop_name,
    new_avatar: pictureUrl(`shop/${index}.svg`),
    shop_wechat_code: `velquor_${shop.id}`,
    category_ids: [...shop.category_ids],
  }));
