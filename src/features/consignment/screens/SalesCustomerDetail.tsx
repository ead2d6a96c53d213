/*
 * Shows one customer's head line above that customer's goods, split by state tabs. The customer
 * record comes from the route and isn't fetched here; only its shop id goes into the requests for
 * rows and counts. A tap on an item opens the goods detail page in its desk form.
 */
import { StyleSheet, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { getDegree } from '@/erp/common/codes/getDegree';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { Tag } from '@/ui/text/Tag';
import { colors } from '@/ui/theme';
import { salesStockCountApi, salesStockListApi } from '../api';
import { CustomerLine } from '../desk/CustomerLine';
import { source } from '../desk/goods';
import { StateTabs } from '../parts/bars';
import { ConsignedCard, goodsStatusIcon, PriceLine } from '../parts/cards';
import { useStateList } from '../parts/useStateList';
import { goodsTabs } from '../rules';
import { type ConsignmentOrderGoods, consignedStatus, type GoodsCounts } from '../types';

/** What one shop has consigned with the desk, by state. */
export default function SalesCustomerDetail({ route: { params } }: ScreenProps<'SalesCustomerDetail'>) {
  // Without a customer record the id falls back to 0 and the head line is left out, but the list
  // is still set up with that 0.
  const shop_id = params?.info?.customer_shop_id ?? 0;
  const page = usePage();
  const { pager, counts, tabBar } = useStateList<ConsignmentOrderGoods, GoodsCounts>({
    tabs: goodsTabs,
    // shop_id and source come after the spread, so they win over fields of the same name in the
    // query.
    ask: (query) => salesStockListApi({ ...query, shop_id, source }),
    // Takes nothing from the list's query, so the figures on the tabs stay those of the shop
    // whichever tab is open.
    count: () => salesStockCountApi({ shop_id }),
  });
  // The tab figures sit one level down, in status_count. An item without a degree gets a fixed
  // note saying that its grade is missing, as getDegree is called only with a value.
  return (
    <PageFrame title="客户详情">
      {params?.info && (
        <View style={styles.head}>
          <CustomerLine customer={params.info} />
        </View>
      )}
      <StateTabs {...tabBar} counts={counts.status_count} />
      <PagedList
        recycles
        pager={pager}
        renderItem={({ item }) => (
          <ConsignedCard
            label="内部编码："
            code={item.plessa_stock_code}
            end={item.status === consignedStatus.onSale && <Tag text={item.status_text} />}
            goods={item}
            stamp={goodsStatusIcon[item.status]}
            onPress={() => skipPage(page, 'ConsignmentGoodsDetail', { id: item.id, isDesk: true })}
          >
            <PriceLine fen={item.settle_price} note={item.degree ? getDegree(item.degree) : '级别缺失'} />
          </ConsignedCard>
        )}
      />
    </PageFrame>
  );
}

/**
 * The head line stands outside the list, so it stays in place while the goods scroll.
 */
const styles = StyleSheet.create({ head: { padding: scaleSizeW(24), backgroundColor: colors.card } });
