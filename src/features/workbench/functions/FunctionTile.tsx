/*
 * Draws one workbench function as a tile, choosing its icon and tone from a table by the entry's
 * tag. An icon that comes with the entry itself goes before the one in the table.
 */
import type { ComponentProps } from 'react';
import type { IconName } from '@/ui/Icon';
import { IconTile, type TileTone } from '@/ui/IconTile';
import type { FunctionEntry } from '../types';

/**
 * Keyed by `front_end_tag`. The `undefined` in the type makes the reader of the table deal with
 * tags that have no row.
 */
const looks: Record<string, [IconName, TileTone] | undefined> = {
  goods: ['shopping-bag', 'blue'],
  goods_in: ['package-plus', 'blue'],
  goods_reserve: ['lock-keyhole', 'blue'],
  goods_in_return: ['undo-2', 'blue'],
  pledge_goods: ['gem', 'blue'],
  recycle_goods: ['rotate-ccw', 'blue'],
  order_sale_create: ['file-plus', 'orange'],
  order_sale: ['receipt-text', 'orange'],
  order_sale_delivery: ['truck', 'orange'],
  order_sale_return: ['rotate-cw', 'orange'],
  warehouse_manage: ['warehouse', 'green'],
  warehouse_goods_list: ['boxes', 'green'],
  warehouse_move: ['arrow-left-right', 'green'],
  goods_position: ['map-pin', 'green'],
  temporary_warehouse: ['package-open', 'green'],
  stock_check: ['clipboard-check', 'green'],
  stock_warning: ['bell-ring', 'green'],
  customer_manage: ['users-round', 'gold'],
  finance_recover_payment: ['wallet', 'gold'],
  finance_refund: ['credit-card', 'gold'],
  finance_consign: ['coins', 'gold'],
  finance_bills: ['file-text', 'gold'],
  finance_transfer: ['landmark', 'gold'],
  sales_channel_quor_trade: ['globe', 'violet'],
  plessa_consignment: ['handshake', 'violet'],
  send_to_sale: ['send', 'violet'],
  live: ['radio', 'violet'],
  xianyu_shops: ['link', 'violet'],
  xianyu_goods: ['refresh-cw', 'violet'],
  mini_app_shop_share: ['qr-code', 'red'],
  franchise_share_store: ['store', 'red'],
  sale_goods_share: ['share-2', 'red'],
  shop_setting: ['settings', 'blue'],
  shop_staff_permission: ['id-card', 'blue'],
  sales_goods_in: ['package-plus', 'violet'],
  sales_goods: ['shopping-bag', 'violet'],
  sales_customer: ['users-round', 'violet'],
  sales_return: ['undo-2', 'violet'],
};

/** A function of the workbench, with the icon of its tag. */
export function FunctionTile({ entry, ...tile }: { entry: FunctionEntry } & ComponentProps<typeof IconTile>) {
  // A tag with a row takes both values from it: 'stock_check' gives 'clipboard-check' in green. A
  // tag without one gets 'layout-grid' and no tone, and an entry without a tag gets no fallback
  // icon.
  const [icon, tone] = looks[entry.front_end_tag] ?? [entry.front_end_tag && 'layout-grid', undefined];
  // The tone still follows the tag when the entry brings its own icon. `tile` is spread last, so a
  // caller's props win over the title, icon and tone set here.
  return <IconTile title={entry.permission_name} icon={entry.icon || icon} tone={tone} {...tile} />;
}
