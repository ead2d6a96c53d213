import { StyleSheet, Text, View } from 'react-native';
import { liveStatus } from '@/core/codes/live';
import { goPage } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ImagePre } from '@/ui/image/ImagePre';
import { card } from '@/ui/styles';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import type { HeaderData } from './useHeader';

const size = { width: scaleSizeW(702), height: scaleSizeW(112) };

/** The shops that are live now, one after the other. */
export function HomeLiveList({ rooms }: Pick<HeaderData, 'rooms'>) {
  const live = rooms?.filter(({ broad_status }) => broad_status === liveStatus.onAir);
  if (!live?.length) return null;
  return (
    <View style={styles.card}>
      <SwiperView loop autoplay autoplayTimeout={5} showsPagination={false} {...size}>
        {live.map(({ id, broad_url, shop_name, desc, watch_people_num }) => (
          <Touch
            key={id}
            style={styles.room}
            onPress={() => OnceTap(() => goPage('LivePlayerListView', { selectedRoomID: id }))}
          >
            <ImagePre url={broad_url} style={styles.cover} />
            <View style={styles.texts}>
              <Text numberOfLines={1} style={textStyles.value}>
                {desc}
              </Text>
              <Text numberOfLines={1} style={textStyles.caption}>
                {watch_people_num ?? 0}人在看 · {shop_name}
              </Text>
            </View>
            <Tag tone="danger" text="正在直播" />
          </Touch>
        ))}
      </SwiperView>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...card, ...size, padding: 0, overflow: 'hidden' },
  room: { ...size, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20), paddingHorizontal: scaleSizeW(20) },
  cover: { width: scaleSizeW(76), height: scaleSizeW(76), borderRadius: scaleSizeW(12) },
  texts: { flex: 1 },
});
