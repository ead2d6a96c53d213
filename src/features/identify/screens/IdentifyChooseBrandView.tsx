import { eventWithUserId } from '@/core/analytics';
import { identKinds } from '@/core/codes/identification';
import { useLockFn } from '@/core/lock';
import { openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { PageFrame } from '@/ui/page/PageFrame';
import { CommonStyles } from '@/ui/styles';
import { getAuthenSerialListData } from '../api';
import { BrandListView } from '../order/components/BrandListView';
import type { IdentBrand } from '../types';

const events: Record<number, string> = {
  [identKinds.photos]: 'Identification.ImageIdentification.ChooseBrand',
  [identKinds.listing]: 'Identification.CI.ChooseBrand',
  [identKinds.item]: 'Identification.RealIdentification.ChooseBrand',
};

/** The brand of an item whose category is known; photos follow, or the order of an item that is sent in. */
export default function IdentifyChooseBrandView({ route }: ScreenProps<'IdentifyChooseBrandView'>) {
  const { type = identKinds.photos, category_id, category_name, zj_c_id } = route.params ?? {};
  const page = usePage();

  useFocus(() => {
    eventWithUserId(events[type] ?? '');
  });

  async function openSeries(chosen: IdentBrand) {
    const { id, name } = chosen;
    const reply = await succeed(
      getAuthenSerialListData({ per_page: 10, page: 1, brand_id: id, loading: true, category_id }),
    );
    const series = reply?.data.data;
    if (!series) return;
    const [only, second] = series;
    if (!only || second) {
      openPage(page, 'IdentifyChooseSerialView', { id, name, category_id, category_name, brand: chosen });
      return;
    }
    const { brand } = only;
    if (!brand?.category) return;
    openPage(page, 'IdentificationActionView', {
      brandid: only.brand_id,
      sid: only.id,
      name: brand.name,
      sname: only.name,
      image: only.image_url,
      category_name: brand.category.name,
      category_id,
      brand,
    });
  }

  const goDetail = useLockFn(async (brand: IdentBrand) => {
    if (type === identKinds.photos) return openSeries(brand);
    const common = { brand, type, category_name, category_id };
    if (type !== identKinds.listing) return openPage(page, 'IdentificationConfirmView', common);
    const zj_b_id = brand.zj_brand?.zj_b_id;
    if (zj_b_id) openPage(page, 'IdentificationConfirmView', { ...common, zj_c_id, zj_b_id });
  });

  return (
    <PageFrame title="选择品牌">
      <BrandListView type={type} category_id={category_id} goDetail={goDetail} style={CommonStyles.flex} />
    </PageFrame>
  );
}
