import { next } from '@platform/answer';
import { getBaseMsg } from '../api';
import { setUsersIdentity } from './identity';
import '../request/request';
import { SessionStore } from './session';

test('the verification summary follows the server, and stays when the server refuses', async () => {
  next(getBaseMsg, { code: 0, data: { is_merchant: 1 } }, { code: 160000 }, 'unreachable');
  for (let visit = 0; visit < 3; visit += 1) await setUsersIdentity();
  expect(await SessionStore.getIdentifyStatus()).toMatchObject({ busStatue: 2, studentStatue: 0 });
});
