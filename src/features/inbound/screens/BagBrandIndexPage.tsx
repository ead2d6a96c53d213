import { getBrandListAction } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import type { ScreenProps } from '@/core/navigation/routes';
import { BrandIndexPage } from '../brands/BrandIndexPage';

/** Chooses a brand of bags. */
export default function BagBrandIndexPage({ route }: ScreenProps<'BagBrandIndexPage'>) {
  return (
    <BrandIndexPage
      ask={() => getBrandListAction({ page: 1, per_page: 10000, category_id: categoryIds.bags })}
      textOf={({ name }) => name}
      callBack={route.params?.callBack}
    />
  );
}
