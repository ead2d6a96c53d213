import { useEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, Text, View } from 'react-native';
import { frontOf } from '@/core/api';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip, chipRow } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { OnePreview } from '@/ui/image/OnePreview';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { AiRecognitionResult, PlatformItem, StyleVariant } from '../types';
import { buttonRow, choiceCard, chosenCard } from './sections';
import { candidateLines, getRows, type SpecFilter } from './variants';

interface SelectMaskProps {
  show: boolean;
  imgs: PlatformItem[];
  sku: NonNullable<AiRecognitionResult['filterListMap']>;
  /** The candidate that is chosen when it opens. */
  spuId?: number;
  /** A variant that stays chosen with every candidate. */
  selectId?: number;
  categoryId?: number;
  handleClose: () => void;
  confirmSelect: (candidateId: number, variantId: number, score: number, rows: StyleVariant[]) => void;
}

interface Choice {
  candidate: number;
  variant: number;
  filter: SpecFilter;
}

const [cardWidth, gap] = [scaleSizeW(220), scaleSizeW(16)];

/** The user picks one of the recognised styles, and one variant of it. A confirmed choice is there again next time. */
export function SelectMask({ show, imgs, sku, spuId = 0, selectId, categoryId, ...props }: SelectMaskProps) {
  const [own, setChoice] = useState<Choice & { isSubmit?: boolean }>();
  const [wasShown, setWasShown] = useState(show);
  if (show !== wasShown) {
    setWasShown(show);
    if (show) setChoice(own?.isSubmit ? { ...own, isSubmit: false } : undefined);
  }
  const choice: Choice = own ?? { candidate: spuId, variant: selectId || spuId, filter: {} };
  const [preImg, setPreImg] = useState<string>();
  const list = useRef<ScrollViewInstance>(null);
  const variants = sku[choice.candidate];
  const rows = getRows(variants, choice.filter);
  const index = imgs.findIndex(({ id }) => id === choice.candidate);

  useEffect(() => {
    if (!show) return;
    const timer = setTimeout(() => list.current?.scrollTo({ x: Math.max(0, index - 1) * (cardWidth + gap) }), 50);
    return () => clearTimeout(timer);
  }, [show, index]);

  function checkItem(item?: PlatformItem) {
    if (!item || item.id === choice.candidate) return;
    const variant = selectId || (sku[item.id]?.data_list?.[0]?.item_detail?.id ?? 0);
    setChoice({ candidate: item.id, variant, filter: {} });
  }

  function changeFilter(spec: string, key?: string) {
    const filter = { ...choice.filter, [spec]: key };
    const ids = getRows(variants, filter).map(({ item_detail }) => item_detail.id);
    setChoice({ ...choice, filter, variant: ids.includes(choice.variant) ? choice.variant : (ids[0] ?? 0) });
  }

  function handleSelect() {
    setChoice({ ...choice, isSubmit: true });
    props.handleClose();
    props.confirmSelect(choice.candidate, choice.variant, imgs[index]?.ai_score ?? 0, rows);
  }

  const specs = Object.entries(variants?.filter_list ?? {}).filter(([spec]) => spec !== '颜色');
  return (
    <CustomModal visible={show} title="相似款式" style={styles.sheet} onRequestClose={props.handleClose}>
      <ScrollView contentContainerStyle={styles.content}>
        <ScrollView
          ref={list}
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.candidates}
        >
          {imgs.map((item) => (
            <View key={item.id}>
              <Touch
                aria-selected={item.id === choice.candidate}
                style={[styles.candidate, item.id === choice.candidate && chosenCard]}
                onPress={() => checkItem(item)}
              >
                <ImagePre url={item.brand?.logo} resizeMode="contain" style={styles.logo} />
                <ImagePre url={frontOf(item)} resizeMode="contain" style={styles.front} />
                <Text numberOfLines={1} style={textStyles.value}>
                  {item.series?.name}
                </Text>
                <Text style={textStyles.caption}>{candidateLines(item, categoryId).join('\n')}</Text>
              </Touch>
              <Touch label="查看大图" style={styles.enlarge} onPress={() => setPreImg(frontOf(item))}>
                <Icon name="maximize" size={28} color={colors.caption} />
              </Touch>
            </View>
          ))}
        </ScrollView>
        {specs.map(([spec, values]) => (
          <View key={spec} style={styles.spec}>
            <Text style={textStyles.label}>{spec}：</Text>
            <View style={chipRow}>
              {[[undefined, '全部'] as const, ...Object.entries(values ?? {})].map(([key, text]) => (
                <Chip
                  key={key ?? ''}
                  role="radio"
                  text={text}
                  isChosen={choice.filter[spec] === key}
                  onPress={() => changeFilter(spec, key)}
                />
              ))}
            </View>
          </View>
        ))}
        {rows.length === 0 && <Text style={textStyles.caption}>暂无符合条件的款式</Text>}
        {rows.map(({ item_detail: item }) => (
          <Touch
            key={item.id}
            accessibilityRole="radio"
            aria-checked={item.id === choice.variant}
            style={[styles.variant, item.id === choice.variant && chosenCard]}
            onPress={() => setChoice({ ...choice, variant: item.id })}
          >
            <ImagePre url={frontOf(item)} style={styles.small} />
            <Text numberOfLines={2} style={styles.name}>
              {item.title}
            </Text>
          </Touch>
        ))}
      </ScrollView>
      <BottomBar style={buttonRow}>
        <MainButton style={CommonStyles.flex} kind="outlined" title="重置" onPress={() => checkItem(imgs[0])} />
        <MainButton style={CommonStyles.flex} title="确定" onPress={handleSelect} />
      </BottomBar>
      <OnePreview url={preImg} onClose={() => setPreImg(undefined)} />
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  sheet: { height: '86%', paddingBottom: 0 },
  content: { gap: scaleSizeW(20), padding: scaleSizeW(24) },
  candidates: { gap },
  candidate: { ...choiceCard, flexGrow: 1, width: cardWidth },
  logo: { width: scaleSizeW(120), height: scaleSizeW(44) },
  front: { width: scaleSizeW(192), height: scaleSizeW(192), borderRadius: scaleSizeW(8) },
  enlarge: { position: 'absolute', top: 0, right: 0, padding: scaleSizeW(22) },
  spec: { gap: scaleSizeW(12) },
  variant: { ...choiceCard, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  small: { width: scaleSizeW(96), height: scaleSizeW(96), borderRadius: scaleSizeW(8) },
  name: { ...textStyles.value, flex: 1 },
});
