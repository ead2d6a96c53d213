/*
 * Holds the sample shops as short rows and fills them up to full records. A row states what is
 * particular to a shop; `makeShops` puts usual values beneath it and derived ones on top. Each
 * call returns new objects, so changes made to one world do not reach the rows or the next world.
 */
import { categoryIds } from '@/core/codes/categories';
import { pictureUrl } from '../pictures';

export interface Shop {
  /**
   * Other records refer to a shop by this number, among them staff, warehouses and the lists a
   * shop sets up.
   */
  id: number;
  /** The owner. */
  user_id: number;
  shop_name: string;
  /**
   * Starts out the same as `shop_name`.
   */
  nickname: string;
  /**
   * Numbered by the shop's place in the rows from 0, not by its id: shop 101 has `shop/0.jpg`.
   */
  new_avatar: string;
  shop_phone: string;
  shop_wechat_code: string;
  province: string;
  city: string;
  area: string;
  address: string;
  /** Main categories. */
  category_ids: number[];
  /** Has the workbench; without it the shop keeps the simple stock book. */
  erp_shop_created: boolean;
  /** 1: has an account that receives its money. */
  is_open_account: 0 | 1;
  /** 3: a consignment shop; without one it is an ordinary one. */
  shop_type?: number;
  /** 1: buyers may remind it of unread chats by SMS. */
  is_open_sms?: number;
  /** JSON text: which lines its labels have. */
  printable_fields?: string;
}

/** The shop of the chain's desk, which receives consigned goods. */
export const deskShopId = 107;

/**
 * Shops without a setting of their own share this one string; a string cannot be changed in place,
 * so no shop can alter another's.
 */
const labelLines = JSON.stringify({ degree: 1, peer_price: 1, retail_price: 1, accessories: 1 });

/**
 * The required fields that a row may leave out because `makeShops` supplies them.
 */
type Usual = 'nickname' | 'new_avatar' | 'shop_wechat_code' | 'erp_shop_created' | 'is_open_account';

/**
 * `user_id` has to name a user whose `shop_id` points back to the shop, as user 6 and shop 102 do.
 * New rows belong at the end, since avatars and the ids of the owners' staff rows follow from the
 * places here.
 */
const rows: (Omit<Shop, Usual> & Partial<Shop>)[] = [
  {
    id: 101,
    user_id: 1,
    shop_name: '云栖中古',
    shop_phone: '13800000001',
    province: '浙江省',
    city: '杭州市',
    area: '上城区',
    address: '湖滨路 28 号 2 楼',
    category_ids: [categoryIds.bags, categoryIds.jewellery, categoryIds.accessories],
  },
  {
    id: 102,
    user_id: 6,
    shop_name: '拾光名品',
    shop_phone: '13800000006',
    province: '上海市',
    city: '上海市',
    area: '静安区',
    address: '愚园路 316 号',
    category_ids: [categoryIds.watches, categoryIds.jewellery],
  },
  {
    id: 103,
    user_id: 7,
    shop_type: 3,
    shop_name: '南巷奢品',
    shop_phone: '13800000007',
    province: '四川省',
    city: '成都市',
    area: '锦江区',
    address: '大慈寺路 66 号',
    category_ids: [categoryIds.bags, categoryIds.shoes, categoryIds.clothes],
  },
  {
    id: 104,
    user_id: 8,
    shop_name: '半糖二奢',
    shop_phone: '13800000008',
    province: '广东省',
    city: '广州市',
    area: '天河区',
    address: '体育东路 108 号 1203',
    category_ids: [categoryIds.bags, categoryIds.accessories],
  },
  {
    id: 105,
    user_id: 12,
    shop_name: '阿禾的衣橱',
    shop_phone: '13800000012',
    province: '福建省',
    city: '厦门市',
    area: '思明区',
    address: '沙坡尾 60 号',
    category_ids: [categoryIds.bags, categoryIds.clothes],
    erp_shop_created: false,
  },
  {
    id: 106,
    user_id: 13,
    shop_name: '初见小铺',
    shop_phone: '13800000013',
    province: '',
    city: '',
    area: '',
    address: '',
    category_ids: [],
    erp_shop_created: false,
    is_open_account: 0,
  },
  {
    id: deskShopId,
    user_id: 16,
    shop_type: 3,
    shop_name: '连锁寄卖中心',
    shop_phone: '13800000016',
    province: '北京市',
    city: '北京市',
    area: '朝阳区',
    address: '建国路 88 号 B1',
    category_ids: [categoryIds.bags, categoryIds.watches, categoryIds.jewellery],
  },
];

/**
 * The order of the spread decides who wins. Values before `...shop` are defaults that a row can
 * override: shop 106 turns off both the workbench and the account. Values after it replace
 * whatever a row says. The categories are copied, as the spread alone would share the array with
 * the row.
 */
export const makeShops = (): Shop[] =>
  rows.map((shop, index) => ({
    printable_fields: labelLines,
    erp_shop_created: true,
    is_open_account: 1,
    ...shop,
    nickname: shop.shop_name,
    new_avatar: pictureUrl(`shop/${index}.jpg`),
    shop_wechat_code: `velquor_${shop.id}`,
    category_ids: [...shop.category_ids],
  }));
