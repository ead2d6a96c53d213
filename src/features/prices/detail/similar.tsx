import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { frontOf, type PlatformItem } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { OnePreview } from '@/ui/image/OnePreview';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { card, row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Strip } from '@/ui/tabs/Strip';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { Marks } from '../cards/Marks';
import { smallText, square } from '../cards/styles';
import { lengthLine, sizeLine } from './rules';

interface SimilarProps {
  sizes: PlatformItem[];
  series: PlatformItem[];
  /** The style that is shown. */
  spuId: number;
  confirmSelect: (id: number) => void;
}

/** The other sizes of a style and its relatives, each in a row. */
export function SimilarStrips({ sizes, series, spuId, confirmSelect, onMore }: SimilarProps & { onMore: () => void }) {
  const strips = Object.entries({ 关联尺寸: sizes, 关联款式: series }).filter(([, list]) =>
    list.some(({ id }) => id !== spuId),
  );
  return strips.map(([title, list]) => (
    <View key={title} style={styles.strip}>
      <SectionTitle title={title} more="相似款式" style={styles.inset} onMore={onMore} />
      <Strip chosen={list.findIndex(({ id }) => id === spuId)}>
        {list.map((style) => (
          <Touch
            key={style.id}
            label={style.title}
            aria-selected={style.id === spuId}
            style={[styles.small, style.id === spuId && styles.chosen]}
            onPress={() => confirmSelect(style.id)}
          >
            <ImagePre key={style.id} url={frontOf(style)} style={square(88, 8)} />
            <SizeLines of={style} />
          </Touch>
        ))}
      </Strip>
    </View>
  ));
}

/** Only bags have a bottom to measure; what has no size is told by its colour. */
function SizeLines({ of: style }: { of: PlatformItem }) {
  const isBag = style.category_id === categoryIds.bags;
  const size = sizeLine(style);
  return (
    <View>
      {(isBag || size !== '-') && <Text style={styles.size}>{size}</Text>}
      <Text style={smallText}>{isBag ? lengthLine(style) : (style.color_classification?.name ?? '-')}</Text>
    </View>
  );
}

interface SimilarContentViewProps extends SimilarProps {
  show: boolean;
  /** The picture that the detail was opened with. */
  url?: string;
  handleReport: () => void;
  handleClose: () => void;
}

/** The same in a sheet, with their names. */
export function SimilarContentView({
  show,
  url,
  sizes,
  series,
  spuId,
  confirmSelect,
  handleReport,
  handleClose,
}: SimilarContentViewProps) {
  const [preImg, setPreImg] = useState('');
  const closing = (action: () => void) => () => {
    action();
    handleClose();
  };
  return (
    <CustomModal visible={show} title="相似款式" style={styles.sheet} onRequestClose={handleClose}>
      <Touch style={styles.report} onPress={closing(handleReport)}>
        <Text style={styles.link}>点我反馈</Text>
      </Touch>
      {url && (
        <Touch label="查看原图" style={styles.original} onPress={() => setPreImg(url)}>
          <ImagePre url={url} style={square(160, 16)} />
        </Touch>
      )}
      <ScrollView style={styles.scroll}>
        {Object.entries({ 关联尺寸选择: sizes, 关联款式选择: series }).map(([title, list]) => (
          <View key={title} style={styles.section}>
            <SectionTitle title={title} />
            <View style={styles.grid}>
              {list.map((style) => (
                <View key={style.id}>
                  <Touch
                    aria-selected={style.id === spuId}
                    style={[styles.large, style.id === spuId && styles.chosen]}
                    onPress={closing(() => confirmSelect(style.id))}
                  >
                    <ImagePre url={frontOf(style)} resizeMode="contain" style={square(190, 8)} />
                    <Text numberOfLines={5} style={styles.name}>
                      {style.title}
                    </Text>
                    <Marks of={style} />
                  </Touch>
                  <Touch label="查看大图" style={styles.zoom} onPress={() => setPreImg(frontOf(style) ?? '')}>
                    <Icon name="maximize" size={28} color={colors.body} />
                  </Touch>
                </View>
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
      <OnePreview url={preImg} onClose={() => setPreImg('')} />
    </CustomModal>
  );
}

const frame = { borderWidth: 1, borderColor: colors.line, borderRadius: scaleSizeW(12) };

const styles = StyleSheet.create({
  strip: { ...card, gap: scaleSizeW(16), padding: 0, paddingVertical: scaleSizeW(24) },
  inset: { marginHorizontal: scaleSizeW(24) },
  small: { ...frame, ...row, gap: scaleSizeW(12), padding: scaleSizeW(8), paddingRight: scaleSizeW(16) },
  chosen: { borderColor: colors.accent, backgroundColor: colors.accentSoft },
  size: { ...textStyles.value, fontSize: scaleSizeW(24) },
  sheet: { height: scaleSizeW(1140) },
  report: { position: 'absolute', top: 0, left: 0, padding: scaleSizeW(32) },
  link: { ...textStyles.value, color: colors.accent },
  original: { position: 'absolute', top: -scaleSizeW(184), alignSelf: 'center' },
  scroll: { marginTop: scaleSizeW(20) },
  section: { gap: scaleSizeW(20), padding: scaleSizeW(24) },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(16) },
  large: {
    ...frame,
    flexGrow: 1,
    alignItems: 'center',
    gap: scaleSizeW(8),
    width: scaleSizeW(222),
    padding: scaleSizeW(12),
  },
  name: { ...smallText, color: colors.text, textAlign: 'center' },
  zoom: { position: 'absolute', top: scaleSizeW(136), right: 0, padding: scaleSizeW(24) },
});
