/*
 * Answers the questions the client asks about the current user and shop: trade information,
 * whether the shop is the user's own, a user's base data, and the shop's details. Each answer is
 * put together from the session and other areas' records, and nothing is changed here.
 */
import { checkTrade, getBaseMsg, getMyShopDetail, hasErpGoods } from '@/core/api';
import { answer } from './answer';
import { consultantOf } from './courses/records';
import { found } from './records';
import { settingsOf } from './shopSettings/records';
import { employmentOf, findShop, shopOf, tradeInfoOf, userOf } from './standing';
import { creditOf, userIdOfWechat } from './verification/records';

answer(checkTrade, (_, call) => tradeInfoOf(call));

answer(hasErpGoods, (_, call) => {
  const shop = findShop(call);
  const isOwn = shop?.user_id === call.session.userId;
  return { is_self_shop: isOwn, erp_shop_created: isOwn && shop.erp_shop_created };
});

answer(getBaseMsg, ({ user_id, wechat_account }, { world, session }) => {
  // A wechat account takes precedence over user_id, and an unknown one is refused. With neither
  // given, the session's user is meant.
  const wanted =
    wechat_account === undefined ? user_id : found(userIdOfWechat(world, String(wechat_account)), '未找到该用户');
  const { id, certifications, label, phone } = userOf(world, wanted ?? session.userId);
  // Phone and consultant are added only when users ask about themselves.
  return {
    ...certifications,
    ...creditOf(world, id, session.userId),
    label,
    ...(id === session.userId && { phone, ...consultantOf(world, id) }),
  };
});

answer(getMyShopDetail, (_, call) => {
  const { id, shop_name: name, new_avatar: avatar, user_id, is_open_account, printable_fields } = shopOf(call);
  const { delivery_timeout_days } = settingsOf(call.world, id);
  const phone = shopOf(call).shop_phone;
  return {
    id,
    name,
    avatar,
    user_id,
    is_open_account,
    is_open_sms: shopOf(call).is_open_sms ?? 1,
    printable_fields,
    phone,
    delivery_timeout_days,
    ...employmentOf(call),
  };
});
