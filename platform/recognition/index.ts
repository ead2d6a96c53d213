/*
 * Answers picture searches and takes feedback on them. The matching itself is done by `recognise`;
 * the main search adds each hit's variants and stores the picture under an id that is handed back
 * as `identificationMarkId`.
 */
import { idenVerifyBrand } from '@/core/api';
import { AiIdentificationAction, aiFankui, chooseCamera, getAiImgV2 } from '@/features/recognition/api';
import { answer } from '../answer';
import { categories } from '../identify/catalogue';
import { nextId } from '../records';
import { recognise } from './recognise';
import { recognitionFeedback, recognitions } from './records';
import { variantsOf } from './variants';

answer(getAiImgV2, ({ image_src, category_id }, { world }) => {
  // The category's place counts from 1, and 0 means that the catalogue doesn't list it.
  const items = recognise(world, image_src, category_id).map((item) => ({
    ...item,
    category_configure: { id: categories(world).findIndex((row) => row.category_id === item.category_id) + 1 },
  }));
  const [best] = items;
  const id = nextId(recognitions(world));
  recognitions(world).push({ id, image_src });
  // `filterListMap` is keyed by the hit's id, so hits of one series each carry the same variants.
  // Without hits the map is empty and `similarQuery` has no values.
  return {
    items,
    similarPlatformItem: [],
    filterListMap: Object.fromEntries(items.map((item) => [item.id, variantsOf(world, item)])),
    similarQuery: { brand_id: best?.brand_id, p_series_id: best?.p_series_id },
    identificationMarkId: id,
  };
});

answer(AiIdentificationAction, ({ image_src, category_id }, { world }) => ({
  data: recognise(world, image_src, category_id),
}));

answer(aiFankui, (feedback, { world, session }) => {
  recognitionFeedback(world).push({ ...feedback, user_id: session.userId });
});

answer(chooseCamera, () => undefined);

answer(idenVerifyBrand, ({ brand_id }, { world }) => ({
  is_merchant_ident: world.brands.some(({ id }) => id === brand_id),
}));
