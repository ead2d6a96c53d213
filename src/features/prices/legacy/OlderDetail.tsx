import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { frontOf } from '@/core/api';
import { getLevel } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { CategoryModal, type CategoryModalRef } from '@/features/itemForm/shared/CategoryModal';
import { GradeSheet, latestRows } from '@/features/recognition/shared/GradeSheet';
import { useStylePrices } from '@/features/recognition/shared/useStylePrices';
import type { PlatformItem, StylePrices } from '@/features/recognition/types';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { ImagePre, ImagePre2 } from '@/ui/image/ImagePre';
import { OnePreview } from '@/ui/image/OnePreview';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { card, row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { Amount } from '../cards/Amount';
import { spread, square } from '../cards/styles';

interface OlderDetailProps {
  title: string;
  id?: number | string;
  /** A card at the end. */
  entryView?: (style: PlatformItem) => ReactNode;
}

/** A style with what it fetched in a grade, its other sizes and its facts. */
export function OlderDetail({ title, id, entryView }: OlderDetailProps) {
  const page = usePage();
  const valuation = useRef<CategoryModalRef>(null);
  const [degree, setDegree] = useState<number>();
  const [showdegreelist, setShowdegreelist] = useState(false);
  const [preImg, setPreImg] = useState('');
  const record = useStylePrices(Number(id));
  const rows = latestRows(record.data?.level, 'the_whole_network', degree);

  const drawStyle = ({ detail: style, sizes = [], infos }: StylePrices) => (
    <>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.top}>
          <Touch label="查看大图" onPress={() => setPreImg(frontOf(style) ?? '')}>
            <ImagePre2 url={frontOf(style)} resizeMode="contain" style={styles.picture} />
          </Touch>
          <Text style={textStyles.title}>{style.title}</Text>
          <View style={spread}>
            <Text style={textStyles.caption}>
              零售行情价 <Amount size={40} fen={degree ? rows[0]?.price : style.market_price?.price} />{' '}
              {degree ? rows[0]?.year_code?.name : ''}
            </Text>
            <Text style={textStyles.caption}>
              公价 <Amount isPlain fen={style.official_price} />
            </Text>
          </View>
        </View>
        <View style={styles.card}>
          <SectionTitle
            title="平台行情"
            more={degree ? getLevel(degree) : '选择成色'}
            onMore={() => setShowdegreelist(true)}
          />
          {rows.length === 0 && <Text style={textStyles.caption}>暂无行情</Text>}
          {rows.map(({ id, entry_time, degree, year_code, price }) => (
            <View key={id} style={styles.line}>
              <View>
                <Text style={textStyles.value}>{getLevel(degree)}</Text>
                <Text style={textStyles.caption}>
                  {[year_code?.name, entry_time?.slice(0, 10)].filter(Boolean).join(' · ')}
                </Text>
              </View>
              <Amount fen={price} />
            </View>
          ))}
        </View>
        {sizes.length > 0 && (
          <View style={styles.card}>
            <SectionTitle title="其他尺寸" />
            {sizes.map((size) => (
              <Touch
                key={size.id}
                style={styles.size}
                onPress={() => skipPage(page, 'PriceQueryDetailView', { id: size.id })}
              >
                <ImagePre url={frontOf(size)} style={square(90, 8)} />
                <Text numberOfLines={2} style={styles.name}>
                  {size.title}
                </Text>
                <Amount fen={size.market_price?.price} />
              </Touch>
            ))}
          </View>
        )}
        <View style={card}>
          <SectionTitle title="商品信息" />
          {infos?.map((info, at) => (
            <FactRow key={at} {...info} />
          ))}
        </View>
        {entryView?.(style)}
      </ScrollView>
      <BottomBar>
        <MainButton title="找专家估价" onPress={() => valuation.current?.setVisible(true)} />
      </BottomBar>
    </>
  );

  return (
    <PageFrame title={title}>
      <RecordView record={record}>{drawStyle}</RecordView>
      <GradeSheet
        visible={showdegreelist}
        level={record.data?.level}
        degree={degree}
        onChoose={setDegree}
        onClose={() => setShowdegreelist(false)}
      />
      <CategoryModal ref={valuation} navigation={page.props.navigation} />
      <OnePreview url={preImg} onClose={() => setPreImg('')} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: scaleSizeW(24) },
  top: { gap: scaleSizeW(20), padding: scaleSizeW(24), backgroundColor: colors.card },
  picture: { ...square(480, 20), alignSelf: 'center' },
  card: { ...card, gap: scaleSizeW(16) },
  line: { ...spread, padding: scaleSizeW(20), borderRadius: scaleSizeW(12), backgroundColor: colors.field },
  size: { ...row, gap: scaleSizeW(20) },
  name: { ...textStyles.value, flex: 1 },
});
