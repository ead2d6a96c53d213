import type { FlashListRef } from '@shopify/flash-list';
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { type MarketRow, WaterfallList, type WaterfallListProps } from './WaterfallList';

export interface PinnedListHandle {
  /** Back to the first rows, with the controls still at the top. */
  toControls: () => void;
  /** Where a menu of that height drops down from the controls, from the top of the list. */
  menuTop: (height: number) => number;
}

interface PinnedListProps extends Omit<WaterfallListProps<MarketRow>, 'ref' | 'onScroll' | 'ListHeaderComponent'> {
  ref: Ref<PinnedListHandle>;
  header: ReactNode;
  controls: ReactNode;
  /** Past this offset a button leads back to the top. */
  toTopAfter?: number;
}

/** A market list whose header scrolls away, while the controls below it stay at the top. */
export function PinnedList({ ref, header, controls, toTopAfter, ...list }: PinnedListProps) {
  const scroller = useRef<FlashListRef<MarketRow>>(null);
  /** Of the whole list, of its header, and of that with the controls. */
  const heights = useRef({ frame: 0, header: 0, head: 0 });
  const offset = useRef(0);
  const [isPinned, setIsPinned] = useState(false);
  const [isFar, setIsFar] = useState(false);

  useImperativeHandle(ref, () => ({
    toControls() {
      const top = heights.current.header;
      if (offset.current > top) scroller.current?.scrollToOffset({ offset: top, animated: false });
    },
    menuTop(height) {
      const { frame, header: start, head } = heights.current;
      // Under a high header the controls may stand too low for the menu.
      return Math.max(0, Math.min(head - Math.min(offset.current, start), frame - height));
    },
  }));

  const measures =
    (name: keyof typeof heights.current) =>
    ({ nativeEvent }: LayoutChangeEvent) => {
      heights.current[name] = nativeEvent.layout.height;
    };

  return (
    <View style={styles.frame} onLayout={measures('frame')}>
      <WaterfallList
        {...list}
        ref={scroller}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
          setIsPinned(offset.current > heights.current.header);
          setIsFar(toTopAfter !== undefined && offset.current > toTopAfter);
        }}
        ListHeaderComponent={
          <View onLayout={measures('head')}>
            <View onLayout={measures('header')}>{header}</View>
            {controls}
          </View>
        }
      />
      {isPinned && <View style={styles.pinned}>{controls}</View>}
      {isFar && (
        <Touch label="回到顶部" style={styles.toTop} onPress={() => scroller.current?.scrollToOffset({ offset: 0 })}>
          <Icon name="arrow-up-to-line" color={colors.body} />
        </Touch>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  pinned: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  toTop: {
    position: 'absolute',
    right: scaleSizeW(30),
    bottom: scaleSizeW(280),
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(44),
    backgroundColor: colors.card,
    boxShadow: '0 2px 8px rgba(17,26,52,0.16)',
  },
});
