import { categoryIds } from '@/core/codes/categories';
import { goodsTypes } from '@/core/codes/goods';
import { GoodClass } from '@/core/grades';
import { colors } from '@/ui/theme';

/** Tags by goods type; a type that isn't set has none. */
export const goodsTypeArr = [
  { name: '其他', bg_color: 'rgba(26, 26, 26, 0.06)', tx_color: colors.body },
  { name: '回收', bg_color: 'rgba(2, 139, 254, .1)', tx_color: colors.accent },
  { name: '寄卖', bg_color: 'rgba(255, 133, 71, .1)', tx_color: '#FF8547' },
  { name: '质押', bg_color: 'rgb(246, 199, 198)', tx_color: colors.inverse },
];

/** By goods source. */
export const sourceArr = ['其他', '同行', '散客'];

/** By condition grade; look up 0 for goods without one. */
export const degreeObj = GoodClass;

/** As filters offer them, without pledged goods. */
export const goodsTypeOptions = [
  { id: goodsTypes.boughtIn, name: '回收' },
  { id: goodsTypes.consigned, name: '寄卖' },
  { id: goodsTypes.other, name: '其他' },
];

export const sourceOptions = [
  { id: 1, name: '同行' },
  { id: 2, name: '散客' },
  { id: 0, name: '其他' },
];

export const categoryList = [
  { id: categoryIds.bags, name: '箱包' },
  { id: categoryIds.watches, name: '腕表' },
  { id: categoryIds.clothes, name: '服装' },
  { id: categoryIds.jewellery, name: '首饰' },
  { id: categoryIds.shoes, name: '鞋靴' },
  { id: categoryIds.accessories, name: '配饰' },
  { id: categoryIds.other, name: '其他' },
];

export const categoryObj: Record<number, { name: string }> = Object.fromEntries(
  categoryList.map(({ id, name }) => [id, { name }]),
);

/** Of watches; requests name them by their text. */
export const watchMovements = ['石英', '机械', '自动机械', '手动机械', '智能表'].map((name) => ({ id: name, name }));
export const dialShapes = ['圆形', '方形', '椭圆形', '酒桶形', '镂空'].map((name) => ({ id: name, name }));
