import { ownKey } from '@/core/account/ownKey';
import { StorageUtil } from '@/core/storage';
import type { StorageData } from '../types';

const draftKey = 'perspective';

/** The goods form that this account left unsent, or the empty record. */
export const getErpGoodsInfo = async () => (await StorageUtil.get<StorageData>(await ownKey(draftKey))) ?? {};

export const saveErpGoodsInfo = async (record: StorageData = {}) => StorageUtil.save(await ownKey(draftKey), record);
