import { useEffect, useRef } from 'react';
import { IMUtil } from '@/core/account/im';
import { getIMToken } from '@/core/api';
import { nativeEmitter } from '@/core/emitter';
import { useLockFn } from '@/core/lock';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf, isOk } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { isANDROID } from '@/host/platform';
import { getNameTokenByStaffId } from '../api';
import type { StaffMember } from '../types';

/** The chat service tells only of a sign-in that has worked. */
const patience = 10000;

function signIn({ username, access_token }: { username: string; access_token: string }) {
  return new Promise<boolean>((resolve) => {
    const timer = setTimeout(() => resolve(false), patience);
    IMUtil.loginWithNameTokenCallback(username, access_token, () => {
      clearTimeout(timer);
      resolve(true);
    });
  });
}

async function restoreOwnChat() {
  IMUtil.logoutIM();
  const own = await dataOf(getIMToken());
  if (own && (await signIn(own)) && isANDROID()) nativeEmitter.emit('imLogin', {});
}

/** Opens a member's conversations: the chat service is signed in as that member until they close. */
export function useChatHistory() {
  const page = usePage();
  const isGone = useRef(false);
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
    };
  }, []);

  return useLockFn(async ({ id }: StaffMember) => {
    const reply = await getNameTokenByStaffId({ staff_id: id, loading: true }).catch(() => undefined);
    if (!reply) return;
    // The own session ends only once there is another to take its place.
    if (!isOk(reply) || !reply.data?.username) return ToastBox.show('获取聊天记录失败');
    IMUtil.logoutIM();
    const isIn = await signIn(reply.data);
    if (isIn && !isGone.current) {
      return openPage(page, 'ConversationListView', { from: 'emp-manager-page', goBackFun: restoreOwnChat });
    }
    if (!isIn) ToastBox.show('获取聊天记录失败');
    await restoreOwnChat();
  });
}
