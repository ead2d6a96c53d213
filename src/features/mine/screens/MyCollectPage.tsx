import { StyleSheet, Text, View } from 'react-native';
import { formatPrice } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { coverOf } from '@/features/market/shared/goods';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { textStyles } from '@/ui/theme';
import { getCommercialCollectList } from '../api';
import type { CollectedGoods } from '../types';

/** The goods that the user has collected; each leads to its detail and its shop. */
export default function MyCollectPage() {
  const goods = usePager<CollectedGoods>({
    ask: getCommercialCollectList,
    // Goods of peers stand beside those of the chain, which may have the same ids.
    idOf: ({ stock_code }) => stock_code,
    end: 'empty',
  });
  return (
    <PageFrame title="我的收藏">
      <PagedList
        recycles
        pager={goods}
        contentContainerStyle={styles.list}
        empty={<EmptyUi3 url="star" msg="暂无收藏" />}
        renderItem={({ item }) => <GoodsRow goods={item} />}
      />
    </PageFrame>
  );
}

function GoodsRow({ goods }: { goods: CollectedGoods }) {
  const page = usePage();
  const { stock_code, shop_id } = goods;
  const open = () =>
    skipPage(page, goods.is_merchant_goods ? 'MyGoodsDetailView' : 'CommercialDetailView', { stock_code });
  return (
    <View style={card}>
      <Touch style={styles.row} onPress={open}>
        <ImagePre key={goods.id} url={coverOf(goods)} style={styles.picture} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={textStyles.value}>
            {goods.goods_title}
          </Text>
          <Price fen={goods.peer_price} sign="￥" format={formatPrice} />
        </View>
      </Touch>
      {Boolean(shop_id) && (
        <MainButton
          isSmall
          kind="outlined"
          title="去店铺"
          style={styles.shop}
          onPress={() => skipPage(page, 'ShopDetailPage', { shopId: shop_id })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: scaleSizeW(24) },
  row: { flexDirection: 'row', gap: scaleSizeW(24) },
  picture: { width: scaleSizeW(180), height: scaleSizeW(180), borderRadius: scaleSizeW(12) },
  texts: { flex: 1, justifyContent: 'space-between' },
  shop: { position: 'absolute', right: scaleSizeW(24), bottom: scaleSizeW(24) },
});
