import { useEffect, useState } from 'react';
import { on } from '@/core/emitter';
import type { VerificationOffer } from '@/core/gates';
import { goPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { ToastBox } from '@/core/toast';
import { IdentifyChoiceDialog2 } from './IdentifyChoiceDialog2';

const underReview = '正在认证中，请耐心等待结果！';
const passed = '已认证无需重复认证！';

/** What is said instead of opening the hub, by the state of the chosen verification. */
const objections: Record<VerificationOffer['kind'], Record<'busStatue' | 'studentStatue', Record<number, string>>> = {
  gate: { busStatue: { 1: underReview, 2: passed }, studentStatue: { 1: underReview, 2: passed } },
  certify: {
    busStatue: { 1: underReview, 2: '正在认证中，请已经认证！' },
    studentStatue: { 1: underReview, 2: '正在认证中，请耐心等待！' },
  },
  trust: { busStatue: {}, studentStatue: {} },
};

/** The app's one choice between the verifications; `offerVerification` opens it. */
export function VerificationChoice() {
  const [offer, setOffer] = useState<VerificationOffer>();
  useEffect(() => on('chooseVerification', setOffer), []);
  if (!offer) return null;

  const { verification, kind } = offer;
  const close = () => setOffer(undefined);
  const leaveFor = (name: RouteName) => {
    close();
    goPage(name);
  };
  const choose = (which: 'busStatue' | 'studentStatue') => {
    const objection = objections[kind][which][verification[which]];
    if (!objection) return leaveFor('CreditIdentifyListPage');
    if (kind === 'gate') close();
    if (kind === 'certify' && which === 'studentStatue') ToastBox.showBottom(objection);
    else ToastBox.show(objection);
  };
  return (
    <IdentifyChoiceDialog2
      visible
      statue={verification}
      dialogEsc={close}
      onTapStudent={() => choose('studentStatue')}
      onTapBus={() => choose('busStatue')}
      onTapInvite={kind === 'trust' ? () => leaveFor('invitePurchase') : undefined}
    />
  );
}
