import { StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { SavedSheet } from '@/features/identifyOrders/shared/SavedSheet';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { FactRow } from '@/ui/text/FactRow';
import { colors, textStyles } from '@/ui/theme';
import { priceEstimateDetailData } from '../api';
import { hasPrice, photosOf, priceText, spacedGrade } from '../order/rules';
import type { PriceEstimateOrder } from '../types';

const notes = [
  '• 本次估价可能会因商品图片呈现的不完整，导致与实际商品价格存在些许误差',
  '• 图片越完整，估价越精准，请仔细检查是否呈现了商品全部瑕疵、配件等精准估价必备信息',
  '• 估价结果仅供参考，不作为平台兜底回收价格，如需回收，请联系回收专员确认',
];

/** The result of an estimate as a letter, which can be saved to the album. */
export default function Pricetificationresult({ route }: ScreenProps<'Pricetificationresult'>) {
  const order_id = route.params?.order_num;
  const order = useRecord({ ask: order_id ? () => priceEstimateDetailData({ order_id }) : undefined, of: [order_id] });
  return (
    <PageFrame title="估价告知书">
      <RecordView record={order}>{(data) => <Letter order={data} />}</RecordView>
    </PageFrame>
  );
}

function Letter({ order }: { order: PriceEstimateOrder }) {
  const item = order.valuation_merchant ?? {};
  const photos = photosOf(item).slice(0, 3);
  const isRefused = Boolean(item.type) && !hasPrice(item);
  return (
    <SavedSheet pictures={photos}>
      <View style={styles.letter}>
        <View style={styles.head}>
          <Icon
            name={isRefused ? 'circle-exclamation-point' : 'file-badge'}
            size={88}
            color={colors.accent}
            strokeWidth={1.5}
          />
          <Text style={textStyles.title}>Velquor 估价告知书</Text>
          {Boolean(item.type) && <Text style={styles.price}>{isRefused ? '无法估价' : priceText(item)}</Text>}
        </View>
        <View style={layout.row}>
          {photos.map((url, index) => (
            <ImagePre key={`${index}-${url}`} url={url} style={styles.photo} />
          ))}
        </View>
        <View>
          {Boolean(item.brand_id) && <FactRow label="品牌" value={item.brand?.name} />}
          <FactRow label="品类" value={item.category?.name || '箱包'} />
          <FactRow label="成色" value={spacedGrade(item.degree)} />
          {Boolean(item.accessories) && <FactRow label="配件" value={item.accessories} />}
          <FactRow label="订单编号" value={order.order_number} />
          <FactRow label="下单时间" value={order.created_at?.slice(0, 10)} />
        </View>
        {isRefused && (
          <Text numberOfLines={2} style={textStyles.label}>
            原因：{item.valuation_reason}
          </Text>
        )}
        {isRefused && Boolean(item.tips) && (
          <Text numberOfLines={3} style={textStyles.label}>
            温馨提示：{item.tips}
          </Text>
        )}
        {notes.map((note) => (
          <Text key={note} numberOfLines={2} style={textStyles.caption}>
            {note}
          </Text>
        ))}
      </View>
    </SavedSheet>
  );
}

const styles = StyleSheet.create({
  letter: { ...layout.card, padding: scaleSizeW(32), borderWidth: scaleSizeW(6), borderColor: colors.accentSoft },
  head: { alignItems: 'center', gap: scaleSizeW(12), paddingVertical: scaleSizeW(16) },
  price: { ...textStyles.title, color: colors.price, fontSize: scaleSizeW(48) },
  photo: { width: scaleSizeW(196), height: scaleSizeW(196), borderRadius: scaleSizeW(12) },
});
