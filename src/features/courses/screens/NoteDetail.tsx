import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ownPicture } from '@/core/links/hosts';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Avatar } from '@/ui/image/Avatar';
import { EmptyUi2 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { ReadMore } from '@/ui/ReadMore';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { barEdge } from '@/ui/styles';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getNoteCorrectList, getNoteDetail } from '../api';
import { cleanNote, untitled } from '../notes/html';
import { NoteBody } from '../notes/NoteBody';
import type { NoteCorrection } from '../types';

/** One student's note, and on request what the assistants said of it. */
export default function NoteDetail({ route }: ScreenProps<'NoteDetail'>) {
  const { id: note_id, name } = route.params ?? {};
  const [isOpen, setOpen] = useState(false);
  const note = useRecord({ ask: note_id ? () => getNoteDetail({ note_id }) : undefined });
  const corrections = usePager({
    ask: (paging) => getNoteCorrectList({ ...paging, note_id }),
    manual: true,
  });

  function openCorrections() {
    setOpen(true);
    corrections.reload();
  }

  return (
    <PageFrame title={name ? `${name}的作业` : '作业详情'}>
      <RecordView record={note}>
        {({ title, content, updated_at, created_at }) => (
          <>
            <View style={styles.head}>
              <Text style={textStyles.title}>{title || untitled}</Text>
              <Text style={textStyles.caption}>{updated_at || created_at}</Text>
            </View>
            <NoteBody html={cleanNote(content, ownPicture)} />
            <BottomBar>
              <MainButton title="查看助教批改" onPress={openCorrections} />
            </BottomBar>
          </>
        )}
      </RecordView>
      <CustomModal visible={isOpen} title="助教批改" style={styles.sheet} onRequestClose={() => setOpen(false)}>
        <PagedList
          pager={corrections}
          empty={EmptyUi2('square-pen', '助教还没有批改', 100)}
          renderItem={({ item }) => <Correction item={item} />}
        />
      </CustomModal>
    </PageFrame>
  );
}

const Correction = ({ item: { staff, created_at, content } }: { item: NoteCorrection }) => (
  <View style={styles.correction}>
    <Avatar url={staff?.head_portrait} size={80} />
    <View style={styles.texts}>
      <View style={styles.row}>
        <Text numberOfLines={1} style={styles.name}>
          {staff?.realname || '-'}
        </Text>
        <Tag text="助教" />
      </View>
      <Text style={textStyles.caption}>{created_at || '-'}</Text>
      {content ? (
        <ReadMore numberOfLines={4} textStyle={textStyles.label}>
          {content}
        </ReadMore>
      ) : null}
    </View>
  </View>
);

const styles = StyleSheet.create({
  head: { gap: scaleSizeW(8), paddingTop: scaleSizeW(24), paddingHorizontal: 16, backgroundColor: colors.card },
  sheet: { height: scaleSizeW(960) },
  correction: {
    ...barEdge,
    flexDirection: 'row',
    gap: scaleSizeW(20),
    marginHorizontal: scaleSizeW(28),
    paddingVertical: scaleSizeW(24),
  },
  texts: { flex: 1, gap: scaleSizeW(8) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  name: { ...textStyles.value, flexShrink: 1 },
});
