import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import {
  AmountText,
  Divider,
  GoodsBlock,
  Line,
  Note,
  NumberLine,
  OrderCard,
  ReceiverBlock,
  WarehouseNote,
} from '@/erp/common/order/OrderBlocks';
import { copyText } from '@/ui/share/link';
import { Tag } from '@/ui/text/Tag';
import { TextLink } from '@/ui/text/TextLink';
import { colors } from '@/ui/theme';
import { ButtonView, ButtonViewAfterSale, type CardActions } from '../components/CardButtons';
import { isOverdue, OrderSource, OrderStatus } from '../rules';
import type { SaleOrderRow } from '../types';

/** Which list a card stands in; that decides its last rows. */
export const OrderRowKind = {
  ORDER_SALE: 'sale',
  ORDER_SEND_WILL: 'send_will',
  ORDER_SALE_AFTER_ING: 'sale_after_ing',
  ORDER_SELECT: 'select',
  ORDER_SALE_AFTER: 'sale_after',
} as const;

interface CardProps extends CardActions {
  /** The two further fields belong to the kind `sale_after`. */
  item: SaleOrderRow & { refundNote?: { order_no: string }; order_way?: number };
  orderType: (typeof OrderRowKind)[keyof typeof OrderRowKind];
}

const banners = ['', '不在库开单', '临时仓开单', '抖音开单'];

/** A sale order in the list of orders. */
export function ErpOrderItemView(props: CardProps) {
  const { item } = props;
  return (
    <OrderCard onPress={props.onTapDetail}>
      <TopOrderView {...props} />
      <GoodsBlock
        goods={item.goods}
        count={item.goods_num}
        banner={banners[item.sale_type ?? 0]}
        aside={<Tag text={OrderSource(item.order_source)} />}
      />
      <Line>
        <WarehouseNote text={[item.warehouse?.name, item.warehouse?.code].filter(Boolean).join('-')} />
        <Received item={item} />
      </Line>
      <BottomRow {...props} />
    </OrderCard>
  );
}

/** A sale order in a list to pick from, with its receiver. */
export function SelectOrderItemView(props: CardProps) {
  const { item } = props;
  const address = ErpUtil.getAddress(item);
  return (
    <OrderCard onPress={props.onTapDetail}>
      <TopOrderView {...props} />
      <GoodsBlock goods={item.goods} count={item.goods_num} aside={<WarehouseNote text={item.warehouse?.name} />} />
      <Line>
        <Note text={`${item.saleUsers?.staff_name ?? ''} ${ErpUtil.getDayFromTime(item.created_at)}`} />
        <Received item={item} />
      </Line>
      <ReceiverBlock
        receiver={item}
        action={address ? <TextLink icon="copy" text="复制地址" onPress={() => copyText(address, '复制成功')} /> : null}
      />
      <BottomRow {...props} />
    </OrderCard>
  );
}

const TopOrderView = ({ item, orderType }: CardProps) => (
  <NumberLine
    number={item.order_no}
    copied={orderType === OrderRowKind.ORDER_SALE_AFTER ? item.refundNote?.order_no : undefined}
    state={OrderStatus(item.order_status)}
  />
);

const Received = ({ item: { goods_num, order_reality_price } }: Pick<CardProps, 'item'>) => (
  <AmountText
    words={`共 ${goods_num ?? 0} 件${ErpUtil.isHideLabel(order_reality_price) ? '' : '商品'} 实收`}
    fen={order_reality_price}
  />
);

function BottomRow({ orderType, ...props }: CardProps) {
  const { item } = props;
  if (orderType === OrderRowKind.ORDER_SELECT) return null;
  const Button = orderType === OrderRowKind.ORDER_SALE_AFTER ? ButtonViewAfterSale : ButtonView;
  return (
    <>
      {orderType !== OrderRowKind.ORDER_SALE_AFTER_ING && <Divider />}
      <Line>
        {orderType === OrderRowKind.ORDER_SEND_WILL && isOverdue(item) ? (
          <Note color={colors.danger} text="待发货已超3天，请尽快发货" />
        ) : (
          <Note
            text={
              orderType === OrderRowKind.ORDER_SALE &&
              `${item.saleUsers?.staff_name ?? ''} ${ErpUtil.getDayFromTime(item.sales_time)}`
            }
          />
        )}
        <Button {...props} />
      </Line>
    </>
  );
}
