/*
 * Shows market prices for the styles suggested for an estimate's photo. One id, that of the chosen
 * style, drives the request for prices, and its answer supplies the title, the related sizes, the
 * grades to choose from and two lists of records. Tapping a candidate or a size changes that id
 * and so loads other prices. The chosen grade narrows the platform's records only; the records of
 * the whole network stay as they are.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { frontOf, type PlatformItem } from '@/core/api';
import { getLevel } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { sizeChoice } from '@/features/recognition/shared/sizeName';
import { useStylePrices } from '@/features/recognition/shared/useStylePrices';
import type { PriceRow } from '@/features/recognition/types';
import { Chip, chipRow } from '@/ui/form/Chip';
import type { IconName } from '@/ui/Icon';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { usePreview } from '@/ui/image/usePreview';
import { layout } from '@/ui/page/layout';
import { RecordView } from '@/ui/page/RecordView';
import { SelectModal } from '@/ui/sheet/SelectModal';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';

/**
 * Icons by a record's `origin`; an origin without an entry gets the gem.
 */
const sources: Record<number, IconName> = { 1: 'aperture', 2: 'circle-play', 103: 'recycle', 104: 'recycle' };

/**
 * Takes fen and shows whole yuan, cut off and not rounded: 12999 fen gives 129 yuan. Less than 100
 * fen, or no price at all, comes to 0 and shows dashes instead of a price of zero.
 */
function RetailPrice({ fen = 0 }) {
  const yuan = Math.trunc(fen / 100);
  return yuan > 0 ? <Price yuan={yuan} /> : <Text style={textStyles.value}>- -</Text>;
}

/** What the styles that the main photo may show fetch on the market. */
export function PriceEstimateAIView({ ai_data }: { ai_data: PlatformItem[] }) {
  // Stays undefined until the user taps something, so that the first candidate is derived on each
  // render and not copied into state. It may also hold the id of a related size that is not among
  // the candidates; then no thumbnail is framed.
  const [chosenId, setChosenId] = useState<number>();
  const [degree, setDegree] = useState<number>();
  const [isChoosing, setIsChoosing] = useState(false);
  // Undefined only when there are no candidates and nothing was chosen; the card then shows its
  // text about no recognised style.
  const spu_id = chosenId ?? ai_data[0]?.id;
  const prices = useStylePrices(spu_id);
  const levels = prices.data?.level ?? [];
  // The records of all levels in one list, in the order of the levels. Without a grade every
  // record stays. Both sides go through `Number`, so a grade that arrives as text still matches.
  // The first record left also supplies the year and price in the line for the chosen grade, so
  // the order matters.
  const platformRows = levels
    .flatMap((level) => level.platform_reference ?? [])
    .filter((row) => !degree || Number(row.degree) === Number(degree));

  // The grade is dropped with the old style, because the grades on offer come from the prices of
  // the style now shown and may not include it.
  function select(id: number) {
    setChosenId(id);
    setDegree(undefined);
  }

  return (
    <View style={layout.card}>
      <SectionTitle
        title="AI 行情参考"
        more={degree ? getLevel(degree) : '选择成色'}
        onMore={levels.length > 0 ? () => setIsChoosing(true) : undefined}
      />
      {spu_id ? (
        <>
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={layout.row}>
            {ai_data.map(({ id, title, ...style }) => (
              <Touch
                key={id}
                label={title}
                style={[styles.candidate, id === spu_id && styles.chosen]}
                onPress={() => select(id)}
              >
                <ImagePre url={frontOf(style)} style={styles.thumbnail} />
              </Touch>
            ))}
          </ScrollView>
          <RecordView isSmall record={prices}>
            {({ detail, sizes = [] }) => (
              <>
                <Text style={textStyles.value}>{detail?.title}</Text>
                {Boolean(detail?.official_price) && (
                  <FactRow label="官方公价" value={<Price kind="plain" fen={detail.official_price} />} />
                )}
                {sizes.length > 0 && (
                  <>
                    <SectionTitle title="关联尺寸" />
                    <View style={chipRow}>
                      {sizes.map((size) => (
                        <Chip
                          key={size.id}
                          text={sizeChoice(size)}
                          isChosen={size.id === spu_id}
                          onPress={() => select(size.id)}
                        />
                      ))}
                    </View>
                  </>
                )}
                {degree !== undefined && (
                  <FactRow
                    label={`${getLevel(degree)} ${platformRows[0]?.year_code?.name ?? ''}`}
                    value={<RetailPrice fen={platformRows[0]?.price} />}
                  />
                )}
                <PriceRows title="平台参考" rows={platformRows.slice(0, 5)} />
                <PriceRows
                  title="全网行情"
                  rows={levels.flatMap((level) => level.the_whole_network ?? []).slice(0, 10)}
                />
              </>
            )}
          </RecordView>
        </>
      ) : (
        <Text style={textStyles.caption}>暂未识别出款式，请以估价师的结果为准</Text>
      )}
      <SelectModal
        visible={isChoosing}
        title="选择成色"
        list={levels.map(({ level }) => ({ id: level, name: getLevel(level) }))}
        id={degree}
        handleConfirm={({ id }) => {
          // Changes only the local filter; the style id stays the same, so the prices already
          // loaded are used again.
          setDegree(id);
          setIsChoosing(false);
        }}
        handleCancel={() => setIsChoosing(false)}
      />
    </View>
  );
}

