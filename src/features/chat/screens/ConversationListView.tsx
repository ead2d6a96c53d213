/*
 * Lists a user's chats under three fixed entries for customer service, community messages and
 * system notices. The entries take their badges and texts from two unread hooks, while the chats
 * come from one record that is reloaded when the chat line brings news or a native login event
 * arrives. With `from` in the route params, the same screen reads the conversations through
 * watchConversations instead and passes cantChat to the chats it opens.
 */
import { useEffect, useEffectEvent } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { nativeEmitter } from '@/core/emitter';
import { openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { CommunityMsgType } from '@/features/community/types';
import { Icon } from '@/ui/Icon';
import { Avatar } from '@/ui/image/Avatar';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useWatch } from '@/ui/page/useWatch';
import { PushBar } from '@/ui/push/PushPrompt';
import { countText } from '@/ui/tabs/countText';
import { colors } from '@/ui/theme';
import { getConversations, watchConversations } from '../api';
import { MessageRow, Sign } from '../centre/MessageRow';
import { useUnreadSummary } from '../centre/useUnreadSummary';
import { chatReader, listenToChats } from '../shared/channel';
import { useServiceUnread } from '../shared/unread';
import { received } from '../talk/readBody';
import { messageLine, messageTime } from '../talk/texts';

/** All that the user receives: customer service, community messages, notices and chats. */
export default function ConversationListView({ route }: ScreenProps<'ConversationListView'>) {
  const page = usePage();
  // A route opened without params shows the user's own list, since from, showBack and goBackFun
  // are then all undefined.
  const { from, showBack, goBackFun } = route.params ?? {};
  // chatReader() is called inside ask, so each load uses the username signed in at that moment.
  // The last message of each row goes through received, as the messages of the line do, before
  // messageLine reads its body.
  const chats = useRecord({
    ask: () => (from ? watchConversations(chatReader()) : getConversations()),
    read: (rows) => rows.map((row) => ({ ...row, last: received(row.last) })),
    blank: [],
    focus: true,
  });
  // The line tells of the user's own messages only.
  useWatch(chats, Boolean(from));
  const summary = useUnreadSummary();
  const unNumService = useServiceUnread();

  // An effect event, so that the mount effect can read showBack and goBackFun and still keep an
  // empty dependency list. On unmount both subscriptions end first and goBackFun runs last, so
  // news that comes later starts no reload from here. If no other screen listens to chats, ending
  // the first subscription also closes the line.
  const open = useEffectEvent(() => {
    if (showBack) eventWithUserId('Im.Sms.Touch');
    const ends = [listenToChats(() => chats.reload()), nativeEmitter.on('imLogin', () => chats.reload())];
    return () => {
      for (const end of ends) end();
      goBackFun?.();
    };
  });
  useEffect(() => open(), []);

  // The peer's username serves as convId and as the row key, so the list counts on one row per
  // peer.
  const openChat = (convId: string) => {
    eventWithUserId('IM.ChatCellClick');
    skipPage(page, 'ChatView', { convId, chatType: 0, cantChat: Boolean(from) });
  };

  // There may be no community message yet, and without an id the row says so. A missing or zero
  // message_type is read as 2. A nickname or label that isn't known adds nothing to the text.
  const last = summary.last_not_read_community_message;
  // Handed to the list as its header, so the entries scroll with the chats and are still shown
  // when there are none.
  const entries = (
    <View style={styles.entries}>
      <MessageRow
        picture={<Sign icon="headset" color={colors.accent} />}
        badge={countText(unNumService)}
        name="Velquor服务专家"
        text={['鉴定', '估价', '开店', '进销存管理等·专家1对1咨询'].join(' | ')}
        onPress={() => OnceTap(() => openPage(page, 'ServicePage'))}
      />
      <MessageRow
        picture={<Sign icon="users-round" color={colors.green} />}
        badge={countText(summary.not_read_community_message_num, 'plain', 99)}
        name="社区消息"
        text={
          last?.id ? `${last.rel_user?.nickname ?? ''}${CommunityMsgType[last.message_type || 2] ?? ''}` : '暂无新消息'
        }
        onPress={() => openPage(page, 'CommunityMessage', { tabId: 0 })}
      />
      <MessageRow
        picture={<Sign icon="bell" color={colors.orange} />}
        badge={countText(summary.user_sys_message_not_read_num, 'plain', 99)}
        name="系统通知"
        text={summary.last_user_sys_message_data?.user_message?.content || '暂无新消息'}
        onPress={() => openPage(page, 'NoticeList', { type: 0 })}
      />
    </View>
  );

  return (
    <PageFrame title="会话列表">
      <View style={styles.strip}>
        <Icon name="info" size={28} color={colors.accent} />
        <Text style={styles.stripText}>商品贸易请走平台支付，有效保障您的资金货品安全</Text>
      </View>
      <FlatList
        data={chats.data}
        keyExtractor={({ peer }) => peer.username}
        ListHeaderComponent={entries}
        ListEmptyComponent={
          <RecordView isSmall record={chats}>
            <EmptyUi3 url="message-circle" msg="暂无会话" top={60} />
          </RecordView>
        }
        renderItem={({ item: { peer, last, unread } }) => (
          <MessageRow
            picture={<Avatar url={peer.avatar} size={92} radius={20} />}
            badge={countText(unread, 'plain', 99)}
            name={peer.nickname}
            text={messageLine(last.body)}
            time={messageTime(last.time, { isShort: true })}
            onPress={() => openChat(peer.username)}
          />
        )}
      />
      <PushBar />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(12),
    minHeight: scaleSizeW(54),
    paddingVertical: scaleSizeW(6),
    paddingHorizontal: scaleSizeW(32),
    backgroundColor: colors.accentSoft,
  },
  stripText: { flex: 1, color: colors.accent, fontSize: scaleSizeW(24) },
  entries: { marginBottom: scaleSizeW(16) },
});
