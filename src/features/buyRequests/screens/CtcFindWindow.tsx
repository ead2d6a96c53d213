/*
 * Shows the user's open requests as tiles in a booth with a limited number of places, and fills
 * what is left with tiles that start a new request. The profile and the requests are loaded
 * together as one record, because the number of places depends on the membership. A label from the
 * session switches to another layout that has no such limit. Those who aren't members also get a
 * card that leads to the membership page.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { mineInfoAction } from '@/core/api';
import { replacePage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { together } from '@/core/request/together';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { colors, textStyles } from '@/ui/theme';
import { getFindList } from '../api';
import { requestStatus } from '../codes';
import { OwnRequestTile, tiles } from '../request/cards';
import { boothSize } from '../request/rules';

/** The user's requests in progress, and the places that are free for more. */
export default function CtcFindWindow() {
  const page = usePage();
  // False until the label has been read, so the booth starts out with the limited layout.
  const [isInternal, setIsInternal] = useState(false);
  useEffect(
    () => void SessionStore.getUserLabel().then((label) => setIsInternal(Boolean(label?.includes('内部')))),
    [],
  );
  // The answer is a pair: the profile first, the page of requests second. The large page size is
  // there to get the open requests in one go, as this screen has no paging.
  const booth = useRecord({
    ask: () => together(mineInfoAction(), getFindList({ page: 1, per_page: 1000, status: requestStatus.open })),
    focus: true,
  });
  const isMember = booth.data?.[0].is_member;
  // A missing second answer counts as no requests, which leaves the places free.
  const requests = booth.data?.[1]?.data ?? [];
  // With the internal label, one free place comes first and each request follows. Otherwise the
  // length is fixed by `boothSize`: with 4 places and 3 requests, the last index finds nothing and
  // becomes a free tile, and with 5 requests the fifth isn't drawn.
  const slots = isInternal
    ? [undefined, ...requests]
    : Array.from({ length: boothSize(isMember) }, (_, place) => requests[place]);

  return (
    <PageFrame title="我的求购展位" isFindWindow goList={() => replacePage(page, 'CtcFindList')}>
      <RecordView record={booth}>
        <ScrollView contentContainerStyle={layout.page}>
          <View style={tiles.grid}>
            {slots.map((request, place) =>
              request ? (
                <OwnRequestTile key={request.id} request={request} />
              ) : (
                <View key={`free-${place}`} style={[tiles.tile, styles.free]}>
                  <Icon name="package-search" size={96} color={colors.hint} strokeWidth={1.2} />
                  <MainButton isSmall title="发布求购" onPress={() => skipPage(page, 'CtcSelectBrand')} />
                </View>
              ),
            )}
          </View>
          {!isMember && (
            <View style={layout.card}>
              <Text style={textStyles.label}>求购展位不够？</Text>
              <MainButton kind="outlined" title="开通会员获得更多展位" onPress={() => skipPage(page, 'OpenVip')} />
            </View>
          )}
        </ScrollView>
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  free: { alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(28), minHeight: scaleSizeW(340) },
});
