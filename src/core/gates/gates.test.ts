/*
 * Drives the gates for the peer market, the workbench, publishing and verification with replies
 * prepared through `next`, then checks verdicts, toasts and the store. `be` sets up the session
 * first, because most gates treat the owner and staff differently. Where several replies are
 * prepared, their order must match the order in which the gates ask.
 */
import { next } from '@platform/answer';
import { startAs } from '@test/render';
import { getState } from '@/store/store';
import '../request/request';
import { SessionStore, type StaffInfo } from '../account/session';
import { checkTrade, getBaseMsg, getMyShopDetail, getUserCertification, hasErpGoods, mineInfoAction } from '../api';
import { ToastBox } from '../toast';
import {
  hasTradeAccess,
  isBossNotAddress,
  lacksWorkbench,
  ownerOnly,
  passTradeGate,
  publishGate,
  refreshTradeAccess,
  verifyGate,
} from '.';

const page = { props: {} };

/**
 * Fields that aren't given come from the store at the time of this call. The trade test builds all
 * its replies before the first gate runs, so the 29 goods don't reach the later ones.
 */
const facts = (given: object) => ({ code: 0, data: { ...getState().tradeInfo, ...given } });

const be = async (who: 'owner' | 'staff') => {
  await SessionStore.saveUserID(who === 'owner' ? 1 : 2);
  // Both roles belong to shop 101; they differ in the user id and in whether there is staff info.
  await SessionStore.saveStaffInfo(who === 'owner' ? null : ({ id: 11, boss_shop_id: 101 } as StaffInfo));
  await SessionStore.saveShopInfo({ id: 101 });
};

// The limit is inclusive, and missing data compares as NaN, which is never enough.
test('30 goods or one of the flags open the peer market', () => {
  expect(hasTradeAccess({ erp_goods_count: 29, is_member: 0 })).toBe(false);
  expect(hasTradeAccess({ erp_goods_count: 30 })).toBe(true);
  expect(hasTradeAccess({ goods_permission: 1 })).toBe(true);
  expect(hasTradeAccess(null)).toBe(false);
});

test('a passed trade check is remembered until a later visit revokes it', async () => {
  // Four gate calls and a refresh follow before the last gate call, yet five replies suffice: once
  // `is_student` has opened the gate, the next call is answered from storage. The refresh takes
  // the fourth reply and deletes the stored answer, so the last call asks again.
  next(checkTrade, facts({ erp_goods_count: 29 }), { code: 13001 }, facts({ is_student: 1 }), facts({}), facts({}));
  expect(await passTradeGate()).toBe(false);
  expect(getState()).toMatchObject({ lockVisible: true, tradeInfo: { erp_goods_count: 29 } });
  expect(await passTradeGate()).toBe(false);
  // The failed reply shows the lock but leaves the earlier facts in the store.
  expect(getState().tradeInfo.erp_goods_count).toBe(29);
  expect(await passTradeGate()).toBe(true);
  expect(await passTradeGate()).toBe(true);
  await refreshTradeAccess();
  expect(await passTradeGate()).toBe(false);
});

test.each([
  ['owner', true],
  ['staff', false],
] as const)('an own shop without a workbench leads the %s to the form for a new one: %s', async (as, isLed) => {
  await be(as);
  // Staff get `false` before hasErpGoods is called, so this reply matters only to the owner.
  next(hasErpGoods, { code: 0, data: { is_self_shop: true, erp_shop_created: false } });
  expect((await lacksWorkbench())?.data).toBe(isLed);
});

/**
 * 1 is the owner's id in `be`. For staff, whose id is 2, the shop is somebody else's and its
 * account isn't asked for.
 */
const shop = (is_open_account: number) => ({ code: 0, data: { user_id: 1, is_open_account } });
/**
 * `area` is absent, and hasRegion wants all three parts, so this place counts as incomplete.
 */
const place = { province: '浙江省', city: '杭州市' };

test.each([
  ['the shop has an account', 'owner', shop(1), {}, 'open'],
  ['the owner has none', 'owner', shop(0), {}, 'account'],
  ['the form opens all the same', 'owner', 'unreachable', {}, 'open'],
  ['nobody can say', 'owner', { code: 13001 }, { ifUnknown: 'stop' }, 'stop'],
  ['the owner has no region', 'owner', shop(1), { region: true }, 'region'],
  ['staff need no account', 'staff', shop(0), {}, 'open'],
  ['the main account has no region', 'staff', shop(0), { region: true }, 'stop'],
] as const)('before publishing goods: %s', async (_, as, answer, options, verdict) => {
  await be(as);
  next(getMyShopDetail, answer);
  next(mineInfoAction, { code: 0, data: place });
  next(getUserCertification, { code: 0, data: place });
  expect(await publishGate(page, options)).toBe(verdict);
});

test('who has no shop yet publishes the first goods without being told so', async () => {
  await startAs('buyer');
  // Without a shop id the account check ends in "open" before the shop's record is requested, so
  // `ifUnknown` has no say.
  expect(await publishGate(page, { ifUnknown: 'stop' })).toBe('open');
  expect(ToastBox.toast).toBeUndefined();
});

test('after a login the server is asked before anybody is refused', async () => {
  const pass = () => verifyGate(page, { real: '主账号未实名！', ask: 'dialog' });
  await be('owner');
  next(getBaseMsg, { code: 0, data: {} }, { code: 0, data: { is_merchant: 1 } });
  // The two calls run one after the other: the first meets the empty reply, the second
  // `is_merchant` 1. A refusal must therefore not be remembered as final.
  expect([await pass(), await pass()]).toEqual([false, true]);

  await be('staff');
  next(
    getUserCertification,
    { code: 0, data: { is_real_people: 0 } },
    { code: 0, data: { is_real_people: 1, ...place } },
  );
  expect([await pass(), await pass()]).toEqual([false, true]);
  expect(ToastBox.toast?.text).toBe('主账号未实名！');
  // With `area` the address is complete, and `false` means that there is nothing to complain
  // about.
  next(getUserCertification, { code: 0, data: { ...place, area: '上城区' } });
  expect(await isBossNotAddress()).toBe(false);
});

test('what only the owner may do', async () => {
  await be('owner');
  expect(await ownerOnly('员工账号不支持购买')).toBe(true);
  await be('staff');
  expect(await ownerOnly('员工账号不支持购买')).toBe(false);
  expect(ToastBox.toast?.text).toBe('员工账号不支持购买');
});
