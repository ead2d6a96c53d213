import { sortBy } from 'es-toolkit/array/sortBy';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { FlatList, Platform, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { Input } from '@/ui/form/Input';
import { staysTyping, whileTyping } from '@/ui/form/whileTyping';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { RecordView } from '@/ui/page/RecordView';
import { SmallWait } from '@/ui/page/Skeleton';
import { barEdge } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { ChatHistory } from '../api';
import type { ChatMessage, IMGoodsCard } from '../types';
import { Bubble } from './Bubble';
import type { Outgoing } from './outbox';
import { messageTime } from './texts';
import type { Thread } from './useThread';

interface ThreadViewProps {
  thread: Thread;
  cantChat?: boolean;
  /** A card above the input bar. */
  offer?: ReactNode;
  onAvatar?: (username: string) => void;
  onCard?: (card: IMGoodsCard) => void;
  /** Given, the newest own message says whether it was read, and offers a reminder. */
  onRemind?: (message: ChatMessage) => void;
  onBeginEditing?: () => void;
}

/**
 * Who reads older messages keeps the place when a new one comes, and who is at the end follows it. A browser does so by
 * itself, and React Native's list would wait there for a phone's answer.
 */
const keepsPlace = Platform.OS === 'web' ? undefined : { minIndexForVisible: 0, autoscrollToTopThreshold: 80 };

/** Messages that follow each other within this time share one time mark. */
const spell = 5 * 60_000;

/** An unsent message stays where it was written, and what is said later comes below it. */
function placeOf(row: ChatMessage | Outgoing) {
  if ('id' in row) return row.id;
  return row.hasFailed && row.after ? row.after + 0.5 : Number.POSITIVE_INFINITY;
}

/** The messages of a chat, newest at the bottom, over the input bar. */
export function ThreadView({ thread, cantChat, offer, onAvatar, onCard, onRemind, onBeginEditing }: ThreadViewProps) {
  const list = useRef<FlatList<ChatMessage | Outgoing>>(null);
  const [text, setText] = useState('');
  const paddingBottom = useBottomGap();
  const { history, outgoing } = thread;
  const isReadOnly = cantChat || history.data?.is_read_only;

  // In a chat that couldn't be loaded nobody would see that the message isn't out: the words stay in the field.
  const canSend = Boolean(text.trim() && history.data);
  const send = () => {
    if (!canSend) return;
    thread.send({ type: 'text', text: text.trim() });
    setText('');
  };

  const said = outgoing.findLast(({ hasFailed }) => !hasFailed)?.client_id;
  useEffect(() => {
    // An Android list ends a scroll on its way when a row comes in, and would stay at the older messages.
    if (said) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [said]);

  const drawMessages = ({ self, messages, peer_read_id, has_older }: ChatHistory) => {
    const rows = sortBy([...messages, ...outgoing], [placeOf]).reverse();
    return (
      <FlatList
        ref={list}
        inverted={rows.length > 0}
        data={rows}
        // Messages of the other side go by their `id`, since that phone may send the same `client_id` twice.
        keyExtractor={(row) => ('id' in row && row.from.username !== self.username ? `peer ${row.id}` : row.client_id)}
        initialNumToRender={15}
        maintainVisibleContentPosition={keepsPlace}
        {...whileTyping}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.rows, rows.length > 0 && styles.fromTop]}
        onEndReached={thread.loadOlder}
        ListFooterComponent={has_older ? <Text style={styles.time}>更早的消息</Text> : undefined}
        ListEmptyComponent={<Text style={styles.time}>还没有消息，打个招呼吧</Text>}
        renderItem={({ item, index }) => {
          const isSent = 'id' in item;
          const from = isSent ? item.from : self;
          const isOwn = from.username === self.username;
          return (
            <View style={styles.row}>
              {item.time - (rows[index + 1]?.time ?? 0) > spell && (
                <Text style={styles.time}>{messageTime(item.time)}</Text>
              )}
              <Bubble
                {...{ from, isOwn, onAvatar, onCard }}
                body={item.body}
                mark={!isSent && <SendMark row={item} onResend={() => thread.resend(item)} />}
              />
              {isSent && isOwn && index === 0 && onRemind && (
                <View style={styles.receipt}>
                  <Text style={styles.small}>{item.id <= peer_read_id ? '已读' : '未读'}</Text>
                  {item.id > peer_read_id && !isReadOnly && (
                    <Touch hitSlop={scaleSizeW(24)} onPress={() => onRemind(item)}>
                      <Text style={[styles.small, styles.link]}>短信提醒对方</Text>
                    </Touch>
                  )}
                </View>
              )}
            </View>
          );
        }}
      />
    );
  };

  return (
    <View style={styles.page}>
      <View style={styles.page}>
        <RecordView record={history} waiting={<SmallWait />}>
          {drawMessages}
        </RecordView>
      </View>
      {!isReadOnly && offer ? <View style={styles.offer}>{offer}</View> : null}
      <View style={[styles.bar, { paddingBottom }]}>
        {isReadOnly ? (
          <Text style={styles.readOnly}>仅可查看聊天记录，不能发送消息</Text>
        ) : (
          <>
            <Input
              accessibilityLabel="输入消息"
              placeholder="请输入消息"
              value={text}
              maxLength={2000}
              returnKeyType="send"
              submitBehavior="submit"
              blurOnSubmit={false}
              style={styles.field}
              onSubmitEditing={send}
              onChangeText={(typed) => {
                if (!text) onBeginEditing?.();
                setText(typed);
              }}
            />
            <View {...staysTyping}>
              <MainButton isSmall title="发送" disabled={!canSend} style={styles.send} onPress={send} />
            </View>
          </>
        )}
      </View>
    </View>
  );
}

