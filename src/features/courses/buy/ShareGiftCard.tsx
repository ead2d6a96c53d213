import { StyleSheet, Text, View } from 'react-native';
import { parseFormat } from '@/core/format/time';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { Envelope } from '@/core/request/endpoint';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { useRecord } from '@/ui/page/useRecord';
import { CommonStyles, card } from '@/ui/styles';
import { timeParts } from '@/ui/text/Countdown';
import { colors, textStyles } from '@/ui/theme';
import { getShareGift } from '../api';
import type { ShareGift } from '../types';

const [expired, given] = [2, 3];
const ends: Record<number, string> = { [expired]: '赠送已过期', [given]: '已赠送给好友' };

/** The server puts `can_receive_type` beside the data. */
async function loadGift(order_num: string) {
  const reply: (Envelope<ShareGift> & { can_receive_type?: number }) | null | undefined = await getShareGift({
    order_num,
  });
  if (!reply?.data) return undefined;
  const { remain_user_count, end_time } = reply.data;
  const timeLeft = end_time ? end_time * 1000 - Date.now() : undefined;
  const state = timeLeft && timeLeft < 0 ? expired : remain_user_count === 0 ? given : reply.can_receive_type;
  return { ...reply, data: { ...reply.data, state, timeLeft } };
}

/**
 * The gift that came with a paid order: still to be given, given, or run out. Its record names no course, so it is
 * given from the subscriptions.
 */
export function ShareGiftCard({ item: { order_num } }: { item: { order_num?: string } }) {
  const page = usePage();
  const gift = useRecord({ ask: order_num ? () => loadGift(order_num) : undefined, focus: true, isQuiet: true }).data;
  const end = ends[gift?.state ?? 0];
  if (!gift) return null;
  const note = gift.timeLeft ? `剩余${parseFormat('D天HH小时', timeParts(gift.timeLeft))}` : '可在我的订阅中送给好友';
  return (
    <View style={styles.card}>
      <Icon name="gift" size={56} color={end ? colors.caption : colors.accent} />
      <View style={CommonStyles.flex}>
        <Text style={textStyles.value}>课程赠送</Text>
        <Text style={textStyles.caption}>{end ?? note}</Text>
      </View>
      {!end && <MainButton isSmall title="去赠送" onPress={() => skipPage(page, 'XetOrderBuyFinishPage')} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    ...card,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    marginTop: 0,
    marginBottom: scaleSizeW(24),
  },
});
