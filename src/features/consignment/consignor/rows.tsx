import { Text, View } from 'react-native';
import { getLevel } from '@/core/format/price';
import { getDegree } from '@/erp/common/codes/getDegree';
import { Caption, cardStyles, GoodsBlock, Sum } from '@/erp/common/list/cardParts';
import { chipRow } from '@/ui/form/Chip';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { type ConsignorGoods, consignorStatus } from '../types';

const stateOf = ({ status }: ConsignorGoods, onSale: string) => ['', onSale, '已退回', '已售出'][status];

/** A consigned item with its selling price and all its accessories. */
export const ConsignItemGoodsUi = ({ item }: { item: ConsignorGoods }) => (
  <View style={cardStyles.card}>
    <GoodsBlock pictures={item.front_pic} title={item.goods_title}>
      <View style={cardStyles.line}>
        <Caption>入库时间:{item.created_at}</Caption>
        <Tag
          text={stateOf(item, '寄卖中')}
          tone={item.status === consignorStatus.onSale ? 'accent' : 'grey'}
          style={cardStyles.end}
        />
      </View>
    </GoodsBlock>
    <View style={[chipRow, { alignItems: 'center', justifyContent: 'space-between' }]}>
      <Tag text={item.degree ? getDegree(item.degree) : '级别缺失'} tone="warning" />
      <Text style={textStyles.caption}>
        售价: <Sum fen={item.retail_price} size={28} />
      </Text>
      <Text style={textStyles.caption}>
        寄卖到手价: <Sum fen={item.actual_price} size={28} />
      </Text>
    </View>
    {Boolean(item.accessories?.length) && (
      <View style={[cardStyles.foot, { flexWrap: 'wrap' }]}>
        {item.accessories?.map(({ parts_name }, index) => (
          <Tag key={index} text={parts_name} tone="grey" />
        ))}
      </View>
    )}
  </View>
);

/** The same without the selling price, and with four accessories at most. */
export const ShopListRow = ({ item }: { item: ConsignorGoods }) => (
  <View style={cardStyles.card}>
    <GoodsBlock pictures={item.front_pic} title={item.goods_title}>
      <View style={chipRow}>
        <Tag text={stateOf(item, '在架')} tone={item.status === consignorStatus.onSale ? 'warning' : 'success'} />
        <Tag text={getLevel(item.degree)} tone="warning" />
        {item.accessories?.slice(0, 4).map(({ parts_name }, index) => (
          <Tag key={index} text={parts_name} />
        ))}
      </View>
    </GoodsBlock>
    <View style={cardStyles.foot}>
      <Caption>入库时间：{item.created_at}</Caption>
      <Text style={[textStyles.caption, { marginLeft: 'auto' }]}>
        寄卖到手价 <Sum fen={item.actual_price} sign="¥" size={28} />
      </Text>
    </View>
  </View>
);
