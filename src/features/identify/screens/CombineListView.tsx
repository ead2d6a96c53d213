import { StyleSheet, Text } from 'react-native';
import { goBack, goPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useBackKey } from '@/core/navigation/useBackKey';
import { scaleSizeW } from '@/core/screen';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getAuthenOrderListData } from '../order/api';
import { authenStates } from '../order/states';

/** The user's authentications by photos, with their states; a tap opens one. */
export default function CombineListView({ route }: ScreenProps<'CombineListView'>) {
  // The way back to an order that wasn't paid would lead here again.
  const leave = () => (route.params?.from ? goPage('Tabbar') : goBack());
  useBackKey(leave);
  const orders = usePager({ ask: (paging) => getAuthenOrderListData({ ...paging, type: 0 }), focus: 'quiet' });
  return (
    <PageFrame title="鉴定订单" goBack={leave}>
      <PagedList
        pager={orders}
        renderItem={({ item: { order_num, status } }) => (
          <Touch style={styles.row} onPress={() => goPage('IdentificationResultView', { order_num })}>
            <Text style={styles.number}>{order_num}</Text>
            <Text style={styles.state}>{authenStates[status]}</Text>
          </Touch>
        )}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    minHeight: scaleSizeW(112),
    marginTop: scaleSizeW(24),
    marginHorizontal: scaleSizeW(24),
    paddingHorizontal: scaleSizeW(32),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  number: textStyles.value,
  state: { color: colors.caption, fontSize: scaleSizeW(26) },
});
