import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { useSoonSettled } from '@/ui/page/Below';
import { PageFrame } from '@/ui/page/PageFrame';
import { Skeleton } from '@/ui/page/Skeleton';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { textStyles } from '@/ui/theme';
import { useOpen } from '../components/useOpen';
import { studyUrl } from '../shared/content';
import { Information } from '../study/Information';
import { StudyCover } from '../study/StudyCover';
import { useStudyRecords } from '../study/useStudyRecords';

/** What the user has studied, and how much of each; a tap goes on with it. */
export default function StudyProgressList() {
  const { jump } = useOpen();
  const { records, progress } = useStudyRecords();
  const isKnown = useSoonSettled(progress);
  return (
    <PageFrame title="学习进度">
      {records.answered && isKnown ? (
        <PagedList
          pager={records}
          footer={null}
          contentContainerStyle={styles.list}
          ListHeaderComponent={<Information lessonList={progress.data} />}
          empty={<EmptyUi3 url="book-open" msg="还没有学习记录" />}
          renderItem={({ item }) => (
            <Touch style={styles.row} onPress={() => jump(studyUrl(item))}>
              <StudyCover record={item} width={258} height={146} />
              <View style={styles.texts}>
                <Text numberOfLines={2} style={textStyles.value}>
                  {item.goods?.name || '-'}
                </Text>
                <Text style={textStyles.caption}>
                  {(item.degree ?? 0) >= 100 ? '已完成课程' : `完成度${item.degree ?? 0}%`}
                </Text>
              </View>
            </Touch>
          )}
        />
      ) : (
        <Skeleton />
      )}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: scaleSizeW(48) },
  row: { ...card, flexDirection: 'row', gap: scaleSizeW(20) },
  texts: { flex: 1, justifyContent: 'space-between' },
});
