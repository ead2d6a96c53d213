import { View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { useFocus } from '@/core/navigation/useFocus';
import { cheerfulFooter, PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { getPublicList } from '../api';
import { NoticeRow } from '../cards/NoticeRow';
import type { ReleaseNotice } from '../types';

/** What the brands have released lately. */
export default function CheckPricePublicList() {
  const pager = usePager<ReleaseNotice>({
    ask: (paging) => getPublicList({ ...paging, release_status: 1 }),
    spinner: { first: true },
  });
  useFocus(() => {
    eventWithUserId('CheckPrice.PublicList');
  });
  return (
    <PageFrame title="新品发布">
      <PagedList
        pager={pager}
        footer={cheerfulFooter}
        renderItem={({ item }) => (
          <View style={card}>
            <NoticeRow isLarge notice={item} />
          </View>
        )}
      />
    </PageFrame>
  );
}
