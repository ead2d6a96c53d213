/*
 * Takes a seller through the checks that stand before the PutInGoods form. goCreateGoods asks
 * verifyGate first, and goOn then turns the verdict of publishGate into one step: the form, the
 * region picker or the Setting page. Only the region detour resumes by itself, since changeAddress
 * calls goOn again once the region is saved.
 */
import { useState } from 'react';
import { publishGate, verifyGate } from '@/core/gates';
import { useLockFn } from '@/core/lock';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { editNickNameAction } from '@/features/mine/api';
import { askUser } from '@/ui/dialog/askUser';
import { type Region, RegionPicker } from '@/ui/picker/RegionPicker';

/** The way to the form that publishes goods: verification, region, receiving account. Draw `overlay` too. */
export function usePublishGoods() {
  const page = usePage();
  // Being set is what shows the picker, so an object without a callBack still counts as picking.
  const [picking, setPicking] = useState<{ callBack?: () => void }>();

  const goOn = async (region: boolean, callBack?: () => void) => {
    // A gate that fails counts as 'stop', which matches no branch below, so nothing opens.
    const verdict = await publishGate(page, { region }).catch(() => 'stop');
    if (verdict === 'open') openPage(page, 'PutInGoods', { callBack });
    if (verdict === 'region') {
      askUser({
        content: '发布商品前，请先完善所在地区',
        confirmText: '去完善',
        handleConfirm: () => setPicking({ callBack }),
      });
    }
    if (verdict === 'account') {
      askUser({
        content: '暂未绑定收款账户，请先前往绑定收款账户',
        confirmText: '前往绑定',
        handleConfirm: () => openPage(page, 'Setting'),
      });
    }
  };

  const goCreateGoods = useLockFn(async (callBack?: () => void) => {
    if (await verifyGate(page, { ask: 'dialog' })) await goOn(true, callBack);
  });
  const changeAddress = useLockFn(async ([province, city, area]: Region) => {
    if (!(await succeed(editNickNameAction({ province, city, area })))) return;
    setPicking(undefined);
    // `picking` is still the value of the render this function came from, so the callBack outlives
    // the reset just above.
    await goOn(false, picking?.callBack);
  });

  const overlay = (
    <RegionPicker visible={picking !== undefined} onConfirm={changeAddress} onCancel={() => setPicking(undefined)} />
  );
  return { goCreateGoods, overlay };
}
