import { withTimeout } from 'es-toolkit/promise/withTimeout';
import { useState } from 'react';
import { Linking } from 'react-native';
import { sessionMark } from '@/core/account/account';
import { hasPermisson } from '@/core/account/permission';
import { SessionStore } from '@/core/account/session';
import { getBaseMsg, getUserCertification } from '@/core/api';
import { buildSettings, isDebug } from '@/core/config';
import { versionAsNumbers } from '@/core/format/version';
import { useLockFn } from '@/core/lock';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { LogUtil, StorageUtil } from '@/core/storage';
import { ToastBox } from '@/core/toast';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import type { ErpGoodsRecord } from '@/erp/common/api';
import { hostModule } from '@/host/hostModule';
import { isANDROID } from '@/host/platform';
import { systemAlert } from '@/host/systemAlert';
import { checkBossIsFranchisee } from '../api';
import { TipsModal } from './TipsModal';

const storageKey = 'tracedListing';

async function askOffer() {
  const mark = sessionMark();
  const [own, boss, isBossAdmin] = await Promise.all([
    dataOf(getBaseMsg()),
    dataOf(checkBossIsFranchisee()),
    SessionStore.isBossAdmin(),
  ]);
  const isOffered = (own?.label === '加盟商' && isBossAdmin) || boss?.boss_label === '加盟商';
  if (own && boss && mark === sessionMark()) await StorageUtil.save(storageKey, isOffered).catch(LogUtil.e);
  return isOffered;
}

/** What was last known counts at once, so that no list waits for it; the new answer is for the next time. */
async function readOffer() {
  // Owners and administrators have every right.
  if (!(await hasPermisson('ident_trace'))) return false;
  const asked = askOffer();
  const known = await StorageUtil.get<boolean>(storageKey);
  if (known !== null) return known;
  if (await SessionStore.isBoss()) return (await SessionStore.getUserLabel()) === '加盟商';
  return withTimeout(() => asked, 3000).catch(() => false);
}

/** Runs `goOn` unless the installed app is too old for listings. */
export function withNewApp(goOn: () => void, isExempt = isANDROID() || isDebug) {
  if (isExempt) return goOn();
  hostModule('RNVersionHelper').fetchAppVersion?.((version: string) => {
    if (versionAsNumbers(version, '2.4.6') > 0) return goOn();
    systemAlert('提示', '使用该功能请去AppStore更新到最新版本后使用', [
      { text: '取消' },
      { text: '前往AppStore', onPress: () => Linking.openURL(buildSettings.appStorePage) },
    ]);
  });
}

/**
 * The traced listing of a franchisee's goods: is it offered, undefined until that is known, and the sheet that `showTips`
 * opens for a goods item.
 */
export function useTracedListing() {
  const page = usePage();
  const [isOffered, setIsOffered] = useState<boolean>();
  const [item, setItem] = useState<ErpGoodsRecord>();
  const [isOpen, setIsOpen] = useState(false);
  useAsyncEffect(async () => setIsOffered(await readOffer()), []);

  const showTips = useLockFn(async (goods: ErpGoodsRecord) => {
    const account = await succeed(getUserCertification({ loading: true }), page);
    if (!account) return;
    if (!account.data?.site_name) return ToastBox.show('请联系工作人员开通检测站点');
    withNewApp(() => {
      setItem(goods);
      setIsOpen(true);
    });
  });
  const overlay = item && (
    <TipsModal key={item.id} showTipsModal={isOpen} item={item} closeModal={() => setIsOpen(false)} />
  );
  return { isOffered, showTips, overlay };
}
