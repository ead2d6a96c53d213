import { StyleSheet, Text } from 'react-native';
import { formatPrice } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Caption } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getConsignmentGoodsList, getConsignmentGoodsListCount } from '../api';
import { StateTabs } from '../parts/bars';
import { ConsignedCard, goodsStatusIcon, PriceLine } from '../parts/cards';
import { DeliveryGoodsFilter } from '../parts/filters';
import { asPage, useStateList } from '../parts/useStateList';
import { goodsTabs } from '../rules';
import { type ConsignmentOrderGoods, consignedStatus, type GoodsCounts } from '../types';

/** All goods that the chain holds or held for the shop, by state. */
export default function ConsignmentGoodsList() {
  const page = usePage();
  const { pager, counts, tabBar, search, drawer } = useStateList<ConsignmentOrderGoods, GoodsCounts>({
    tabs: goodsTabs,
    takesTyped: true,
    clearsQuietly: true,
    ask: (query) => asPage(getConsignmentGoodsList(query)),
    count: (conditions) => getConsignmentGoodsListCount(conditions),
    countsEachPage: true,
  });

  const hasCounts = Object.keys(counts).length > 0;

  return (
    <PageFrame title="寄卖商品">
      <StateTabs {...tabBar} counts={counts.status_count} />
      <SearchView {...search} placeholder="搜索编码、商品名称" />
      <Text style={styles.total}>
        合计金额：
        <Price fen={hasCounts ? (counts.total_cost_price ?? 0) : undefined} format={formatPrice} />
      </Text>
      <PagedList
        recycles
        pager={pager}
        renderItem={({ item }) => (
          <ConsignedCard
            label="编码："
            code={item.stock_code}
            successToast="复制成功！"
            end={
              item.status === consignedStatus.onSale ? (
                <Tag text={item.status_text} />
              ) : (
                item.status === consignedStatus.settled && <Caption>{item.payment_time}</Caption>
              )
            }
            goods={item}
            stamp={goodsStatusIcon[item.status]}
            onPress={() => skipPage(page, 'ConsignmentGoodsDetail', { id: item.id })}
          >
            <PriceLine isPlain fen={item.plessa_cost_price} />
          </ConsignedCard>
        )}
      />
      <DeliveryGoodsFilter {...drawer} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  total: {
    ...textStyles.label,
    paddingHorizontal: scaleSizeW(24),
    paddingBottom: scaleSizeW(16),
    backgroundColor: colors.card,
  },
});
