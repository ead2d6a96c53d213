/*
 * Loads and shows the first contents of one school subject, with tabs to change the subject and
 * two chips to narrow the list to courses. The hook holds both choices and the record of rows; the
 * component keeps no state and takes the hook's whole result as props, so a caller runs the hook
 * and passes its result on. A tap on a tab or chip goes through the setters into the request, and
 * the answer comes back as the record's rows.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { isOk } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { Chip, chipRow } from '@/ui/form/Chip';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { textStyles } from '@/ui/theme';
import { getNewContentList, getTopNewContentList } from '../api';
import { ContentTile, TileBones } from '../components/ContentTile';
import { SubjectTabs } from '../components/SubjectTabs';
import { useOpen } from '../components/useOpen';
import { contentItemOf } from '../shared/content';
import { startList } from './CardSection';
import { Section } from './Section';

/**
 * `per_page` is also the mark that the pinned contents must reach before the newest are left out,
 * so a change here moves both.
 */
const first = { page: 1, per_page: 6 };

/** What is pinned, and behind it the newest when that doesn't fill the section. */
async function getTopData(subject_type: number) {
  const top = await getTopNewContentList({ ...first, subject_type });
  const pinned = top?.data?.data ?? [];
  // A failed answer goes back as it is, so the record sees the failure. Six pinned contents also
  // end it here and save the second request.
  if (!isOk(top) || pinned.length >= first.per_page) return top;
  const newest = await getNewContentList({ ...first, subject_type, search_type: 0 });
  // The pinned go in front and nothing is cut off: 4 pinned and 6 newest give 10 rows. If this
  // request fails, its failure is returned and the pinned ones are left out of the result.
  return isOk(newest)
    ? { ...newest, data: { ...newest.data, data: [...pinned, ...(newest.data?.data ?? [])] } }
    : newest;
}

export function useSubjects() {
  const [cateSelected, choose] = useState(1);
  const [isCoursesOnly, setCoursesOnly] = useState(false);
  const items = useRecord({
    ask: () =>
      isCoursesOnly
        ? getNewContentList({ ...first, type: 4, subject_type: cateSelected, search_type: 0 })
        : getTopData(cateSelected),
    of: [cateSelected, isCoursesOnly],
    // A pinned content may come again among the newest.
    read: ({ data }) => (data ?? []).map((row, place) => ({ ...contentItemOf(row), place })),
    blank: [],
  });
  return { cateSelected, choose, isCoursesOnly, setCoursesOnly, items };
}

/** The first contents of the chosen subject. */
export function Subjects({
  cateSelected,
  choose,
  isCoursesOnly,
  setCoursesOnly,
  items,
}: ReturnType<typeof useSubjects>) {
  const { page, jump } = useOpen();
  // The bones have the size of the real tiles, so the grid keeps its measure when the rows arrive.
  const bones = (
    <View style={styles.grid}>
      {startList.map(({ id }) => (
        <TileBones key={id} width={340} height={190} />
      ))}
    </View>
  );
  return (
    <Section title="教学内容" moreAction={() => skipPage(page, 'SxyCourse', { id: cateSelected })}>
      <SubjectTabs chosen={cateSelected} onChoose={choose} />
      <View style={styles.kinds}>
        <Chip role="radio" text="推荐" isChosen={!isCoursesOnly} onPress={() => setCoursesOnly(false)} />
        <Chip role="radio" text="只看课程" isChosen={isCoursesOnly} onPress={() => setCoursesOnly(true)} />
      </View>
      <RecordView record={items} isSmall waiting={bones}>
        {(rows) => (
          <View style={styles.grid}>
            {rows.map((item) => (
              <ContentTile key={item.place} item={item} width={340} height={190} onPress={() => jump(item.url)} />
            ))}
            {rows.length === 0 && <Text style={textStyles.caption}>暂无内容</Text>}
          </View>
        )}
      </RecordView>
    </Section>
  );
}

/**
 * With `space-between`, two tiles of 340 stand at the edges and share the space left as their
 * gutter; an odd last tile stays on the left.
 */
const styles = StyleSheet.create({
  kinds: { ...chipRow, marginHorizontal: scaleSizeW(24) },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: scaleSizeW(24),
    marginHorizontal: scaleSizeW(24),
  },
});
