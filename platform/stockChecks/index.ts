import { checkGoodsIsChecking } from '@/features/stockChecks/api';
import { answer, Refusal } from '../answer';
import { goodsInCheck } from './records';

answer(checkGoodsIsChecking, ({ goods_ids }, { world }) => {
  const ids = String(goods_ids).split(',').map(Number);
  if (ids.some((id) => goodsInCheck(world).has(id))) throw new Refusal(41501, '该商品正在盘点中，请盘点结束后再操作');
});
