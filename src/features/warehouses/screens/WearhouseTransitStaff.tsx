/*
 * Shows one person's goods in transit by giving TransitGoods the warehouse and the staff id, with
 * a note on name and total.
 */
import { Text } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { Caption } from '@/erp/common/list/cardParts';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors, textStyles } from '@/ui/theme';
import { TransitGoods } from '../transit/TransitGoods';

/** The goods that one of the staff has taken out of a warehouse. */
export default function WearhouseTransitStaff({ route }: ScreenProps<'WearhouseTransitStaff'>) {
  const { w_id, staff } = route.params ?? {};
  // In the note, the total from TransitGoods wins, even when it is 0. While it is missing, the
  // count carried by the opened row is shown, and 0 if there is none.
  return (
    <PageFrame title="在途明细">
      <TransitGoods
        w_id={w_id}
        apply_staff_id={staff?.staff_id}
        renderNote={(total) => (
          <>
            <Caption>姓名：{staff?.staff_name}</Caption>
            <Text style={textStyles.caption}>
              该仓在途数：<Text style={{ color: colors.accent }}>{total ?? staff?.in_transit_count ?? 0}</Text>
            </Text>
          </>
        )}
      />
    </PageFrame>
  );
}
