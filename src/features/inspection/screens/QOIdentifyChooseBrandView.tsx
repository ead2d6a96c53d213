/*
 * Lists the brands of one category and, on a tap, replaces itself with the confirmation screen for
 * that brand. The category id picks the list, while the category name only fills the title and
 * travels on.
 */
import { brandName } from '@/core/api';
import { replacePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { BrandGrid } from '@/features/identify/shared/BrandGrid';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { CommonStyles } from '@/ui/styles';
import { getDetectionBrandList } from '../api';
import type { DetectionBrand } from '../types';

/** The brands of a category that the testing service takes. */
export default function QOIdentifyChooseBrandView({ route }: ScreenProps<'QOIdentifyChooseBrandView'>) {
  const { category_id = 0, category_name = '' } = route.params ?? {};
  const page = usePage();
  const brands = useRecord({
    // Asks for one page of up to 9999 entries, because the grid here never asks for a second page.
    ask: () => getDetectionBrandList({ c_id: category_id, page: 1, per_page: 9999, is_all: 0 }),
    read: ({ data }) => data,
  });
  // The brand goes along whole: the next screen needs its id to load the terms, and its logo and
  // name to show the item.
  const goDetail = (brand: DetectionBrand) =>
    replacePage(page, 'QOIdentificationConfirmView', { brand, category_name, category_id, type: 2 });
  return (
    <PageFrame title={`选择${category_name}品牌`}>
      <RecordView record={brands}>
        {(list) => <BrandGrid data={list} nameOf={brandName} goDetail={goDetail} style={CommonStyles.flex} />}
      </RecordView>
    </PageFrame>
  );
}
