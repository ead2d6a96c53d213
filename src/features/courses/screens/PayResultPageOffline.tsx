import { ScrollView, StyleSheet, View } from 'react-native';
import { closePage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { copyText } from '@/ui/share/link';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { PaidHead } from '../buy/checkoutParts';

/** The end of a payment for an offline class. */
export default function PayResultPageOffline({ route }: ScreenProps<'PayResultPageOffline'>) {
  const { status = 0, order_num } = route.params ?? {};
  const page = usePage();
  return (
    <PageFrame title="支付结果">
      <ScrollView>
        <PaidHead isPaid={status === 0} text="教务老师核对后，即可等待开课" />
        {order_num ? (
          <View style={card}>
            <FactRow label="订单编号" value={order_num} icon="copy" onPress={() => copyText(order_num, '复制成功！')} />
          </View>
        ) : null}
      </ScrollView>
      <BottomBar style={styles.bar}>
        <MainButton
          style={styles.button}
          title="查看订单"
          kind="outlined"
          onPress={() => swapPage(page, 'MyLesson', { tab: 4 })}
        />
        <MainButton style={styles.button} title="完成" onPress={() => closePage(page)} />
      </BottomBar>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: scaleSizeW(24) },
  button: { flex: 1 },
});
