/*
 * Loads one wanted style by id and shows its pictures and facts, with a way to offer goods for it
 * and, if the shop's warehouse has the same style, a way to look at them. The screen component
 * owns the record and the sharing; Order draws the loaded data and handles the buttons at the
 * bottom. Sharing needs both an order marked as external and at least one picture, from which the
 * thumbnail is made.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { isInFront, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { copyText } from '@/ui/share/link';
import { shareThumb } from '@/ui/share/picture';
import { isDevServer, shareCard } from '@/ui/share/wechat';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { getPurchaseFindDetail } from '../api';
import { Gallery } from '../item/Gallery';
import { shareButton } from '../lists/header';
import { hasSize, picturesOf } from '../procurement/rules';
import type { PurchaseFindOrder } from '../types';

const slogan = '高价回收，重金求购';

/** A style that the chain wants; a shop looks for it in its stock and offers it. */
export default function PurchaseFindDetail({ route }: ScreenProps<'PurchaseFindDetail'>) {
  const id = route.params?.id;
  const page = usePage();
  const order = useRecord({ ask: () => getPurchaseFindDetail({ id }), of: [id] });

  // The thumbnail has to be ready before the card can be built, so sharing is a chain of awaited
  // steps, run under useLockFn.
  const handleAction = useLockFn(async () => {
    // Before the order has loaded, or when it has no pictures, source is undefined and the tap
    // ends without a message.
    const [source] = order.data ? picturesOf(order.data) : [];
    if (!source) return;
    const thumb = await shareThumb(source);
    // Making the thumbnail takes time in which the user may have left; the share is dropped then
    // instead of opening over another page.
    if (!isInFront(page)) return;
    // Encoding keeps the id a single query value even if it contains characters such as & or =.
    const path = `pages/tradeShopDetail/findDetail?id=${encodeURIComponent(id)}`;
    await shareCard(
      'mini',
      { title: slogan, description: slogan, thumbImageUrl: thumb, webpageUrl: thumb, path },
      { test: isDevServer },
    );
  });

  // While the order loads, is_external is undefined and the comparison is false; spreading false
  // adds no props, so the share button appears only once an external order is there.
  return (
    <PageFrame title="回收" {...(order.data?.is_external === 1 && shareButton(handleAction))}>
      <RecordView record={order}>{(data) => <Order order={data} />}</RecordView>
    </PageFrame>
  );
}

/**
 * Rendered only with a loaded order, so it needs no check for missing data as a whole; the
 * platform item inside can still be absent, hence the optional chaining on each of its fields.
 */
function Order({ order }: { order: PurchaseFindOrder }) {
  const page = usePage();
  const { order_no, spu_id, platform_item: item } = order;
  // The conversion accepts a count given as text: "2" becomes 2 and passes, while a missing count
  // becomes NaN, which is not greater than 0. The result governs both the warehouse button and the
  // badge on the supply button.
  const hasSame = Number(order.erp_goods_count) > 0;
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <Gallery urls={picturesOf(order)} />
        <View style={card}>
          <Text style={styles.title}>{item?.title}</Text>
          <FactRow
            label="找款单号"
            value={
              order_no ? (
                <View style={styles.row}>
                  <Text style={textStyles.value}>{order_no}</Text>
                  <MainButton isSmall kind="outlined" title="复制" onPress={() => copyText(order_no, '复制成功')} />
                </View>
              ) : undefined
            }
          />
          <FactRow label="类目" value={item?.category?.name} />
          <FactRow label="品牌" value={item?.brand?.name} />
          <FactRow label="系列" value={item?.first_class_series?.name} />
          {hasSize(order) && <FactRow label="尺码" value={order.size} />}
          <FactRow label="开始时间" value={order.created_at} />
        </View>
      </ScrollView>
      <BottomBar style={styles.row}>
        {hasSame && (
          <MainButton
            kind="outlined"
            title="查看仓库同款"
            style={styles.button}
            onPress={() => skipPage(page, 'WarehouseGoodsList', { filterData: { spu_id: spu_id ?? null } })}
          />
        )}
        <View style={styles.button}>
          <MainButton
            title="我要供货"
            onPress={() => skipPage(page, 'PurchaseFindConnect', { category_id: item?.category_id })}
          />
          {hasSame && <Tag tone="danger" text="仓库有同款" style={styles.badge} />}
        </View>
      </BottomBar>
    </>
  );
}

/**
 * The badge is lifted partly above the supply button and ignores touches, so a tap on it still
 * reaches the button beneath. Both buttons share the row equally; without the warehouse button,
 * the supply button fills it.
 */
const styles = StyleSheet.create({
  content: { paddingBottom: scaleSizeW(24) },
  title: { ...textStyles.title, marginBottom: scaleSizeW(12) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  button: { flex: 1 },
  badge: { position: 'absolute', top: scaleSizeW(-20), right: 0, pointerEvents: 'none' },
});
