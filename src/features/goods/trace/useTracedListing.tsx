import { useState } from 'react';
import { Linking } from 'react-native';
import { hasPermisson } from '@/core/account/permission';
import { SessionStore } from '@/core/account/session';
import { getBaseMsg, getUserCertification } from '@/core/api';
import { buildSettings, isDebug } from '@/core/config';
import { versionAsNumbers } from '@/core/format/version';
import { dataOf } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import type { ErpGoodsRecord } from '@/erp/common/api';
import { hostModule } from '@/host/hostModule';
import { isANDROID } from '@/host/platform';
import { systemAlert } from '@/host/systemAlert';
import { checkBossIsFranchisee } from '../api';
import { TipsModal } from './TipsModal';

async function askAccount() {
  // Owners and administrators have every right.
  if (!(await hasPermisson('ident_trace'))) return { isOffered: false, hasSite: false };
  const [own, certification, boss, isBossAdmin] = await Promise.all([
    dataOf(getBaseMsg()),
    dataOf(getUserCertification()),
    dataOf(checkBossIsFranchisee()),
    SessionStore.isBossAdmin(),
  ]);
  return {
    isOffered: (own?.label === '加盟商' && isBossAdmin) || boss?.boss_label === '加盟商',
    hasSite: Boolean(certification?.site_name),
  };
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
  const [account, setAccount] = useState<Awaited<ReturnType<typeof askAccount>>>();
  const [item, setItem] = useState<ErpGoodsRecord>();
  const [isOpen, setIsOpen] = useState(false);
  useAsyncEffect(async () => setAccount(await askAccount()), []);

  const showTips = (goods: ErpGoodsRecord) => {
    if (!account?.hasSite) return ToastBox.show('请联系工作人员开通检测站点');
    withNewApp(() => {
      setItem(goods);
      setIsOpen(true);
    });
  };
  const overlay = item && (
    <TipsModal key={item.id} showTipsModal={isOpen} item={item} closeModal={() => setIsOpen(false)} />
  );
  return { isOffered: account?.isOffered, showTips, overlay };
}
