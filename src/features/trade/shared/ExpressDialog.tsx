import { ScrollView, StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ExpressTrace } from '@/features/sales/shared/ExpressTrace';
import { Icon } from '@/ui/Icon';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { copyText } from '@/ui/share/link';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { LogisticTrace } from '../types';

interface Trace {
  /** The newest step first. */
  data?: LogisticTrace[] | null;
  /** The waybill's number. */
  nu?: string;
}

export interface ExpressObj {
  visible: boolean;
  /** The trace, or the server's whole answer with the trace as its `data`. */
  expressData?: Trace | { data?: Trace | null; nu?: undefined } | null;
  vqo_ship_inf?: { company?: string } | null;
}

/** The sheet with a parcel's way so far; closing hands the record back, hidden. */
export function ExpressDialog({ obj, update }: { obj: ExpressObj; update: (obj: ExpressObj) => void }) {
  const given = obj.expressData?.data;
  const { data, nu } = Array.isArray(given) || !given ? { data: given, nu: obj.expressData?.nu } : given;
  const rows = (data ?? []).map(({ context, time, ftime }) => ({ context, time: time || ftime || '' }));
  return (
    <CustomModal
      visible={obj.visible}
      title="物流详情"
      style={styles.sheet}
      onRequestClose={() => obj.visible && update({ ...obj, visible: false })}
    >
      {nu ? (
        <Touch style={styles.number} onPress={() => copyText(nu, '复制成功！')}>
          <Text style={textStyles.label}>
            {obj.vqo_ship_inf?.company || '快递单号'}：{nu}
          </Text>
          <Icon name="copy" size={28} color={colors.caption} />
        </Touch>
      ) : null}
      <ScrollView contentContainerStyle={styles.steps}>
        {rows.length > 0 ? <ExpressTrace rows={rows} /> : <EmptyUi3 url="truck" msg="暂无物流信息" top={80} />}
      </ScrollView>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  sheet: { height: scaleSizeW(856) },
  number: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12), padding: scaleSizeW(32) },
  steps: { paddingHorizontal: scaleSizeW(32), paddingBottom: scaleSizeW(100) },
});
