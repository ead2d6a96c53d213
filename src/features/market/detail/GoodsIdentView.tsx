import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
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
const inHand = { icon: 'microscope', caption: '赠送实物鉴定', title: '实物鉴定服务说明', openType: 2 } as const;
const byPhotos = { icon: 'camera', caption: '赠送图片鉴定', title: '在线鉴定服务说明', openType: 1 } as const;
const supported = {
  icon: 'shield-check',
  caption: '支持鉴定',
  title: '支持鉴定',
  text: '该商品的品牌在平台的鉴定范围内。下单时可以选购鉴定服务，由平台鉴定师出具鉴定结论。',
} as const;

/** The bar that says how the goods are authenticated, and explains that on a tap; nothing where they can't be. */
export function GoodsIdentView({ goods, isOwn }: { goods: TradeGoodsItem; isOwn: boolean }) {
  const { category_id, brand_id } = goods;
  const page = usePage();
  const [isOpen, setIsOpen] = useState(false);
  const given = goods.is_physical
    ? inspected
    : goods.ident_type_detection
      ? inHand
      : goods.ident_type === 1 && byPhotos;
  const support = useRecord({
    ask: !given && category_id && brand_id ? () => getIfBrandSupportIdentify({ category_id, brand_id }) : undefined,
    of: [category_id, brand_id, !given],
    isQuiet: true,
  }).data;
  const badge = given || (support?.result || support?.result_detection ? supported : undefined);
  if (!badge) return null;

  const close = () => setIsOpen(false);
  const learnMore = () => {
    close();
    skipPage(page, 'IdentifyDescribe');
  };
  return (
    <>
      <Touch style={styles.bar} onPress={() => setIsOpen(true)}>
        <Icon name={badge.icon} size={36} color={colors.warning} />
        <Text style={styles.caption}>{badge.caption}</Text>
        <Text style={styles.more}>{badge === inspected ? badge.title : '详情'}</Text>
        <Icon name="chevron-right" size={28} color={colors.warning} />
      </Touch>
      {'openType' in badge ? (
        <IdenExplainDialog visible={isOpen} openType={badge.openType} title={badge.title} close={close} />
      ) : (
        <CustomModal visible={isOpen} title={badge.title} onRequestClose={close}>
          <View style={styles.sheet}>
            <Text style={styles.text}>{badge.text}</Text>
            {badge === supported && !isOwn && <MainButton title="了解鉴定服务" onPress={learnMore} />}
          </View>
        </CustomModal>
      )}
    </>
  );
}

const styles = StyleSheet.create({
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
