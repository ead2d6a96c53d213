import { useState } from 'react';
import { eventWithUserId } from '@/core/analytics';
import { getBrandListAction } from '@/core/api';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { BrandIndexList } from '@/erp/common/catalogue/IndexLists';
import { SearchView5 } from '@/erp/common/list/SearchView';
import { CategorySheet } from '@/features/itemForm/shared/CategoryModal';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { type EstimateType, getEstimateTypeList } from '../api';

/** The brand of an item to be estimated; opened without a category, it asks for that first. */
export default function ValuationSelectBrand({ route }: ScreenProps<'ValuationSelectBrand'>) {
  const page = usePage();
  const [{ categoryId, categoryName, cId }, setCategory] = useState(route.params ?? {});
  const [search, setSearch] = useState('');
  const [showsCategories, setShowsCategories] = useState(!cId);
  const categories = useRecord({
    ask: route.params?.cId ? undefined : () => getEstimateTypeList({ is_show: 1, per_page: 100, page: 1 }),
    read: ({ data }) => data,
  });
  const brands = useRecord({
    ask: () =>
      getBrandListAction({
        page: 1,
        per_page: 10000,
        is_merchant_valuation: 1,
        weighted_type: 2,
        category_id: categoryId,
        is_unknown: 1,
        search: search || undefined,
      }),
    of: [categoryId],
    read: ({ data = [] }) => [...data].sort((one, other) => (other.valuation_value ?? 0) - (one.valuation_value ?? 0)),
    blank: [],
  });
  useFocus(() => void eventWithUserId('App.priceHome.expert'));

  function chooseCategory({ id, category_id, category_name }: EstimateType) {
    setShowsCategories(false);
    setCategory({ cId: id, categoryId: category_id, categoryName: category_name });
  }
  function choose({ id, name, logo }: { id: number; name: string; logo?: string }) {
    if (!cId) return setShowsCategories(true);
    skipPage(page, 'NewPriceEstimateView', {
      brand_id: id,
      brand_name: name,
      brand_logo: logo,
      category_id: categoryId,
      category_name: categoryName,
      c_id: cId,
      isAOrder: true,
    });
  }
  function clear() {
    setSearch('');
    brands.search();
  }

  return (
    <PageFrame
      title="选择品牌"
      rightTitle="估价订单"
      rightAction={() => skipPage(page, 'PriceEstimateListView', { index: 0 })}
    >
      <SearchView5
        placeholder="输入关键词"
        value={search}
        onChangeText={setSearch}
        onTapSearch={brands.search}
        onTapClear={clear}
      />
      <RecordView record={brands}>{(list) => <BrandIndexList brands={list} handleSelect={choose} />}</RecordView>
      <CategorySheet
        visible={showsCategories}
        categories={categories}
        onChoose={chooseCategory}
        onClose={() => setShowsCategories(false)}
      />
    </PageFrame>
  );
}
