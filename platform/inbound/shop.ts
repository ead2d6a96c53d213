import { addCustomShopBrand, deleteCustomShopBrand, getStaffOrder, saveStaffOrder } from '@/features/inbound/api';
import { answer, type Call, Refusal } from '../answer';
import { byId, nextId, records } from '../records';
import { shopOf } from '../standing';

const brandsOf = ({ world, session }: Call) => world.ownBrands.filter(({ shop_id }) => shop_id === session.shopId);

answer(addCustomShopBrand, (given, call) => {
  const { ownBrands, categories } = call.world;
  const chinese_brand_name = given.chinese_brand_name.trim();
  if (!chinese_brand_name) throw new Refusal(41101, '品牌名称不能为空');
  if (brandsOf(call).some((brand) => brand.chinese_brand_name === chinese_brand_name)) {
    throw new Refusal(41102, '该品牌已存在');
  }
  const category_ids = categories.map(({ id }) => id);
  const brand = { id: nextId(ownBrands), shop_id: shopOf(call).id, chinese_brand_name, category_ids };
  ownBrands.push(brand);
  return brand;
});

answer(
  deleteCustomShopBrand,
  ({ id }, call) => {
    const { goods, ownBrands } = call.world;
    const brand = byId(brandsOf(call), id, '品牌不存在');
    if (goods.some(({ erp_brand_id }) => erp_brand_id === id)) throw new Refusal(41103, '该品牌下还有商品，不能删除');
    ownBrands.splice(ownBrands.indexOf(brand), 1);
    return null;
  },
  { right: 'shop_setting' },
);

/** Everybody has an order of their own, in each shop. */
const staffOrders = records(() => new Map<string, number[]>());
const askerOf = ({ session }: Call) => `${session.shopId}/${session.userId}`;

answer(getStaffOrder, (_, call) => staffOrders(call.world).get(askerOf(call)) ?? []);
answer(saveStaffOrder, ({ ids }, call) => {
  staffOrders(call.world).set(askerOf(call), ids);
  return null;
});
