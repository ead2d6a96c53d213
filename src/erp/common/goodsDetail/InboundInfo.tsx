import type { ReactNode } from 'react';
import { goodsTypes } from '@/core/codes/goods';
import type { ErpGoodsRecord } from '../api';
import { FactCard } from './FactCard';
import { PictureCard } from './PictureCard';
import { goodsTypeArr, sourceArr } from './tables';

/** How a goods item came into the shop, with the pictures taken then. */
export const InboundInfo = ({ goods, facts }: { goods: Partial<ErpGoodsRecord>; facts?: ReactNode }) => (
  <>
    {facts ?? (
      <FactCard
        facts={[
          ['系统编码', goods.stock_code],
          ['回收人员', goods.staff?.staff_name],
          ['入库时间', goods.in_stock_time],
          ['商品类型', goodsTypeArr[goods.goods_type ?? goodsTypes.notSet]?.name],
          ['商品来源', sourceArr[goods.source ?? -1]],
          ['客户', goods.customer?.name],
        ]}
      />
    )}
    <PictureCard title="内码/查码图" pictures={goods.inner_code_img} />
    <PictureCard title="细节/瑕疵图" pictures={goods.detail_img} />
    <PictureCard title="备注" text={goods.remark} pictures={goods.remark_img} isSmall />
  </>
);
