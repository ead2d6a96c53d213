import { useIsFocused, useNavigation } from '@react-navigation/native';
import { orderBy } from 'es-toolkit/array/orderBy';
import { useEffect, useState } from 'react';
import { AppState, ScrollView, StyleSheet, View } from 'react-native';
import { beginLogPageView, endLogPageView, eventWithUserId } from '@/core/analytics';
import { buildSettings } from '@/core/config';
import { openLink } from '@/core/links';
import { skipPage } from '@/core/navigation/navigation';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ServiceDialog } from '@/features/chat/shared/ServiceDialog';
import { PopupAdView } from '@/features/identify/shared/PopupAdView';
import { type Popup, usePopups } from '@/features/identify/shared/usePopups';
import { ShareButton } from '@/features/web/shared/ShareButton';
import { PullDown } from '@/ui/list/PullDown';
import { MainButton } from '@/ui/MainButton';
import { Below } from '@/ui/page/Below';
import { Load } from '@/ui/page/Load';
import { PageTop } from '@/ui/page/PageTop';
import { RecordView } from '@/ui/page/RecordView';
import { SmallWait } from '@/ui/page/Skeleton';
import { useRecord } from '@/ui/page/useRecord';
import { ShareActionTeacher } from '@/ui/share/ShareActionTeacher';
import { ShotView } from '@/ui/share/ShotView';
import { launchMini } from '@/ui/share/wechat';
import { CommonStyles } from '@/ui/styles';
import {
  getBannerGroups,
  getBusinessConfig,
  getPurchaseFlags,
  getStudyBanner,
  getSXYTabList,
  getTaskStatus,
} from '../api';
import { usePoster } from '../components/usePoster';
import { BannerItems, HomeBanner, NewUserBanner, StudyGifts } from '../home/banners';
import { CardSection } from '../home/CardSection';
import { MyStudy } from '../home/MyStudy';
import { SchoolHolderPage } from '../home/SchoolHolderPage';
import { Subjects, useSubjects } from '../home/Subjects';
import { TopEntries } from '../home/TopEntries';
import { useLives } from '../home/useLives';
import { Information } from '../study/Information';
import { useStudyRecords } from '../study/useStudyRecords';

const title = 'Quor商学院';
const shareItem = { title, introduction: '鉴定、养护、维修、运营，二奢人的一站式课堂', icon: buildSettings.courseIcon };

/** The business school's home: the user's studies, broadcasts, and teaching content by subject. */
export default function Web() {
  const page = usePage();
  const navigation = useNavigation();
  const config = useRecord({
    ask: () => getBusinessConfig(),
    read: (rows) => orderBy(rows, ['sort_value'], ['desc']),
    blank: [],
  });
  const entries = useRecord({ ask: () => getSXYTabList({ data_type: 4 }), blank: [] });
  const gifts = useRecord({ ask: () => getStudyBanner(), isQuiet: true });
  const banners = useRecord({ ask: () => getBannerGroups(), isQuiet: true });
  const purchases = useRecord({ ask: () => getPurchaseFlags(), focus: true, isQuiet: true });
  const task = useRecord({ ask: () => getTaskStatus(), focus: true, isQuiet: true });
  const { records, progress } = useStudyRecords();
  const subjects = useSubjects();
  const lives = useLives();
  const { popup, closePopup } = usePopups(2);
  const poster = usePoster({ type: 4 });
  const [showService, setShowService] = useState(false);
  const isFocused = useIsFocused();

  useFocus(() => {
    beginLogPageView('商学院首页');
    const leaving = AppState.addEventListener('change', (state) => {
      if (state === 'background' || state === 'inactive') eventWithUserId('App.school.appState');
    });
    return () => {
      leaving?.remove();
      endLogPageView('商学院首页');
      setShowService(false);
    };
  });
  useEffect(() => {
    const timer = setTimeout(() => eventWithUserId('App.school.home'), 1000);
    return () => clearTimeout(timer);
  }, []);

  const refresh = () => {
    config.pull();
    for (const part of [entries, gifts, banners, purchases, task, records, subjects.items, lives]) part.reload();
  };
  const jumpinnerpage = ({ target, params }: Popup) => {
    closePopup();
    openLink(page, target, params);
  };
  const goWechat = () => OnceTap(() => launchMini(buildSettings.schoolMiniPage, false));

  const hasTask = task.data?.exist_choose_course || task.data?.user_current_task?.task_num;
  const isStarting =
    [config, entries].every(({ hasLoaded, failure, pulling }) => !hasLoaded && !failure && !pulling) &&
    !records.answered;
  const buttons = (
    <View style={CommonStyles.row}>
      <ShareButton label="搜索" icon="search" onPress={() => skipPage(page, 'TwoLuxurySearch')} />
      <ShareButton onPress={poster.share} />
    </View>
  );
  return (
    <ShotView style={CommonStyles.safe_container}>
      <PageTop title={title} hideBack={navigation.getState()?.type === 'tab'} rightView={buttons} />
      {isStarting ? (
        <SchoolHolderPage />
      ) : (
        <ScrollView
          showsVerticalScrollIndicator={false}
          refreshControl={<PullDown refreshing={config.pulling} onRefresh={refresh} />}
        >
          <MyStudy records={records} hasNews={purchases.data?.has_new_subscription} />
          <Below parts={[records]}>
            <TopEntries entries={entries} />
          </Below>
          <Below parts={[records, entries, gifts, purchases, progress, task, lives]} waiting={<SmallWait />}>
            <StudyGifts gifts={gifts.data ?? []} />
            {purchases.data && !purchases.data.is_pay && <NewUserBanner />}
            <Information lessonList={progress.data} planList={hasTask ? task.data : undefined} />
            {lives.strip}
            <Subjects {...subjects} />
            <HomeBanner type={6} />
            <RecordView record={config} isSmall>
              {(sortList) =>
                sortList.map((row) => <CardSection key={row.id} config={row} newLoading={config.loading} />)
              }
            </RecordView>
            {banners.data?.map((group) => (
              <BannerItems key={group.id} group={group} />
            ))}
            <View style={styles.foot}>
              <MainButton isSmall kind="outlined" title="课程咨询" onPress={() => setShowService(true)} />
              <MainButton isSmall kind="outlined" title="打开小程序" onPress={goWechat} />
            </View>
          </Below>
        </ScrollView>
      )}
      <PopupAdView popup={isFocused ? popup : undefined} onPress={jumpinnerpage} onClose={closePopup} />
      <ShareActionTeacher {...poster.sheet} shareItem={shareItem} />
      <ServiceDialog visible={showService} onClose={() => setShowService(false)} />
      {lives.overlay}
      {poster.isSaving && <Load />}
    </ShotView>
  );
}

const styles = StyleSheet.create({
  foot: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: scaleSizeW(24),
    marginTop: scaleSizeW(40),
    marginBottom: scaleSizeW(72),
  },
});
