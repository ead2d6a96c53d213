import { goodsTypes } from '@/core/codes/goods';
import { goodsTypeArr as allTypes } from '../codes/erpGoodsConstants';

export { sourceArr } from '../codes/erpGoodsConstants';

/** Here a pledge has neither name nor tag. */
export const goodsTypeArr = allTypes.slice(0, goodsTypes.pledged);
