import { useEffect, useState } from 'react';
import { on } from '../emitter';
import { ToastBox } from '../toast';
import { SessionStore } from './session';

/** What a role can give, by the server's tags. */
export type RoleRight =
  | 'customer_manage'
  | 'finance_recover_payment'
  | 'franchise_share_store'
  | 'franchise_sync_goods'
  | 'goods'
  | 'goods_cost_price'
  | 'goods_delete'
  | 'goods_edit'
  | 'goods_edit_stock'
  | 'goods_in'
  | 'goods_in_return'
  | 'goods_on_sale_off'
  | 'goods_peer_price'
  | 'goods_position_modify'
  | 'goods_reserve'
  | 'ident_trace'
  | 'live'
  | 'mini_app_shop_share'
  | 'order_delete'
  | 'order_return_delete'
  | 'order_sale'
  | 'order_sale_create'
  | 'order_sale_delivery'
  | 'order_sale_return'
  | 'other_share'
  | 'sales_channel_quor_trade'
  | 'shop_setting'
  | 'shop_staff_permission'
  | 'trade_bargaining'
  | 'trade_buy_goods'
  | 'warehouse_goods_list'
  | 'warehouse_manage'
  | 'warehouse_move';

/** No role has these, so they are the owner's and the administrators'. */
type DeskRight = 'sales_customer' | 'sales_goods' | 'sales_goods_in' | 'sales_return';

/** `is_chat` stands in the staff record; `is_show_cost` is the screens' name for `goods_cost_price`. */
export type Right = RoleRight | DeskRight | 'is_chat' | 'is_show_cost';

type Tags = Right | readonly Right[];
/** Yes or no for one tag, a record of them for a list. */
type Answer<T extends Tags> = T extends readonly Right[] ? Record<T[number], boolean> : boolean;

async function rights(): Promise<(tag: Right) => boolean> {
  if (await SessionStore.isBossAdmin()) return () => true;
  const tags = new Set((await SessionStore.getStaffPermission())?.map((item) => item.front_end_tag));
  if ((await SessionStore.getStaffInfo())?.is_chat) tags.add('is_chat');
  return (tag) => tags.has(tag === 'is_show_cost' ? 'goods_cost_price' : tag);
}

/** May the signed-in account do this? The owner and administrators may do everything. */
export async function hasPermisson<const T extends Tags>(tags: T): Promise<Answer<T>> {
  const has = await rights();
  const answer = typeof tags === 'string' ? has(tags) : Object.fromEntries(tags.map((tag) => [tag, has(tag)]));
  return answer as Answer<T>;
}

export const noPermissionToast = (text = '暂无此功能权限，请联系管理员开通权限') => ToastBox.show(text);

/**
 * `hasPermisson` for a component, asked again when the rights change; until the answer is there, nothing is allowed.
 */
export function usePermission<const T extends Tags>(tags: T): [Partial<Answer<T>>] {
  const [asked] = useState(tags);
  const [answer, setAnswer] = useState((typeof tags === 'string' ? false : {}) as Partial<Answer<T>>);
  useEffect(() => {
    const ask = () => hasPermisson(asked).then(setAnswer);
    ask();
    return on('rightsChange', ask);
  }, [asked]);
  return [answer];
}

/** Is the user the owner or an administrator? False until that is known. */
export function useBossAdmin() {
  const [isBossAdmin, setBossAdmin] = useState(false);
  useEffect(() => {
    const ask = () => SessionStore.isBossAdmin().then(setBossAdmin);
    ask();
    return on('rightsChange', ask);
  }, []);
  return isBossAdmin;
}
