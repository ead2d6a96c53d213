/*
 * Lists the styles the chain wants to buy and narrows them by category tab, urgency, filter mask,
 * search words or a photo. All these inputs write to one query object through change, which also
 * empties the rows and reloads, so none of them should set the query directly. The filter mask
 * keeps a selection of its own and has to be told when a tab changes the category. A photo is
 * first turned into a list of style ids by recognition, and these ids then act as one more field
 * of the query.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { buildSettings, isDebug } from '@/core/config';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { categoryList } from '@/erp/common/codes/erpGoodsConstants';
import { type FilterRef, makeFilter } from '@/erp/common/filter/makeFilter';
import { PurchaseSearchField } from '@/features/market/shared/PurchaseSearchField';
import { getAiImgV2 } from '@/features/recognition/api';
import { Chip } from '@/ui/form/Chip';
import { FilterButton } from '@/ui/form/FilterButton';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList, plainFooter } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { shareCard } from '@/ui/share/wechat';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { TabLayout } from '@/ui/tabs/TabLayout';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getPurchaseFindList } from '../api';
import { chainPicture } from '../chain';
import { SearchRow, shareButton } from '../lists/header';
import { hasSize, picturesOf, withCategory, withFilter } from '../procurement/rules';
import type { PurchaseFindOrder, PurchaseFindQuery } from '../types';
import { usePhotoSearch } from '../usePhotoSearch';

/**
 * The extra entry in front shifts the positions by one: tab 1 is categoryList[0]. tabClick undoes
 * this shift.
 */
const tabs = [{ id: 0, name: '全部' }, ...categoryList];

const FilterMaskFindList = makeFilter([
  { title: '类目', key: 'category_id', options: categoryList },
  { title: '品牌', key: 'brand_id', type: 'brand' },
  { title: '系列', key: 'series_id', type: 'series' },
]);

/**
 * Has the shape of a server reply with no rows and a single page, so the pager can end normally
 * without a request.
 */
const nothingFound = { code: 0, data: { data: [], last_page: 1 } };

/**
 * The scene is added to the path only if it is set; an empty one leaves the path without a query
 * string. Inside this function, card is the share card and hides the imported style of that name.
 */
function handleWxShare() {
  const picture = chainPicture('procurement');
  const scene = buildSettings.procurementScene;
  const path = `pages/tradeShopDetail/findStyle${scene && `?scene=${scene}`}`;
  const card = { title: 'Plessa定向采购', description: '', webpageUrl: picture, thumbImageUrl: picture, path };
  return shareCard('mini', card, { test: isDebug });
}

