import { afterSaleStatus, refundWays } from '@/core/codes/sales';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import {
  AmountText,
  Divider,
  GoodsBlock,
  Line,
  Note,
  NumberLine,
  OrderCard,
  WarehouseNote,
} from '@/erp/common/order/OrderBlocks';
import { Tag } from '@/ui/text/Tag';
import { colors } from '@/ui/theme';
import { ButtonViewAfterSale, type CardActions } from '../components/CardButtons';
import type { AfterSaleRow } from '../types';

/** An after-sale with the one action that its state calls for. */
export function AfterSaleOrderItemView({ item, ...actions }: CardActions & { item: AfterSaleRow }) {
  const fen = item.reality_refund_money;
  const unlessLong = (word: string, digits: number) => (ErpUtil.isHideLabel(fen, digits) ? '' : word);
  return (
    <OrderCard onPress={actions.onTapDetail}>
      <NumberLine label="售后订单号:" number={item.order_no} state={ErpUtil.getAfterStatus(item.order_status)} />
      <GoodsBlock
        goods={item.goods}
        count={item.goods_num}
        aside={<Tag text={ErpUtil.getAfterType(item.order_type)} />}
      >
        <Note text={`售后人: ${item.refundUser?.staff_name ?? ''} ${ErpUtil.getDayFromTime(item.created_at)}`} />
      </GoodsBlock>
      <Line>
        <WarehouseNote text={item.warehouse?.name} />
        <AmountText
          words={`售后${item.goods_num ?? 0}件${unlessLong('商品', 7)} ${unlessLong('退款金额', 9)}共`}
          fen={fen}
        />
      </Line>
      <Divider />
      <Line>
        <Note
          color={colors.accent}
          text={
            item.order_status === afterSaleStatus.awaitsRefund &&
            item.order_way === refundWays.byFinance &&
            '售后退款单处理中'
          }
        />
        <ButtonViewAfterSale item={item} {...actions} />
      </Line>
    </OrderCard>
  );
}
