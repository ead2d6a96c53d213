/*
 * Draws the testing report as one scrolling page with a row of tabs above it. The sections table
 * drives both, giving the tabs their titles and the page its blocks. Each block stores its top
 * edge once it is laid out, and these offsets link the two: a tap scrolls to a block, and
 * scrolling marks the tab of the block reached.
 */
import { type ComponentRef, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { useSetState } from '@/core/useSetState';
import { orderLayout } from '@/features/identifyOrders/shared/OrderParts';
import { SavedSheet } from '@/features/identifyOrders/shared/SavedSheet';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { DetectionReport } from '../types';
import { Title } from './blocks';
import { Advantage, AfterSales, Conclusion, DeliverService, GoodsInfo, HeaderView, picturesOf } from './sections';

/**
 * The order here is the order on the page. The search in follow relies on it, as it takes the last
 * match for the lowest section reached.
 */
const sections = [
  { id: 'conclusion', title: '检测结论', Content: Conclusion },
  { id: 'goods-info', title: '物品信息', Content: GoodsInfo },
  { id: 'deliver-service', title: '交付服务', Content: DeliverService },
  { id: 'after-sales', title: '检测须知', Content: AfterSales },
];

/** The testing report, under tabs that follow its sections. */
export function QOIdenResultView({ data }: { data: DetectionReport }) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  // Tops of the sections by id. Each layout event supplies one key, and the others have to survive
  // it.
  const [offsetObj, setOffset] = useSetState<Record<string, number | undefined>>({});
  const [currentIndex, setCurrentIndex] = useState<string>();

  // With tops at 300, 900 and 1500, a scroll position of 890 and a margin of 20, the limit is 910
  // and the second section is current. A section not yet measured counts as infinitely far down,
  // so it cannot match. Above the first section no tab is current.
  const follow = (y: number) =>
    setCurrentIndex(
      sections.findLast(({ id }) => (offsetObj[id] ?? Number.POSITIVE_INFINITY) < y + scaleSizeW(20))?.id,
    );

  // A tap aims a little below the section's top, which puts that top within the limit used by
  // follow, so the tapped tab lights up if the page can scroll that far.
  return (
    <>
      <View accessibilityRole="tablist" style={styles.tabs}>
        {sections.map(({ id, title }) => (
          <Touch
            key={id}
            accessibilityRole="tab"
            aria-selected={id === currentIndex}
            style={[styles.tab, id === currentIndex && styles.current]}
            onPress={() => scroller.current?.scrollTo({ y: (offsetObj[id] ?? 0) + scaleSizeW(50) })}
          >
            <Text style={id === currentIndex ? styles.active : textStyles.label}>{title}</Text>
          </Touch>
        ))}
      </View>
      <SavedSheet pictures={picturesOf(data)} scroller={scroller} onScroll={follow}>
        <HeaderView order_no={data.order_no} />
        <Advantage />
        {sections.map(({ id, title, Content }) => (
          <View key={id} onLayout={({ nativeEvent }) => setOffset({ [id]: nativeEvent.layout.y })}>
            <Title title={title} />
            <View style={orderLayout.card}>
              <Content data={data} />
            </View>
          </View>
        ))}
      </SavedSheet>
    </>
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', backgroundColor: colors.card },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', height: scaleSizeW(84) },
  current: { backgroundColor: colors.accentSoft },
  active: { ...textStyles.value, color: colors.accent, fontWeight: 'bold' },
});
