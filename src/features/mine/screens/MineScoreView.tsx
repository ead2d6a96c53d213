import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { askUser } from '@/ui/dialog/askUser';
import { Icon } from '@/ui/Icon';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import { scoreListAction } from '../api';
import type { PointChange } from '../types';

const alertInfo = () =>
  askUser({
    title: '积分说明',
    content: '积分可用于金额抵扣，每10积分可抵扣1元，积分不足时可联系客服充值',
    hideCancel: true,
    handleConfirm: () => undefined,
  });

/** The user's points, and how they came and went. */
export default function MineScoreView() {
  const [score, setScore] = useState<number>();
  const changes = usePager<PointChange>({
    end: 'empty',
    async ask(paging) {
      const reply = await scoreListAction(paging);
      if (reply?.code === 0 && paging.page === 1) setScore(reply.data?.avail_point ?? 0);
      return reply && { ...reply, data: { data: reply.data?.point_change_log ?? [] } };
    },
  });
  return (
    <PageFrame title="我的积分" rightIcon="circle-question-mark" rightTxt="积分说明" rightAction={alertInfo}>
      <LinearGradient colors={['#6DBBFF', colors.accent]} style={styles.balance}>
        <View style={styles.line}>
          <Icon name="star" size={32} color={colors.inverse} fill={colors.inverse} />
          <Text style={styles.label}>积分余额</Text>
        </View>
        <Text style={styles.score}>{score ?? '--'}</Text>
      </LinearGradient>
      <View style={styles.records}>
        <PagedList
          recycles
          pager={changes}
          empty={<EmptyUi3 msg="暂无数据~~~" top={120} />}
          renderItem={({ item }) => <Change change={item} />}
        />
      </View>
    </PageFrame>
  );
}

function Change({ change }: { change: PointChange }) {
  const isAdded = change.change_type === 1;
  return (
    <View style={styles.change}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.reason}>
          {change.change_reason}
        </Text>
        <Text style={[textStyles.title, { color: isAdded ? '#008A24' : colors.danger }]}>
          {isAdded ? '+' : '-'}
          {change.change_number}
        </Text>
      </View>
      <Text style={textStyles.caption}>{change.created_at}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  balance: { ...card, gap: scaleSizeW(8), padding: scaleSizeW(40) },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  label: { ...textStyles.value, color: colors.inverse },
  score: { color: colors.inverse, fontSize: scaleSizeW(72), fontWeight: 'bold' },
  records: { ...card, flex: 1, marginBottom: scaleSizeW(24), paddingVertical: 0 },
  change: {
    gap: scaleSizeW(4),
    paddingVertical: scaleSizeW(24),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  reason: { ...textStyles.value, flex: 1 },
});
