/*
 * Tests how the stored staff record and role tags together decide what an account may do, first
 * through `hasPermisson` and then through the hook. Each case writes both records with `signIn`,
 * so nothing carries over from the case before.
 */
import { renderHook, waitFor } from '@testing-library/react-native';
import { hasPermisson, usePermission } from './permission';
import { SessionStore, type StaffInfo } from './session';

const staff = { id: 1, staff_name: '李四', is_admin: 0, is_chat: 1, boss_shop_id: 7 } as StaffInfo;

/**
 * `'empty'` stands for an owner, who has no staff record.
 */
async function signIn(record: StaffInfo | 'empty', ...tags: string[]) {
  await SessionStore.saveStaffInfo(record);
  await SessionStore.saveStaffPermission(tags.map((front_end_tag) => ({ front_end_tag })));
}

test('the owner and administrators may do everything', async () => {
  await signIn('empty');
  expect(await hasPermisson('goods_delete')).toBe(true);
  await signIn({ ...staff, is_admin: 1 });
  expect(await hasPermisson(['sales_goods', 'live'])).toEqual({ sales_goods: true, live: true });
});

test('staff may do what their role says', async () => {
  await signIn(staff, 'order_sale');
  expect(await hasPermisson('order_sale')).toBe(true);
  // `is_chat` is true without a tag because the staff record has `is_chat: 1`.
  expect(await hasPermisson(['order_sale', 'goods_in', 'is_show_cost', 'is_chat', 'sales_goods'])).toEqual({
    order_sale: true,
    goods_in: false,
    is_show_cost: false,
    is_chat: true,
    sales_goods: false,
  });
  await signIn(staff, 'goods_cost_price');
  expect(await hasPermisson('is_show_cost')).toBe(true);
});

test('a component has no rights until the answer is there', async () => {
  await signIn(staff, 'goods_in');
  const seen: unknown[] = [];
  await renderHook(() => {
    const [rights] = usePermission(['goods_in', 'live']);
    seen.push(rights);
  });
  await waitFor(() => expect(seen.at(-1)).toEqual({ goods_in: true, live: false }));
  // Effects run after the first render, so that render can only see the empty record.
  expect(seen[0]).toEqual({});
});
