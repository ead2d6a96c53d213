/*
 * Feeds two unread badges: one count is fetched and put in the store, the other is held in a hook
 * that follows the chat line's event.
 */
import { useEffect, useState } from 'react';
import { sessionMark } from '@/core/account/account';
import { SessionStore } from '@/core/account/session';
import { getMyCommunityMsgData } from '@/core/api';
import { nativeEmitter } from '@/core/emitter';
import { dataOf } from '@/core/request/outcome';
import { hostModule } from '@/host/hostModule';
import { dispatch } from '@/store/store';

/** Unread community and system messages together, for the badge of the home tab. */
export async function countCommunityMessages() {
  if (!(await SessionStore.getToken())) return;
  // If the session changed while the request ran, the answer belongs to the former one and is
  // dropped.
  const mark = sessionMark();
  const unread = await dataOf(getMyCommunityMsgData());
  if (!unread || mark !== sessionMark()) return;
  const { not_read_community_message_num, user_sys_message_not_read_num } = unread;
  // Number() also takes counts that come as text, so 3 and '4' give 7; a sum that isn't a number
  // becomes 0.
  const sum = Number(not_read_community_message_num) + Number(user_sys_message_not_read_num);
  dispatch({ type: 'UnReadCommunity', unReadCommunity: Number.isNaN(sum) ? 0 : sum });
}

/** How many messages of customer service are unread. */
export function useServiceUnread() {
  const [unNumService, setUnNumService] = useState(0);
  useEffect(() => {
    // Asks for the current count first, since the event tells of later news only.
    hostModule('RNCustomerServiceViewManager').getQYUnreadMessage?.(setUnNumService);
    return nativeEmitter.on('QYUnreadMessageCountUpdate', ({ count }: { count: number }) => setUnNumService(count));
  }, []);
  return unNumService;
}
