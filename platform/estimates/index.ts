import { getEstimateTypeList } from '@/features/estimates/api';
import { answer, page } from '../answer';
import { categories } from '../identify/catalogue';

const otherGoods = 180;

answer(getEstimateTypeList, (paging, { world }) =>
  page(
    categories(world)
      .filter(({ category_id }) => category_id !== otherGoods)
      .map(({ is_insured: _, ...category }, place) => ({ ...category, id: place + 1 })),
    paging,
  ),
);
