import { Fragment, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { FilterButton } from '@/ui/form/FilterButton';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { Below } from '@/ui/page/Below';
import { PageFrame } from '@/ui/page/PageFrame';
import { HeaderSkeleton } from '@/ui/page/Skeleton';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { getFilter, getNewContentList, getTopNewContentList } from '../api';
import { ContentRow } from '../components/ContentRow';
import { NoContent } from '../components/lists';
import { SubjectTabs } from '../components/SubjectTabs';
import { useOpen } from '../components/useOpen';
import { CategoryView } from '../feed/CategoryView';
import { FilterLessonDialog } from '../feed/FilterLessonDialog';
import { type LessonFilter, queryOf, startFilter } from '../feed/filter';
import { SortMask } from '../feed/SortMask';
import { contentItemOf } from '../shared/content';
import type { Content } from '../types';

type Sheet = 'category' | 'brand' | 'picker' | 'lesson';

/** The teaching content of one subject, narrowed by category, brand, kind, teacher or level. */
export default function SxyCourse({ route }: ScreenProps<'SxyCourse'>) {
  const { jump } = useOpen();
  // Each tap on a subject is a visit of its own, which starts with fresh sheets.
  const [{ subject_type, visit }, setSubject] = useState({ subject_type: Number(route.params?.id) || 1, visit: 0 });
  const [filter, setFilter] = useState(startFilter(route.params?.id));
  const [isNarrowed, setNarrowed] = useState(false);
  const [sheet, setSheet] = useState<Sheet>();
  const [read, setRead] = useState<number[]>([]);

  const allFilter = useRecord({ ask: () => getFilter({ subject_type }), of: [subject_type], blank: {} });
  const pinned = useRecord({
    ask: subject_type <= 2 && !isNarrowed ? () => getTopNewContentList({ subject_type }) : undefined,
    of: [subject_type],
    isQuiet: true,
  });
  const feed = usePager<Content>({
    ask: (paging) => getNewContentList({ ...paging, subject_type, ...queryOf(filter) }),
    end: 'first',
  });

  const refreshDataWithCategory = (id: number) => {
    setSubject({ subject_type: id, visit: visit + 1 });
    setFilter(startFilter(id));
    setNarrowed(false);
    feed.setRows([]);
    feed.reload();
  };
  const narrow = (changes: Partial<LessonFilter>) => {
    setFilter({ ...filter, ...changes });
    setNarrowed(true);
    feed.reload();
  };
  const setSort = (id?: number) => narrow({ by: id ? { search_type: 2, goods_category_id: id } : undefined });
  const setSortTwo = (id?: number) => narrow({ by: id ? { search_type: 3, brand_id: id } : undefined });

  const renderRow = (row: Content, isPinned = false) => {
    const item = contentItemOf(row);
    const open = () => {
      setRead([...read, row.id]);
      jump(item.url);
    };
    return <ContentRow key={row.id} item={item} isPinned={isPinned} isRead={read.includes(row.id)} onPress={open} />;
  };

  const closing = (own: Sheet) => () => setSheet((shown) => (shown === own ? undefined : shown));
  const brandId = filter.by?.search_type === 3 ? filter.by.brand_id : undefined;
  const topList = pinned.data?.data ?? [];
  return (
    <PageFrame title="教学内容">
      <View style={styles.head}>
        <SubjectTabs chosen={subject_type} onChoose={refreshDataWithCategory} />
        <View style={styles.controls}>
          <Opener text="品类" isSet={filter.by?.search_type === 2} onPress={() => setSheet('category')} />
          <Opener text="热门品牌" isSet={Boolean(brandId)} onPress={() => setSheet('brand')} />
          <Opener text="全部品牌" isSet={Boolean(brandId)} onPress={() => setSheet('picker')} />
          <FilterButton filter={filter.choices} onPress={() => setSheet('lesson')} />
        </View>
      </View>
      <PagedList
        pager={feed}
        extraData={read}
        empty={<NoContent />}
        ListHeaderComponent={
          <Below parts={[pinned]} waiting={<HeaderSkeleton />}>
            <View>{topList.map((row) => renderRow(row, true))}</View>
          </Below>
        }
        renderItem={({ item }) => renderRow(item)}
      />
      <Fragment key={visit}>
        <SortMask
          show={sheet === 'category'}
          name="选择品类"
          sortId={1}
          allFilter={allFilter}
          setSort={setSort}
          onClose={closing('category')}
        />
        <SortMask
          show={sheet === 'brand'}
          name="选择品牌"
          sortId={2}
          allFilter={allFilter}
          setSort={setSortTwo}
          onClose={closing('brand')}
        />
        <CategoryView
          visible={sheet === 'picker'}
          allFilter={allFilter}
          brandId={brandId}
          setSortTwo={setSortTwo}
          onClose={closing('picker')}
        />
        <FilterLessonDialog
          showSortDialog={sheet === 'lesson'}
          start={filter.choices}
          allFilter={allFilter}
          search={(choices) => narrow({ choices })}
          onClose={closing('lesson')}
        />
      </Fragment>
    </PageFrame>
  );
}

function Opener({ text, isSet, onPress }: { text: string; isSet: boolean; onPress: () => void }) {
  const color = isSet ? colors.accent : colors.body;
  return (
    <Touch style={styles.opener} onPress={onPress}>
      <Text style={[styles.openerText, { color }]}>{text}</Text>
      <Icon name="chevron-down" size={26} color={color} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  head: { paddingTop: scaleSizeW(8), backgroundColor: colors.card },
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: scaleSizeW(24),
  },
  opener: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(4),
    height: scaleSizeW(88),
    paddingHorizontal: scaleSizeW(12),
  },
  openerText: { fontSize: scaleSizeW(26) },
});
