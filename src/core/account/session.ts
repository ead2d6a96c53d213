/*
 * Keeps the records of the signed-in account on the phone and answers questions about role,
 * verification and shop from them. `entry` ties a typed save, read and remove to a storage key,
 * and `SessionStore` hands these out beside methods that combine several records. The role hangs
 * on the staff record: without one, the account counts as an owner. Only `askShopId` turns to the
 * server, and it stores the shop it gets, so that an owner's next lookup ends on the phone.
 */
import { mineInfoAction } from '../api';
import type { Reply } from '../request/endpoint';
import { dataOf, isOk } from '../request/outcome';
import { LogUtil, StorageUtil } from '../storage';
import { ToastBox } from '../toast';

export interface UserMsg {
  id: number;
  phone: string;
  jpush?: string;
  label?: string;
  shop_id?: number;
  nickname?: string;
  avatar?: string;
  province?: string;
  city?: string;
  introduction?: string;
}

export interface StaffInfo {
  id: number;
  staff_name: string;
  staff_phone: string;
  staff_user_id: number;
  avatar: string;
  role_ids: number[];
  /**
   * Number or boolean, so test these flags for truth and don't compare them with 1 or true.
   */
  is_admin: number | boolean;
  is_chat: number | boolean;
  is_enable: number | boolean;
  boss_shop_id: number;
  boss_user_id: number;
}

/**
 * `hasPermisson` compares the tag as plain text with the names in `RoleRight`; a tag that is not
 * listed there grants nothing a screen can ask for.
 */
export interface PermissionItem {
  front_end_tag: string;
}

export interface ShopInfo {
  id: number;
  [field: string]: unknown;
}

export interface BossInfo {
  province?: string;
  city?: string;
  area?: string;
  is_open_account?: number;
  is_real_people?: number;
}

/** The user's verification record, as the server answers it. */
export interface Certifications {
  /** 1: a peer by invitation. */
  is_merchant_invite?: number;
  is_student?: number;
  is_temporary?: number;
  /** 1: has shown the real name. */
  is_real_people?: number;
  is_merchant?: number;
  studentCertification?: { status: number } | null;
  peerCertification?: { status: number } | null;
}

/** 0 not applied, 1 under review, 2 passed, 3 rejected. */
type CertificationState = 0 | 1 | 2 | 3;

/**
 * Worked out by `saveIdentifyStatus` and stored as a whole. The dialog flag is stored from the
 * account's own state; `getIdentifyStatus` turns it off for staff at each read, so a change of
 * role needs no new save.
 */
export interface IdentifyStatus {
  busStatue: CertificationState;
  studentStatue: CertificationState;
  showIdentifyChoiceDialog: boolean;
  alertMsg?: string;
}

/**
 * Two entries with the same key share one record, whatever their types say; `T` is not checked
 * when reading. Undefined is saved as null.
 */
function entry<T>(key: string) {
  return {
    save: (value: T | null | undefined) => StorageUtil.save(key, value ?? null),
    read: () => StorageUtil.get<T>(key),
    remove: () => StorageUtil.deleteItem(key),
  };
}

const token = entry<string>('token');
/**
 * Not among the keys removed when the server ends a session, so `beginSession` can still tell
 * whether the next login is by the same user.
 */
const userId = entry<number>('userId');
const userPhone = entry<string>('userPhone');
const pushKey = entry<string>('pushKey');
const userMsg = entry<UserMsg>('userMsg');
const userLabel = entry<string>('userLabel');
const courseToken = entry<string>('courseToken');
const identLook = entry<unknown>('identLook');
const pushStatue = entry<boolean>('pushStatue');
const shopInfo = entry<ShopInfo>('shopInfo');
/**
 * `'empty'` is an explicit record for an account that is not staff. Read it through
 * `getStaffInfo`, which turns the marker into null; the bare text would pass for a staff record in
 * a truth test.
 */
const staffInfo = entry<StaffInfo | 'empty'>('staffInfo');
const staffPermission = entry<PermissionItem[]>('staffPermission');
const xetInfo = entry<{ token_key: string; token_value: string }>('xetInfo');
const bossInfo = entry<BossInfo>('bossInfo');
const appProperties = entry<string>('appProperties');
const exhibitionInfo = entry<{ name: string; shop_name: string; phone: string; wx_code: string }>('exhibitionInfo');
const checkPriceSearch = entry<string[]>('checkPriceSearch');
/**
 * The key differs from the name here; `renewedKeys` in the account module lists it as
 * `isIdentify`, so the two must change together.
 */
const identifyStatus = entry<IdentifyStatus>('isIdentify');

/**
 * The server's status is one lower than the state kept here: 0 becomes 1, 1 becomes 2, 2 becomes
 * 3. A missing record is looked up as -1 and, like an unknown status, falls to 0, not applied.
 */
const certificationState = (record?: { status: number } | null): CertificationState =>
  (({ 0: 1, 1: 2, 2: 3 })[record?.status ?? -1] as CertificationState | undefined) ?? 0;

/**
 * Null both for the marker and when nothing is stored, so callers treat either as the owner.
 */
async function getStaffInfo(): Promise<StaffInfo | null> {
  const staff = await staffInfo.read();
  return staff === 'empty' ? null : staff;
}

