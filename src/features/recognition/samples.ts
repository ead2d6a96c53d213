import { platformItems } from '@platform/inbound/records';
import type { World } from '@platform/world';
import type { Samples } from '@test/samples';

function pictured(world: World, category_id: number) {
  const item = platformItems(world).find((style) => style.category_id === category_id);
  return { spu_id: item?.id, resultImage: item?.media.official_positive_images, cid: category_id };
}

export const samples: Samples = {
  PriceQueryAICameraView: {
    camera: {},
    searched: { params: ({ world }) => pictured(world, 1), hollow: true },
    tips: { tap: ['识别须知'] },
  },
  AiResult: {
    bag: { params: ({ world }) => ({ url: pictured(world, 1).resultImage, category_id: 1 }) },
    grades: { params: ({ world }) => ({ url: pictured(world, 157).resultImage, category_id: 157 }), tap: ['选择成色'] },
    nothing: { params: ({ world }) => ({ url: pictured(world, 1).resultImage, category_id: 999 }) },
  },
  PriceQueryDetailAi: {
    bag: { params: ({ world }) => pictured(world, 1) },
    choosing: { params: ({ world }) => pictured(world, 1), tap: ['相似款式'] },
    watch: { params: ({ world }) => pictured(world, 157), tap: ['相似款式'] },
  },
};
