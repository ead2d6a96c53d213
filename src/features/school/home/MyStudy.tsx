/*
 * Shows a greeting with a way to the user's lessons, and below it the records of study in a row
 * that scrolls sideways. The records come from a pager that the caller owns; this component asks
 * it for the next page near the end of the row and for a reload after a failure. While there are
 * no rows, `nothing` decides what stands in their place.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { eventWithUserId } from '@/core/analytics';
import { skipPage } from '@/core/navigation/navigation';
import { useFocus } from '@/core/navigation/useFocus';
import { scaleSizeW } from '@/core/screen';
import type { Pager } from '@/ui/list/pager';
import { MainButton } from '@/ui/MainButton';
import { LoadFailure } from '@/ui/page/LoadFailure';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { Bone } from '../components/Bone';
import { useOpen } from '../components/useOpen';
import { studyUrl } from '../shared/content';
import { StudyCover } from '../study/StudyCover';
import type { StudyRecord } from '../types';

/** Greets the user, over what they have studied last. */
export function MyStudy({ records, hasNews }: { records: Pager<StudyRecord>; hasNews?: boolean }) {
  // `page` is what `skipPage` needs to open a route of the app; `jump` opens the address that
  // `studyUrl` makes of a record.
  const { page, jump } = useOpen();
  const [nickname, setNickname] = useState('');
  // Reads the name on focus, not just once, so that one changed elsewhere shows on coming back.
  // Without a user or a nickname the greeting ends after its comma.
  useFocus(() => {
    SessionStore.getUserMsg().then((user) => setNickname(user?.nickname ?? ''));
  });

  const openLessons = () => {
    eventWithUserId('Divezuzevoz.Order.Click');
    skipPage(page, 'MyLesson');
  };

  // Called only when there are no rows, so a later page that fails leaves the loaded records in
  // place. The order counts: before the first answer an empty list means nothing yet, and after a
  // failure it mustn't be taken for a user who hasn't studied; only then does the invitation
  // follow.
  const nothing = () => {
    if (!records.answered) return <Bone width={702} height={80} />;
    if (records.hasFailed) return <LoadFailure isSmall text={records.reason} onRetry={() => records.reload()} />;
    return (
      <View style={styles.invitation}>
        <Text style={styles.grey}>还没有开始学习喔 快去看看优秀课程吧～</Text>
        <Touch hitSlop={scaleSizeW(24)} onPress={() => skipPage(page, 'SxyCourse', { id: 1 })}>
          <Text style={styles.link}>去看看</Text>
        </Touch>
      </View>
    );
  };

  return (
    <View style={styles.block}>
      <View style={[styles.inset, styles.greeting]}>
        <Text numberOfLines={1} style={styles.welcome}>
          欢迎回来，{nickname}
        </Text>
        <MainButton isSmall title="我的学习" onPress={openLessons} />
        {hasNews && <View accessibilityLabel="有新的订阅" style={styles.dot} />}
      </View>
      {records.rows.length === 0 ? (
        <View style={styles.inset}>{nothing()}</View>
      ) : (
        <FlatList
          horizontal
          data={records.rows}
          keyExtractor={(_, place) => String(place)}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={[styles.inset, styles.list]}
          onEndReached={records.next}
          onEndReachedThreshold={0.5}
          renderItem={({ item }) => (
            <Touch style={styles.record} onPress={() => jump(studyUrl(item))}>
              <StudyCover record={item} width={244} height={138} text={item.degree === 100 ? '已看完' : undefined} />
              <Text numberOfLines={1} style={styles.name}>
                {item.goods?.name || '-'}
              </Text>
            </Touch>
          )}
        />
      )}
    </View>
  );
}

/**
 * The dot lies over the greeting row and takes no room in it; its `right` equals the inset, which
 * puts it on the upper corner of the button. A record is as wide as its cover, 244, so a long name
 * is cut where the picture ends.
 */
const styles = StyleSheet.create({
  block: { gap: scaleSizeW(20), marginTop: scaleSizeW(12) },
  inset: { paddingHorizontal: scaleSizeW(24) },
  greeting: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24) },
  welcome: { ...textStyles.title, flex: 1 },
  dot: {
    position: 'absolute',
    top: 0,
    right: scaleSizeW(24),
    width: scaleSizeW(16),
    height: scaleSizeW(16),
    borderRadius: scaleSizeW(8),
    backgroundColor: colors.danger,
  },
  invitation: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  grey: { ...textStyles.caption, flex: 1 },
  link: { color: colors.accent, fontSize: scaleSizeW(24), fontWeight: '600' },
  list: { gap: scaleSizeW(16) },
  record: { gap: scaleSizeW(8), width: scaleSizeW(244) },
  name: { color: colors.text, fontSize: scaleSizeW(24) },
});