/** All that the app keeps about the signed-in account between two starts. */
export const SessionStore = {
  saveToken: token.save,
  getToken: token.read,
  removeToken: token.remove,
  saveUserID: userId.save,
  getUserID: userId.read,
  saveUserPhone: userPhone.save,
  getUserPhone: userPhone.read,
  saveJPushKey: pushKey.save,
  getJPushKey: pushKey.read,
  saveUserMsg: userMsg.save,
  getUserMsg: userMsg.read,
  saveUserLabel: userLabel.save,
  getUserLabel: userLabel.read,
  saveUserInfo: courseToken.save,
  saveIdentLook: identLook.save,
  getIdentLook: identLook.read,
  savePushStatue: pushStatue.save,
  getPushStatue: pushStatue.read,
  saveShopInfo: shopInfo.save,
  getShopInfo: shopInfo.read,
  saveStaffInfo: staffInfo.save,
  getStaffInfo,
  saveStaffPermission: staffPermission.save,
  getStaffPermission: staffPermission.read,
  saveXetInfo: xetInfo.save,
  getXetInfo: xetInfo.read,
  saveBossInfo: bossInfo.save,
  getBossInfo: bossInfo.read,
  saveAppProperties: appProperties.save,
  getAppProperties: appProperties.read,
  removeAppProperties: appProperties.remove,
  saveExhibitionInfo: exhibitionInfo.save,
  getExhibitionInfo: exhibitionInfo.read,
  saveCheckPriceSearch: checkPriceSearch.save,
  getCheckPriceSearch: checkPriceSearch.read,
  getBeautyLevel: entry<number>('beautyLevel').read,
  saveBeautyLevel: entry<number>('beautyLevel').save,
  getMopiLevel: entry<number>('mopiLevel').read,
  saveMopiLevel: entry<number>('mopiLevel').save,
  getRuddyLevel: entry<number>('ruddyLevel').read,
  saveRuddyLevel: entry<number>('ruddyLevel').save,
  getUseMirrored: entry<boolean>('useMirrored').read,
  saveUseMirrored: entry<boolean>('useMirrored').save,
  getFlipCamera: entry<boolean>('flipCamera').read,
  saveFlipCamera: entry<boolean>('flipCamera').save,
  getSaleShootStatus: entry<boolean>('saleShootStatus').read,

  isBoss: async () => !(await getStaffInfo()),

  /** The owner, or staff whom the owner made administrator. */
  async isBossAdmin() {
    const staff = await getStaffInfo();
    return !staff || Boolean(staff.is_admin);
  },

  /** True, after a toast, when staff act for a main account without real-name verification. */
  async isNotBossNamed(message: string) {
    if (!(await getStaffInfo())) return false;
    const boss = await bossInfo.read();
    // Without a stored record of the main account no toast appears. A record that lacks
    // `is_real_people` does count as unverified, since `Number(undefined)` is NaN.
    if (!boss || Number(boss.is_real_people) === 1) return false;
    ToastBox.show(message);
    return true;
  },

  // A flag of 1 outranks the application record. With `is_temporary` 1 and a peer application of
  // status 0, `studentStatue` is 2, `busStatue` is 1, and the dialog stays off because one passed
  // way is enough. Calling it without a record stores 0 for both and turns the dialog on.
  saveIdentifyStatus(basic?: Certifications | null) {
    const isStudent = Number(basic?.is_student) === 1 || Number(basic?.is_temporary) === 1;
    const studentStatue = isStudent ? 2 : certificationState(basic?.studentCertification);
    const busStatue = Number(basic?.is_merchant) === 1 ? 2 : certificationState(basic?.peerCertification);
    return identifyStatus.save({
      busStatue,
      studentStatue,
      showIdentifyChoiceDialog: busStatue !== 2 && studentStatue !== 2,
    });
  },

  async getIdentifyStatus(): Promise<IdentifyStatus> {
    const status = await identifyStatus.read();
    // Nothing stored reads as not applied, with the dialog on, and this holds for staff too, as
    // the role is only looked at below.
    if (!status) return { busStatue: 0, studentStatue: 0, showIdentifyChoiceDialog: true };
    // Staff are never sent to verify: that is the owner's to do.
    return (await getStaffInfo()) ? { ...status, showIdentifyChoiceDialog: false } : status;
  },

  // True while the stored number does not occur in the text under `shopPhone`, so also when there
  // is no such text. Without a stored number it is false.
  async getShopGuide() {
    const phone = await userPhone.read();
    if (!phone) return false;
    const shown = await StorageUtil.get('shopPhone');
    return !(typeof shown === 'string' && shown.includes(phone));
  },
};

/** The shop the account works in, as this phone knows it: the employer's for staff, else the own one. */
export async function knownShopId(): Promise<number | undefined> {
  const staff = await getStaffInfo();
  // Staff are never given the shop under `shopInfo`, even if one is stored.
  return staff ? staff.boss_shop_id : (await shopInfo.read())?.id;
}

/** The same, but the server is asked while there is none: a user without a shop gets one with the first goods. */
export const currentShopId = () => dataOf(askShopId());

/** The same as an answer, which holds nothing for a user without a shop. */
export async function askShopId(): Promise<Reply<number | undefined>> {
  // The user id is read before the request so that it can be compared with the stored one once the
  // answer is here.
  const [known, user] = await Promise.all([knownShopId(), userId.read()]);
  // An id of 0 counts as no shop, so the server is asked then too.
  if (known) return { code: 0, data: known };
  const reply = await mineInfoAction();
  // A failed reply goes back as it is, so the caller can tell a failure from a user without a
  // shop, who gets code 0 and no data.
  if (!isOk(reply)) return reply;
  const shop = reply.data?.shop;
  // Somebody else may have logged in while the answer was on its way.
  if (!shop?.id || user !== (await userId.read())) return { code: 0, data: undefined };
  // If saving fails, the error is logged and the id still returned; the next call then asks the
  // server again.
  await shopInfo.save(shop).catch(LogUtil.e);
  return { code: 0, data: shop.id };
}
