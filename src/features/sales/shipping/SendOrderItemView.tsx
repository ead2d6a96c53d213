import { Text } from 'react-native';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import {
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
import { colors, textStyles } from '@/ui/theme';
import { ButtonView, type CardActions } from '../components/CardButtons';
import { isOverdue, OrderSource, OrderStatus, piecesToShip, receiverText } from '../rules';
import { channels, type SaleOrderRow } from '../types';

type ShipCardKind = 'send_will' | 'sale_after_ing';

interface SendOrderItemViewProps extends CardActions {
  item: SaleOrderRow;
  SendOrderType: ShipCardKind;
}

/** An order that waits to be shipped; a short card while an after-sale holds it up. */
export function SendOrderItemView({ item, SendOrderType, ...actions }: SendOrderItemViewProps) {
  if (SendOrderType === 'sale_after_ing') {
    return (
      <OrderCard>
        <NumberLine number={item.order_no} state="售后中" />
        <GoodsBlock goods={item.goods} count={item.goods_num}>
          <Text style={textStyles.caption}>
            订单数量：{item.goods_num}｜售后中数量：<Text style={{ color: colors.danger }}>{item.refunding_num}</Text>
          </Text>
        </GoodsBlock>
      </OrderCard>
    );
  }
  const copy = <TextLink icon="copy" text="复制地址" onPress={() => copyText(receiverText(item), '复制成功')} />;
  return (
    <OrderCard>
      <NumberLine number={item.order_no} state={OrderStatus(item.order_status, '未识别')} />
      <GoodsBlock goods={item.goods} count={piecesToShip(item)} aside={<Tag text={OrderSource(item.order_source)} />}>
        <WarehouseNote text={`仓库: ${item.warehouse?.name ?? ''}`} />
      </GoodsBlock>
      {Boolean(item.remark) && (
        <Text numberOfLines={2} style={textStyles.caption}>
          备注信息 <Text style={{ color: colors.text }}>{item.remark}</Text>
        </Text>
      )}
      {item.order_source !== channels.trade && (
        <ReceiverBlock receiver={item} action={ErpUtil.getAddress(item) ? copy : null} />
      )}
      <Divider />
      <Line>
        <Note color={colors.danger} text={isOverdue(item) && '超时未发货，请尽快发货'} />
        <ButtonView item={item} {...actions} />
      </Line>
    </OrderCard>
  );
}
