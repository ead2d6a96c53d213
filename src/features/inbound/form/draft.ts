import { SessionStore } from '@/core/account/session';
import { StorageUtil } from '@/core/storage';
import type { StorageData } from '../types';

const draftKey = 'perspective';
const writerKey = 'perspectiveWriter';

/** A session that the server ends leaves the storage as it is, and a draft names a customer and a bank account. */
async function writer() {
  const [userId, staff] = await Promise.all([SessionStore.getUserID(), SessionStore.getStaffInfo()]);
  return `${userId}/${staff?.id ?? 0}`;
}

/** The goods form that this account left unsent, or the empty record. */
export async function getErpGoodsInfo(): Promise<StorageData> {
  if ((await StorageUtil.get(writerKey)) !== (await writer())) return {};
  return (await StorageUtil.get<StorageData>(draftKey)) ?? {};
}

export async function saveErpGoodsInfo(record: StorageData = {}) {
  const name = await writer();
  await Promise.all([StorageUtil.save(draftKey, record), StorageUtil.save(writerKey, name)]);
}
