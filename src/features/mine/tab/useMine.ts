/*
 * Gathers the state behind the mine tab from five records and from what loadAroundShop reads out
 * of the session. Whether the account is staff steers much of it: which name and avatar are used,
 * whose shop is checked, and where the franchise label comes from. Parts arrive at different
 * times, so consumers must cope with undefined fields. The result is passed on as MineState to the
 * cards, the entries and their gates.
 */
import { useState } from 'react';
import { sessionMark } from '@/core/account/account';
import { setBossInfo } from '@/core/account/identity';
import { hasPermisson } from '@/core/account/permission';
import { SessionStore, type StaffInfo } from '@/core/account/session';
import { getBaseMsg, mineInfoAction } from '@/core/api';
import { useFocus } from '@/core/navigation/useFocus';
import { onceADay } from '@/core/onceADay';
import { dataOf, isOk } from '@/core/request/outcome';
import { together } from '@/core/request/together';
import { getShopType } from '@/erp/common/api';
import { checkBossIsFranchisee } from '@/features/goods/api';
import { getTopInfo } from '@/features/listings/api';
import { getGoodsList } from '@/features/liteStock/api';
import { requestShopDetailNew } from '@/features/shopSettings/api';
import { getBalanceDetail } from '@/features/wallet/api';
import { useRecord } from '@/ui/page/useRecord';
import { getMineAllInformation } from '../api';
import { isUnnamed } from './rules';

/** The profile, which is also stored for other screens, but only while the account that asked is still signed in. */
async function getUserDetail() {
  // Must be taken before the first await, as comparing marks only reveals a change that happened
  // in between.
  const mark = sessionMark();
  const reply = await together(mineInfoAction(), getBaseMsg());
  const stored = await SessionStore.getUserMsg();
  // The stored message is read before this check so that no await lies between the check and the
  // saves. The reply is returned either way; only the storing is skipped.
  if (!isOk(reply) || mark !== sessionMark()) return reply;
  const [info, basic] = reply.data;
  if (basic) SessionStore.saveIdentifyStatus(basic);
  if (info?.shop?.id) SessionStore.saveShopInfo(info.shop);
  // The spread keeps the stored fields that the profile doesn't bring. With nothing stored there
  // is nothing to update.
  if (info?.id && stored) {
    const { nickname, avatar, province, city, introduction } = info;
    SessionStore.saveUserMsg({ ...stored, nickname, avatar, province, city, introduction });
  }
  return reply;
}

async function canBump() {
  if (!(await hasPermisson('sales_channel_quor_trade'))) return false;
  const [onSale, quota] = await Promise.all([
    dataOf(getGoodsList({ page: 1, per_page: 10, status: 1 })),
    dataOf(getTopInfo()),
  ]);
  // Needs at least one listed item and quota left: 2 used of 3 passes, 3 of 3 doesn't. An unknown
  // quota doesn't stand in the way.
  return Boolean(onSale?.data?.length) && !(quota && quota.use >= quota.total);
}

async function needsReminder(shop_id: number) {
  if (!(await SessionStore.isBoss())) return false;
  const mark = sessionMark();
  const reply = await requestShopDetailNew({ shop_id }).catch(() => undefined);
  // onceADay comes last so that it is reached only when a reminder is really due. A reply without
  // data counts as unnamed, because isUnnamed finds no avatar in the empty object.
  return isOk(reply) && isUnnamed(reply.data ?? {}) && mark === sessionMark() && onceADay('dailyFirstReminder');
}

const trimming = { focus: true, isQuiet: true };

/** All that the mine tab shows, loaded side by side each time it comes to the front. */
export function useMine() {
  /** Null for an owner; undefined until that is known. */
  const [staffInfo, setStaffInfo] = useState<StaffInfo | null>();
  const [mayBump, setMayBump] = useState(false);
  const [isReminding, setIsReminding] = useState(false);
  const profile = useRecord({ ask: getUserDetail, focus: true });
  const summary = useRecord({ ask: () => getMineAllInformation(), ...trimming });
  const balance = useRecord({ ask: () => getBalanceDetail(), ...trimming });
  const shopKind = useRecord({ ask: () => getShopType(), ...trimming });
  const isStaff = Boolean(staffInfo);
  // Until staff status is known, and for owners, there is nothing to ask; isFranchise then goes by
  // basic.label.
  const boss = useRecord({ ask: isStaff ? () => checkBossIsFranchisee() : undefined, of: [isStaff], ...trimming });

  async function loadAroundShop() {
    setBossInfo();
    const [staff, shop] = await Promise.all([SessionStore.getStaffInfo(), SessionStore.getShopInfo()]);
    setStaffInfo(staff);
    // The employer's shop comes before the user's own. With neither, the bump badge and the
    // reminder are left as they are.
    const shop_id = staff?.boss_shop_id ?? shop?.id;
    if (!shop_id) return;
    // Not awaited, so the reminder doesn't wait for the listing and quota requests.
    canBump().then(setMayBump);
    // Only ever sets true; endReminder is what clears it.
    if (await needsReminder(shop_id)) setIsReminding(true);
  }
  useFocus(() => {
    loadAroundShop();
  });

  const [info, basic] = profile.data ?? [];
  return {
    profile,
    info,
    basic,
    staffInfo,
    username: (staffInfo ? (info?.staff_info ?? staffInfo).staff_name : info?.nickname) ?? '',
    avatar: (staffInfo ? (info?.staff_info ?? staffInfo).avatar : info?.avatar) ?? '',
    summary: summary.data ?? {},
    userBalance: balance.data?.balance,
    shop_type: shopKind.data?.shop_type,
    /** The user's own shop, or the one that they work for. */
    isFranchise: (isStaff ? boss.data?.boss_label : basic?.label) === '加盟商',
    mayBump,
    isReminding,
    endReminder: () => setIsReminding(false),
    // loadAroundShop is repeated here because staff info, bump badge and reminder are plain state
    // that no record reloads.
    pull() {
      profile.pull();
      for (const record of [summary, balance, shopKind, boss]) record.reload();
      loadAroundShop();
    },
  };
}

/**
 * Derived from the hook's return value, so a field added there reaches every consumer without a
 * second declaration.
 */
export type MineState = ReturnType<typeof useMine>;
