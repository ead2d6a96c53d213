import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { isHiddenPrice, yuanToFen } from '@/core/format/price';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { Caption, cardStyles } from '@/erp/common/list/cardParts';
import { scrolledCards } from '@/erp/common/order/DetailFrame';
import type { GoodsDetail } from '@/features/goods/types';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card, thread } from '@/ui/styles';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { type GoodsMovementRecord, goodsMovementRecordList } from '../api';
import { RetailCard, TypeTag } from '../shared/cards';
import type { TransitGoodsRow } from '../types';

/** Where the pieces of one goods item have gone, as a time line. */
export default function GoodsMoveRecord({ route }: ScreenProps<'GoodsMoveRecord'>) {
  const goods: (GoodsDetail & Pick<TransitGoodsRow, 'transit_days'>) | undefined = route.params?.goods_detail;
  const record = useRecord({
    ask: goods && (() => goodsMovementRecordList({ goods_code: goods.goods_code })),
    blank: {},
  });
  return (
    <PageFrame title="流转记录">
      <ScrollView contentContainerStyle={scrolledCards}>
        {goods && (
          <RetailCard
            goods={{ ...goods, retail_price: isHiddenPrice(goods.retail_price) ? '-' : yuanToFen(goods.retail_price) }}
            corner={
              <>
                <TypeTag type={goods.goods_type} />
                <Tag text={String(goods.transit_days || '')} tone="accent" />
              </>
            }
          />
        )}
        <View style={card}>
          <RecordView isSmall record={record}>
            {({ list }) =>
              list?.length ? (
                list.map((step, index) => <Step key={index} step={step} isLast={index === list.length - 1} />)
              ) : (
                <EmptyUi3 msg="暂无流转记录" top={24} />
              )
            }
          </RecordView>
        </View>
      </ScrollView>
    </PageFrame>
  );
}

const Step = ({ step, isLast }: { step: GoodsMovementRecord; isLast: boolean }) => (
  <View style={styles.step}>
    <View style={styles.rail}>
      <View style={styles.dot} />
      {!isLast && <View style={styles.thread} />}
    </View>
    <View style={[styles.texts, !isLast && styles.spaced]}>
      <View style={cardStyles.line}>
        <Caption>{step.created_at}</Caption>
        <Text style={[textStyles.value, { color: step.movement_type?.type === 2 ? colors.success : colors.accent }]}>
          {step.movement_type?.description}
        </Text>
      </View>
      <View style={styles.box}>
        <Text numberOfLines={1} style={styles.half}>
          仓库：{step.warehouse?.name}
        </Text>
        <Text numberOfLines={1} style={styles.half}>
          申请人：{step.apply_staff?.staff_name}
        </Text>
        <Caption>操作人：{step.handle_staff?.staff_name}</Caption>
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  step: { flexDirection: 'row', gap: scaleSizeW(20) },
  rail: { alignItems: 'center', gap: scaleSizeW(12), paddingTop: scaleSizeW(12) },
  dot: { width: scaleSizeW(16), height: scaleSizeW(16), borderRadius: scaleSizeW(8), backgroundColor: colors.accent },
  thread,
  texts: { flex: 1, gap: scaleSizeW(12) },
  spaced: { paddingBottom: scaleSizeW(28) },
  box: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: scaleSizeW(8),
    padding: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.page,
  },
  half: { ...textStyles.caption, width: '50%' },
});
