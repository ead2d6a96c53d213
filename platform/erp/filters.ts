import { getBrandListAction, getSeriesListTrade } from '@/core/api';
import { erpBrandAllList, getStaffList, getStockList, goodsLocationList, salesCustomerListApi } from '@/erp/common/api';
import { requestShopAppList, requestStaffSelectList } from '@/erp/common/filter/api';
import { answer, type Call, page } from '../answer';

const staffOf = ({ world, session }: Call) => world.staff.filter(({ boss_shop_id }) => boss_shop_id === session.shopId);

answer(getBrandListAction, ({ category_id, search = '', ...paging }, { world }) =>
  page(
    world.brands.filter(
      ({ name, category_ids }) =>
        (!category_id || category_ids.includes(Number(category_id))) &&
        name.toLowerCase().includes(String(search).toLowerCase()),
    ),
    paging,
  ),
);

answer(getSeriesListTrade, ({ category_id, brand_id, pid = 0, search = '', ...paging }, { world }) =>
  page(
    world.series.filter(
      (series) =>
        series.pid === pid &&
        (!category_id || series.category_id === category_id) &&
        (!brand_id || series.brand_id === brand_id) &&
        `${series.name}${series.other_name}`.includes(search),
    ),
    paging,
  ),
);

answer(erpBrandAllList, ({ c_id }, { world, session }) => [
  ...world.ownBrands
    .filter(({ shop_id, category_ids }) => shop_id === session.shopId && category_ids.includes(Number(c_id)))
    .map(({ id, chinese_brand_name }) => ({ brand_id: null, erp_brand_id: id, chinese_brand_name })),
  ...world.brands
    .filter(({ category_ids }) => category_ids.includes(Number(c_id)))
    .map(({ id, chinese_brand_name }) => ({ brand_id: id, erp_brand_id: null, chinese_brand_name })),
]);

answer(getStaffList, ({ is_enable, keyword = '' }, call) =>
  staffOf(call).filter(
    (member) =>
      (is_enable === undefined || Number(member.is_enable) === is_enable) &&
      `${member.staff_name}${member.staff_phone}`.includes(keyword),
  ),
);

answer(goodsLocationList, (_, { world, session }) =>
  world.positions.filter(({ shop_id }) => shop_id === session.shopId),
);

answer(getStockList, ({ is_all, status, keyword = '', ...paging }, { world, session }) =>
  page(
    world.warehouses.filter(
      (warehouse) =>
        [0, session.shopId].includes(warehouse.shop_id) &&
        (Boolean(is_all) || !status || warehouse.status === status) &&
        `${warehouse.code}${warehouse.name}`.includes(keyword),
    ),
    paging,
  ),
);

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
  return staffOf(call).filter(({ id }) => !shop || shop.staff_ids.includes(id));
});

/** Every other shop gives goods to the desk. */
answer(salesCustomerListApi, (paging, { world, session }) =>
  page(
    world.shops
      .filter(({ id }) => id !== session.shopId)
      .map(({ id, shop_name, shop_phone }) => ({
        id,
        customer_shop_id: id,
        name: shop_name,
        phone: shop_phone,
        gender: (id % 2) + 1,
      })),
    paging,
  ),
);
