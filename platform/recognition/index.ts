import { idenVerifyBrand } from '@/core/api';
import { AiIdentificationAction, aiFankui, chooseCamera, getAiImgV2, getStylePrices } from '@/features/recognition/api';
import type { StyleVariants } from '@/features/recognition/types';
import { answer } from '../answer';
import { daysAgo } from '../clock';
import { categories } from '../identify/catalogue';
import { platformItems, worth } from '../inbound/records';
import { found, nextId } from '../records';
import type { World } from '../world';
import { recognise } from './recognise';
import { recognitionFeedback, recognitions } from './records';

type Item = ReturnType<typeof platformItems>[number];

/** The styles of the item's series, with the values by which they differ. */
function variantsOf(world: World, { p_series_id }: Item): StyleVariants {
  const items = platformItems(world).filter((item) => item.p_series_id === p_series_id);
  const specs: Record<string, (item: Item) => { id: number; name: string }> = {
    尺寸: (item) => ({ id: item.series_id, name: item.series.name }),
    材质: (item) => item.material_classification,
    颜色: (item) => item.color_classification,
  };
  const bySpec = <T>(make: (value: (typeof specs)[string]) => T) =>
    Object.fromEntries(Object.entries(specs).map(([name, value]) => [name, make(value)]));
  return {
    data_list: items.map((item) => ({ item_detail: item, item_filter: bySpec((value) => value(item).id) })),
    filter_list: bySpec((value) => Object.fromEntries(items.map(value).map(({ id, name }) => [id, name]))),
  };
}

answer(getAiImgV2, ({ image_src, category_id }, { world }) => {
  const items = recognise(world, image_src, category_id).map((item) => ({
    ...item,
    category_configure: { id: categories(world).findIndex((row) => row.category_id === item.category_id) + 1 },
  }));
  const [best] = items;
  const id = nextId(recognitions(world));
  recognitions(world).push({ id, image_src });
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

answer(getStylePrices, ({ spu_id }, { world }) => {
  const detail = found(
    platformItems(world).find(({ id }) => id === spu_id),
    '款式不存在',
  );
  const { official_price, media, p_series_id, series_id, color_classification } = detail;
  const rows = (degree: number, origins: number[], first: number) =>
    origins.map((origin, place) => {
      const year = 2024 - ((spu_id + degree / 10 + place) % 6);
      return {
        id: degree * 100 + first + place,
        goods_pic: media.official_positive_images,
        degree,
        origin,
        price: worth(official_price, degree, 0.95 + ((first + place) % 5) * 0.025),
        entry_time: daysAgo(3 + (first + place) * 17),
        year_code: { name: `${year}年款`, year },
      };
    });
  return {
    detail,
    sizes: platformItems(world).filter(
      (item) =>
        item.p_series_id === p_series_id &&
        item.series_id !== series_id &&
        item.color_classification.id === color_classification.id,
    ),
    spec: variantsOf(world, detail).filter_list,
    level: (official_price ? [1000, 990, 980, 950, 900] : []).map((level) => ({
      level,
      summary: { price: worth(official_price, level, 1) },
      platform_reference: rows(level, [0, 0], 0),
      the_whole_network: rows(level, [1, 2, 103], 2),
    })),
  };
});

answer(aiFankui, (feedback, { world, session }) => {
  recognitionFeedback(world).push({ ...feedback, user_id: session.userId });
});

answer(chooseCamera, () => undefined);

answer(idenVerifyBrand, ({ brand_id }, { world }) => ({
  is_merchant_ident: world.brands.some(({ id }) => id === brand_id),
}));
