/*
 * Shows the user's own requests as a two-column paged grid, with a way to the public requests in
 * the title bar and a publish button below. The pager calls `getFindList` with nothing but its
 * paging, so no status narrows the answer.
 */
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { SubmitBar } from '@/ui/form/orderParts';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { getFindList } from '../api';
import { OwnRequestTile, tiles } from '../request/cards';
import { usePublish } from '../request/usePublish';
import type { BuyRequest } from '../types';

/** All requests of the user, the ended ones too. */
export default function CtcFindList() {
  const page = usePage();
  const publish = usePublish();
  // `getFindList` is handed over as it is, because the paging is the whole question. CtcFindWindow
  // uses the same call but adds the open status, which leaves the ended requests out there.
  const pager = usePager<BuyRequest>({ ask: getFindList, perPage: 20, focus: 'quiet' });
  return (
    <PageFrame title="我的求购" rightTitle="求购广场" rightAction={() => skipPage(page, 'CtcFind')}>
      <PagedList
        pager={pager}
        numColumns={2}
        contentContainerStyle={tiles.list}
        empty={<EmptyUi3 url="package-search" msg="还没有发布过求购" />}
        renderItem={({ item }) => <OwnRequestTile request={item} />}
      />
      <SubmitBar title="发布求购" onPress={publish} />
    </PageFrame>
  );
}
