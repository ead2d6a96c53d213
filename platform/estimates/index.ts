/*
 * Takes an estimate from the form to its verdict and lets the user follow it.
 * submitPriceEstimateOrder stores an unpaid order, the identPaid event sets it waiting, and after
 * a delay estimate either asks for photos or writes the verdict. submitAddRecord sends an order
 * that wants photos through estimate again. The orders live in estimates(world) and are changed in
 * place, so the delayed steps and the answers work on the same objects.
 */
import { categoryIds } from '@/core/codes/categories';
import { identKinds } from '@/core/codes/identification';
import {
  getAddRecordList,
  getEstimateConfigurationDetail,
  getEstimateTypeList,
  getHermesColorList,
  getHermesSizeList,
  getYearCodeList,
  priceEstimateDetailData,
  priceEstimateListData,
  remindOrder,
  submitAddRecord,
  submitPriceEstimateOrder,
} from '@/features/estimates/api';
import { estimateStatus } from '@/features/estimates/codes';
import { answer, type Call, page, Refusal } from '../answer';
import { notify } from '../chat/records';
import { aMoment, later, nowText } from '../clock';
import { makeOrder } from '../identify/orders';
import { identPaid } from '../identify/records';
import { recognise } from '../recognition/recognise';
import { byId, found, hasWord } from '../records';
import type { World } from '../world';
import { accessoriesOf } from '../world/goods';
import { brandOf, colorGroups, configurations, estimateTypes, sizes, slotsOf, yearCodes } from './catalogue';
import { type Estimate, estimateOf, estimates, photoRequest, verdict } from './records';

answer(getEstimateTypeList, (paging, { world }) => page(estimateTypes(world), paging));

answer(getEstimateConfigurationDetail, ({ id }, { world }) => {
  // The id is that of a configuration, not of a category, so it has to be translated before slots
  // and accessories are looked up.
  const { category_id } = byId(configurations(world), id, '该品类暂不支持估价');
  return {
    id,
    category_configure_schematic: slotsOf(category_id),
    accessories: accessoriesOf(category_id)
      .map(({ name }) => name)
      .join(','),
  };
});

answer(getYearCodeList, () => yearCodes);
answer(getHermesColorList, () => colorGroups);
// With a series the choice narrows to the fourth to sixth entries: 25, 28 and 30.
answer(getHermesSizeList, ({ series_id, p_series_id }) => (series_id || p_series_id ? sizes.slice(3, 6) : sizes));

const ownEstimates = ({ world, session }: Call) => estimates(world).filter(({ user_id }) => user_id === session.userId);
/**
 * Searches the user's own orders, so another user's number is answered like one that does not
 * exist.
 */
const numbered = (call: Call, number: string) =>
  found(
    ownEstimates(call).find(({ order_number }) => order_number === number),
    '订单不存在',
    40420,
  );

answer(submitPriceEstimateOrder, (given, call) => {
  const { world, session } = call;
  const { form_token, ai_data, year_code_id, degree, ...fields } = given;
  // An unknown brand becomes id 0 with an empty name, and below an unknown category falls back to
  // bags, so the order is made in either case.
  const { id: brand_id = 0, name = '', logo = '' } = brandOf(world, given.brand_id) ?? {};
  const { id: category_id = categoryIds.bags, name: categoryName = '箱包' } =
    world.categories.find(({ id }) => id === given.category_id) ?? {};
  const category = { id: category_id, name: categoryName };
  // The form token, or else the whole request as text, is handed over as the key of the
  // submission. The id that comes back may belong to an estimate stored earlier, which is why it
  // is looked up below.
  const { id, order_num, created_at } = makeOrder(call, 4, form_token ?? JSON.stringify(given), {
    brand: { id: brand_id, name, logo },
    category,
  });
  const color = colorGroups
    .flatMap(({ children = [] }) => children)
    .find((one) => one.official_color_subtable_id === given.official_color_subtable_id);
  // The brand, category, year and colour are filled in from the tables by id. Type 0 stands until
  // the verdict replaces it.
  const content = {
    ai_data,
    valuation_merchant: {
      ...fields,
      brand_id,
      brand: { name, logo },
      category_id,
      category,
      degree: Number(degree) || 0,
      year_code_id: yearCodes.find((year) => year.id === year_code_id),
      official_color_name: color?.official_color_subtable_name,
      type: 0,
    },
  };
  // Sending a form again must not add a second estimate under the same id. While unpaid, the
  // stored one takes over the new content; after that it stays as it was paid for.
  const known = estimates(world).find((one) => one.id === id);
  if (!known)
    estimates(world).push({
      id,
      user_id: session.userId,
      order_number: order_num,
      status: estimateStatus.unpaid,
      created_at,
      is_rush: 1,
      supplements: [],
      ...content,
    });
  else if (known.status === estimateStatus.unpaid) Object.assign(known, content);
  return { order_num, order_id: id };
});

