import { omitBy } from 'es-toolkit';
import { editNickNameAction } from '@/features/mine/api';
import { answer } from '../answer';
import { findShop, userOf } from '../standing';

answer(editNickNameAction, ({ nickname, introduction, province, city, area }, call) => {
  const user = userOf(call.world, call.session.userId);
  Object.assign(
    user,
    omitBy({ nickname, introduction, province, city }, (value) => value === undefined),
  );
  // An owner's region is that of the shop.
  const shop = findShop(call);
  if (area && shop?.user_id === user.id) Object.assign(shop, { province, city, area });
});
