/*
 * Gives a screen, through its ref, the checks to await before a protected action. Some go by the
 * session or the main account's record, others ask the server behind the spinner and open a prompt
 * that leads to what is lacking. The spinner and the region picker are drawn here, so the
 * component must be mounted while its checks are used.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { sessionMark } from '@/core/account/account';
import { readBossInfo } from '@/core/account/identity';
import { SessionStore } from '@/core/account/session';
import { getBaseMsg, getMyShopDetail, mineInfoAction } from '@/core/api';
import { hasRegion, isBossNamed, isBossNotAddress, offerVerification } from '@/core/gates';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isOk } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { askUser } from '@/ui/dialog/askUser';
import { Load } from '@/ui/page/Load';
import { type Region, RegionPicker } from '@/ui/picker/RegionPicker';

/**
 * Expands to six names, for example `isNotIdent` and `isBossNotAddress`; `Record` then demands a
 * method for each.
 */
type Check = `isNot${'BossNamed' | 'Ident' | 'Address' | 'BindAccount'}` | `isBossNot${'Address' | 'BindAccount'}`;

/** A check answers true when the action must stop, after telling the user; it rejects when its request fails. */
export interface PermissionChecks extends Record<Check | 'isBoss', () => Promise<boolean>> {
  refreshIdentData(): Promise<void>;
  showLoad(isOn: boolean): void;
}

interface PermissionDialogProps {
  ref: Ref<PermissionChecks>;
  /** Gets the region that the user has picked after `isNotAddress`. */
  changeAddress?: (region: Region) => void;
}

async function isBossNotBindAccount() {
  const boss = await readBossInfo(({ is_open_account }) => is_open_account !== 0);
  // Just an explicit 0 stops the user. No record, or one without the field, lets the action go on.
  const isMissing = boss?.is_open_account === 0;
  if (isMissing) ToastBox.show('主账号未绑定收款账户!');
  return isMissing;
}

/** The checks before a protected action, with their spinner and prompts. Stands last on its screen. */
export function PermissionDialog({ ref, changeAddress }: PermissionDialogProps) {
  const page = usePage();
  const [isLoading, showLoad] = useState(false);
  const [isPicking, setPicking] = useState(false);

  // `finally` also takes the spinner away when the call rejects, and hands the rejection on to the
  // caller.
  function waitFor<T>(call: Promise<T>) {
    showLoad(true);
    return call.finally(() => showLoad(false));
  }

  async function refreshIdentData() {
    // Taken before the request and compared after it: if the session has changed meanwhile, the
    // reply belongs to the former one and must not be stored for the new one.
    const mark = sessionMark();
    const reply = await waitFor(getBaseMsg());
    // A refusal says nothing about the user: the stored summary stays.
    if (isOk(reply) && mark === sessionMark()) await SessionStore.saveIdentifyStatus(reply.data);
  }

  useImperativeHandle(ref, () => ({
    showLoad,
    refreshIdentData,
    isBoss: SessionStore.isBoss,
    isNotBossNamed: async () => !(await isBossNamed('主账号未实名！')),
    isBossNotAddress,
    isBossNotBindAccount,
    async isNotIdent() {
      // The answer is read from the store after the refresh, so a refused reply leaves the
      // decision to the older summary, while a rejected request ends the check here.
      await refreshIdentData();
      const verification = await SessionStore.getIdentifyStatus();
      if (verification.showIdentifyChoiceDialog) offerVerification(verification, 'certify');
      return verification.showIdentifyChoiceDialog;
    },
    async isNotAddress() {
      const reply = await waitFor(mineInfoAction());
      // A refused reply leads to the prompt as well, not just a missing region.
      if (isOk(reply) && hasRegion(reply.data)) return false;
      askUser({
        title: '提示',
        content: '发布商品需要完善您的地址信息， 方便我们为您提供更优质的服务',
        handleConfirm: () => setPicking(true),
      });
      // Answers without waiting for the prompt, so the action stops even if the user then picks a
      // region.
      return true;
    },
    async isNotBindAccount() {
      const reply = await waitFor(getMyShopDetail());
      // Needs an explicit 1, so here a missing field stops the user.
      if (isOk(reply) && reply.data?.is_open_account === 1) return false;
      askUser({
        content: '暂未绑定收款账户，请先前往绑定收款账户',
        cancelText: '继续入库',
        confirmText: '前往绑定',
        handleConfirm: () => openPage(page, 'Setting'),
      });
      return true;
    },
  }));

  // The region is only handed on; storing it is up to the owner of `changeAddress`.
  const confirm = (region: Region) => {
    setPicking(false);
    changeAddress?.(region);
  };
  return (
    <>
      <RegionPicker visible={isPicking} onConfirm={confirm} onCancel={() => setPicking(false)} />
      {isLoading && <Load />}
    </>
  );
}
