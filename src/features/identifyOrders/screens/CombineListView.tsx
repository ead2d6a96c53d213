/*
 * Shows the user's authentication orders in two segments, one list for photos and one for physical
 * items. The screen itself holds the segment, the listing switch and the filter, and hands them
 * down as props, so they survive a change of segment although only one list is mounted at a time.
 * The filter drawer reports back through `handleConfirm`, and the new filter then reaches
 * whichever list is shown.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { goBack, goPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useBackKey } from '@/core/navigation/useBackKey';
import { scaleSizeW } from '@/core/screen';
import { makeFilter } from '@/erp/common/filter/makeFilter';
import type { FilterDrawerResult } from '@/erp/common/filter/types';
import { Chip } from '@/ui/form/Chip';
import { FilterButton } from '@/ui/form/FilterButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { ImageOrderList } from '../image/ImageOrderList';
import { RealIdentityListView } from '../shared/RealIdentityListView';

/**
 * Built once outside the component: a filter made during rendering would be a new component type
 * each time, and React would mount it afresh and lose its state.
 */
const IdenListFilter = makeFilter([
  { title: '类目', type: 'category', key: 'category_id' },
  { title: '品牌', type: 'brand', key: 'brand_id' },
  {
    title: '兜底服务',
    key: 'is_insured',
    options: [
      { id: 1, name: '有' },
      { id: 0, name: '无' },
    ],
  },
]);

/** The user's authentications, by photos and of the item itself, under one filter. */
export default function CombineListView({ route }: ScreenProps<'CombineListView'>) {
  const { params } = route;
  // The params only give the starting values. Later presses change the state alone, and the route
  // keeps what it was opened with.
  const [index, setIndex] = useState<number>(params?.index ?? 0);
  // 1 lists all photo orders, 2 only those of goods with a listing code. The chip below toggles
  // between the two and is hidden for physical orders, whose list does not take this value.
  const [tabIndex, setTabIndex] = useState(params?.tabIndex ?? 1);
  const [filterData, setFilterData] = useState<FilterDrawerResult>({});
  const [isFiltering, setFiltering] = useState(false);

  // Below lies the checkout of an unpaid order, whose way back would lead here again.
  const leave = () => (params?.from ? goPage('Tabbar') : goBack());
  // The device's back key has to take the same way as the header, or it would still lead back to
  // the checkout.
  useBackKey(leave);

  return (
    <PageFrame title="鉴定订单" goBack={leave}>
      <View style={styles.bar}>
        <View accessibilityRole="tablist" style={styles.segments}>
          {['图片鉴定', '实物鉴定'].map((name, at) => (
            <Touch
              key={name}
              accessibilityRole="tab"
              aria-selected={at === index}
              style={[styles.segment, at === index && styles.chosen]}
              onPress={() => setIndex(at)}
            >
              <Text style={[styles.name, at === index && { color: colors.inverse }]}>{name}</Text>
            </Touch>
          ))}
        </View>
        {index === 0 && (
          <Chip
            role="checkbox"
            text="仅挂牌"
            isChosen={tabIndex === 2}
            onPress={() => setTabIndex(tabIndex === 2 ? 1 : 2)}
          />
        )}
        <FilterButton filter={filterData} onPress={() => setFiltering(true)} />
      </View>
      {index === 0 ? (
        <ImageOrderList filterData={filterData} tabIndex={tabIndex} />
      ) : (
        <RealIdentityListView filterData={filterData} orderstatus={params?.orderstatus} />
      )}
      <IdenListFilter
        visible={isFiltering}
        handleCancel={() => setFiltering(false)}
        handleConfirm={(result) => {
          // Only confirming stores the choice; cancelling closes the drawer and leaves the lists
          // under the filter they had.
          setFilterData(result);
          setFiltering(false);
        }}
      />
    </PageFrame>
  );
}

/**
 * The automatic right margin of `segments` pushes the chip and the filter button to the far end of
 * the bar. Its hidden overflow clips the coloured segment to the rounded border.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    height: scaleSizeW(88),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  segments: {
    flexDirection: 'row',
    marginRight: 'auto',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colors.accent,
    borderRadius: scaleSizeW(12),
  },
  segment: { justifyContent: 'center', height: scaleSizeW(64), paddingHorizontal: scaleSizeW(32) },
  chosen: { backgroundColor: colors.accent },
  name: { ...textStyles.value, color: colors.accent },
});
