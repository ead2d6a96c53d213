import { useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { fenToYuan, formatPrice, getLevel } from '@/core/format/price';
import { formatMonth } from '@/core/format/time';
import { useLockFn } from '@/core/lock';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { CategoryModal, type CategoryModalRef } from '@/features/itemForm/shared/CategoryModal';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { CommonStyles, card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Carousel } from '@/ui/tabs/Carousel';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { getAiImgV2 } from '../api';
import { sendFeedback } from '../prices/feedback';
import { SelectMask } from '../prices/SelectMask';
import { buttonRow, choiceCard, chosenCard, PriceRows, RecommendList, StyleCard } from '../prices/sections';
import { specValue } from '../prices/variants';
import { candidatesOf } from '../results/candidates';
import { useStylePrices } from '../shared/useStylePrices';
import type { GradeEntry, PlatformItem, PriceRow } from '../types';

const textList = [{ label: '1', value: 'Velquor识别到您的款式相似度偏低, 建议您重新拍摄或者从"相似款式"中查找' }];
const lowScore = 0.7;

/** A recognised style with its prices by grade; the user may take another of the candidates for it. */
export default function PriceQueryDetailAi({ route, navigation }: ScreenProps<'PriceQueryDetailAi'>) {
  const { spu_id, resultImage = '', cid } = route.params ?? {};
  const page = usePage();
  const categories = useRef<CategoryModalRef>(null);
  const [choice, setChoice] = useState<{ candidate: number; variant: number }>();
  const [showMask, setShowMask] = useState(false);
  const search = useRecord({
    ask: resultImage ? () => getAiImgV2({ image_src: resultImage, category_id: cid }) : undefined,
  });
  const imgs = candidatesOf(search.data);
  const candidate = choice?.candidate || spu_id || imgs[0]?.id;
  const id = choice?.variant || candidate;
  const prices = useStylePrices(id);
  const score = imgs.find((item) => item.id === candidate)?.ai_score;
  const handleReport = useLockFn(() => prices.data && sendFeedback(resultImage, prices.data.detail.id));
  const openMask = imgs.length > 0 ? () => setShowMask(true) : undefined;

  const content = (
    <RecordView record={prices}>
      {({ detail, spec = {}, level = [] }) => (
        <>
          {score !== undefined && score < lowScore && (
            <View style={styles.tip}>
              <Carousel textList={textList} />
            </View>
          )}
          <ScrollView contentContainerStyle={styles.content}>
            <StyleCard item={detail}>
              <View style={styles.row}>
                {Object.entries(spec)
                  .slice(0, 2)
                  .map(([name, values]) => (
                    <SpecBox
                      key={name}
                      item={detail}
                      name={name}
                      count={Object.keys(values ?? {}).length}
                      onPress={openMask}
                    />
                  ))}
              </View>
              {openMask && <MainButton isSmall kind="outlined" title="相似款式" onPress={openMask} />}
            </StyleCard>
            <Grades key={detail.id} level={level} />
            <RecommendList item={detail} />
          </ScrollView>
          <BottomBar style={buttonRow}>
            <MainButton
              style={CommonStyles.flex}
              kind="outlined"
              title="去鉴定"
              onPress={() => skipPage(page, 'IdentifyADView')}
            />
            <MainButton style={CommonStyles.flex} title="去估价" onPress={() => categories.current?.setVisible(true)} />
          </BottomBar>
        </>
      )}
    </RecordView>
  );

  return (
    <PageFrame
      title="行情详情"
      rightTitle={prices.data && resultImage ? '结果不对' : undefined}
      rightAction={handleReport}
    >
      {id ? content : <RecordView record={search}>{content}</RecordView>}
      <SelectMask
        show={showMask}
        imgs={imgs}
        sku={search.data?.filterListMap ?? {}}
        spuId={candidate}
        categoryId={cid ?? prices.data?.detail.category_id}
        handleClose={() => setShowMask(false)}
        confirmSelect={(candidate, variant) => setChoice({ candidate, variant })}
      />
      <CategoryModal ref={categories} navigation={navigation} />
    </PageFrame>
  );
}

interface SpecBoxProps {
  item: PlatformItem;
  name: string;
  count: number;
  onPress?: () => void;
}

function SpecBox({ item, name, count, onPress }: SpecBoxProps) {
  const material = name === '材质' && item.official_material_subtable?.image;
  const length = Math.trunc(Number(item.length));
  const isWatch = item.category_id === categoryIds.watches;
  return (
    <Touch disabled={!onPress} style={styles.spec} onPress={onPress}>
      <View style={styles.sample}>
        {material ? <ImagePre url={material} style={styles.sample} /> : null}
        {name === '材质' && !material && <Icon name="shapes" size={44} color={colors.caption} />}
        {name === '尺寸' && <Icon name={isWatch ? 'watch' : 'shopping-bag'} size={40} color={colors.caption} />}
        {name === '尺寸' && length > 0 && <Text style={styles.length}>{`${length}${isWatch ? 'mm' : 'CM'}`}</Text>}
      </View>
      <View style={styles.specTexts}>
        <Text numberOfLines={1} style={textStyles.value}>
          {specValue(item, name)}
        </Text>
        <Text style={textStyles.caption}>{`${name} ${count > 1 ? `${count}+` : ''}`}</Text>
      </View>
      {onPress && <Icon name="chevron-right" size={28} color={colors.hint} />}
    </Touch>
  );
}

const [gradeWidth, gap] = [scaleSizeW(200), scaleSizeW(16)];
const monthOf = ({ entry_time }: PriceRow) => formatMonth(entry_time);

function Grades({ level }: { level: GradeEntry[] }) {
  const [select, setSelect] = useState(0);
  const list = useRef<ScrollViewInstance>(null);

  function checkItem(index: number) {
    if (index === select) return;
    setSelect(index);
    list.current?.scrollTo({ x: index > 1 ? index * (gradeWidth + gap) : 0 });
  }

  return (
    <>
      <View style={styles.card}>
        <SectionTitle title="行情价" note={level.length === 0 ? '暂无数据' : undefined} />
        <ScrollView ref={list} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
          {level.map((grade, index) => (
            <Touch
              key={grade.level}
              aria-selected={index === select}
              style={[styles.grade, index === select && chosenCard]}
              onPress={() => checkItem(index)}
            >
              <Text style={textStyles.caption}>{getLevel(grade.level)}</Text>
              <Text style={[styles.price, index === select && styles.chosen]}>
                {grade.summary?.price ? `¥ ${formatPrice(fenToYuan(grade.summary.price))}` : '--'}
              </Text>
            </Touch>
          ))}
        </ScrollView>
      </View>
      <PriceRows title="平台参考价" rows={level[select]?.platform_reference} noteOf={monthOf} />
      <PriceRows title="全网行情" rows={level[select]?.the_whole_network} noteOf={monthOf} />
    </>
  );
}

const styles = StyleSheet.create({
  tip: { alignItems: 'center', paddingVertical: scaleSizeW(12), backgroundColor: colors.accentSoft },
  content: { paddingBottom: scaleSizeW(24) },
  card: { ...card, gap: scaleSizeW(20) },
  row: { flexDirection: 'row', gap },
  spec: { ...choiceCard, flex: 1, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  sample: { width: scaleSizeW(72), height: scaleSizeW(72), alignItems: 'center', justifyContent: 'center' },
  length: { color: colors.caption, fontSize: scaleSizeW(22) },
  specTexts: { flex: 1 },
  grade: { ...choiceCard, width: gradeWidth, alignItems: 'center', paddingVertical: scaleSizeW(20) },
  price: { ...textStyles.value, fontWeight: 'bold' },
  chosen: { color: colors.accent },
});
