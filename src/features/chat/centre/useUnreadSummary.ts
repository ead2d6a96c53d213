import { type CommunityMsgData, getMyCommunityMsgData } from '@/core/api';
import { useSignal } from '@/core/useSignal';
import { dispatch, getState } from '@/store/store';
import { useRecord } from '@/ui/page/useRecord';

/** Tells the application state the unread counts; invitations are no part of the home tab's badge. */
function publish(summary: CommunityMsgData) {
  const counts = {
    not_read_community_message_num: Number(summary.not_read_community_message_num) || 0,
    not_read_invite_community_message_num: Number(summary.not_read_invite_community_message_num) || 0,
    user_sys_message_not_read_num: Number(summary.user_sys_message_not_read_num) || 0,
  };
  const unReadCommunity = counts.not_read_community_message_num + counts.user_sys_message_not_read_num;
  dispatch({ type: 'UnReadCommunity', unReadCommunity });
  const stored = getState().UpdateUnReadCommunity;
  const isNew = Object.entries(counts).some(([name, count]) => stored?.[name] !== count);
  if (isNew && Object.values(counts).some(Boolean))
    dispatch({ type: 'UpdateUnReadCommunity', UpdateUnReadCommunity: counts });
}

/** Unread community messages and notices, asked anew whenever the screen comes to the front. */
export function useUnreadSummary(): CommunityMsgData {
  const ask = () => getMyCommunityMsgData();
  const summary = useRecord({ ask, blank: {}, focus: true, isQuiet: true, onLoaded: publish });
  // Whoever comes back at once is faster than the read marks.
  useSignal('communityMessagesRead', summary.reload);
  return summary.data ?? {};
}
