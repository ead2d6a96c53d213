/*
 * Lists articles asked for with `is_enjoy_vip: 0`, 20 to a page. `usePager` supplies the paging
 * for each request and `PagedList` draws what it holds, with an empty message and a footer for
 * loading and the end.
 */
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { getOrvaneList } from '../api';
import { ArticleRow } from '../library/ArticleRow';
import type { OrvaneArticle } from '../types';

/** The free articles of the members' library. */
export default function FreeDirection() {
  // The filter is written after the spread paging, so no paging field can override it.
  const articles = usePager<OrvaneArticle>({
    ask: (paging) => getOrvaneList({ ...paging, is_enjoy_vip: 0 }),
    perPage: 20,
  });
  return (
    <PageFrame title="限时免费">
      <PagedList
        recycles
        pager={articles}
        empty={<EmptyUi3 msg="暂无搜索结果" />}
        footer={{ end: '已经到底了~', loading: '加载中' }}
        renderItem={({ item }) => <ArticleRow article={item} marksFree />}
      />
    </PageFrame>
  );
}
