/*
 * Draws the detail line of an order as a goods block, with the variant, booth and dates in the
 * caption and the kind, unit price and count below.
 */
import { Text, View } from 'react-native';
import { Caption, cardStyles, GoodsBlock } from '@/erp/common/list/cardParts';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import type { ExhibitionOrder } from '../types';
import { boothAndDates, kindName } from './rules';

/** What an order bought. */
export function BoughtLine({ order }: { order: ExhibitionOrder }) {
  // An order without its detail still renders, with a count of 1.
  const {
    front_pic,
    title,
    spec_value,
    exh_type,
    unit_price,
    sku_count = 1,
  } = order.merchantExhibitionOrderDetail ?? {};
  // Empty parts are dropped before joining, so no stray colon appears without a booth or dates.
  return (
    <GoodsBlock pictures={front_pic} title={title}>
      <Text style={textStyles.caption}>{[spec_value, boothAndDates(order)].filter(Boolean).join(':')}</Text>
      <View style={cardStyles.line}>
        <Tag text={kindName(exh_type)} />
        <View style={cardStyles.end}>
          <Price fen={unit_price} kind="plain" size={28} />
          <Caption>x{sku_count}</Caption>
        </View>
      </View>
    </GoodsBlock>
  );
}
