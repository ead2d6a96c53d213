/*
 * Shows judged cases in a paged list that the tabs narrow to one category. The caller's header,
 * the section title and the tabs scroll along with the cases, and a second set of tabs fades in at
 * the top once the first nears it. Scrolling feeds both that copy and the caller's own handler.
 * Tapping a case opens its page, while tapping one of its pictures opens the preview that lies
 * over the list.
 */
import type { FlashListRef } from '@shopify/flash-list';
import { type ReactNode, useRef, useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { IdenPreview } from '@/ui/image/IdenPreview';
import { EmptyUrlUi } from '@/ui/list/EmptyUi';
import { cheerfulFooter, PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { useMotion } from '@/ui/motion';
import { useInsets } from '@/ui/page/useInsets';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors } from '@/ui/theme';
import { getHomeIdenList, type IdentCase } from '../api';
import { casePictures, previewOf } from '../rules';
import { CaseCard } from './CaseCard';
import { CaseTabs } from './CaseTabs';

/** 0: of all categories. */
const tabs = [
  { id: 0, name: '全部' },
  { id: categoryIds.bags, name: '箱包' },
  { id: categoryIds.watches, name: '腕表' },
  { id: categoryIds.jewellery, name: '首饰' },
  { id: categoryIds.shoes, name: '鞋靴' },
];

interface IndentifyResultListProps {
  /** Above the cases, and scrolls with them. */
  header?: ReactNode;
  /**
   * Called after the list has updated its own state for the same event.
   */
  onScroll?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
}

/** What others have had authenticated, by category. */
export function IndentifyResultList({ header, onScroll }: IndentifyResultListProps) {
  const page = usePage();
  const { top } = useInsets();
  const list = useRef<FlashListRef<IdentCase>>(null);
  const [tabId, setTabId] = useState(0);
  // One preview serves all cases. Closing it changes only `visible` and keeps the pictures and the
  // index.
  const [preview, setPreview] = useState({ visible: false, previewImgs: [] as { url: string }[], showIndex: 0 });
  const cases = usePager<IdentCase, { type: number }>({
    ask: getHomeIdenList,
    // Time and photos together stand in for an id, so two cases equal in both count as one.
    idOf: ({ created_at, photos }) => `${created_at} ${photos}`,
    perPage: 20,
    distance: 0.1,
    spinner: { first: false },
  });

  // A copy of the tabs stays below the screen's title once those in the list have scrolled past it.
  const [tabsTop, setTabsTop] = useState(0);
  // Kept apart from `offset`, so the component renders again only when the copy comes or goes,
  // while the fading runs on the animated value.
  const [hasCopy, setHasCopy] = useState(false);
  const offset = useMotion(0);
  // With tabs at 1000 and an inset of 44 the copy appears past 1000 - 44 - 70 = 886 and is opaque
  // from 936, 50 points on.
  const start = tabsTop - top - 70;
  const copyTop = top + scaleSizeW(96);

  const scroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { y } = event.nativeEvent.contentOffset;
    offset.setValue(y);
    // `tabsTop` is 0 until the header is laid out. `start` is negative then, and without the first
    // condition the copy would show at the very top.
    setHasCopy(tabsTop > 0 && y > start);
    onScroll?.(event);
  };

  // Tab 0 sends no `type` at all, which asks for every category. `toTop: false` goes with the
  // scroll below: it moves the list to where its own tabs lie exactly under the copy, at `tabsTop
  // - copyTop`. Without a copy no scroll is made here.
  const selectCategory = (type: number) => {
    setTabId(type);
    cases.reload({ fields: type ? { type } : {}, toTop: false });
    // The new cases begin right below the copy of the tabs.
    if (hasCopy) list.current?.scrollToOffset({ offset: tabsTop - copyTop, animated: false });
  };
  // `showIndex` counts within `casePictures(item)`, so a card has to number its pictures in that
  // same order.
  const showPicture = (item: IdentCase, showIndex: number) =>
    setPreview({ visible: true, showIndex, previewImgs: casePictures(item).map(previewOf) });

  // The same element is used in the list and in the copy, so both show the same choice.
  const caseTabs = <CaseTabs tabs={tabs} chosenId={tabId} onChoose={selectCategory} />;
  return (
    <View style={styles.feed}>
      <PagedList
        ref={list}
        pager={cases}
        renderItem={({ item }) => (
          <CaseCard
            item={item}
            onPress={() => skipPage(page, 'IdentifyCaseDetail', { data: item })}
            showPicture={(index) => showPicture(item, index)}
          />
        )}
        ListHeaderComponent={
          <>
            <View onLayout={({ nativeEvent }) => setTabsTop(nativeEvent.layout.height)}>
              {header}
              <SectionTitle title="鉴定案例" style={styles.title} />
            </View>
            {caseTabs}
          </>
        }
        empty={EmptyUrlUi()}
        footer={cheerfulFooter}
        scrollEventThrottle={60}
        onScroll={scroll}
      />
      {hasCopy && (
        <Animated.View
          style={[
            styles.copy,
            { top: copyTop },
            {
              opacity: offset.interpolate({
                inputRange: [start, start + 50],
                outputRange: [0, 1],
                extrapolate: 'clamp',
              }),
            },
          ]}
        >
          {caseTabs}
        </Animated.View>
      )}
      <IdenPreview {...preview} handleClose={() => setPreview({ ...preview, visible: false })} />
    </View>
  );
}

const styles = StyleSheet.create({
  feed: { flex: 1 },
  title: { marginTop: scaleSizeW(40), marginHorizontal: scaleSizeW(24) },
  copy: { position: 'absolute', right: 0, left: 0, backgroundColor: colors.card },
});
