/*
 * Shows the notes written for a task in one scrolling list that is fed by two independent
 * requests. A single request fetches the excellent notes for the list header, and a pager fetches
 * all notes for the two columns below. Both kinds pass through the same drawing function, whose
 * flag switches between the wide card with a summary and the narrow one. A press on either kind
 * opens the note's detail page.
 */
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { EmptyUi2 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getNoteList } from '../api';
import type { CourseNote, NoteKeys } from '../types';
import { useSavedUser } from '../useSavedUser';
import { summaryOf, untitled } from './html';

/** What the class has written for a task: the excellent notes first, then all in two columns. */
export function ClassNotes({ keys }: { keys: NoteKeys & { task_id?: number } }) {
  const page = usePage();
  const user = useSavedUser();
  // The fixed values stand after the spread, so nothing in keys can replace them; this stays one
  // request for at most five notes.
  const excellent = useRecord({ ask: () => getNoteList({ ...keys, page: 1, per_page: 5, is_good: 1 }), isQuiet: true });
  // Here keys is spread last and would win over the pager's own values, so it must not carry page
  // fields. No is_good is set, so this request does not ask for the excellent notes to be left
  // out.
  const notes = usePager({ ask: (paging) => getNoteList({ ...paging, ...keys }), perPage: 20 });

  // Called as a function, not used as a component, so it sets the key itself for the notes mapped
  // in the header. The title and nickname fall back on an empty string as well as on a missing
  // value. The tag for the user's own note needs the saved user and is limited to the narrow card.
  const draw = (note: CourseNote, isExcellent: boolean) => (
    <Touch
      key={note.id}
      style={[styles.card, isExcellent && styles.excellent]}
      onPress={() => skipPage(page, 'NoteDetail', { id: note.id, name: note.users?.nickname, task_id: note.task_id })}
    >
      <View style={styles.row}>
        <Icon
          name={isExcellent ? 'star' : 'notebook-pen'}
          size={34}
          color={isExcellent ? colors.warning : colors.accent}
        />
        <Text numberOfLines={2} style={styles.title}>
          {note.title || untitled}
        </Text>
        {isExcellent && <Tag text="优秀作业" tone="warning" />}
      </View>
      {isExcellent && (
        <Text numberOfLines={1} style={textStyles.label}>
          {summaryOf(note.content)}
        </Text>
      )}
      <View style={isExcellent ? styles.row : styles.column}>
        <View style={styles.row}>
          <Text numberOfLines={1} style={styles.author}>
            {note.users?.nickname || '-'}
          </Text>
          {!isExcellent && user && note.user_id === user.id && <Tag text="我的作业" />}
        </View>
        <Text style={styles.time}>{note.updated_at || note.created_at}</Text>
      </View>
    </Touch>
  );

  // The user is not part of the rows, so it goes in as extraData; otherwise rows already drawn
  // could miss the tag once the user is known. The heading waits for the first rows, so it never
  // stands above an empty list.
  return (
    <PagedList
      pager={notes}
      numColumns={2}
      extraData={user}
      contentContainerStyle={styles.list}
      empty={EmptyUi2('notebook-pen', '还没有同学提交作业', 160)}
      ListHeaderComponent={
        <>
          {excellent.data?.data?.map((note) => draw(note, true))}
          {notes.rows.length > 0 && <SectionTitle title="全部作业" style={styles.heading} />}
        </>
      }
      renderItem={({ item }) => draw(item, false)}
    />
  );
}

/**
 * The excellent style follows card in the style array, so its lower minimum height wins. The
 * author may shrink, which makes a long nickname give way to the tag beside it.
 */
const styles = StyleSheet.create({
  list: { paddingHorizontal: scaleSizeW(12) },
  heading: { marginTop: scaleSizeW(32), marginHorizontal: scaleSizeW(16) },
  card: {
    ...card,
    minHeight: scaleSizeW(220),
    justifyContent: 'space-between',
    gap: scaleSizeW(12),
    marginHorizontal: scaleSizeW(12),
  },
  excellent: { minHeight: scaleSizeW(190), borderWidth: 1, borderColor: colors.warningSoft },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  column: { gap: scaleSizeW(4) },
  title: { ...textStyles.value, flex: 1, fontWeight: 'bold' },
  author: { ...textStyles.caption, flexShrink: 1, color: colors.body },
  time: { ...textStyles.caption, fontSize: scaleSizeW(22) },
});
