import { checkTrade, getBaseMsg, getMyShopDetail, hasErpGoods, mineInfoAction } from '@/core/api';
import { answer, type Call, Refusal } from './answer';
import { purseOf } from './world/purses';

function userOf({ world, session }: Call, user_id = session.userId) {
  const user = world.users.find(({ id }) => id === user_id);
  if (!user) throw new Refusal(40401, '用户不存在');
  return user;
}

const shopOf = ({ world, session }: Call) => world.shops.find(({ id }) => id === session.shopId);

answer(checkTrade, (_, call) => {
  const { label, certifications } = userOf(call);
  return {
    erp_goods_count: call.world.goods.filter(({ shop_id }) => shop_id === call.session.shopId).length,
    is_franchisees: Number(label === '加盟商'),
    is_inside: Number(label === '内部'),
    is_member: 0,
    is_student: certifications.is_student ?? 0,
    goods_permission: 0,
  };
});

answer(hasErpGoods, (_, call) => {
  const isOwn = shopOf(call)?.user_id === call.session.userId;
  return { is_self_shop: isOwn, erp_shop_created: isOwn };
});

answer(getBaseMsg, ({ user_id }, call) => {
  const { certifications, label } = userOf(call, user_id);
  return { ...certifications, label };
});

answer(mineInfoAction, (_, call) => {
  const { avatar = '', nickname = '', province, city } = userOf(call);
  const { is_member } = purseOf(call.world.purses, call.session.userId);
  return { avatar, nickname, province, city, area: shopOf(call)?.area, is_member, staff_info: call.session.staff };
});

answer(getMyShopDetail, (_, call) => {
  const shop = shopOf(call);
  if (!shop) throw new Refusal(40402, '您还没有店铺');
  const { id, shop_name: name, new_avatar: avatar, user_id, printable_fields } = shop;
  return { id, name, avatar, user_id, is_open_account: 1, printable_fields };
});
