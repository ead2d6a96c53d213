/*
 * Lists the content that one coupon can be spent on and opens an item in the web view. If the
 * whole list is a single item, that item replaces this page without a tap, so going back doesn't
 * land on a list of one.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text } from 'react-native';
import { AppConfig } from '@/core/config';
import { skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getMyCouponCanUseList } from '../api';
import type { CouponCanUseItem } from '../types';

/**
 * Items of `type` 4 have their own page: id 7 gives `/pages/content/index?id=7`, and with another
 * type `/pages/content/content?id=7`.
 */
const addressOf = ({ id, type }: CouponCanUseItem) =>
  `${AppConfig.htmlUrl}/pages/content/${type === 4 ? 'index' : 'content'}?id=${id}`;

/** What a coupon of the business school can be spent on; a single item opens in the list's place. */
export default function CanUsePayPage({ route }: ScreenProps<'CanUsePayPage'>) {
  const page = usePage();
  // The coupon's id goes along with the request for each page of the list.
  const pager = usePager({
    ask: (paging) => getMyCouponCanUseList({ ...paging, coupon_id: route.params?.id }),
    distance: 0.5,
  });
  // Both tests are needed: one loaded row may be the start of a longer list, and a total of 1 says
  // nothing until its row is there.
  const only = pager.total === 1 && pager.rows.length === 1 ? pager.rows[0] : undefined;
  // An effect event sees the current `page` without being a dependency, so the effect below runs
  // when `only` changes and not on each render. A tapped row uses `skipPage` instead, as the list
  // is still of use then.
  const open = useEffectEvent((item: CouponCanUseItem) => swapPage(page, 'WebView', { url: addressOf(item) }));
  useEffect(() => {
    if (only) open(only);
  }, [only]);

  // `||` also passes over an empty `cover_img_url_new` and falls back to the older cover.
  return (
    <PageFrame title="可用内容">
      <PagedList
        pager={pager}
        empty={<EmptyUi3 url="book-open" msg="暂无内容" />}
        renderItem={({ item }) => (
          <Touch style={styles.row} onPress={() => skipPage(page, 'WebView', { url: addressOf(item) })}>
            <ImagePre key={item.id} url={item.cover_img_url_new || item.cover_img_url} style={styles.cover} />
            <Text numberOfLines={2} style={styles.name}>
              {item.name}
            </Text>
            <Text style={styles.id}>{item.id}</Text>
          </Touch>
        )}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  row: { ...card, flexDirection: 'row', alignItems: 'flex-start', gap: scaleSizeW(24) },
  cover: { overflow: 'hidden', width: scaleSizeW(220), height: scaleSizeW(148), borderRadius: scaleSizeW(12) },
  name: { ...textStyles.title, flex: 1 },
  id: {
    position: 'absolute',
    right: scaleSizeW(24),
    bottom: scaleSizeW(16),
    color: colors.line,
    fontSize: scaleSizeW(22),
  },
});
