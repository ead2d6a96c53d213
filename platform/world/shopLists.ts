import { categoryIds } from '@/core/codes/categories';

/** A place of sale of a franchisee; `staff_ids` may sell there. */
interface SubShop {
  id: number;
  shop_id: number;
  shop_name: string;
  staff_ids: number[];
}

/** A brand that a shop has added to those of the catalogue. */
interface OwnBrand {
  id: number;
  shop_id: number;
  chinese_brand_name: string;
  category_ids: number[];
}

/** Where in the shop a goods item lies. */
interface Position {
  id: number;
  shop_id: number;
  name: string;
}

/** What shops have set up for themselves. */
export const makeShopLists = () => ({
  subShops: [
    { id: 1, shop_id: 101, shop_name: '湖滨店', staff_ids: [1, 11, 12] },
    { id: 2, shop_id: 101, shop_name: '城西店', staff_ids: [1, 13] },
    { id: 3, shop_id: 103, shop_name: '太古里店', staff_ids: [3] },
    { id: 4, shop_id: 103, shop_name: '春熙路店', staff_ids: [3] },
  ] as SubShop[],
  ownBrands: [
    { id: 1, shop_id: 101, chinese_brand_name: '云栖工坊', category_ids: [categoryIds.bags, categoryIds.accessories] },
    { id: 2, shop_id: 101, chinese_brand_name: '老匠人修复', category_ids: [categoryIds.bags, categoryIds.watches] },
  ] as OwnBrand[],
  positions: ['橱窗 A1', '橱窗 A2', '玻璃柜 B1', '玻璃柜 B2', '保险柜 C1', '后仓 D1'].map(
    (name, index): Position => ({ id: index + 1, shop_id: 101, name }),
  ),
});