// The estimator

const photosOf = ({ valuation_merchant }: Estimate): { image: string }[] =>
  JSON.parse(valuation_merchant.shop_photo ?? '[]');

function tell(world: World, order: Estimate, title: string) {
  notify(world, order.user_id, {
    title,
    content: `估价订单 ${order.order_number}`,
    route: 'PriceEstimateResultView',
    setup: { orderNum: order.id },
  });
}

/** Fewer than three photos are too few, unless more have been asked for already. */
function estimate(world: World, order: Estimate) {
  // Set before the delay, so a second submitAddRecord in the meantime is refused.
  order.status = estimateStatus.inWork;
  later(aMoment, () => {
    const item = order.valuation_merchant;
    // The order can be sent back once at most. Added photos go into supplements and not into
    // shop_photo, so without the second condition an order with two photos would be asked for more
    // each time.
    if (photosOf(order).length < 3 && order.supplements.length === 0) {
      order.status = estimateStatus.wantsPhotos;
      order.supplements.unshift(photoRequest(nowText()));
      return tell(world, order, '估价师请您补充图片');
    }
    // Just the first photo is used to recognise the style, within the category and brand of the
    // form. Without a match the verdict is given a price of 0.
    const [style] = recognise(world, photosOf(order)[0]?.image ?? '', item.category_id, item.brand_id);
    // Prices or a reason are merged into the form's data and replace its type. The status changes
    // after that, so a finished order has its verdict.
    Object.assign(item, verdict(style?.official_price ?? 0, item.degree ?? 0));
    order.status = estimateStatus.done;
    tell(world, order, '估价已完成');
  });
}

// The event also reports other kinds of orders, so the kind is checked before the id. From here
// the order waits for one delay and is then in work for another.
identPaid.on(({ id, type }, world) => {
  const order = type === identKinds.estimate && estimates(world).find((one) => one.id === id);
  if (!order) return;
  order.status = estimateStatus.waiting;
  later(aMoment, () => estimate(world, order));
});

// Following

answer(priceEstimateDetailData, ({ order_id }, call) =>
  estimateOf(call.world, byId(ownEstimates(call), order_id, '订单不存在', 40420)),
);

answer(priceEstimateListData, (query, call) => {
  const { status, search, start_time = '', end_time, category_id, brand_id } = query;
  // Times are compared as text, and the empty default of start_time lies before any of them. The
  // filter returns a new array, so reversing it below to put the newest first leaves the stored
  // order alone.
  const rows = ownEstimates(call).filter(
    ({ valuation_merchant: item, ...order }) =>
      (status === undefined || order.status === status) &&
      hasWord(search, order.order_number, item.brand?.name) &&
      order.created_at >= start_time &&
      (!end_time || order.created_at <= end_time) &&
      (!category_id || item.category_id === category_id) &&
      (!brand_id || item.brand_id === brand_id),
  );
  // The recognition data is blanked in the list; priceEstimateDetailData delivers it.
  return page(
    rows.reverse().map((order) => ({ ...estimateOf(call.world, order), ai_data: null })),
    query,
  );
});

answer(remindOrder, ({ order_num }, call) => {
  const order = numbered(call, order_num);
  // A reminder makes sense just while the estimator has the order: not before payment, while
  // photos are awaited or after the verdict.
  if (order.status !== estimateStatus.waiting && order.status !== estimateStatus.inWork)
    throw new Refusal(40930, '当前订单无需催单');
  order.is_rush = 2;
  return null;
});

answer(getAddRecordList, ({ order_number }, call) => numbered(call, order_number).supplements);

answer(submitAddRecord, ({ order_num, photos, remark = '' }, call) => {
  const order = numbered(call, order_num);
  if (order.status !== estimateStatus.wantsPhotos) throw new Refusal(40931, '当前订单无需补图');
  // The newest record goes first. No staff marks it as the user's, while photoRequest names the
  // estimator.
  order.supplements.unshift({ staff: null, created_at: nowText(), remark, photos: JSON.stringify(photos) });
  // The new record makes supplements non-empty, so this round ends in a verdict.
  estimate(call.world, order);
  return null;
});