/**
 * One titled list of records. An empty list keeps its title and adds a note, so the section does
 * not vanish. The date is cut to its first seven characters, which turns a date such as 2024-05-17
 * into 2024-05.
 */
function PriceRows({ title, rows }: { title: string; rows: PriceRow[] }) {
  // Each list has a preview of its own, which pages through the photos of that list alone. Records
  // without a photo are passed as empty strings and not left out: the row's index is used as the
  // starting page, and dropping one would shift those after it.
  const { overlay, showPreview } = usePreview();
  return (
    <>
      <SectionTitle title={title} note={rows.length === 0 ? '暂无记录' : undefined} />
      {rows.map(({ id, origin = 0, goods_pic, year_code, degree, price, entry_time }, index) => (
        <View key={id} style={layout.row}>
          <Icon name={sources[origin] ?? 'gem'} size={36} color={colors.caption} />
          <Touch
            label="查看大图"
            onPress={() =>
              showPreview(
                rows.map((row) => row.goods_pic ?? ''),
                index,
              )
            }
          >
            <ImagePre url={goods_pic} style={styles.thumbnail} />
          </Touch>
          <View style={layout.column}>
            <YearLine code={year_code} />
            <Text style={textStyles.label}>{getLevel(degree)}</Text>
          </View>
          <View style={styles.end}>
            <Text style={textStyles.caption}>零售行情价</Text>
            <RetailPrice fen={price} />
            <Text style={textStyles.caption}>{entry_time?.slice(0, 7)}</Text>
          </View>
        </View>
      ))}
      {overlay}
    </>
  );
}

/** The maker's code for a year, and that year. Most makers have no code but the year itself, which stands once. */
function YearLine({ code }: { code: PriceRow['year_code'] }) {
  // A code named "2019" for the year 2019 gives only "2019年", since the year's text already starts
  // with it. A code "Y" for 2020 gives "Y 2020年". Without a year the dashes take its place, and a
  // code is still shown before them.
  const year = code?.year ? `${code.year}年` : '--';
  const hasCode = code?.name && !year.startsWith(code.name);
  return (
    <Text style={textStyles.caption}>
      {hasCode && <Text style={layout.link}>{code.name} </Text>}
      {year}
    </Text>
  );
}

/**
 * Candidates carry a border of the same width whether chosen or not. Choosing one changes only its
 * colour, so the row of thumbnails does not shift.
 */
const styles = StyleSheet.create({
  candidate: {
    padding: scaleSizeW(4),
    borderWidth: scaleSizeW(3),
    borderColor: colors.card,
    borderRadius: scaleSizeW(18),
  },
  chosen: { borderColor: colors.accent },
  thumbnail: { width: scaleSizeW(108), height: scaleSizeW(108), borderRadius: scaleSizeW(12) },
  end: { alignItems: 'flex-end' },
});
