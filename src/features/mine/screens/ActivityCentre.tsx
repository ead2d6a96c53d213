import { StyleSheet, Text, View } from 'react-native';
import { eventWithUidAid } from '@/core/analytics';
import { buildSettings } from '@/core/config';
import { openLink } from '@/core/links/openLink';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { Icon } from '@/ui/Icon';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { Touch } from '@/ui/Touch';
import { Tag, type Tone } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { coverRatio, periodOf } from '../activities/rules';
import { getActivityDetail, getActivityList } from '../api';
import { type Activity, activityStatus } from '../types';

const states: Record<number, [string, Tone]> = {
  [activityStatus.ahead]: ['未开始', 'warning'],
  [activityStatus.running]: ['进行中', 'success'],
};

/** The platform's activities; the pinned ones that are running turn in a carousel above. */
export default function ActivityCentre() {
  const page = usePage();
  const activities = usePager<Activity>({ perPage: 20, ask: (paging) => getActivityList({ ...paging, type: 2 }) });
  const banners = activities.rows.filter(({ is_top, status }) => is_top && status === activityStatus.running);

  const goActive = ({ id, status, app_url }: Activity) =>
    OnceTap(() => {
      if (status !== activityStatus.running) return ToastBox.show('不在活动时间！');
      eventWithUidAid('Home.Active.Enter', id);
      getActivityDetail({ id }).catch(() => undefined);
      openLink(page, app_url);
    });

  const carousel = (
    <SwiperView
      key={banners.length}
      loop
      autoplay
      autoplayTimeout={5}
      height={scaleSizeW(276)}
      style={styles.carousel}
      paginationStyle={styles.dots}
      dotColor="rgba(255,255,255,0.2)"
      activeDotColor={colors.inverse}
    >
      {banners.map((banner) => (
        <Touch key={banner.id} label={`活动：${banner.name}`} onPress={() => goActive(banner)}>
          <ImageCustom url={banner.image_url} style={styles.banner} />
        </Touch>
      ))}
    </SwiperView>
  );

  return (
    <PageFrame
      title="活动中心"
      rightTitle="规则"
      rightAction={() => skipPage(page, 'ActivityRules', { imageUrl: buildSettings.activityRules })}
    >
      <PagedList
        masonry
        numColumns={2}
        pager={activities}
        contentContainerStyle={styles.list}
        footer={{ end: '已经到底了~', loading: '加载中' }}
        empty={<EmptyUi3 url="gift" msg="暂无活动" />}
        ListHeaderComponent={banners.length > 0 ? carousel : null}
        renderItem={({ item }) => <ActivityCard activity={item} onPress={() => goActive(item)} />}
      />
    </PageFrame>
  );
}

function ActivityCard({ activity, onPress }: { activity: Activity; onPress: () => void }) {
  const [state, tone] = states[activity.status ?? -1] ?? ['已结束', 'grey'];
  return (
    <Touch style={styles.card} onPress={onPress}>
      <ImagePre url={activity.image_url} style={{ aspectRatio: 1 / coverRatio(activity) }} />
      {Boolean(activity.is_top) && <Text style={styles.pinned}>置顶</Text>}
      <View style={styles.body}>
        <Text style={styles.name}>{activity.name}</Text>
        <Tag text={state} tone={tone} />
        <View style={styles.line}>
          <Icon name="clock" size={22} color={colors.caption} />
          <Text style={styles.period}>{periodOf(activity)}</Text>
        </View>
      </View>
    </Touch>
  );
}

const gap = scaleSizeW(8);

const styles = StyleSheet.create({
  list: { padding: scaleSizeW(16) },
  carousel: { marginVertical: gap },
  dots: { justifyContent: 'flex-start', paddingLeft: scaleSizeW(40) },
  banner: { height: scaleSizeW(276), marginHorizontal: gap, borderRadius: scaleSizeW(20) },
  card: { margin: gap, overflow: 'hidden', borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  pinned: {
    position: 'absolute',
    paddingHorizontal: scaleSizeW(16),
    paddingVertical: scaleSizeW(2),
    borderBottomRightRadius: scaleSizeW(16),
    backgroundColor: colors.danger,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
  },
  body: { gap: scaleSizeW(12), padding: scaleSizeW(20) },
  name: { ...textStyles.value, fontWeight: 'bold' },
  line: { flexDirection: 'row', alignItems: 'center', gap },
  period: { ...textStyles.caption, fontSize: scaleSizeW(22) },
});
