import { checkTrade, getBaseMsg, getMyShopDetail, hasErpGoods, mineInfoAction } from '@/core/api';
import { answer } from './answer';
import { settingsOf } from './shopSettings/records';
import { findShop, shopOf, standingOf, tradeInfoOf, userOf } from './standing';

answer(checkTrade, (_, call) => tradeInfoOf(call));

answer(hasErpGoods, (_, call) => {
  const shop = findShop(call);
  const isOwn = shop?.user_id === call.session.userId;
  return { is_self_shop: isOwn, erp_shop_created: isOwn && shop.erp_shop_created };
});

answer(getBaseMsg, ({ user_id }, { world, session }) => {
  const { certifications, label } = userOf(world, user_id ?? session.userId);
  return { ...certifications, label };
});

answer(mineInfoAction, (_, call) => {
  const { world, session } = call;
  const { avatar = '', nickname = '', province, city } = userOf(world, session.userId);
  const { is_member } = standingOf(world, session.userId);
  return { avatar, nickname, province, city, area: findShop(call)?.area, is_member, staff_info: session.staff };
});

answer(getMyShopDetail, (_, call) => {
  const { id, shop_name: name, new_avatar: avatar, user_id, is_open_account, printable_fields } = shopOf(call);
  const { delivery_timeout_days } = settingsOf(call.world, id);
  const phone = shopOf(call).shop_phone;
  return { id, name, avatar, user_id, is_open_account, printable_fields, phone, delivery_timeout_days };
});
