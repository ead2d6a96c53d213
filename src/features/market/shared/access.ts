import { knownShopId } from '@/core/account/session';
import { getUserCertification } from '@/core/api';
import { passTradeGate } from '@/core/gates';
import { openPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { succeed } from '@/core/request/succeed';
import { mayVerify } from '@/features/verification/shared/realName';

/** The trade gate for a tap: a check that fails lets nobody through. */
export const mayOpenGoods = () => passTradeGate().catch(() => false);

export const isOwnShop = async (shopId?: number | string) =>
  Boolean(shopId) && Number(shopId) === Number(await knownShopId());

/** True: the main account has shown its real name. Otherwise its owner is led to do so, and staff are told. */
export async function passRealName(page: PageRef) {
  const reply = await succeed(getUserCertification());
  if (!reply) return false;
  if (Number(reply.data?.is_real_people) === 1) return true;
  if (await mayVerify()) openPage(page, 'NameIdentifyPage');
  return false;
}
