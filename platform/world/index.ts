import type { IdentOrder } from '../identify/orders';
import type { Bill } from '../wallets';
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

export { countStock, type Goods } from './goods';
export { permissionsOf } from './roles';
export { timeText } from './time';
export { sampleAccounts } from './users';

interface Options {
  /** The day that the dates of the records lead up to. */
  now?: Date;
  /** More of them for lists under load. */
  goods?: number;
}

/** What the platform knows when it starts: always the same, and the caller's to change. */
export function makeWorld({ now = new Date('2026-03-18T10:00:00+08:00'), goods = 300 }: Options = {}) {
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
    users,
    shops,
    staff,
    permissions,
    roles: makeRoles(permissions),
    categories,
    brands,
    series,
    warehouses,
    customers,
    ...makeShopLists(),
    goods: makeGoods(goods, { now, models, categories, staff, customers, warehouses }),
    countries: makeCountries(),
    purses: makePurses(),
    identOrders: [] as IdentOrder[],
    bills: [] as Bill[],
  };
}
export type World = ReturnType<typeof makeWorld>;
