import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useBossAdmin } from '@/core/account/permission';
import { afterSaleStatus } from '@/core/codes/sales';
import type { Amount } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import { scaleSizeW } from '@/core/screen';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { FactCard } from '@/erp/common/order/DetailFrame';
import { Divider, Line, Note } from '@/erp/common/order/OrderBlocks';
import { copyText } from '@/ui/share/link';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { TextLink } from '@/ui/text/TextLink';
import { colors, textStyles } from '@/ui/theme';
import { AfterSaleStatus, OrderSource } from '../rules';
import { Thumbnails } from '../shared/Thumbnails';
import { channels, type SaleOrder } from '../types';

interface CardProps {
  order: SaleOrder;
}

const shortCount = 3;

/** The after-sales of an order; more than three unfold. */
export function AfterSaleRows({ order, onOpen }: CardProps & { onOpen: (order_no: string) => void }) {
  const [isUnfolded, setIsUnfolded] = useState(false);
  const rows = order.refund ?? [];
  if (rows.length === 0) return null;
  return (
    <>
      <Divider />
      {(isUnfolded ? rows : rows.slice(0, shortCount)).map(({ order_no, goods_num, order_status }) => (
        <Touch key={order_no} hitSlop={scaleSizeW(10)} onPress={() => onOpen(order_no)}>
          <Line>
            <Note color={colors.body} text={`售后单号：${order_no} | 数量：${goods_num ?? 0}`} />
            <Tag
              text={AfterSaleStatus(order_status)}
              tone={order_status < afterSaleStatus.completed ? 'warning' : 'grey'}
            />
          </Line>
        </Touch>
      ))}
      {rows.length > shortCount && (
        <View style={styles.centre}>
          <TextLink text={isUnfolded ? '点击收起' : '展开更多'} onPress={() => setIsUnfolded(!isUnfolded)} />
        </View>
      )}
    </>
  );
}

/** Cost and profit are for the owner and administrators. */
export function PriceCard({ order }: CardProps) {
  const received = ['实收金额', order.order_reality_price] as const;
  const cells: (readonly [string, Amount])[] = useBossAdmin()
    ? [['成本', order.cost], received, ['毛利', order.profit]]
    : [['零售总价', order.order_retail_price], ['同行总价', order.order_peer_price], received];
  return (
    <FactCard title="商品价格">
      <View style={styles.prices}>
        {cells.map(([label, fen]) => (
          <View key={label} style={styles.price}>
            <Price
              fen={fen ?? 0}
              kind={label === received[0] ? 'main' : 'plain'}
              size={ErpUtil.isHideLabel(fen, 8) ? 28 : 36}
            />
            <Text style={textStyles.caption}>{label}</Text>
          </View>
        ))}
      </View>
    </FactCard>
  );
}

export function ShipmentCard({ order: { express_no, ...order } }: CardProps) {
  return (
    <FactCard title="发货信息">
      <FactRow label="发货数量" value={order.express_goods_num} />
      <FactRow label="发货方式" value={ErpUtil.getExpressName(order.express_type)} />
      <FactRow
        label="物流单号"
        value={express_no}
        icon="copy"
        onPress={express_no ? () => copyText(express_no, '复制成功') : undefined}
      />
      <Thumbnails label="凭证图片" urls={commaList(order.express_image)} />
    </FactCard>
  );
}

/** Who sold it to whom, and the lock that it came from. */
export function SaleCards({ order, onSavePictures }: CardProps & { onSavePictures: (urls: string[]) => void }) {
  const kept = commaList(order.leave_bottom_img);
  const lock = order.reserve_order;
  return (
    <>
      <FactCard title="开单信息">
        <FactRow label="开单客户" value={order.c_name} />
        <FactRow label="销售途径" value={OrderSource(order.order_source)} />
        {order.order_source === channels.xianYu && <FactRow label="开单店铺" value={order.xianyu_shop?.shop_name} />}
        <FactRow label="销售员" value={order.sale_users?.staff_name} />
        <FactRow label="销售时间" value={ErpUtil.getDayFromTime(order.sales_time)} />
        {kept.length > 0 && (
          <Thumbnails label="留底图" urls={kept}>
            <TextLink icon="image-down" text="一键下载" onPress={() => onSavePictures(kept)} />
          </Thumbnails>
        )}
        <FactRow label="订单备注" value={order.remark} />
      </FactCard>
      {lock && (
        <FactCard title="锁单信息">
          <FactRow label="锁单备注" value={lock.remark} />
          <FactRow label="锁单员工" value={lock.reserve_user?.staff_name} />
          <FactRow label="锁单时间" value={lock.created_at} />
        </FactCard>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  centre: { alignItems: 'center' },
  prices: { flexDirection: 'row', paddingVertical: scaleSizeW(16) },
  price: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', gap: scaleSizeW(6) },
});
