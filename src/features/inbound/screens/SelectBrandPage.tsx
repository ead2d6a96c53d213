import { brandName } from '@/core/api';
import type { ScreenProps } from '@/core/navigation/routes';
import { getCtcBrand } from '../api';
import { BrandIndexPage } from '../brands/BrandIndexPage';

/** Chooses one of the brands that buy requests can ask for. */
export default function SelectBrandPage({ route }: ScreenProps<'SelectBrandPage'>) {
  return (
    <BrandIndexPage
      hotTitle="热门品牌111"
      ask={() => getCtcBrand({ page: 1, per_page: 10000 })}
      textOf={brandName}
      callBack={route.params?.callBack}
    />
  );
}
