import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { beginLogPageView, endLogPageView, eventWithUserId } from '@/core/analytics';
import { formDate2 } from '@/core/format/date';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ServiceDialog } from '@/features/chat/shared/ServiceDialog';
import { ConfirmMask } from '@/ui/dialog/ConfirmMask';
import { Icon } from '@/ui/Icon';
import { Avatar } from '@/ui/image/Avatar';
import { PullDown } from '@/ui/list/PullDown';
import { RecordView } from '@/ui/page/RecordView';
import { useInsets } from '@/ui/page/useInsets';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { Counters } from '../tab/Counters';
import { EntryGrid } from '../tab/EntryGrid';
import { gridsOf, tradeEntries } from '../tab/entries';
import { StaffCard } from '../tab/StaffCard';
import { useEntries } from '../tab/useEntries';
import { type MineState, useMine } from '../tab/useMine';

/** Who is signed in and what they hold, and the way to every area of the app. */
export default function Mine() {
  const page = usePage();
  const { top } = useInsets();
  const mine = useMine();
  const { open, overlay } = useEntries(mine);
  const [showService, setShowService] = useState(false);
  const { staffInfo, profile } = mine;

  useEffect(() => {
    eventWithUserId('Mine.Index');
  }, []);
  useFocus(() => {
    beginLogPageView('我的');
    return () => {
      endLogPageView('我的');
      setShowService(false);
    };
  });

  const trade = { entries: tradeEntries(mine), color: colors.accent, onOpen: open };
  return (
    <View style={[CommonStyles.container_f7f8fa, { paddingTop: top }]}>
      <LinearGradient colors={['#D5EAFF', colors.page]} style={styles.backdrop} />
      <View style={styles.bar}>
        <Touch label="客服" style={styles.tool} onPress={() => setShowService(true)}>
          <Icon name="headset" size={44} color={colors.text} />
        </Touch>
        <Touch label="设置" style={styles.tool} onPress={() => skipPage(page, 'Setting')}>
          <Icon name="settings" size={44} color={colors.text} />
        </Touch>
      </View>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        refreshControl={<PullDown refreshing={profile.pulling} onRefresh={mine.pull} />}
      >
        <View style={styles.head}>
          <RecordView isSmall record={profile} waiting={null} empty={null}>
            <Profile mine={mine} onPress={() => skipPage(page, 'Setting')} />
          </RecordView>
        </View>
        <Counters mine={mine} />
        {staffInfo && (
          <StaffCard staff={staffInfo} info={mine.info}>
            <EntryGrid title="Velquor贸易" {...trade} />
          </StaffCard>
        )}
        {staffInfo === null && (
          <EntryGrid title="贸易" more="交易规则" onMore={() => skipPage(page, 'SaleRules')} {...trade} />
        )}
        {staffInfo !== undefined &&
          Object.entries(gridsOf(mine)).map(([title, entries]) => (
            <EntryGrid key={title} title={title} entries={entries} onOpen={open} />
          ))}
      </ScrollView>
      {overlay}
      <ServiceDialog visible={showService} onClose={() => setShowService(false)} />
      <ConfirmMask
        visible={mine.isReminding}
        title="用户信息不完整, 请先完善用户资料"
        cancelText="暂不完善"
        confirmText="前往设置"
        cancelTextStyle={{ color: colors.caption }}
        confirmTextStyle={{ color: colors.success }}
        handleClose={mine.endReminder}
        handleConfirm={() => {
          mine.endReminder();
          openPage(page, 'ShopEditPage');
        }}
      />
    </View>
  );
}

function Profile({
  mine: { info, basic, summary, avatar, username },
  onPress,
}: {
  mine: MineState;
  onPress: () => void;
}) {
  const until = formDate2(summary.member_end_time);
  return (
    <Touch style={styles.profile} onPress={onPress}>
      <Avatar url={avatar} size={128} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {username}
        </Text>
        <View style={styles.tags}>
          {basic?.is_real_people ? <Tag tone="success" text="已实名" /> : <Tag tone="grey" text="未实名" />}
          {Boolean(basic?.is_merchant) && <Tag text="认证同行" />}
          {Boolean(basic?.is_student) && <Tag tone="warning" text="认证学员" />}
          {Boolean(info?.is_member) && <Tag tone="member" text={until ? `会员 ${until} 到期` : '会员'} />}
        </View>
        {Boolean(info?.introduction) && (
          <Text numberOfLines={1} style={textStyles.caption}>
            {info?.introduction}
          </Text>
        )}
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  backdrop: { position: 'absolute', top: 0, right: 0, left: 0, height: scaleSizeW(520) },
  bar: { flexDirection: 'row', justifyContent: 'flex-end', paddingHorizontal: scaleSizeW(12) },
  tool: { padding: scaleSizeW(20) },
  content: { paddingBottom: scaleSizeW(56) },
  head: { minHeight: scaleSizeW(150), justifyContent: 'center', paddingHorizontal: scaleSizeW(36) },
  profile: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24) },
  texts: { flex: 1, gap: scaleSizeW(10) },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(12) },
  name: { ...textStyles.title, fontSize: scaleSizeW(38) },
});
