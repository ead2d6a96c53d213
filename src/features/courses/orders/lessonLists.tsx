import type { ReactElement } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { Page, Paging, Reply } from '@/core/request/endpoint';
import { scaleSizeW } from '@/core/screen';
import { useDeadlines } from '@/core/useDeadlines';
import { contentUrl, getContentType } from '@/features/school/shared/content';
import { Chip } from '@/ui/form/Chip';
import { EmptyUi2 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useListWatch } from '@/ui/page/useWatch';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import {
  getBusinessCateList,
  getMyCourseList,
  getMyExerciseList,
  getMyNoteList,
  getOfflineCourseOrderList,
  xetOrderList,
} from '../api';
import { CourseGoods } from '../CourseGoods';
import { summaryOf, untitled } from '../notes/html';
import { keysOf } from '../notes/keysOf';
import { courseOrderStates } from '../types';
import { OrderItemUi } from './OrderItemUi';
import { useOrderActions } from './useOrderActions';

interface CourseListProps {
  search?: string;
  /** The id of the chosen category; left out, the first one is chosen. */
  chosenId?: number;
  choose: (id: number) => void;
}

/** The own courses, by category and name. */
export function CourseList({ search, chosenId, choose }: CourseListProps) {
  const page = usePage();
  const categories = useRecord({ ask: () => getBusinessCateList(), blank: [] });
  return (
    <RecordView record={categories}>
      {(rows) => {
        const type = chosenId ?? rows[0]?.id;
        return (
          <>
            <View>
              <ScrollView
                horizontal
                keyboardShouldPersistTaps="handled"
                showsHorizontalScrollIndicator={false}
                style={styles.strip}
                contentContainerStyle={styles.categories}
              >
                {rows.map(({ id, name }) => (
                  <Chip key={id} role="radio" text={name} isChosen={id === type} onPress={() => choose(id)} />
                ))}
              </ScrollView>
            </View>
            <Rows
              key={`${type} ${search}`}
              ask={(paging) => getMyCourseList({ ...paging, is_goods_index: 1, type: type || undefined, name: search })}
              empty="暂无课程"
              draw={({ goods, goods_id, created_at }) => (
                <Touch
                  style={card}
                  onPress={() => skipPage(page, 'WebView', { url: contentUrl(goods?.type, goods_id) })}
                >
                  <CourseGoods image={goods?.cover_img_url} kind={getContentType(goods?.type)} name={goods?.name}>
                    {created_at ? <Text style={textStyles.caption}>{created_at.slice(0, 10)} 加入</Text> : null}
                  </CourseGoods>
                </Touch>
              )}
            />
          </>
        );
      }}
    </RecordView>
  );
}

export function NoteList({ search }: { search?: string }) {
  const page = usePage();
  return (
    <Rows
      ask={(paging) => getMyNoteList({ ...paging, title: search })}
      empty="暂无笔记"
      draw={({ id, title, content, updated_at, ...note }) => (
        <Touch
          style={styles.text}
          onPress={() => {
            const keys = keysOf(note);
            if (keys) skipPage(page, 'NoteEditPage', { ...keys, task_id: note.task_id });
            else skipPage(page, 'NoteDetail', { id });
          }}
        >
          <Text numberOfLines={1} style={textStyles.title}>
            {title || untitled}
          </Text>
          <Text numberOfLines={2} style={textStyles.label}>
            {summaryOf(content)}
          </Text>
          <Text style={textStyles.caption}>{updated_at}</Text>
        </Touch>
      )}
    />
  );
}

export function ExerciseList({ search }: { search?: string }) {
  const page = usePage();
  return (
    <Rows
      ask={(paging) => getMyExerciseList({ ...paging, title: search })}
      empty="暂无练习"
      draw={({ title, goods_name, question_count, url }) => {
        const facts = [question_count !== undefined && `共${question_count}题`, goods_name].filter(Boolean);
        return (
          <Touch style={styles.text} onPress={() => url && skipPage(page, 'WebView', { url })}>
            <Text numberOfLines={1} style={textStyles.title}>
              {title}
            </Text>
            {facts.length > 0 && (
              <Text numberOfLines={1} style={textStyles.caption}>
                {facts.join(' ')}
              </Text>
            )}
          </Touch>
        );
      }}
    />
  );
}

/** The orders of courses, or those of offline classes. */
export function XetOrderListPage({ isOffline, onChanged }: { isOffline: boolean; onChanged: () => void }) {
  const orders = usePager({ ask: isOffline ? getOfflineCourseOrderList : xetOrderList, focus: 'quiet' });
  const reload = () => {
    onChanged();
    orders.refresh({ spinner: true });
  };
  const actions = useOrderActions(isOffline, reload);
  const unpaid = orders.rows.filter(({ order_state }) => order_state === courseOrderStates.unpaid);
  // The server may hear of a payment later than the app does.
  useListWatch(orders, unpaid.length > 0);
  useDeadlines(
    unpaid.map(({ id, pre_closure_at }) => ({ key: id, at: pre_closure_at })),
    reload,
  );
  return (
    <>
      <PagedList
        pager={orders}
        empty={EmptyUi2('receipt-text', '暂无订单', 160)}
        renderItem={({ item }) => (
          <OrderItemUi
            item={isOffline ? { ...item, goods_type: item.goods_type ?? 5 } : item}
            onTapCancel={() => actions.showCancel(item)}
            onTapPay={() => actions.showPay(item)}
            onTapExpress={() => actions.expressData(item)}
          />
        )}
      />
      {actions.overlay}
    </>
  );
}

interface RowsProps<T> {
  ask: (paging: Paging) => Promise<Reply<Page<T>>>;
  empty: string;
  draw: (row: T) => ReactElement;
}

function Rows<T extends { id: number }>({ ask, empty, draw }: RowsProps<T>) {
  const pager = usePager<T>({ ask, focus: 'quiet' });
  return <PagedList pager={pager} empty={EmptyUi2('book-open', empty, 160)} renderItem={({ item }) => draw(item)} />;
}

const styles = StyleSheet.create({
  strip: { backgroundColor: colors.card },
  categories: { gap: scaleSizeW(16), padding: scaleSizeW(24) },
  text: { ...card, gap: scaleSizeW(12) },
});
