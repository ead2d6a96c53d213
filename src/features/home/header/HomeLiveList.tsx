/*
 * Fills the middle of the home bar with the shops that are on air, sliding one after another, or
 * with a fixed line of text when there are none. The rooms come from the parent and are filtered
 * anew on each render. Both forms stretch over the free width, so the buttons beside them keep
 * their places.
 */
import { StyleSheet, Text, View } from 'react-native';
import { liveStatus } from '@/core/codes/live';
import { goPage } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ImagePre } from '@/ui/image/ImagePre';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { HeaderData } from './useHeader';

/** The shops that are live now, one after the other; else the brand's line, so they push nothing away when they come. */
export function HomeLiveList({ rooms }: Pick<HeaderData, 'rooms'>) {
  // `rooms` may still be undefined. The optional chaining carries that through, and the test below
  // treats it like an empty list.
  const live = rooms?.filter(({ broad_status }) => broad_status === liveStatus.onAir);
  if (!live?.length) return <Text style={styles.line}>二奢一站式服务</Text>;
  return (
    <View style={styles.place}>
      <SwiperView loop autoplay autoplayTimeout={5} showsPagination={false}>
        {live.map(({ id, broad_url, desc, watch_people_num }) => (
          <Touch
            key={id}
            style={styles.room}
            onPress={() => OnceTap(() => goPage('LivePlayerListView', { selectedRoomID: id }))}
          >
            <ImagePre url={broad_url} style={styles.cover} />
            <View style={styles.texts}>
              <Text numberOfLines={1} style={styles.title}>
                {desc}
              </Text>
              <Text numberOfLines={1} style={styles.live}>
                正在直播 · {watch_people_num ?? 0}人在看
              </Text>
            </View>
          </Touch>
        ))}
      </SwiperView>
    </View>
  );
}

/**
 * The height of 92 equals that of the buttons in `HomeBar`, so the bar doesn't grow when rooms
 * appear. `texts` takes the remaining width, which gives the one-line texts a limit to be cut at.
 */
const styles = StyleSheet.create({
  line: { ...textStyles.caption, flex: 1, marginLeft: scaleSizeW(16), marginTop: scaleSizeW(6) },
  place: { flex: 1, height: scaleSizeW(92), marginLeft: scaleSizeW(20) },
  room: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  cover: { width: scaleSizeW(60), height: scaleSizeW(60), borderRadius: scaleSizeW(12) },
  texts: { flex: 1 },
  title: { color: colors.text, fontSize: scaleSizeW(24) },
  live: { color: colors.danger, fontSize: scaleSizeW(20) },
});
