import { makeBrands } from './brands';
import { makeCategories } from './categories';
import { makeCountries } from './countries';
import { makeCustomers } from './customers';
import { makeGoods } from './goods';
import { makePurses } from './purses';
import { makePermissions, makeRoles } from './roles';
import { makeSeries } from './series';
import { makeShopLists } from './shopLists';
import { makeShops } from './shops';
import { makeStaff } from './staff';
import { makeUsers } from './users';
import { makeWarehouses } from './warehouses';

export { countStock, type Goods, sampleGoods } from './goods';
export { permissionsOf } from './roles';
export { timeText } from './time';
export { sampleAccounts } from './users';

interface Options {
  /** The day that the dates of the records lead up to. */
  now?: Date;
  /** More of them for lists under load. */
  goods?: number;
}

/** What all areas share, as it is at the start. An area's own records stand in its folder: see `records`. */
export function makeWorld({ now = new Date(), goods = 300 }: Options = {}) {
  const categories = makeCategories();
  const brands = makeBrands();
  const { series, models } = makeSeries(brands);
  const users = makeUsers();
  const shops = makeShops();
  const permissions = makePermissions();
  const staff = makeStaff(shops, users);
  const warehouses = makeWarehouses();
  const customers = makeCustomers();
  return {
    now,
    users,
    shops,
    staff,
    permissions,
    roles: makeRoles(permissions),
    categories,
    brands,
    series,
    models,
    warehouses,
    customers,
    ...makeShopLists(),
    goods: makeGoods(goods, { now, models, categories, staff, customers, warehouses }),
    countries: makeCountries(),
    purses: makePurses(),
  };
}
export type World = ReturnType<typeof makeWorld>;
