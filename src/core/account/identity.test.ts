/*
 * Runs the verification summary and the shop lookup against the sample platform, with storage in
 * between, so that both the server's answer and what stays on the phone are tested.
 */
import { next } from '@platform/answer';
import { currentWorld } from '@platform/server';
import { openShop } from '@platform/shops';
import { userOf } from '@platform/standing';
import { startAs } from '@test/render';
import { getBaseMsg } from '../api';
import { setUsersIdentity } from './identity';
import '../request/request';
import { currentShopId, SessionStore } from './session';

test('the verification summary follows the server, and stays when the server refuses', async () => {
  // One answer per visit: the first stores `is_merchant` 1 as `busStatue` 2, and the refusal and
  // the lost connection must leave that alone.
  next(getBaseMsg, { code: 0, data: { is_merchant: 1 } }, { code: 160000 }, 'unreachable');
  for (let visit = 0; visit < 3; visit += 1) await setUsersIdentity();
  expect(await SessionStore.getIdentifyStatus()).toMatchObject({ busStatue: 2, studentStatue: 0 });
});

test('a user who has got a shop since the login works in it at once', async () => {
  await startAs('buyer');
  expect(await currentShopId()).toBeFalsy();
  const shop = openShop(currentWorld(), userOf(currentWorld(), 3));
  expect(await currentShopId()).toBe(shop.id);
});
