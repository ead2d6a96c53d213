/*
 * Draws one goods line of a settlement form and keeps no state of its own. Typed text leaves
 * through `onChangePrice` and returns as `item.amount`, so the parent owns the amount and the
 * error under it. The quantity shown is `goods_num` less `num`, either counting as 0 when absent:
 * 5 and 2 give 3.
 */
import { View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { Caption, cardStyles, GoodsBlock, Sum } from '@/erp/common/list/cardParts';
import type { ConsignSettleRecord } from '@/features/finance/types';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors } from '@/ui/theme';
import { InputBox, RowError } from './formParts';

/**
 * The two money values differ in unit: `cost_price` stays in fen, while `amount` is text in yuan,
 * so 1900 and "19" are the same sum.
 */
interface GoodsItemView3Props {
  /** `amount` is yuan, as typed. */
  item: Omit<ConsignSettleRecord, 'amount'> & { amount: string; error?: string };
  /**
   * Gets the raw text: `isWhole` picks the keypad and the length of seven, but checks no
   * characters.
   */
  onChangePrice: (text: string) => void;
  /**
   * The parent binds this to its row.
   */
  onTapDel: () => void;
}

/** A goods line of the settlement form, with the amount that is paid for it. */
export const GoodsItemView3 = ({ item, onChangePrice, onTapDel }: GoodsItemView3Props) => (
  <>
    <View style={cardStyles.foot}>
      <Caption>编码：{item.goods_stock_code}</Caption>
      <View style={cardStyles.end}>
        <Caption>结款数量：{(item.goods_num ?? 0) - (item.num ?? 0)}</Caption>
        <Touch label={`移除${item.goods_stock_code}`} hitSlop={scaleSizeW(22)} onPress={onTapDel}>
          <Icon name="circle-x" size={36} color={colors.caption} />
        </Touch>
      </View>
    </View>
    <GoodsBlock pictures={item.front_pic} title={item.goods_title}>
      <View style={cardStyles.line}>
        <Tag text={ErpUtil.getGoodsType(item.goods_type)} tone="warning" />
        <Tag text={ErpUtil.getGoodsSource(item.goods_source)} />
      </View>
    </GoodsBlock>
    <View style={cardStyles.line}>
      <Caption>
        成本 <Sum fen={item.cost_price} sign="¥" size={28} kind="plain" />
      </Caption>
      <View style={cardStyles.end}>
        <InputBox
          isWhole
          label="合计结款"
          name={item.goods_stock_code}
          value={item.amount}
          onChangeText={onChangePrice}
        />
      </View>
    </View>
    <RowError text={item.error} />
  </>
);
