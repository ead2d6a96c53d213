import { memo, useRef, useSyncExternalStore } from 'react';
import type { ScrollViewInstance } from 'react-native';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { useLatest } from '@/ui/useLatest';
import { entryTypes } from '../codes';
import type { ChatLog } from './chatLog';
import { dark, darkText } from './dark';
import type { CardEntry, LiveChatEntry, SpokenEntry } from './messages';

const badges: Record<number, [string, string]> = {
  1: ['管理', '#FF6A5E'],
  2: ['VIP', '#D9A13B'],
  3: ['学员', '#2FBF7B'],
  4: ['同行', '#3C9DFF'],
};

interface Taps {
  onSender: (entry: SpokenEntry) => void;
  onCard: (entry: CardEntry) => void;
}

/** The room's chat. It follows the newest line unless the reader has scrolled up. */
export function ChatList({ log, ...taps }: Taps & { log: ChatLog }) {
  const entries = useSyncExternalStore(log.subscribe, log.read);
  const latest = useLatest(taps);
  const list = useRef<ScrollViewInstance>(null);
  const place = useRef({ offset: 0, isAtEnd: true });
  return (
    <ScrollView
      ref={list}
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={50}
      style={styles.list}
      contentContainerStyle={styles.lines}
      onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
        const isNear = contentOffset.y + layoutMeasurement.height > contentSize.height - scaleSizeW(120);
        const isAtEnd = isNear || (place.current.isAtEnd && contentOffset.y >= place.current.offset);
        place.current = { offset: contentOffset.y, isAtEnd };
      }}
      onContentSizeChange={() => place.current.isAtEnd && list.current?.scrollToEnd({ animated: false })}
    >
      {entries.map((entry) => (
        <Line key={entry.key} entry={entry} taps={latest} />
      ))}
    </ScrollView>
  );
}

const Line = memo(({ entry, taps }: { entry: LiveChatEntry; taps: { current: Taps } }) => {
  if (entry.type === entryTypes.welcome)
    return <Text style={[styles.line, styles.text, styles.name]}>{entry.message}</Text>;
  if ('userID' in entry) {
    const isFollow = entry.type === entryTypes.follow;
    return (
      <Text style={[styles.line, styles.text, isFollow ? styles.follow : styles.share]}>
        {entry.user} {isFollow ? '关注了主播' : '分享了直播间'}
      </Text>
    );
  }
  const [badge, backgroundColor] = badges[entry.role ?? 0] ?? [];
  const words = (
    <Text style={styles.text}>
      {badge && <Text style={[styles.badge, { backgroundColor }]}> {badge} </Text>}
      <Text style={styles.name}> {entry.username}：</Text>
      {entry.type === entryTypes.line && <Text>{entry.message}</Text>}
    </Text>
  );
  return (
    <View style={styles.line}>
      <Pressable onPress={() => taps.current.onSender(entry)}>{words}</Pressable>
      {entry.type !== entryTypes.line && (
        <Touch style={styles.card} onPress={() => taps.current.onCard(entry)}>
          <ImagePre url={entry.message.url} style={styles.picture} />
          <Text style={[styles.text, styles.title]}>{entry.message.title}</Text>
        </Touch>
      )}
    </View>
  );
});
Line.displayName = 'Line';

const styles = StyleSheet.create({
  list: { flexGrow: 1, flexBasis: 0, maxHeight: scaleSizeW(460) },
  lines: { alignItems: 'flex-start', gap: scaleSizeW(8) },
  line: {
    maxWidth: '100%',
    paddingHorizontal: scaleSizeW(16),
    paddingVertical: scaleSizeW(8),
    overflow: 'hidden',
    borderRadius: scaleSizeW(22),
    backgroundColor: dark.pill,
  },
  text: { ...darkText.value, fontSize: scaleSizeW(26), lineHeight: scaleSizeW(38) },
  name: { color: dark.name },
  badge: { fontSize: scaleSizeW(22), fontWeight: '600', borderRadius: scaleSizeW(6) },
  follow: { backgroundColor: 'rgba(16,125,255,0.5)' },
  share: { backgroundColor: 'rgba(255,60,16,0.5)' },
  card: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12), paddingVertical: scaleSizeW(8) },
  picture: { width: scaleSizeW(72), height: scaleSizeW(72), borderRadius: scaleSizeW(10) },
  title: { flexShrink: 1, color: '#FFE3A3' },
});
