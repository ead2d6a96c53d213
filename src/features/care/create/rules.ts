/*
 * Turns the picker's entries into prices, into the details handed to the checkout, into a preview
 * shaped like an order, and finally into the request that creates it. These are pure functions
 * over the project groups, and the rule of which projects count lives in `chosenProjects`, so
 * price, complaint and details agree.
 */
import { sumBy } from 'es-toolkit/math/sumBy';
import { careStatus, careTypes, ownBrand } from '../codes';
import type { ChosenOrder, GoodsDetails, NurseOrder, ProjectGroup } from '../types';

/** An item in the picker. */
export interface GoodsEntry {
  id: number;
  category_id: number;
  imageUrl: string;
  /** Ids of projects; those that its category doesn't offer don't count. */
  selected: number[];
}

/** Members pay nine tenths, rounded up to the fen. */
export function membersPrice(total: number, isMember: boolean) {
  // Multiplies before dividing, which keeps whole fen exact until the rounding: 19,901 gives
  // 17,910.9, so 17,911 to pay and 1,990 off.
  const pay = isMember ? Math.ceil((total * 90) / 100) : total;
  return { pay, discount: total - pay };
}

/** The groups under a category tab. */
export const bucketOf = (groups: ProjectGroup[], key: number) =>
  groups.filter(({ is_vqo, category_id, brand_id }) => {
    if (is_vqo !== 1) return false;
    if (key === ownBrand) return brand_id === ownBrand;
    // Groups of the own brand are kept out of the bags tab, 1, because they have a tab to
    // themselves.
    return category_id === key && !(key === 1 && brand_id === ownBrand);
  });

/**
 * Ids ticked under another category and projects without a level drop out here, so they're neither
 * priced nor ordered.
 */
export const chosenProjects = (groups: ProjectGroup[], { category_id, selected }: GoodsEntry) =>
  bucketOf(groups, category_id)
    .flatMap(({ sub }) => sub ?? [])
    .filter(({ id, nurse_level }) => selected.includes(id) && nurse_level?.length);

export const getPrice = (groups: ProjectGroup[], entry: GoodsEntry, isMember: boolean) =>
  membersPrice(
    sumBy(chosenProjects(groups, entry), ({ nurse_level }) => nurse_level?.[0]?.b_end_price ?? 0),
    isMember,
  );

/** What an entry lacks, as the user is told. */
export function lackOf(groups: ProjectGroup[], entry: GoodsEntry) {
  // The photo is asked for first, even when a project is missing too.
  if (!entry.imageUrl) return '请上传商品图片';
  return chosenProjects(groups, entry).length === 0 ? '请选择养护项目' : undefined;
}

/**
 * Marks the first level as selected, the same one that `getPrice` reckons with.
 */
export const detailsOf = (groups: ProjectGroup[], entry: GoodsEntry): GoodsDetails => ({
  id: entry.id,
  imageUrl: entry.imageUrl,
  category_id: entry.category_id,
  list: chosenProjects(groups, entry).map(({ id, name, nurse_level = [] }) => ({
    name,
    nurse_id: id,
    nurse_name: name,
    nurse_level: nurse_level.map((level, index) => ({ ...level, selected: index === 0 })),
  })),
});

/** The order as it will be, before it exists. */
export function previewOf(details: GoodsDetails[], isMember: boolean) {
  const order_goods = details.map(({ id, imageUrl, category_id, list }) => ({
    id,
    front_pic: imageUrl,
    category_id,
    level: list.flatMap(({ name, nurse_id = 0, nurse_name, nurse_level }, index) => {
      // A project with no selected level is left out of the preview and its total.
      const level = nurse_level?.find(({ selected }) => selected);
      if (!level) return [];
      const { b_end_price, nurse_sub_id } = level;
      return { id: index + 1, name, nurse_id, nurse_name, nurse_sub_id, b_end_price, nurse_amount: b_end_price };
    }),
  }));
  // The discount is taken once on the sum of all items, so it's rounded once and may be a fen
  // below the sum of the single prices.
  const total = sumBy(
    order_goods.flatMap(({ level }) => level),
    ({ b_end_price }) => b_end_price,
  );
  const { pay, discount } = membersPrice(total, isMember);
  const amounts = { before_total_amount: total, before_pay_amount: pay, discount_amount: discount };
  return {
    id: 0,
    order_no: '',
    status: careStatus.unpaid,
    order_type: careTypes.chosen,
    order_goods,
    ...amounts,
  } satisfies NurseOrder;
}

/**
 * Sends goods of the own brand as bags, and an amount only for lines without a project id.
 */
export const requestOf = ({ order_goods = [] }: NurseOrder): ChosenOrder => ({
  order_type: careTypes.chosen,
  data: order_goods.map(({ level = [], ...line }) => ({
    ...line,
    category_id: line.category_id === ownBrand ? 1 : line.category_id,
    level: level.map(({ nurse_id = 0, nurse_sub_id = 0, nurse_content = '', nurse_amount = 0 }) => ({
      nurse_id,
      nurse_sub_id,
      nurse_content,
      // The server prices its own projects.
      nurse_amount: nurse_id ? 0 : nurse_amount,
    })),
  })),
});
