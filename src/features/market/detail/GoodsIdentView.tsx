/*
 * Shows which authentication belongs to goods, as a tappable bar that opens an explanation. Four
 * constant badges hold the texts, and givenWith picks the one that comes with the goods.
 * GoodsIdentView draws that badge, while IdentSupportView steps in when there is none and asks the
 * server whether the brand can be authenticated on order. Both end in IdentBar, which tells the
 * badges apart by identity and by their openType.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { getIfBrandSupportIdentify } from '@/features/identify/api';
import { IdenExplainDialog } from '@/features/identify/shared/IdenExplainDialog';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { useRecord } from '@/ui/page/useRecord';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { TradeGoodsItem } from '../types';

const inspected = {
  icon: 'badge-check',
  caption: '已验货',
  title: '符合正品工艺',
  text: '该商品已由平台鉴定中心完成实物鉴定，结论为符合正品工艺。发货前会挂上鉴定扣，发货后可在订单中查看鉴定报告，无需另付鉴定费。',
} as const;
/**
 * openType marks the badges explained by IdenExplainDialog. Those without it carry their own text
 * for the plain sheet.
 */
const inHand = { icon: 'microscope', caption: '赠送实物鉴定', title: '实物鉴定服务说明', openType: 2 } as const;
const byPhotos = { icon: 'camera', caption: '赠送图片鉴定', title: '在线鉴定服务说明', openType: 1 } as const;
const supported = {
  icon: 'shield-check',
  caption: '支持鉴定',
  title: '支持鉴定',
  text: '该商品的品牌在平台的鉴定范围内。下单时可以选购鉴定服务，由平台鉴定师出具鉴定结论。',
} as const;

/**
 * The order is the rank: goods already inspected show that badge even if ident_type is 1 as well,
 * and a physical check goes before one by photos. Undefined means nothing comes with the goods.
 */
const givenWith = (goods: TradeGoodsItem) =>
  goods.is_physical ? inspected : goods.ident_type_detection ? inHand : goods.ident_type === 1 ? byPhotos : undefined;

/** The bar that says which authentication the goods have or come with, and explains it on a tap. */
export function GoodsIdentView({ goods }: { goods: TradeGoodsItem }) {
  const badge = givenWith(goods);
  return badge ? <IdentBar badge={badge} /> : null;
}

/**
 * The same for goods that can be authenticated on order, which is known late: the bar has its place beside the buttons, and
 * pushes nothing away.
 */
export function IdentSupportView({ goods, isOwn }: { goods: TradeGoodsItem; isOwn: boolean }) {
  const { category_id, brand_id } = goods;
  // There is no request when a badge is already given, so the two bars never show together, nor
  // when the category or brand id is missing or 0. Either of the two result flags is enough for
  // the bar.
  const support = useRecord({
    ask:
      !givenWith(goods) && category_id && brand_id
        ? () => getIfBrandSupportIdentify({ category_id, brand_id })
        : undefined,
    of: [category_id, brand_id],
    isQuiet: true,
  }).data;
  return (
    <View style={styles.beside}>
      {Boolean(support?.result || support?.result_detection) && (
        <IdentBar badge={supported} hasMore={!isOwn} style={styles.low} />
      )}
    </View>
  );
}

interface IdentBarProps {
  badge: typeof inspected | typeof inHand | typeof byPhotos | typeof supported;
  /** The explanation leads on to the service. */
  hasMore?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * Compares badges with the constants themselves, so callers must pass those objects: a copy of
 * supported would gain the extra '详情' text.
 */
function IdentBar({ badge, hasMore, style }: IdentBarProps) {
  const page = usePage();
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  // Closes the sheet first, so it is not still open when the user returns from the description
  // page.
  const learnMore = () => {
    close();
    skipPage(page, 'IdentifyDescribe');
  };
  return (
    <>
      <Touch hitSlop={scaleSizeW(8)} style={[styles.bar, style]} onPress={() => setIsOpen(true)}>
        <Icon name={badge.icon} size={36} color={colors.warning} />
        <Text numberOfLines={1} style={styles.caption}>
          {badge.caption}
        </Text>
        {badge !== supported && <Text style={styles.more}>{badge === inspected ? badge.title : '详情'}</Text>}
        <Icon name="chevron-right" size={28} color={colors.warning} />
      </Touch>
      {'openType' in badge ? (
        <IdenExplainDialog visible={isOpen} openType={badge.openType} title={badge.title} close={close} />
      ) : (
        <CustomModal visible={isOpen} title={badge.title} onRequestClose={close}>
          <View style={styles.sheet}>
            <Text style={styles.text}>{badge.text}</Text>
            {hasMore && <MainButton title="了解鉴定服务" onPress={learnMore} />}
          </View>
        </CustomModal>
      )}
    </>
  );
}

/**
 * The caption takes the free width of the bar, which moves the remaining text and the arrow to its
 * right end.
 */
const styles = StyleSheet.create({
  beside: { flex: 1 },
  // As high as the buttons.
  low: { height: scaleSizeW(64) },
  bar: {
    height: scaleSizeW(80),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(8),
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.warningSoft,
  },
  caption: { flex: 1, color: '#9A4413', fontSize: scaleSizeW(26), fontWeight: 'bold' },
  more: { color: colors.warning, fontSize: scaleSizeW(24) },
  sheet: { gap: scaleSizeW(40), padding: scaleSizeW(32) },
  text: { ...textStyles.label, lineHeight: scaleSizeW(44) },
});
