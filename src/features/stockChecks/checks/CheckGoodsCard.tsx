import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Caption, cardStyles, GoodsBlock, NumberLine, OpeningCard } from '@/erp/common/list/cardParts';
import { Tag } from '@/ui/text/Tag';
import { colors } from '@/ui/theme';
import { countedStatus, type StockCheckGoods } from '../types';

interface CheckGoodsCardProps {
  goods: StockCheckGoods;
  /** How its counting ended; left out before. */
  outcome?: number;
  onPress: () => void;
  /** Its buttons. */
  children?: ReactNode;
}

/** A goods item of a stock check. */
export const CheckGoodsCard = ({ goods, outcome, onPress, children }: CheckGoodsCardProps) => (
  <OpeningCard onPress={onPress}>
    <NumberLine label="编码：" number={goods.stock_code} successToast="复制成功！">
      <Tag text={goods.warehouse_name} style={styles.house} />
      {outcome === countedStatus.even && <Tag text="盘平" tone="success" />}
      {outcome === countedStatus.loss && <Tag text="盘亏" tone="danger" />}
    </NumberLine>
    {Boolean(goods.remark) && <Caption>备注：{goods.remark}</Caption>}
    <GoodsBlock pictures={goods.front_pic} title={goods.goods_title}>
      <View style={styles.figures}>
        <Caption>总数：{goods.stock_num}</Caption>
        {outcome && (
          <>
            <Caption>盘平：{goods.exist_num}</Caption>
            <Caption>
              盘亏：
              <Text style={{ color: goods.not_exist_num ? colors.danger : colors.accent }}>{goods.not_exist_num}</Text>
            </Caption>
          </>
        )}
      </View>
    </GoodsBlock>
    {children && <View style={cardStyles.end}>{children}</View>}
  </OpeningCard>
);

const styles = StyleSheet.create({
  house: { flexShrink: 1 },
  figures: { flexDirection: 'row', gap: scaleSizeW(32) },
});