const SendMark = ({ row, onResend }: { row: Outgoing; onResend: () => void }) =>
  row.hasFailed ? (
    <Touch label="发送失败，点击重发" hitSlop={scaleSizeW(20)} onPress={onResend}>
      <Icon name="circle-exclamation-point" size={44} color={colors.inverse} fill={colors.danger} />
    </Touch>
  ) : (
    <Text style={styles.small}>发送中</Text>
  );

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  rows: { flexGrow: 1, paddingHorizontal: scaleSizeW(24), paddingVertical: scaleSizeW(12) },
  // An inverted list ends at the top of the screen, where a short chat begins.
  fromTop: { justifyContent: 'flex-end' },
  row: { paddingVertical: scaleSizeW(14) },
  time: { ...textStyles.caption, marginTop: scaleSizeW(8), marginBottom: scaleSizeW(24), textAlign: 'center' },
  receipt: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: scaleSizeW(16),
    marginTop: scaleSizeW(10),
    marginRight: scaleSizeW(96),
  },
  small: { color: colors.caption, fontSize: scaleSizeW(22) },
  link: { color: colors.accent },
  offer: {
    marginHorizontal: scaleSizeW(38),
    marginBottom: scaleSizeW(24),
    padding: scaleSizeW(20),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.card,
    boxShadow: '0 2px 12px rgba(17, 26, 52, 0.1)',
  },
  bar: {
    ...barEdge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(16),
    paddingTop: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  field: {
    ...textStyles.value,
    flex: 1,
    minWidth: 0,
    height: scaleSizeW(76),
    paddingVertical: 0,
    paddingHorizontal: scaleSizeW(28),
    borderRadius: scaleSizeW(38),
    backgroundColor: colors.field,
  },
  send: { minWidth: scaleSizeW(124), height: scaleSizeW(76), borderRadius: scaleSizeW(38) },
  readOnly: { ...textStyles.caption, flex: 1, lineHeight: scaleSizeW(76), textAlign: 'center' },
});
