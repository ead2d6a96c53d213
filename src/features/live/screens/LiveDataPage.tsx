import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { fenToYuan, formatPrice } from '@/core/format/price';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Load } from '@/ui/page/Load';
import { useInsets } from '@/ui/page/useInsets';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { getLiveData } from '../api';
import { dark, darkText } from '../room/dark';
import { RoundButton } from '../room/parts';
import { RoomWait } from '../room/RoomWait';
import { durationText } from '../sessions/status';

/** The figures of a session that has ended. */
export default function LiveDataPage({ route }: ScreenProps<'LiveDataPage'>) {
  const id = route.params?.id;
  const page = usePage();
  const { top } = useInsets();
  const figures = useRecord({ ask: id ? () => getLiveData({ id }) : undefined, of: [id] });
  const data = figures.data ?? {};
  const rows = [
    ['累计观看人次', `${data.watch_people_num ?? 0}`],
    ['直播间商品数量', `${data.up_goods_count ?? 0}件`],
    ['讲解次数', `${data.explain_count ?? 0}次`],
    ['销售商品', `${data.sale_order_count ?? 0}件`],
    ['销售额', `${formatPrice(fenToYuan(data.sale_order_amount))}元`],
  ];
  const leave = () => closePage(page);
  if (figures.failure) return <RoomWait record={figures} />;
  return (
    <LinearGradient colors={['#263A66', dark.ground]} style={[styles.page, { paddingTop: top + scaleSizeW(24) }]}>
      <RoundButton label="返回上一页" icon="chevron-left" onPress={leave} />
      <Text style={styles.heading}>直播已结束</Text>
      <Text style={styles.time}>{durationText(data.live_time ?? 0)}</Text>
      {rows.map(([name, value]) => (
        <View key={name} style={styles.row}>
          <Text style={darkText.value}>{name}</Text>
          <Text style={darkText.title}>{value}</Text>
        </View>
      ))}
      <Touch style={[styles.row, styles.back]} onPress={leave}>
        <Text style={darkText.title}>返回</Text>
      </Touch>
      {figures.loading && <Load />}
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: scaleSizeW(16), paddingHorizontal: scaleSizeW(40) },
  heading: { ...darkText.title, marginTop: scaleSizeW(72), fontSize: scaleSizeW(56) },
  time: { ...darkText.caption, marginBottom: scaleSizeW(48), fontSize: scaleSizeW(28) },
  row: {
    height: scaleSizeW(96),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: scaleSizeW(32),
    borderRadius: scaleSizeW(16),
    backgroundColor: dark.glass,
  },
  back: {
    width: scaleSizeW(400),
    alignSelf: 'center',
    justifyContent: 'center',
    marginTop: scaleSizeW(80),
    borderRadius: scaleSizeW(48),
  },
});
