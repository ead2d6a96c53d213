import dayjs from 'dayjs';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { commaList } from '@/core/format/text';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { cardStyles } from '@/erp/common/list/cardParts';
import { systemAlert } from '@/host/systemAlert';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { PageFrame } from '@/ui/page/PageFrame';
import { copyText } from '@/ui/share/link';
import { card, thread } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { colors, textStyles } from '@/ui/theme';
import { careStatus, courierNames, largePhoto } from '../codes';

const timeText = (time?: string) =>
  time && dayjs(time).isSame(dayjs(), 'day') ? `今天 ${dayjs(time).format('HH:mm:ss')}` : time;

/** One parcel of a care order, with what is in it and the courier's steps. */
export default function PackageDetail({ route }: ScreenProps<'PackageDetail'>) {
  const { send_type, express_no, express_type, list = [], ...parcel } = route.params?.obj ?? { send_type: 1 };
  const isReturn = send_type === 2;
  const returned = parcel.status === careStatus.closed ? '' : parcel.front_pic;
  const pictures = commaList(isReturn ? returned : parcel.nurse_goods_photo);

  async function copy() {
    if (express_no && (await copyText(express_no))) systemAlert('提示', '复制成功');
  }

  return (
    <PageFrame title={send_type === 1 ? '寄出物流信息' : '回寄物流信息'}>
      <ScrollView contentContainerStyle={cardStyles.page}>
        <View style={card}>
          <FactRow
            label="快递单号"
            icon="copy"
            onPress={copy}
            value={
              <Text style={textStyles.value}>
                {express_no || '-'} <Text style={styles.accent}>复制</Text>
              </Text>
            }
          />
          <FactRow label="物流公司" value={courierNames[express_type === 'shunfeng' ? 0 : 1]} />
          <FactRow
            label={isReturn ? '回寄时间' : '寄出时间'}
            value={isReturn ? parcel.return_at : parcel.delivery_at}
          />
          <FactRow
            label={isReturn ? '回寄商品' : '寄出商品'}
            value={pictures.length > 0 ? `${pictures.length}张图片` : ''}
          />
          <PhotoGrid urls={pictures} columns={5} largeOf={largePhoto} />
        </View>
        <View style={card}>
          {list.length === 0 && <Text style={textStyles.caption}>暂无物流轨迹，可在订单详情中查看最新进度</Text>}
          {list.map(({ status, time, context }, index) => (
            <View key={`${index} ${time}`} style={styles.step}>
              <View style={styles.rail}>
                <View style={[styles.dot, index === 0 && styles.lit]} />
                {index < list.length - 1 && <View style={[styles.line, index === 0 && styles.litLine]} />}
              </View>
              <View style={[styles.texts, index < list.length - 1 && styles.spaced]}>
                <View style={cardStyles.line}>
                  {status ? <Text style={[textStyles.value, index === 0 && styles.latest]}>{status}</Text> : null}
                  {time ? <Text style={textStyles.caption}>{timeText(time)}</Text> : null}
                </View>
                <Text style={styles.context}>{context}</Text>
              </View>
            </View>
          ))}
        </View>
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  accent: { color: colors.accent },
  step: { flexDirection: 'row', gap: scaleSizeW(20) },
  rail: { alignItems: 'center', gap: scaleSizeW(12), paddingTop: scaleSizeW(12) },
  dot: { width: scaleSizeW(16), height: scaleSizeW(16), borderRadius: scaleSizeW(8), backgroundColor: colors.hint },
  lit: { backgroundColor: colors.accent },
  line: { ...thread, borderColor: colors.hint },
  litLine: { borderColor: colors.accent },
  texts: { flex: 1, gap: scaleSizeW(6) },
  spaced: { paddingBottom: scaleSizeW(32) },
  latest: { color: colors.accent, fontWeight: 'bold' },
  context: { ...textStyles.label, fontSize: scaleSizeW(26), lineHeight: scaleSizeW(38) },
});
