/*
 * Loads up to a hundred rooms in one request and shows them as full-height pages of a vertical
 * list, opened at the room named in the route. `LivePlayerListView` waits for the list and hands
 * it to `Pages`, which keeps the page index in `current` and the page height in `height`. A swipe
 * ends in `settle`, which turns the scroll offset into an index; the row with that index mounts a
 * `ViewerRoom`, and the others are empty views. Rooms can stop swiping through `HoldWatch`.
 */
import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react';
import { FlatList, Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { getLiveRoomListApi, type LiveRoom } from '@/core/api';
import type { ScreenProps } from '@/core/navigation/routes';
import { ToastBox } from '@/core/toast';
import { useRecord } from '@/ui/page/useRecord';
import { useAwake } from '@/ui/useAwake';
import { settledPage } from '../audience/paging';
import { useInvitation } from '../audience/useInvitation';
import { ViewerRoom } from '../audience/ViewerRoom';
import { dark } from '../room/dark';
import { HoldWatch } from '../room/RoomPanel';
import { RoomWait } from '../room/RoomWait';

/** Viewers swipe from room to room; only the page in view holds one. */
export default function LivePlayerListView({ route }: ScreenProps<'LivePlayerListView'>) {
  const { selectedRoomID, invite_code } = route.params ?? {};
  // A missing, zero or non-numeric id becomes undefined. No room matches it below, so `findIndex`
  // gives -1 and `Math.max` opens the first page.
  const show_hidden = Number(selectedRoomID) || undefined;
  const list = useRecord({ ask: () => getLiveRoomListApi({ page: 1, per_page: 100, show_hidden }), of: [show_hidden] });
  useInvitation(invite_code);
  useAwake();
  if (!list.data) return <RoomWait record={list} />;
  return (
    <Pages
      rooms={list.data}
      first={Math.max(
        0,
        list.data.findIndex(({ id }) => Number(id) === show_hidden),
      )}
    />
  );
}

/** In a browser, which has no event for the end of a swipe, one has ended after so many milliseconds of rest. */
const rest = 140;

function Pages({ rooms: loaded, first }: { rooms: LiveRoom[]; first: number }) {
  // If the list is asked again, rooms may have gone or changed places, and the viewer would find themselves in another.
  const [rooms] = useState(loaded);
  const window = useWindowDimensions();
  // The window's height serves until `onLayout` has measured the page.
  const [height, setHeight] = useState(window.height);
  const [current, setCurrent] = useState(first);
  // A sum, not a flag: after +1, +1 and -1 it is 1, and swiping stays off until it is back at
  // exactly 0.
  const [holds, countHold] = useReducer((count: number, change: number) => count + change, 0);
  const list = useRef<FlatList<LiveRoom>>(null);
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);

  // An effect event reads the latest `current` and `height`, so the keyboard listener, registered
  // once, doesn't work with those of the first render.
  const align = useEffectEvent((size: number = height) =>
    list.current?.scrollToOffset({ offset: current * size, animated: false }),
  );
  // Offsets are multiples of the height: if it shrinks from 800 to 700, page 3 moves from 2400 to
  // 2100, and the old offset would lie between two pages.
  useEffect(() => void align(height), [height]);
  useEffect(() => {
    const keyboard = Keyboard.addListener('keyboardDidHide', () => align());
    return () => {
      keyboard.remove();
      clearTimeout(resting.current);
    };
  }, []);

  // The momentum event and the timer of `onScroll` can both report one swipe, so a waiting timer
  // is dropped first. The clamp keeps `current` on an existing room when the list is pulled past
  // an end.
  function settle(offset: number) {
    clearTimeout(resting.current);
    setCurrent((page) => Math.max(0, Math.min(rooms.length - 1, settledPage(offset, page, height))));
  }

  // This just starts the scroll; `current` changes when `settle` runs, so the present room stays
  // mounted until then.
  function goToNextLiveRoom() {
    if (current >= rooms.length - 1) return ToastBox.show('无更多直播间');
    list.current?.scrollToOffset({ offset: (current + 1) * height, animated: true });
  }

  return (
    <View
      style={styles.page}
      // Pages keep their size under the keyboard, and while another screen hides them.
      onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && !Keyboard.isVisible() && setHeight(layout.height)}
    >
      <HoldWatch value={countHold}>
        <FlatList
          ref={list}
          testID="rooms"
          data={rooms}
          extraData={`${current} ${height}`}
          pagingEnabled
          nestedScrollEnabled
          scrollEnabled={holds === 0}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          initialScrollIndex={first}
          windowSize={3}
          scrollEventThrottle={50}
          getItemLayout={(_, index) => ({ index, length: height, offset: height * index })}
          keyExtractor={({ id }) => String(id)}
          onMomentumScrollEnd={({ nativeEvent }) => settle(nativeEvent.contentOffset.y)}
          onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) => {
            const { y } = contentOffset;
            clearTimeout(resting.current);
            // Offsets may be fractional, so two pixels are tolerated: at a height of 800, 1599
            // counts as page 2, while 1500 is still on its way.
            const isOnPage = Math.abs(y - Math.round(y / height) * height) < 2;
            // Each scroll event restarts the wait, and a list measured at height zero doesn't
            // start one.
            if (isOnPage && layoutMeasurement.height > 0) resting.current = setTimeout(() => settle(y), rest);
          }}
          renderItem={({ item, index }) => (
            <View style={{ height }}>
              {index === current && <ViewerRoom id={item.id} goToNextLiveRoom={goToNextLiveRoom} />}
            </View>
          )}
        />
      </HoldWatch>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: dark.ground } });
