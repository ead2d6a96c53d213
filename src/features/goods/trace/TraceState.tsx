import dayjs from 'dayjs';
import { StyleSheet, Text, View } from 'react-native';
import { traceStatus } from '@/core/codes/goods';
import { scaleSizeW } from '@/core/screen';
import type { ErpGoodsRecord } from '@/erp/common/api';
import { MainButton } from '@/ui/MainButton';
import { colors, textStyles } from '@/ui/theme';

const notes: Record<number, string> = {
  [traceStatus.expired]: '挂牌已失效',
  [traceStatus.underReview]: '挂牌复审中',
  [traceStatus.refused]: '鉴定为不符合，暂不支持挂牌',
  [traceStatus.undecided]: '鉴定无结果，暂不支持挂牌',
};

/** Has it no traced listing yet, or no longer? */
export const canBeListed = ({ ident_trace_info }: ErpGoodsRecord) =>
  ident_trace_info?.trace_status === traceStatus.none || ident_trace_info?.trace_status === traceStatus.expired;

/** How the traced listing of a goods item stands; nothing for one that has never been listed. */
export function TraceState({ goods }: { goods: ErpGoodsRecord }) {
  const { trace_status = Number.NaN, trace_info } = goods.ident_trace_info ?? {};
  if (trace_status === traceStatus.none) return null;
  if (trace_status !== traceStatus.listed) {
    const note = notes[trace_status];
    return <Text style={[styles.state, Boolean(note) && styles.orange]}>{note ?? '-'}</Text>;
  }
  const days = dayjs(trace_info?.invalidation_time).diff(dayjs(), 'day') || 0;
  return (
    <Text style={styles.state}>
      有效期剩余<Text style={styles.orange}>{days}</Text>天
    </Text>
  );
}

interface ListBottomProps {
  item: ErpGoodsRecord;
  /** In a row that is half as wide. */
  isNarrow?: boolean;
  showTips: (item: ErpGoodsRecord) => void;
}

/** Under a franchisee's goods row: its traced listing, and the way to one. */
export const ListBottom = ({ item, isNarrow = false, showTips }: ListBottomProps) => (
  <View style={[styles.band, isNarrow && styles.narrow]}>
    {!(isNarrow && item.ident_trace_info?.trace_status) && <Text style={styles.title}>Quor挂牌</Text>}
    <TraceState goods={item} />
    {canBeListed(item) && <MainButton isSmall title="前往挂牌" style={styles.button} onPress={() => showTips(item)} />}
  </View>
);

const styles = StyleSheet.create({
  band: {
    height: scaleSizeW(84),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: scaleSizeW(16),
    marginTop: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.page,
  },
  narrow: { gap: 0, marginTop: 0, paddingHorizontal: scaleSizeW(16), borderRadius: 0, backgroundColor: colors.card },
  title: { ...textStyles.value, flexGrow: 1, fontSize: scaleSizeW(26) },
  state: { flexShrink: 1, color: colors.caption, fontSize: scaleSizeW(24) },
  orange: { color: colors.warning },
  button: { minWidth: 0, height: scaleSizeW(56), paddingHorizontal: scaleSizeW(16) },
});
