import { type Call, Refusal } from './answer';
import { nextId } from './records';
import { enterShop } from './sessions';
import { findShop, userOf } from './standing';
import type { World } from './world';
import type { Shop } from './world/shops';
import { ownerRow } from './world/staff';
import type { User } from './world/users';

/** A new shop keeps the simple stock book, and trades once it has an account and bail. */
export function openShop(world: World, user: User, given: Partial<Pick<Shop, 'address' | 'category_ids'>> = {}) {
  const { id: user_id, nickname = '', avatar = '', phone = '', province = '', city = '', area = '' } = user;
  const shop: Shop = {
    id: nextId(world.shops),
    user_id,
    shop_name: nickname,
    nickname,
    new_avatar: avatar,
    shop_phone: phone,
    shop_wechat_code: '',
    province,
    city,
    area,
    address: '',
    category_ids: [],
    erp_shop_created: false,
    is_open_account: 0,
    ...given,
  };
  world.shops.push(shop);
  world.staff.push(ownerRow(nextId(world.staff), shop, user));
  user.shop_id = shop.id;
  enterShop(user_id, shop.id);
  return shop;
}

/** The shop that the asker sells from. Whoever registered without one gets it with the first goods or account. */
export function sellersShop(call: Call) {
  const { world, session } = call;
  const shop = findShop(call);
  if (!shop && session.staff) throw new Refusal(40402, '您还没有店铺');
  return shop ?? openShop(world, userOf(world, session.userId));
}
