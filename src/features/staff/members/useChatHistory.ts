import { sessionMark } from '@/core/account/account';
import { IMUtil } from '@/core/account/im';
import { getIMToken } from '@/core/api';
import { nativeEmitter } from '@/core/emitter';
import { useLockFn } from '@/core/lock';
import { isInFront, openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf, isOk } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { isANDROID } from '@/host/platform';
import { getNameTokenByStaffId } from '../api';
import type { StaffMember } from '../types';

/** Milliseconds after which a sign-in counts as failed, since the chat service reports only success. */
const patience = 10000;

interface Credentials {
  username: string;
  access_token: string;
}

/** The credentials of the last sign-in. An earlier one that ends later opens and restores no chats. */
let latest: Credentials | undefined;

function signIn(credentials: Credentials) {
  IMUtil.logoutIM();
  latest = credentials;
  return new Promise<boolean>((resolve) => {
    const timer = setTimeout(() => resolve(false), patience);
    IMUtil.loginWithNameTokenCallback(credentials.username, credentials.access_token, () => {
      clearTimeout(timer);
      resolve(true);
    });
  });
}

/** Opens a member's conversations: the chat service is signed in as that member until they close. */
export function useChatHistory() {
  const page = usePage();

  return useLockFn(async ({ id }: StaffMember) => {
    const mark = sessionMark();
    const [reply, own] = await Promise.all([
      getNameTokenByStaffId({ staff_id: id, loading: true }).catch(() => undefined),
      dataOf(getIMToken()),
    ]);
    if (!reply || !isInFront(page)) return;
    // The user's own chat session ends only once there are credentials for the member and for the way back.
    if (!own || !isOk(reply) || !reply.data?.username) return ToastBox.show('获取聊天记录失败');

    const restoreOwnChat = async () => {
      // Logging out closes the conversations too; the user is then not signed in to the chat service again.
      if (mark === sessionMark() && (await signIn(own)) && isANDROID()) nativeEmitter.emit('imLogin', {});
    };
    const isIn = await signIn(reply.data);
    if (latest !== reply.data) return;
    if (isIn && isInFront(page)) {
      return openPage(page, 'ConversationListView', { from: 'emp-manager-page', goBackFun: restoreOwnChat });
    }
    if (!isIn) ToastBox.show('获取聊天记录失败');
    await restoreOwnChat();
  });
}
