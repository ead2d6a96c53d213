/*
 * Draws one run of a class as a card: cover, name, college, dates, sign-up count and a foot row.
 * The foot has two modes, chosen by isOwn. For a run on offer, the button depends on the free
 * places; for the user's own, it depends on the place status, which a lookup table turns into
 * text, colour and an optional button label. The card decides what is shown and whether it can be
 * pressed, while the caller's onPress decides what happens in both modes.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { card } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import { type ClassPeriod, placeStatus } from '../types';
import { colleges } from './rules';

/**
 * Keyed by place status. An entry without a button label, such as confirmed, shows its text alone
 * on the user's own card. A status without an entry yields undefined, which the Record type does
 * not reveal, so readers of this table have to allow for it.
 */
const states: Record<number, { text: string; color: string; button?: string }> = {
  [placeStatus.tailDue]: { text: '已预选课，待缴尾款', color: colors.accent, button: '立即缴费' },
  [placeStatus.tailInReview]: { text: '尾款审核中', color: colors.warning, button: '查看详情' },
  [placeStatus.tailRefused]: { text: '尾款审核失败', color: colors.danger, button: '查看原因' },
  [placeStatus.confirmed]: { text: '审核通过等待开课', color: colors.success },
  [placeStatus.begun]: { text: '报名完成，已开课', color: colors.success },
};

/**
 * With a course name "A" and period 3 this gives "A 第3期"; without a period, just "A". When the
 * course name is missing, the joining space would stand in front, so trimStart leaves "第3期".
 */
export const periodName = ({ course_name = '', period }: ClassPeriod) =>
  (period === undefined ? course_name : `${course_name} 第${period}期`).trimStart();

/** One run of a class: on offer, or with the state of the user's own place in it. */
export function PeriodCard({ item, isOwn, onPress }: { item: ClassPeriod; isOwn: boolean; onPress: () => unknown }) {
  const status = item.user_choose_course_status ?? 0;
  const state = states[status];
  // Before the first student has signed up, nobody may be counted yet.
  const { already_count = 0, people_count = 0 } = item;
  // Strictly less: 29 of 30 leaves room, 30 of 30 does not. With both counts missing, 0 < 0 is
  // false and the button is drawn disabled.
  const hasRoom = already_count < people_count;
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <ImagePre url={item.cover_img_url} style={styles.cover} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.name}>
            {periodName(item)}
          </Text>
          <View style={styles.place}>
            <Icon name="map-pin" size={24} color={colors.caption} />
            <Text style={textStyles.caption}>{colleges[item.college_code] ?? '-'}</Text>
          </View>
        </View>
      </View>
      <Text numberOfLines={1} style={styles.fact}>
        上课时间：{item.start_at} ~ {item.end_at}
      </Text>
      <Text style={styles.fact}>
        报名人数：{already_count}/{people_count}
      </Text>
      <View style={styles.foot}>
        <Text style={[styles.state, { color: state?.color }]}>{state && `● ${state.text}`}</Text>
        {!isOwn && (
          <MainButton
            isSmall
            title={hasRoom ? '立即报名' : '不可报名'}
            kind={hasRoom ? undefined : 'white'}
            disabled={!hasRoom}
            onPress={onPress}
          />
        )}
        {isOwn && state?.button && (
          <MainButton
            isSmall
            title={state.button}
            kind={status === placeStatus.tailDue ? undefined : 'outlined'}
            onPress={onPress}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The foot's minimum height keeps a card without a button from shrinking to its text, and the
 * state text takes the free width, even when empty, so the button stays at the right edge.
 */
const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(12) },
  row: { flexDirection: 'row', gap: scaleSizeW(20), marginBottom: scaleSizeW(8) },
  cover: { width: scaleSizeW(164), height: scaleSizeW(92), borderRadius: scaleSizeW(12) },
  texts: { flex: 1, gap: scaleSizeW(8) },
  name: { ...textStyles.value, fontWeight: 'bold' },
  place: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(6) },
  fact: { ...textStyles.label, fontSize: scaleSizeW(26) },
  foot: { flexDirection: 'row', alignItems: 'center', minHeight: scaleSizeW(60) },
  state: { flex: 1, fontSize: scaleSizeW(26) },
});
