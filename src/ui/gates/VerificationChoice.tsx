import { useEffect, useState } from 'react';
import type { IdentifyStatus } from '@/core/account/session';
import { on } from '@/core/emitter';
import { goPage } from '@/core/navigation/navigation';
import { ToastBox } from '@/core/toast';
import { IdentifyChoiceDialog2 } from './IdentifyChoiceDialog2';

const nothing: IdentifyStatus = { busStatue: 0, studentStatue: 0, showIdentifyChoiceDialog: false };

const choose = (state: IdentifyStatus['busStatue']) => {
  if (state === 1) ToastBox.show('正在认证中，请耐心等待结果！');
  else if (state === 2) ToastBox.show('已认证无需重复认证！');
  else goPage('CreditIdentifyListPage');
};

/** Asks unverified users for a verification, wherever `verifyGate` has stopped them. */
export function VerificationChoice() {
  const [statue, setStatue] = useState(nothing);
  useEffect(() => on('chooseVerification', setStatue), []);
  const close = () => setStatue(nothing);
  return (
    <IdentifyChoiceDialog2
      visible={statue.showIdentifyChoiceDialog}
      statue={statue}
      dialogEsc={close}
      onTapStudent={() => {
        close();
        choose(statue.studentStatue);
      }}
      onTapBus={() => {
        close();
        choose(statue.busStatue);
      }}
    />
  );
}
