import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import type { GoodsCard, ProductCard, ServiceOrderCard } from '../types';

const plainAddress = (url?: string) => url?.split('?x-oss-process')[0];

/** Goods in a chat: picture, title, and the price or the bid. */
export function GoodsFacts({ card }: { card: GoodsCard | ProductCard }) {
  const isBid = card.cmd === 'product_card';
  return (
    <View style={styles.row}>
      <ImagePre url={plainAddress(isBid ? card.img : card.fontPic)} style={styles.picture} />
      <View style={styles.facts}>
        <Text numberOfLines={2} style={styles.title}>
          {card.title}
        </Text>
        <View style={styles.line}>
          {Boolean(card.price) && (
            <Text numberOfLines={1} style={styles.price}>
              <Text style={styles.yuan}>{isBid && '出价 '}¥</Text>
              {card.price}
            </Text>
          )}
          <Text numberOfLines={1} style={styles.note}>
            {isBid ? card.peerPrice && `标价 ¥${card.peerPrice}` : card.degree}
          </Text>
        </View>
      </View>
    </View>
  );
}

export const TradeFacts = ({ order_no }: { order_no: string }) => (
  <View style={styles.row}>
    <View style={styles.sign}>
      <Icon name="shopping-bag" color={colors.accent} />
    </View>
    <View style={styles.facts}>
      <Text style={styles.title}>交易订单</Text>
      <Text numberOfLines={1} style={styles.note}>
        {order_no}
      </Text>
    </View>
    <Icon name="chevron-right" size={32} color={colors.hint} />
  </View>
);

/** An authentication order, before and after it is sent to customer service. */
export const OrderFacts = ({ order }: { order: ServiceOrderCard }) => (
  <View style={styles.order}>
    <View style={styles.head}>
      <Text style={styles.number}>鉴定订单编号：{order.order_id}</Text>
      <Text style={styles.status}>{order.status}</Text>
    </View>
    <View style={styles.row}>
      <ImagePre url={plainAddress(order.image)} style={styles.picture} />
      <View style={styles.facts}>
        <Text numberOfLines={1} style={styles.title}>
          {order.brand_name}
        </Text>
        <View style={styles.line}>
          {order.category_name ? <Tag text={order.category_name} tone="grey" /> : null}
          <Text numberOfLines={1} style={styles.note}>
            {order.shape}
          </Text>
        </View>
        <View style={styles.customer}>
          <Text numberOfLines={1} style={styles.note}>
            客户昵称:{order.nick_name}
          </Text>
          <Text numberOfLines={1} style={styles.note}>
            手机号:{order.phone}
          </Text>
        </View>
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  picture: { width: scaleSizeW(124), height: scaleSizeW(124), borderRadius: scaleSizeW(10) },
  sign: { padding: scaleSizeW(20), borderRadius: scaleSizeW(16), backgroundColor: colors.accentSoft },
  facts: { flex: 1, gap: scaleSizeW(8) },
  title: { color: colors.text, fontSize: scaleSizeW(26), lineHeight: scaleSizeW(36) },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: scaleSizeW(12) },
  yuan: { fontSize: scaleSizeW(22) },
  price: { color: colors.price, fontSize: scaleSizeW(28), fontWeight: 'bold' },
  note: { flexShrink: 1, color: colors.caption, fontSize: scaleSizeW(22) },
  order: { gap: scaleSizeW(20) },
  head: { flexDirection: 'row', gap: scaleSizeW(12) },
  number: { ...textStyles.caption, flex: 1, color: colors.body },
  status: { ...textStyles.caption, color: colors.warning },
  customer: { flexDirection: 'row', flexWrap: 'wrap', columnGap: scaleSizeW(20) },
});
