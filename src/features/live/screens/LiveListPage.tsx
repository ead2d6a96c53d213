/*
 * Shows the live rooms in one list with two uses, told apart by filterObj in the route. Without it
 * a tap opens the player; with it the rows carry a check mark, and a tap returns the room to the
 * caller and closes the page. In that second use an empty list leads to an offer to apply for a
 * session.
 */
import { FlatList, StyleSheet } from 'react-native';
import type { LiveRoom } from '@/core/api';
import { liveStatus } from '@/core/codes/live';
import { closePage, isInFront, openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { askUser } from '@/ui/dialog/askUser';
import { CheckMark } from '@/ui/form/CheckMark';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PullDown } from '@/ui/list/PullDown';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { liveList } from '../api';
import { SessionCard } from '../sessions/SessionCard';

/** The rooms that are on air or about to start: to watch one, or to pick one for a post. */
export default function LiveListPage({ route }: ScreenProps<'LiveListPage'>) {
  // The value in filterObj is the id of the room already picked, which gets the check mark.
  const { filterObj, callBack } = route.params ?? {};
  const page = usePage();
  const rooms = useRecord({
    // Asks for a single page of up to 99 rooms; the list doesn't ask for a second.
    ask: () => liveList({ page: 1, per_page: 99 }),
    blank: [],
    focus: Boolean(filterObj),
    onLoaded(rows) {
      // The answer may come after the user has moved on, and the question must not appear over
      // another page.
      if (!filterObj || rows.length > 0 || !isInFront(page)) return;
      askUser({
        title: '提示',
        content: '当前暂无即将开始和进行中的直播，是否立即申请？',
        confirmText: '立即申请',
        handleConfirm: () => openPage(page, 'MyLiveListPage'),
      });
    },
  });

  // When picking, the caller gets its room before the page closes. A room without a shop name is
  // handed over with an empty one.
  function open({ id, shop_name = '', shop_id }: LiveRoom) {
    if (!filterObj) return skipPage(page, 'LivePlayerListView', { selectedRoomID: id });
    callBack?.({ id, name: shop_name, shop_id });
    closePage(page);
  }

  // The note of a room on air with 5 viewers begins with 5人观看 and the shop name follows; other
  // rooms show the name alone.
  return (
    <PageFrame title="直播列表">
      <RecordView record={rooms}>
        {(rows) => (
          <FlatList
            data={rows}
            keyExtractor={({ id }) => String(id)}
            contentContainerStyle={styles.list}
            refreshControl={<PullDown refreshing={rooms.pulling} onRefresh={rooms.pull} />}
            ListEmptyComponent={<EmptyUi3 msg="暂无直播" />}
            renderItem={({ item }) => (
              <SessionCard
                item={item}
                // A long name may be cut, a number may not.
                note={`${item.broad_status === liveStatus.onAir ? `${item.watch_people_num ?? 0}人观看 · ` : ''}${item.shop_name ?? ''}`}
                mark={filterObj && <CheckMark isChecked={filterObj.value === item.id} />}
                onPress={() => open(item)}
              />
            )}
          />
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({ list: { paddingBottom: scaleSizeW(48) } });
