/*
 * Shows and changes a shop's trade settings, some of which lie on the shop itself and the others
 * in its settings record.
 */
import { erpShopInfo, shopSetting } from '@/features/shopSettings/api';
import { answer, Refusal } from '../answer';
import { shopOf } from '../standing';
import { settingsOf } from './records';
import { takeOver } from './takeOver';

const switches = ['is_ai_auto_identification', 'is_open_code_padding', 'is_in_sync_trade'] as const;

answer(erpShopInfo, (_, call) => {
  const { id, shop_phone, shop_wechat_code } = shopOf(call);
  const shown = { shop_phone, shop_wechat_code, encryption_id: String(id) };
  return { ...settingsOf(call.world, id), ...shown };
});

answer(
  shopSetting,
  (sent, call) => {
    const shop = shopOf(call);
    const days = sent.delivery_timeout_days;
    // Checked before anything is written, so a refusal changes nothing. 1 and 15 pass, 0, 16 and
    // 2.5 don't, and leaving the field out is fine.
    if (days !== undefined && !(Number.isInteger(days) && days >= 1 && days <= 15)) {
      throw new Refusal(42200, '发货超时天数应为1至15天');
    }
    // These fields belong to the shop record, the ones below to its settings.
    takeOver(shop, sent, ['shop_phone', 'shop_wechat_code', 'printable_fields']);
    takeOver(settingsOf(call.world, shop.id), sent, [
      ...switches,
      'delivery_timeout_days',
      'shop_wechat_qrcode',
      'shop_xcx_cover_img',
    ]);
  },
  { right: 'shop_setting' },
);
