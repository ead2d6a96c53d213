/*
 * Shows a strip of teachers or brands, depending on the route's `type`, and the contents of the
 * chosen one below it. Both lists are declared as records, but just the one that fits the type
 * gets a request; the other stays blank. The chosen place gives the entry, which feeds the
 * contents, the poster and the share sheet alike, so all three change together.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { buildSettings } from '@/core/config';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ShareButton } from '@/features/web/shared/ShareButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { ShareActionTeacher } from '@/ui/share/ShareActionTeacher';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { getSXYTabList, getTeachersList } from '../api';
import { NoContent } from '../components/lists';
import { useOpen } from '../components/useOpen';
import { usePoster } from '../components/usePoster';
import { EntryContents } from '../entries/EntryContents';
import { EntryStrip } from '../entries/EntryStrip';
import { brandPlaceOf, placeOf, stripEntryOf, teacherEntries } from '../entries/rules';

/** The school's teachers or its brands, each with an introduction and their teaching content. */
export default function AllTeachersView({ route }: ScreenProps<'AllTeachersView'>) {
  // The route may carry the type as a string, so it is converted before the strict comparisons; a
  // missing type becomes NaN, and then neither list is asked for.
  const type = Number(route.params?.type);
  const selectedid = route.params?.selectedid;
  const isTeacher = type === 1;
  const { jump } = useOpen();
  const teachers = useRecord({ ask: isTeacher ? () => getTeachersList() : undefined, read: teacherEntries, blank: [] });
  const brands = useRecord({
    ask: type === 3 ? () => getSXYTabList({ data_type: 7 }) : undefined,
    read: (rows) => rows.map(stripEntryOf),
    blank: [],
  });
  const list = isTeacher ? teachers : brands;
  const entries = list.data ?? [];
  const [tapped, choose] = useState<number>();
  // Until a tap, the place is worked out anew on each render, so `selectedid` takes effect when
  // the list arrives. `??` keeps a tap on place 0. An unknown teacher gives -1 and so no entry,
  // which is why the reads below use `entry?.`.
  const index = tapped ?? (isTeacher ? placeOf : brandPlaceOf)(entries, selectedid);
  const entry = entries[index];
  const poster = usePoster({ type, id: entry?.id });

  return (
    <PageFrame
      title={isTeacher ? '名师讲堂' : '品牌课堂'}
      rightView={entries.length > 0 ? <ShareButton onPress={poster.share} /> : undefined}
    >
      {isTeacher && (
        <Touch style={styles.banner} onPress={() => jump(buildSettings.teacherApplicationPage)}>
          <Text style={styles.invitation}>也是奢侈品专家？立刻申请成为导师</Text>
        </Touch>
      )}
      <RecordView record={list}>
        <EntryStrip entries={entries} chosen={index} hasPanel onChoose={choose}>
          {isTeacher || type === 3 ? <EntryContents entry={entry} isTeacher={isTeacher} /> : <NoContent />}
        </EntryStrip>
      </RecordView>
      <ShareActionTeacher
        {...poster.sheet}
        shareItem={{ title: entry?.title, introduction: entry?.share_desc, icon: entry?.icon }}
      />
      {poster.isSaving && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    justifyContent: 'center',
    height: scaleSizeW(54),
    backgroundColor: colors.accentSoft,
  },
  invitation: { color: colors.accent, fontSize: scaleSizeW(24) },
});
