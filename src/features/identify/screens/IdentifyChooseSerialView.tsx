import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { closePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getAuthenSerialListData } from '../api';
import { BrandWarning } from '../components/BrandWarning';
import type { AuthenSerial } from '../types';

const notes = [
  '以下范围内的商品不支持鉴定',
  '（1）核心鉴定点缺失、损坏、模糊（包括但不限于镭射标、水洗标、厂标、产地标、品牌刻印、序列号等信息）',
  '（2）有明显维修痕迹导致原装度降低，明显换件（金属及零件），大部分材质改色；',
  '（3）年代久远的中古品，包身损坏严重，非鉴定范围内品牌，非专柜标准品',
];

/** The series of a brand that can be judged by photos: the general one, then those with photo points of their own. */
export default function IdentifyChooseSerialView({ route }: ScreenProps<'IdentifyChooseSerialView'>) {
  const { id, category_id, category_name, callback, goods_code, codeInfo, order_sn, stock_code } = route.params ?? {};
  const page = usePage();
  const series = useRecord({
    ask: id
      ? () => getAuthenSerialListData({ per_page: 200, page: 1, brand_id: id, ...(category_id && { category_id }) })
      : undefined,
    of: [id, category_id],
    read: ({ data }) => data,
    blank: [],
  });

  useFocus(() => {
    eventWithUserId('Identification.ImageIdentification.ChooseSerial');
  });

  const choose = ({ id: sid, brand_id, name: sname, image_url, brand }: AuthenSerial) =>
    skipPage(page, 'IdentificationActionView', {
      brandid: brand_id,
      sid,
      name: brand?.name,
      sname,
      image: image_url,
      brand,
      category_name: category_name ?? brand?.category?.name,
      category_id,
      order_sn,
      stock_code,
      goods_code,
      codeInfo,
      callback: () => {
        callback?.();
        closePage(page);
      },
    });

  return (
    <PageFrame title="选择款式">
      {id && <BrandWarning category_id={category_id} brand_id={id} />}
      <RecordView record={series}>
        {([general, ...special]) => (
          <ScrollView contentContainerStyle={styles.content}>
            <Title text="通用款式" />
            {general && (
              <Touch style={styles.card} onPress={() => choose(general)}>
                <ImagePre url={general.image_url} style={styles.picture} />
                <Text style={styles.name}>{general.name}</Text>
              </Touch>
            )}
            {special.length > 0 && <Title text="特殊款式" />}
            <View style={styles.tiles}>
              {special.map((serial) => (
                <Touch key={serial.id} style={styles.tile} onPress={() => choose(serial)}>
                  <ImagePre url={serial.image_url} style={styles.small} />
                  <Text numberOfLines={2} style={styles.caption}>
                    {serial.name}
                  </Text>
                </Touch>
              ))}
            </View>
            <View style={styles.notes}>
              <Text style={styles.notesTitle}>注意事项</Text>
              {notes.map((note) => (
                <Text key={note} style={styles.note}>
                  {note}
                </Text>
              ))}
            </View>
          </ScrollView>
        )}
      </RecordView>
    </PageFrame>
  );
}

const Title = ({ text }: { text: string }) => (
  <View style={styles.title}>
    <View style={styles.rule} />
    <Text style={styles.titleText}>{text}</Text>
    <View style={styles.rule} />
  </View>
);

const styles = StyleSheet.create({
  content: { paddingBottom: scaleSizeW(60) },
  title: {
    height: scaleSizeW(112),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(20),
  },
  rule: { width: scaleSizeW(48), height: scaleSizeW(2), backgroundColor: colors.hint },
  titleText: { color: colors.text, fontSize: scaleSizeW(30), fontWeight: 'bold' },
  card: {
    width: scaleSizeW(500),
    alignSelf: 'center',
    alignItems: 'center',
    gap: scaleSizeW(20),
    padding: scaleSizeW(32),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  picture: { width: scaleSizeW(280), height: scaleSizeW(280), borderRadius: scaleSizeW(16) },
  name: { color: colors.text, fontSize: scaleSizeW(36), fontWeight: 'bold' },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(18), paddingHorizontal: scaleSizeW(24) },
  tile: {
    width: scaleSizeW(222),
    alignItems: 'center',
    gap: scaleSizeW(16),
    padding: scaleSizeW(16),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  small: { width: scaleSizeW(190), height: scaleSizeW(190), borderRadius: scaleSizeW(12) },
  caption: {
    color: colors.text,
    fontSize: scaleSizeW(26),
    lineHeight: scaleSizeW(34),
    textAlign: 'center',
  },
  notes: { gap: scaleSizeW(12), marginTop: scaleSizeW(56), paddingHorizontal: scaleSizeW(32) },
  notesTitle: { ...textStyles.label, fontWeight: 'bold' },
  note: { ...textStyles.caption, lineHeight: scaleSizeW(38) },
});
