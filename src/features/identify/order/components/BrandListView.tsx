/*
 * Loads the brands that fit a kind of authentication and a category and lays them out as a grid.
 * `askBrands` picks the endpoint, `useRecord` keeps the reply and `RecordView` passes its data to
 * the grid, from which a tap goes to `goDetail`.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { getBrandListAction } from '@/core/api';
import { type IdentifyOrderType, identKinds } from '@/core/codes/identification';
import type { Page } from '@/core/request/endpoint';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { BrandGrid } from '../../shared/BrandGrid';
import type { IdentBrand } from '../../types';
import { getRealIdentityBrandList } from '../api';

interface BrandListViewProps {
  type?: IdentifyOrderType;
  category_id?: number;
  goDetail: (brand: IdentBrand) => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * For photos, a missing category or 0 leaves the filter out. The other kinds ask for one page of
 * up to 1000 brands, and no further page follows.
 */
const askBrands = (type: IdentifyOrderType, category_id?: number) =>
  type === identKinds.photos
    ? getBrandListAction({ is_merchant_valuation: 0, is_online: 1, ...(category_id && { category_id }) })
    : getRealIdentityBrandList({ c_id: category_id, type, page: 1, per_page: 1000 });

/** The brands of a category that are open for a kind of authentication. */
export function BrandListView({ type = identKinds.photos, category_id, goDetail, style }: BrandListViewProps) {
  const brands = useRecord<Page<IdentBrand>, IdentBrand[]>({
    // Depends on the two values listed in `of`; keep them in step.
    ask: () => askBrands(type, category_id),
    of: [type, category_id],
    read: ({ data }) => data,
  });
  return (
    <RecordView record={brands}>{(data) => <BrandGrid data={data} goDetail={goDetail} style={style} />}</RecordView>
  );
}
