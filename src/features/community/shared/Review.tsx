import { type ReactElement, useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { Paging } from '@/core/request/endpoint';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { useSignal } from '@/core/useSignal';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList, type PagedListProps } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { SmallWait } from '@/ui/page/Skeleton';
import { getMyPostList, getOtherPostList, getPostList, searchPost } from '../api';
import { videoZone } from '../rules';
import type { CommunityPost, FromPage } from '../types';
import { withLikes } from './likes';
import { RenderItem } from './RenderItem';
import { type PostFeed, usePostFeed } from './usePostFeed';

interface Source {
  fromPage: Exclude<FromPage, 'home'>;
  /** The zone of a zone's page. */
  category_id?: number;
  /** Whose posts a user's page lists or searches. */
  user_id?: number | string;
  isSelf?: boolean;
  searchKey?: string;
  /** 1 hottest, 2 newest. */
  order_type?: number;
}

interface ReviewProps extends Source, Pick<PagedListProps<CommunityPost>, 'ref' | 'onScroll'> {
  /** Scrolls with the posts. */
  header?: ReactElement | ((feed: PostFeed) => ReactElement);
  /** The list was pulled down: the screen refreshes its own part. */
  onRefresh?: () => void;
}

export const zoneFilter = (category_id?: number) => (category_id === videoZone ? { type: 2 } : { category_id });

function askPosts({ fromPage, category_id, user_id, isSelf, searchKey, order_type = 2 }: Source, paging: Paging) {
  if (fromPage === 'search') return searchPost({ ...paging, user_id, keywords: searchKey });
  if (fromPage === 'Community') return getPostList({ ...paging, order_type, ...zoneFilter(category_id) });
  return isSelf ? getMyPostList({ ...paging, order_type }) : getOtherPostList({ ...paging, order_type, user_id });
}

/** The posts of a zone, of a user or of a search, page by page. It loads anew when its source changes. */
export function Review({ ref, header, onRefresh, onScroll, ...source }: ReviewProps) {
  const page = usePage();
  const posts = usePager<CommunityPost>({ ask: (paging) => withLikes('post', askPosts(source, paging)), manual: true });
  const feed = usePostFeed({ fromPage: source.fromPage, setRows: posts.setRows });

  // Posts of another order stay until the new ones come, under the spinner.
  const load = useEffectEvent((_source: string) => posts.reload({ spinner: posts.rows.length > 0, toTop: false }));
  const asked = JSON.stringify(source);
  useEffect(() => {
    load(asked);
  }, [asked]);
  useSignal('postPublished', () => posts.reload({ spinner: false }));

  const refresh = () => {
    feed.stopVideos();
    posts.pull();
    onRefresh?.();
  };

  const empty = (
    <View>
      <EmptyUi3 url="message-square" msg={source.fromPage === 'search' ? '没有找到相关动态' : '还没有动态'} top={40} />
      {source.fromPage === 'myHomePage' && (
        <MainButton
          isSmall
          title="去发布一条吧"
          style={styles.publish}
          onPress={() => OnceTap(() => openPage(page, 'PublishPost'))}
        />
      )}
    </View>
  );

  return (
    <>
      <PagedList
        ref={ref}
        pager={posts}
        extraData={feed}
        empty={empty}
        ListHeaderComponent={
          <>
            {typeof header === 'function' ? header(feed) : header}
            {(posts.loading || !posts.answered) && posts.rows.length === 0 && <SmallWait />}
          </>
        }
        contentContainerStyle={styles.rows}
        renderItem={({ item }) => <RenderItem item={item} feed={feed} />}
        viewabilityConfig={halfSeen}
        onViewableItemsChanged={feed.onViewableItemsChanged}
        onRefresh={refresh}
        onScroll={onScroll}
      />
      {feed.overlay}
    </>
  );
}

const halfSeen = { itemVisiblePercentThreshold: 50 };

const styles = StyleSheet.create({
  // The last post can be scrolled clear of a zone's service button.
  rows: { paddingBottom: scaleSizeW(110) },
  publish: { alignSelf: 'center' },
});
