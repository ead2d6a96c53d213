/*
 * Lists goods whose shelf status is on, narrowed by category tab, filter drawer, search words or a
 * photo. The shared list hook keeps paging, words and filter, while category and photo are states
 * of this screen that are merged into each request. A word search, a new filter or a change of tab
 * ends the photo search. Batch mode and the traced listing add their own menu entries, bars, row
 * footers and overlay.
 */
import { useRef, useState } from 'react';
import { usePermission } from '@/core/account/permission';
import { shelfStatus } from '@/core/codes/goods';
import type { ScreenProps } from '@/core/navigation/routes';
import { erpGoodsList } from '@/erp/common/api';
import type { FilterRef } from '@/erp/common/filter/makeFilter';
import { allCategories, categoryTabs, SalesGoodsFilter } from '@/erp/common/goodsList/filters';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView2 } from '@/erp/common/list/TabView';
import { AppletShareModal } from '@/features/shopCard/shared/AppletShareModal';
import { PageFrame } from '@/ui/page/PageFrame';
import { Skeleton } from '@/ui/page/Skeleton';
import { BatchBar, useBatchMode } from '../list/BatchBar';
import { GoodsListView } from '../shared/GoodsListView';
import { PhotoSearch } from '../shared/PhotoSearch';
import { useGoodsList } from '../shared/useGoodsList';
import { ListBottom } from '../trace/TraceState';
import { useTracedListing } from '../trace/useTracedListing';

/**
 * Same order as `categoryTabs`, because the tab bar reports a tap by index and that index is
 * looked up there.
 */
const tabNames = categoryTabs.map(({ name }) => name);

/** The goods on the shop's shelf, found by category, word, code or photo; some can be shared or get their labels. */
export default function ErpGoodsList({ route }: ScreenProps<'ErpGoodsList'>) {
  const { filterData, selectData, page_status } = route.params ?? {};
  const drawer = useRef<FilterRef>(null);
  // No tab is current after a filter without a category.
  const [category, setCategory] = useState<number | undefined>(0);
  const [photo, setPhoto] = useState('');
  const [canShareShop] = usePermission('mini_app_shop_share');
  const [isSharingShop, setIsSharingShop] = useState(false);
  const shareShop = { title: '小程序店铺', onPress: () => setIsSharingShop(true) };

  // Pages hold 10 rows while a photo is searched with and 20 otherwise.
  const list = useGoodsList({
    filterData,
    selectData,
    perPage: photo ? 10 : 20,
    // With a photo only the two sort settings of the conditions are sent; words and filter are
    // left out. Status and category come last, so they win over the same keys in the conditions
    // and hold for a photo search too. A category of 0 is sent as undefined, while 5 is sent as 5.
    ask: (paging, conditions) =>
      erpGoodsList({
        ...(photo
          ? { search_img_url: photo, sort_type: conditions.sort_type, sort_rule: conditions.sort_rule }
          : conditions),
        ...paging,
        goods_status_v2: shelfStatus.on,
        category_id: category || undefined,
      }),
    onSearch: () => setPhoto(''),
    // Keeps the tab bar in step with the drawer. A numeric `category_id` becomes the current
    // category; with anything else `findIndex` below gives -1.
    onFilter: ({ category_id }) => {
      setPhoto('');
      setCategory(typeof category_id === 'number' ? category_id : undefined);
    },
  });
  // `page_status` from the route is handed on, so the opening screen has a say in the batch mode.
  const batch = useBatchMode(list, page_status);
  const { isOffered, showTips, overlay } = useTracedListing();

  // An index without a tab counts as all categories. A tap on the current tab returns before
  // anything is cleared, so a photo search goes on.
  const onTabPress = (index: number) => {
    const tab = categoryTabs[index] ?? allCategories;
    if (tab.id === category) return;
    // Takes category and both brand keys out of the filter and keeps the rest. The category now
    // comes from the tab, and a brand chosen earlier would otherwise stay in the filter.
    list.setFilter(({ brand_id, erp_brand_id, category_id, ...others }) => others);
    setPhoto('');
    setCategory(tab.id);
    // Shows the tab's category in the drawer as well, so that the next filter starts from it. The
    // ref is null until the drawer is mounted.
    drawer.current?.setSelected({ category_id: tab });
    list.restart();
  };
  // Leaves category and filter as they are; the request itself passes over the filter while a
  // photo is set.
  const searchByPhoto = (url: string) => {
    setPhoto(url);
    list.reload();
  };

  // The shop entry is put before the batch entries, and only with the permission. Rows wait until
  // `isOffered` is known; if it is false, they are drawn without a footer.
  return (
    <PageFrame title="在售商品" {...batch.header(canShareShop ? [shareShop, ...batch.entries] : batch.entries)}>
      <SearchView
        {...list.search}
        placeholder="编码、商品名、内码"
        extra={<PhotoSearch isActive={Boolean(photo)} onSearch={searchByPhoto} />}
      />
      <TabView2 tabs={tabNames} tabIndex={categoryTabs.findIndex(({ id }) => id === category)} onTap={onTabPress} />
      {/* A footer that came late would push each row away from under the finger. */}
      {isOffered === undefined ? (
        <Skeleton />
      ) : (
        <GoodsListView
          list={list}
          isSelecting={Boolean(batch.mode)}
          renderFooter={(goods, isNarrow) =>
            isOffered && <ListBottom item={goods} isNarrow={isNarrow} showTips={showTips} />
          }
        />
      )}
      {Boolean(batch.mode) && <BatchBar list={list} mode={batch.mode} />}
      <SalesGoodsFilter ref={drawer} {...list.drawer} />
      <AppletShareModal
        visible={isSharingShop}
        handleCancel={() => setIsSharingShop(false)}
        handleShow={shareShop.onPress}
      />
      {overlay}
    </PageFrame>
  );
}
