/*
 * Holds the estimate orders of a world and fills them with samples in various states. Each entry
 * of the rows table gives a status, an age in days and optional extra facts, from which estimates
 * builds an order around a platform item. Orders submitted later join the same array, and
 * estimateOf turns a stored order into the form that is sent out. The position in the table
 * decides a sample's id, item and category, so its order must be kept.
 */
import { categoryIds } from '@/core/codes/categories';
import { estimateStatus } from '@/features/estimates/codes';
import type { PriceEstimateOrder, SupplementRecord, Valuation } from '@/features/estimates/types';
import { daysAgo } from '../clock';
import { platformItems, worth } from '../inbound/records';
import { recognise } from '../recognition/recognise';
import { found, records } from '../records';
import { boundGoods, ownersGoods } from '../stock';
import type { World } from '../world';
import { officialBrandId } from '../world/brands';
import { configurations, slotsOf, yearCodes } from './catalogue';

/**
 * The stored form of an order. The three fields that estimateOf takes out exist for the server
 * side: the owner, the supplements, which have their own request, and the stock code, which is
 * replaced by the goods it points to.
 */
export interface Estimate extends PriceEstimateOrder {
  user_id: number;
  valuation_merchant: Valuation;
  /** The newest first. */
  supplements: SupplementRecord[];
  /** Of the user's own goods item that it is about. */
  stock_code?: string;
}

export const estimateOf = (
  world: World,
  { user_id: _, supplements: __, stock_code, ...order }: Estimate,
): PriceEstimateOrder => ({ ...order, merchant_goods_stock: stock_code ? boundGoods(world, stock_code) : null });

export const photoRequest = (created_at: string): SupplementRecord => ({
  staff: { name: '估价师' },
  created_at,
  remark: '请补拍品牌标识和边角磨损处的清晰特写',
  photos: '[]',
});

/** What the estimator says of a style in a grade. */
export function verdict(official_price: number, degree: number): Valuation {
  // The range runs from the factor 0.8 to 0.92 for the same price and grade. If the lower end
  // comes to 0, there is no price to give and the verdict is a reason instead.
  const [lowest_price, highest_price] = [worth(official_price, degree, 0.8), worth(official_price, degree, 0.92)];
  return lowest_price
    ? { type: 2, lowest_price, highest_price }
    : { type: 3, valuation_reason: '该款式近期没有成交记录' };
}

/** The form asks for them with bags of the brand that has official tables. */
const officialFacts: Valuation = {
  year_code_id: yearCodes[2],
  official_color_name: '37 金棕',
  official_color_subtable_id: 11,
  official_size_name: '25',
  official_size_subtable_id: 25,
};

/** The owner's earlier orders, the oldest first. */
const rows = {
  refunded: [-1, 20],
  closed: [4, 15],
  refused: [3, 9, { type: 3, valuation_reason: '商品有明显改色，超出评估范围', tips: '建议到店由估价师实物评估' }],
  single: [3, 6, { type: 1 }],
  official: [3, 4, { brand_id: officialBrandId }],
  range: [3, 2, { tips: '配齐盒子和票据，价格会更高' }],
  asked: [6, 1],
  working: [2, 0.2],
  waiting: [1, 0.05],
} satisfies Record<string, [status: number, days: number, more?: Valuation]>;

/**
 * The table position is added to this: range, at position 5, becomes order 3006.
 */
const firstId = 3001;

export const estimates = records((world): Estimate[] =>
  Object.values<[number, number, Valuation?]>(rows).flatMap(([status, days, more], place) => {
    // Position 3, the entry single, gets a watch and the others bags. An entry that names a brand
    // is limited to that brand's items.
    const styles = platformItems(world).filter(
      ({ category_id, brand_id }) =>
        category_id === (place === 3 ? categoryIds.watches : categoryIds.bags) &&
        (!more?.brand_id || brand_id === more.brand_id),
    );
    // Steps of four spread the samples over the items and wrap around: with 10 items, position 3
    // takes index 2. With no items the index is NaN, style is undefined and the entry yields no
    // order.
    const style = styles[(place * 4) % styles.length];
    if (!style) return [];
    const { brand_id, category_id, media } = style;
    const created_at = daysAgo(days);
    // In the valuation below, later parts win: the extra facts override the verdict, so single
    // keeps its type 1, and range adds tips beside what the verdict set. The stock code is given
    // to the range order alone, recognised by its extra facts being the same object.
    return {
      id: firstId + place,
      user_id: 1,
      order_number: `GJ${created_at.replace(/\D/g, '')}${firstId + place}`,
      status,
      created_at,
      is_rush: 1,
      stock_code: more === rows.range[2] ? ownersGoods(world, style.brand_id, category_id)?.stock_code : undefined,
      ai_data: JSON.stringify({ items: recognise(world, media.official_positive_images, category_id) }),
      valuation_record: [{ is_complex: Number(status === estimateStatus.inWork) }],
      supplements: status === estimateStatus.wantsPhotos ? [photoRequest(daysAgo(days - 0.1))] : [],
      valuation_merchant: {
        brand_id,
        category_id,
        category: style.category,
        category_configure_id: configurations(world).find((one) => one.category_id === category_id)?.id,
        shop_photo: JSON.stringify(slotsOf(category_id, media.official_positive_images).filter(({ image }) => image)),
        degree: 980,
        illustrate: '专柜购入，边角有轻微磨损，带防尘袋',
        type: 0,
        ...(status === estimateStatus.done && verdict(style.official_price, 980)),
        ...(brand_id === officialBrandId && officialFacts),
        ...more,
        brand: style.brand,
      },
    };
  }),
);

/**
 * Finds a sample by its place in the table, which works because entries keep their order, each
 * yields one order and submitted orders are added behind them.
 */
export const sampleEstimate = (world: World, state: keyof typeof rows) =>
  found(estimates(world)[Object.keys(rows).indexOf(state)], '订单不存在');
