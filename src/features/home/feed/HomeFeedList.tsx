/*
 * Shows the feed of one tab as a paged list beneath the header it is given, with a button that
 * leads back to the top. `useFeed` supplies the tab's pager, and `renderItem` picks the card by
 * the tab's number. Scrolling reaches the store as a single flag, `showTop`, which `ToTop` reads
 * for itself, so a change of the flag doesn't make this list render again. The list stays undrawn
 * until the stored rows are in the pagers.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import type { FlashListRef } from '@shopify/flash-list';
import { type ReactElement, useEffect, useRef } from 'react';
import { Animated, Platform, StyleSheet } from 'react-native';
import type { ContentRow } from '@/core/api';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { RenderItem } from '@/features/community/shared/RenderItem';
import { usePostFeed } from '@/features/community/shared/usePostFeed';
import type { CommunityPost } from '@/features/community/types';
import { GoodsItemUi } from '@/features/market/shared/GoodsItemUi';
import type { ShopCard, TradeGoodsItem } from '@/features/market/types';
import type { RankRow } from '@/features/prices/api';
import { dispatch, getState, useStore } from '@/store/store';
import { Icon } from '@/ui/Icon';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { glide, useMotion } from '@/ui/motion';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { columnOf, RenderIdenDictItem, RenderRankList, ShopTile, WaitingRows } from './rows';
import { type HomeFeedTab, useFeed } from './useFeed';

const farDown = scaleSizeW(1500);
/** The list's own measure of how far beyond the screen rows are drawn. */
const ahead = Platform.OS === 'web' ? 500 : 250;
const footer = { end: '已经到底了~', loading: '加载中' };

/**
 * Scroll events come many times a second, so the store is written only when the flag flips.
 * Scrolling from 0 far past `farDown` dispatches once, at the crossing, and scrolling back
 * dispatches once more.
 */
function tellScrolled(showTop: boolean) {
  if (getState().showTop !== showTop) dispatch({ type: 'TOP_UPDATE', showTop });
}

interface HomeFeedListProps {
  current_tab: HomeFeedTab;
  header: ReactElement;
  /** Without it, only the rows on the screen are drawn. */
  drawsAhead: boolean;
  changeTemp: () => void;
  /** The list was pulled down. */
  onRefresh: () => void;
}

/** Goods, shops, posts, prices or articles under the header, page by page. */
export function HomeFeedList({ current_tab: tab, header, drawsAhead, changeTemp, onRefresh }: HomeFeedListProps) {
  const page = usePage();
  const navigation = useNavigation<NavigationProp<object>>();
  const list = useRef<FlashListRef<unknown>>(null);
  const { pager, setPosts, isRestored } = useFeed(tab);
  const posts = usePostFeed({ fromPage: 'home', setRows: setPosts, onOpen: changeTemp, disabledPlay: true });

  useEffect(() => {
    // The flag lives in the store and outlasts this component. A new mount begins at the top, so
    // an old `true` has to be cleared.
    tellScrolled(false);
    // `tabPress` belongs to the tab navigator and is unknown to the general navigation type, hence
    // the cast to a name it accepts. `addListener` returns its own unsubscribe function, which
    // serves as the effect's cleanup.
    return navigation.addListener('tabPress' as 'focus', () => {
      // The event also fires when the user arrives from another tab. The screen isn't focused yet
      // at that moment, so the list keeps its place; a press while already here scrolls up.
      if (navigation.isFocused()) list.current?.scrollToOffset({ offset: 0 });
    });
  }, [navigation]);

  // Rows arrive as `unknown`, and the tab alone decides their type. The casts hold as long as
  // `useFeed` gives each tab the matching kind of row. Tabs 1 and 6 both fall through to the goods
  // card at the end.
  function renderItem({ item, index }: { item: unknown; index: number }) {
    if (tab === 3) return <RenderItem item={item as CommunityPost} feed={posts} />;
    if (tab === 4) return <RenderRankList item={item as RankRow} index={index} changeTemp={changeTemp} />;
    if (tab === 5) return <RenderIdenDictItem item={item as ContentRow} index={index} changeTemp={changeTemp} />;
    if (tab === 2) {
      const shop = item as ShopCard;
      return (
        <ShopTile item={shop} index={index} onPress={() => skipPage(page, 'ShopDetailPage', { shopId: shop.id })} />
      );
    }
    const goods = item as TradeGoodsItem;
    const open = () => skipPage(page, 'MyGoodsDetailView', { stock_code: goods.stock_code });
    return <GoodsItemUi {...goods} gate="others" style={columnOf(index)} onTapItem={open} />;
  }

  // The stored rows come in a moment: placeholders drawn before them would flash, and slow the start.
  if (!isRestored) return null;
  // Posts and prices take the full width; the other tabs use two columns. `extraData` makes
  // visible rows draw again when the post feed's state changes though the items are the same.
  // `getItemType` keeps a recycled cell of one tab from being reused for a different kind of card.
  // The placeholders are passed only before the first answer or during a load, so that `empty` is
  // not shown too early.
  return (
    <>
      <PagedList
        ref={list}
        testID="feed"
        pager={pager}
        numColumns={tab === 3 || tab === 4 ? 1 : 2}
        drawDistance={drawsAhead ? ahead : 0}
        extraData={posts}
        getItemType={() => tab}
        renderItem={renderItem}
        ListHeaderComponent={header}
        {...((!pager.answered || pager.loading) && { ListEmptyComponent: <WaitingRows tab={tab} /> })}
        empty={<EmptyUi3 msg="暂无内容" top={40} />}
        footer={footer}
        onScroll={({ nativeEvent }) => tellScrolled(nativeEvent.contentOffset.y > farDown)}
        onRefresh={() => {
          onRefresh();
          pager.pull();
        }}
      />
      <ToTop onPress={() => list.current?.scrollToOffset({ offset: 0 })} />
      {posts.overlay}
    </>
  );
}

function ToTop({ onPress }: { onPress: () => void }) {
  const showTop = useStore((state) => state.showTop);
  const opacity = useMotion(0);
  useEffect(() => {
    // `Number(showTop)` turns the flag into the target opacity, 1 or 0. The cleanup stops a fade
    // still under way, so a quick flip doesn't leave two of them pulling at one value.
    const fade = glide(opacity, Number(showTop), 200);
    fade.start();
    return fade.stop;
  }, [opacity, showTop]);
  // The button stays mounted while invisible, as it needs to fade out. Until it shows, touches
  // pass through it to the cards and screen readers skip it.
  return (
    <Animated.View
      aria-hidden={!showTop}
      style={[styles.corner, { opacity, pointerEvents: showTop ? 'auto' : 'none' }]}
    >
      <Touch label="回到顶部" style={styles.toTop} onPress={onPress}>
        <Icon name="chevron-up" size={32} color={colors.text} />
      </Touch>
    </Animated.View>
  );
}

/**
 * The left corners are rounded by 22, half the width of 44, and the right side stays straight
 * because it lies against the edge of the screen.
 */
const styles = StyleSheet.create({
  // The button stands in the margin, as it would cover the counts at the right end of the cards.
  corner: { position: 'absolute', right: 0, bottom: scaleSizeW(40) },
  toTop: {
    width: scaleSizeW(44),
    height: scaleSizeW(112),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: scaleSizeW(22),
    borderBottomLeftRadius: scaleSizeW(22),
    backgroundColor: colors.card,
    boxShadow: '0 2px 10px rgba(17, 26, 52, 0.16)',
  },
});
