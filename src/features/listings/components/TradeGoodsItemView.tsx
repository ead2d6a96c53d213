import { StyleSheet, Text, View } from 'react-native';
import { shelfStatus } from '@/core/codes/goods';
import { scaleSizeW } from '@/core/screen';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { CodeLine } from '@/erp/common/goodsList/GoodsRows';
import { AmountText, Divider, Line, OrderCard } from '@/erp/common/order/OrderBlocks';
import { coverOf } from '@/features/market/shared/goods';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import type { TradeListingItem } from '../types';

interface TradeGoodsItemViewProps {
  item: TradeListingItem;
  onTapLight: () => unknown;
  onTapIdentify: () => void;
  onTapDelete: () => void;
}

/** One of the shop's goods on the market, with what the seller can do to it. */
export function TradeGoodsItemView({ item, onTapLight, onTapIdentify, onTapDelete }: TradeGoodsItemViewProps) {
  const service = ['', '图片鉴定', '实物鉴定'][item.give_ident_appraisal ?? 0];
  const isInspected = item.is_physical === 1;
  return (
    <OrderCard>
      <CodeLine goods={item}>
        {item.goods_status_v2 === shelfStatus.on && <Text style={[styles.state, styles.listed]}>已上架</Text>}
        {item.goods_status_v2 === shelfStatus.off && <Text style={styles.state}>已下架</Text>}
      </CodeLine>
      <View style={styles.goods}>
        <ImagePre url={coverOf(item)} style={styles.picture} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.title}>
            {item.goods_title}
          </Text>
          <Line>
            <Tag text={ErpUtil.getGoodsType(item.goods_type)} />
            <Text style={textStyles.caption}>共{item.available_stock_num ?? 0}件</Text>
          </Line>
          <Text numberOfLines={1} style={textStyles.caption}>
            仓库： {item.warehouse?.name}
          </Text>
          <Text style={textStyles.caption}>同步时间： {ErpUtil.getDayFromTime(item.created_at)}</Text>
        </View>
      </View>
      <Line>
        <View style={styles.group}>
          {Boolean(service || isInspected) && <Text style={textStyles.caption}>服务:</Text>}
          {isInspected && <Tag text="已验货" tone="success" />}
          <Tag text={service} tone="warning" />
        </View>
        <AmountText words="同行价:" fen={item.peer_price ?? 0} />
      </Line>
      <Divider />
      <View style={[styles.group, styles.buttons]}>
        {item.trade_status === 1 && <MainButton isSmall kind="outlined" title="擦亮" onPress={onTapLight} />}
        <MainButton isSmall kind="outlined" title="鉴定服务" onPress={onTapIdentify} />
        <MainButton isSmall kind="outlined" title="删除" onPress={onTapDelete} />
      </View>
    </OrderCard>
  );
}

const styles = StyleSheet.create({
  state: { color: colors.caption, fontSize: scaleSizeW(26) },
  listed: { color: colors.warning },
  goods: { flexDirection: 'row', gap: scaleSizeW(20) },
  picture: { width: scaleSizeW(200), height: scaleSizeW(200), borderRadius: scaleSizeW(12) },
  texts: { flex: 1, justifyContent: 'space-between', gap: scaleSizeW(6) },
  title: { ...textStyles.value, fontWeight: '500' },
  group: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  buttons: { justifyContent: 'flex-end', gap: scaleSizeW(16) },
});
