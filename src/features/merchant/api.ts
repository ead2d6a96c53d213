import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { PayBody } from '@/ui/pay/makePayment';
import type { AccountInfo, AdminDivision, BailChannel, BailRecord, CardReading, ReceivingAccount } from './types';

export const getAccountInfo = get<object, AccountInfo>('api/v1/account/info');

export const tradingArea = get<object, AdminDivision[]>('api/v1/account/divisions');
/** Takes the object keys of both sides of an identity card. */
export const getCardMsg = post<
  { peopleObjectName: string; nationObjectName: string },
  { idcard: string; address: string }
>('api/v1/account/id-card');
export const getOrcCard = post<{ image_src: string }, { data: CardReading }>('api/v1/account/read-id-card');
/** Checks the portrait against name and number. */
export const handleDiscern = post<{ faceObjectName: string; realName: string; idCardNo: string }>(
  'api/v1/account/check-portrait',
);
export const confirmOpen = post<ReceivingAccount>('api/v1/account/open');

export const rechargeBail = post<{ amount: number; pay_type: number; channel: BailChannel }, { body?: PayBody }>(
  'api/v1/bail/recharge',
);
export const getBailRecord = get<Paging & { channel: BailChannel }, Page<BailRecord>>('api/v1/bail/records');
/** Is refused while the bail can't be returned; without `channel` it asks for the shop's. */
export const checkReturn = get<{ channel?: BailChannel }>('api/v1/bail/check-return');

export interface BailReturn {
  amount: number;
  verifyCode: string;
  bank_card: string;
  bank_name: string;
}
export const applyReturnBail = post<BailReturn>('api/v1/bail/return');
export const buyerApplyReturn = post<BailReturn & { contact: string }>('api/v1/bail/buyer-return');
