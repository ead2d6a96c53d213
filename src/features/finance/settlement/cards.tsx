/*
 * Draws the parts of a consignment line that several pages share: the goods block, and the
 * sentence with its piece count and total. Both take the same record, but the caller says which
 * reading applies, through `place` for the goods and `isDue` for the sum.
 */
import { Text, View } from 'react-native';
import { GoodClass } from '@/core/grades';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { Caption, cardStyles, GoodsBlock, Sum } from '@/erp/common/list/cardParts';
import { Tag } from '@/ui/text/Tag';
import type { ConsignSettleRecord } from '../types';

interface ConsignGoodsProps {
  item: ConsignSettleRecord;
  canSeeCost: boolean;
  place: 'list' | 'picker' | 'note';
}

/** The goods of a consignment line; which facts it shows depends on where it stands. */
export function ConsignGoods({ item, canSeeCost, place }: ConsignGoodsProps) {
  const isOnNote = place === 'note';
  // `??` replaces only null and undefined, so a real grade 0 stays 0. A missing grade counts as 0
  // in the picker, but as -1 on a note, where it must not pass for grade 0.
  const degree = item.goods_degree ?? (isOnNote ? -1 : 0);
  return (
    <GoodsBlock
      pictures={item.front_pic}
      title={item.goods_title}
      num={isOnNote ? item.num : item.goods_num}
      side={192}
    >
      <View style={cardStyles.line}>
        <Tag text={ErpUtil.getGoodsType(item.goods_type)} tone="warning" />
        {place !== 'list' && <Tag text={GoodClass[degree]} />}
        {!isOnNote && <Tag text={ErpUtil.getGoodsSource(item.goods_source)} />}
      </View>
      <View style={cardStyles.line}>
        {!isOnNote && <Caption>客户：{item.c_name}</Caption>}
        {canSeeCost && (
          <View style={cardStyles.end}>
            <Caption>
              成本：
              <Sum fen={item.cost_price} size={26} kind="plain" />
            </Caption>
          </View>
        )}
      </View>
    </GoodsBlock>
  );
}

/**
 * `isDue` switches wording and amount together, so the two can't disagree. With `cost_price` 45000
 * and `amount` 44000, a due line shows the 45000 fen still to pay and a settled one the 44000 fen
 * paid.
 */
export const ConsignSum = ({ item, isDue }: { item: ConsignSettleRecord; isDue: boolean }) => (
  <Text style={cardStyles.total}>
    共{item.goods_num}件商品，{isDue ? '需' : '已'}结款：
    <Sum fen={isDue ? item.cost_price : item.amount} />
  </Text>
);
