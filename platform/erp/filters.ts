/*
 * Supplies the choices for filters and pickers: brands, series, staff and sub-shops. Each answer
 * reads the world and changes nothing. Brands and series come in pages, the other lists whole, and
 * a condition left out lets everything pass.
 */
import { getBrandListAction, getSeriesListTrade } from '@/core/api';
import { erpBrandAllList, getStaffList } from '@/erp/common/api';
import { requestShopAppList, requestStaffSelectList } from '@/erp/common/filter/api';
import { answer, page } from '../answer';
import { hasWord } from '../records';
import { shopStaffOf, staffOf } from '../standing';

answer(getBrandListAction, ({ category_id, search, ...paging }, { world }) =>
  page(
    world.brands.filter(
      ({ name, category_ids }) => (!category_id || category_ids.includes(Number(category_id))) && hasWord(search, name),
    ),
    paging,
  ),
);

// Without a pid just the series with pid 0 are listed; passing a series' id as pid gives those
// below it.
answer(getSeriesListTrade, ({ category_id, brand_id, pid = 0, search, ...paging }, { world }) =>
  page(
    world.series.filter(
      (series) =>
        series.pid === pid &&
        (!category_id || series.category_id === category_id) &&
        (!brand_id || series.brand_id === brand_id) &&
        hasWord(search, series.name, series.other_name),
    ),
    paging,
  ),
);

answer(erpBrandAllList, ({ c_id, search }, { world, session }) => {
  const isOffered = ({ category_ids }: { category_ids: number[] }) => !c_id || category_ids.includes(Number(c_id));
  const own = world.ownBrands.filter((brand) => brand.shop_id === session.shopId && isOffered(brand));
  const categoryOf = (ids: number[]) => {
    // A row names the category asked for, or else the first of the brand's own categories.
    const category_id = Number(c_id) || ids[0];
    return { category_id, category_name: world.categories.find(({ id }) => id === category_id)?.name };
  };
  // The shop's own brands come before the platform's. Exactly one of brand_id and erp_brand_id is
  // set in a row, which tells the two kinds apart even where their ids are equal. An own brand is
  // filed under its first letter if that is Latin, gucci under G, and otherwise under #.
  return [
    ...own.map(({ id, chinese_brand_name, category_ids }) => ({
      ...categoryOf(category_ids),
      brand_id: null,
      erp_brand_id: id,
      chinese_brand_name,
      name: chinese_brand_name,
      pinyin: /^[a-z]/i.exec(chinese_brand_name)?.[0].toUpperCase() ?? '#',
    })),
    ...world.brands
      .filter(isOffered)
      .map(({ id, ...brand }) => ({ ...brand, ...categoryOf(brand.category_ids), brand_id: id, erp_brand_id: null })),
  ].filter(({ name }) => hasWord(search, name));
});

// is_enable is compared as a number, so 0 asks for disabled staff and undefined for both kinds.
answer(getStaffList, ({ is_enable, keyword }, call) =>
  shopStaffOf(call)
    .filter(
      (member) =>
        (is_enable === undefined || Number(member.is_enable) === is_enable) &&
        hasWord(keyword, member.staff_name, member.staff_phone),
    )
    .map((member) => ({
      ...member,
      // Here the field marks the one who asks.
      is_default: Number(member === staffOf(call)),
      role_list: call.world.roles
        .filter(({ id }) => member.role_ids.includes(id))
        .map(({ role_name: name }) => ({ name })),
    })),
);

// Sub-shops the staff member has no part in are still listed, with has_permission 0. Without a
// staff_id each gets 1.
answer(requestShopAppList, ({ staff_id }, { world, session }) =>
  world.subShops
    .filter(({ shop_id }) => shop_id === session.shopId)
    .map(({ id, shop_name, staff_ids }) => ({
      id,
      shop_name,
      has_permission: Number(!staff_id || staff_ids.includes(staff_id)),
    })),
);

answer(requestStaffSelectList, ({ sub_shop_id }, call) => {
  const shop = call.world.subShops.find(({ id }) => id === sub_shop_id);
  // An unknown or missing sub-shop does not empty the list: the whole shop's staff is returned.
  return shopStaffOf(call).filter(({ id }) => !shop || shop.staff_ids.includes(id));
});
