import type { ShopErpSettings } from '@/features/shopSettings/api';
import type { Call } from '../answer';
import { records } from '../records';

const settings = records(() => new Map<number | null | undefined, ShopErpSettings>());

/** The switches of the asker's shop: the record itself, to read or to change. */
export function settingsOf({ world, session }: Call) {
  const usual = { is_ai_auto_identification: 1, is_open_code_padding: 0, is_in_sync_trade: 0 };
  const known = settings(world).get(session.shopId) ?? usual;
  settings(world).set(session.shopId, known);
  return known;
}
