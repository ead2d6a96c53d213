/*
 * Reads and changes a shop's profile, which is spread over three records: the shop, its owner's
 * user and its settings. Reading gathers them into one answer; saving splits what was sent among
 * them again with `takeOver`. Fields that weren't sent keep their value, while an empty text does
 * overwrite. The changes to the asker's shop are open to the owner only.
 */
import {
  editShopDetail,
  getShopCategory,
  requestShopDetailNew,
  requestShopSaveNew,
  setShop,
  shareShop,
} from '@/features/shopSettings/api';
import { answer, page, Refusal } from '../answer';
import { found } from '../records';
import { settings } from '../settings';
import { introductionOf, shopOf, userOf } from '../standing';
import type { Shop } from '../world/shops';
import { settingsOf } from './records';
import { takeOver } from './takeOver';

const place = ['province', 'city', 'area', 'address'] as const;

/**
 * Keeps the two name fields equal. A name of blanks alone is refused, but an accepted one is
 * stored untrimmed.
 */
function rename(shop: Shop, name: string) {
  if (!name.trim()) throw new Refusal(42200, '店铺名称不能为空');
  Object.assign(shop, { shop_name: name, nickname: name });
}

answer(getShopCategory, (paging, { world }) =>
  page(
    world.categories.map(({ id, name }) => ({ id, name })),
    paging,
  ),
);

answer(requestShopDetailNew, ({ shop_id }, call) => {
  const { world } = call;
  // Without an id the asker sees their own shop; an id may also come as text, hence the
  // conversion.
  const shop = shop_id ? world.shops.find(({ id }) => id === Number(shop_id)) : shopOf(call);
  const stored = found(shop, '店铺不存在');
  const { id, category_ids, ...known } = stored;
  const { new_avatar, nickname, shop_phone, shop_wechat_code, province, city, area, address } = known;
  const { shop_wechat_qrcode, physical_name, image, video_url } = settingsOf(world, id);
  // The app counts an empty field as missing from the profile; a shop can do without these two, so they are left out.
  const extras = { ...(physical_name && { physical_name }), ...(video_url && { video_url }) };
  // Category ids that the world doesn't know are dropped by the empty list in `flatMap`, so no
  // undefined entry reaches the app.
  return {
    new_avatar,
    nickname,
    shop_phone,
    shop_wechat_code,
    shop_wechat_qrcode,
    category: category_ids
      .flatMap((chosen) => world.categories.find((one) => one.id === chosen) ?? [])
      .map(({ id, name }) => ({ id, name })),
    physical_store: { province, city, area, address, image, ...extras },
    user: { introduction: introductionOf(world, stored) },
  };
});

answer(
  requestShopSaveNew,
  (sent, call) => {
    const shop = shopOf(call);
    // Goes first because it can refuse: a blank name then leaves the other fields unchanged.
    if (sent.nickname !== undefined) rename(shop, sent.nickname);
    if (sent.is_register_erp) shop.erp_shop_created = true;
    // Takes the values whether the categories come as a list or as a keyed record, and turns them
    // into numbers.
    if (sent.category) shop.category_ids = Object.values(sent.category).map(Number);
    takeOver(shop, sent, ['new_avatar', 'shop_phone', 'shop_wechat_code', ...place]);
    takeOver(userOf(call.world, shop.user_id), sent, ['introduction']);
    takeOver(settingsOf(call.world, shop.id), sent, ['shop_wechat_qrcode', 'image', 'video_url']);
  },
  { ownerOnly: true },
);

// A missing name counts as empty and is therefore refused.
answer(editShopDetail, ({ name = '' }, call) => rename(shopOf(call), name), { ownerOnly: true });

answer(
  setShop,
  ({ phone, category, name, ...sent }, call) => {
    const shop = shopOf(call);
    takeOver(shop, { ...sent, shop_phone: phone, category_ids: category }, ['shop_phone', 'category_ids', ...place]);
    // Here the name is that of the physical store, so it goes to the settings and leaves the
    // shop's own name alone.
    const store = { ...sent, physical_name: name };
    takeOver(settingsOf(call.world, shop.id), store, ['is_physical_store', 'physical_name', 'image']);
  },
  { ownerOnly: true },
);

answer(shareShop, ({ shop_id, nickname }) => ({
  file_path: `${settings.baseUrl}h5/shop-poster.jpg?${new URLSearchParams({ id: String(shop_id), name: nickname })}`,
}));