/** The styles that the chain wants to buy, found by category, filter, words or a photo. */
export default function PurchaseFindList() {
  const page = usePage();
  const mask = useRef<FilterRef>(null);
  // An undefined field means no limit. For spu_ids the difference matters: undefined is no photo
  // search, while an empty array is a photo search that matched nothing.
  const [query, setQuery] = useState<PurchaseFindQuery>({});
  const [typed, setTyped] = useState('');
  const [isFiltering, setIsFiltering] = useState(false);
  const [isRecognising, setIsRecognising] = useState(false);
  // The pager's paging fields are merged with the query, and the ids are joined into one string,
  // so [5, 9] is sent as "5,9".
  const orders = usePager<PurchaseFindOrder>({
    // The request drops an empty list of styles, and the server would answer with all orders.
    ask: async (paging) =>
      query.spu_ids?.length === 0
        ? nothingFound
        : getPurchaseFindList({ ...paging, ...query, spu_ids: query.spu_ids?.join() }),
  });

  // Takes a function rather than a value, so that each change builds on the latest query and not
  // on the one this render saw. Clearing the rows keeps results of the former query from standing
  // under the new choices.
  const change = (next: (query: PurchaseFindQuery) => PurchaseFindQuery) => {
    setQuery(next);
    orders.reload();
    orders.setRows([]);
  };
  // Fields not named are kept, and a limit is lifted by passing it as undefined, which overwrites
  // the old value.
  const narrow = (fields: PurchaseFindQuery) => change((current) => ({ ...current, ...fields }));
  const photo = usePhotoSearch(async (image_src) => {
    setIsRecognising(true);
    const reply = await succeed(getAiImgV2({ image_src, source: 31 }));
    // Cleared before the reply is looked at, so the loading cover also goes away when recognition
    // gives no reply.
    setIsRecognising(false);
    // Without a reply the query stays as it was. A reply with no items sets an empty array, which
    // shows the empty list and still offers the 取消图搜 chip, since an empty array is truthy.
    if (reply) narrow({ spu_ids: reply.data?.items?.map(({ id }) => id) ?? [] });
  });
  const tabClick = (index: number) => {
    // For the first tab the index is -1, which gives undefined and so stands for all categories.
    const category = categoryList[index - 1];
    // Brand and series in the mask are reset only when the category really changes; tapping the
    // current tab keeps them. The query is reloaded in both cases.
    if (category?.id !== query.category_id) {
      mask.current?.setSelected({ category_id: category, brand_id: null, erp_brand_id: null, series_id: null });
    }
    change((current) => withCategory(current, category?.id));
  };
  const edit = (text: string) => {
    // The typed text and the search in force are separate: typing changes only the field, and the
    // list follows when the search is submitted. Emptying the field lifts the search at once, but
    // only if there was one.
    setTyped(text);
    if (!text && query.search) narrow({ search: undefined });
  };

  return (
    <PageFrame title="定向采购" {...shareButton(handleWxShare)}>
      <SearchRow>
        <PurchaseSearchField
          value={typed}
          onChangeText={edit}
          onTapSearch={(search) => narrow({ search: search || undefined })}
        >
          <Touch label="图片搜索" hitSlop={scaleSizeW(20)} onPress={photo.add}>
            <Icon name="camera" size={38} color={colors.body} />
          </Touch>
        </PurchaseSearchField>
      </SearchRow>
      <View style={styles.controls}>
        {TabLayout(tabs, query.category_id ?? 0, tabClick)}
        <View style={styles.choices}>
          <Chip
            role="checkbox"
            text="只看急单"
            isChosen={Boolean(query.is_urgent)}
            onPress={() => narrow({ is_urgent: query.is_urgent ? undefined : 1 })}
          />
          {query.spu_ids && <Chip isChosen text="取消图搜" onPress={() => narrow({ spu_ids: undefined })} />}
          <FilterButton
            filter={{ brand_id: query.brand_id, erp_brand_id: query.erp_brand_id }}
            style={styles.filter}
            onPress={() => setIsFiltering(true)}
          />
        </View>
      </View>
      <PagedList
        recycles
        pager={orders}
        footer={plainFooter}
        empty={<EmptyUi3 url="package-search" msg="暂无采购需求" top={160} />}
        renderItem={({ item }) => (
          <OrderRow order={item} onPress={() => skipPage(page, 'PurchaseFindDetail', { id: item.id })} />
        )}
      />
      <FilterMaskFindList
        ref={mask}
        visible={isFiltering}
        handleCancel={() => setIsFiltering(false)}
        handleConfirm={(result) => {
          setIsFiltering(false);
          // The result is merged by withFilter into the current query, not put in its place, so
          // fields such as the search words are at hand for it to keep.
          change((current) => withFilter(current, result));
        }}
      />
      {photo.overlay}
      {(photo.busy || isRecognising) && <Load />}
    </PageFrame>
  );
}

/**
 * The list recycles its rows, so the picture is keyed by the order's id: a row reused for another
 * order mounts a new image instead of carrying over the old one. The grey tag shows the size if
 * the order has one, and otherwise the category name.
 */
const OrderRow = ({ order, onPress }: { order: PurchaseFindOrder; onPress: () => void }) => (
  <Touch testID="order" style={styles.card} onPress={onPress}>
    <ImagePre key={order.id} url={picturesOf(order)[0]} style={styles.picture} />
    <View style={styles.texts}>
      <Text numberOfLines={2} style={styles.title}>
        {order.platform_item?.title}
      </Text>
      <View style={styles.tags}>
        <Tag tone="danger" text={order.is_urgent ? '急单' : ''} />
        <Tag
          tone="grey"
          text={hasSize(order) && order.size ? `尺码 ${order.size}` : order.platform_item?.category?.name}
        />
        <Tag text={order.erp_goods_count ? '仓库有同款' : ''} />
      </View>
      <Text style={textStyles.caption}>{order.created_at}</Text>
    </View>
  </Touch>
);

/**
 * The automatic left margin pushes the filter button to the far end of the row, whether or not the
 * chip that cancels the photo search is there. The fixed row height keeps the list from shifting
 * when that chip comes and goes.
 */
const styles = StyleSheet.create({
  controls: { backgroundColor: colors.card },
  choices: {
    height: scaleSizeW(88),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
  },
  filter: { marginLeft: 'auto' },
  card: { ...card, flexDirection: 'row', gap: scaleSizeW(24) },
  picture: { width: scaleSizeW(180), height: scaleSizeW(180), borderRadius: scaleSizeW(12) },
  texts: { flex: 1, justifyContent: 'space-between' },
  title: { ...textStyles.value, fontWeight: 'bold' },
  tags: { flexDirection: 'row', gap: scaleSizeW(12) },
});
