import { usePage } from '@/core/navigation/usePage';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { getCareItem } from '../api';
import { OwnStyleCard, StyleGrid } from '../cards/StyleCards';
import { entries, openStyle } from '../rules';
import type { FollowRecord } from '../types';

/** The styles that the user follows. */
export default function CheckPriceCollect() {
  const page = usePage();
  const pager = usePager<FollowRecord>({ ask: getCareItem, perPage: 20, end: 'first', spinner: { first: true } });
  return (
    <PageFrame title="我的关注">
      <StyleGrid
        pager={pager}
        empty={<EmptyUi3 url="heart" msg="暂无关注的款式" />}
        renderItem={({ item }) => (
          <OwnStyleCard record={item} onPress={() => openStyle(page, item.platform_item, entries.follows)} />
        )}
      />
    </PageFrame>
  );
}
