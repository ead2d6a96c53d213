import { requestAutoLogin } from '@/core/api';
import { accepted, enterAsOwner, enterShop, saveLogin } from './flow';

/** Signs in an account of the local platform by its name there, without screens: for tests and pictures of screens. */
export async function signInSample(as: string) {
  const result = accepted(await requestAutoLogin({ token: `one-click-${as}`, platform: 1 }));
  if (result.is_register !== 1) throw new Error(`There is no sample account "${as}".`);
  await saveLogin(result);
  const [shop] = result.shop_list ?? [];
  if (shop) await enterShop(shop, result.user.phone);
  else await enterAsOwner(result.user.phone);
}
