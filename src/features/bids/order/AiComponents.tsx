/*
 * Shows reference prices for the style recognised on an item's photo, or a short notice while no
 * style is known. A style id starts two requests that load as one record: one half feeds the offer
 * rows, the other holds buy-back prices keyed by grade. Tapping a grade chip only changes which of
 * the loaded prices is shown, so it causes no new request. The offer rows stay the same whichever
 * grade is chosen.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getLevel } from '@/core/format/price';
import { GoodClassArray } from '@/core/grades';
import { together } from '@/core/request/together';
import { scaleSizeW } from '@/core/screen';
import { getAiSummary, getPriceData } from '@/features/prices/api';
import { Chip, chipRow } from '@/ui/form/Chip';
import { layout } from '@/ui/page/layout';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { textStyles } from '@/ui/theme';

interface AiComponentsProps {
  style?: { id: number; title?: string } | null;
  degree: number;
  /** Looks for other styles that the photo may show. */
  onSearch?: () => void;
}

/** What shops pay for the recognised style in each grade, and what it is offered for. */
export function AiComponents({ style, degree, onSearch }: AiComponentsProps) {
  // A missing style and an id of 0 count alike below: nothing is asked and the notice is shown.
  const id = style?.id;
  // Stays undefined until a chip is tapped, so that the item's own grade applies first. A tap is
  // not undone when `style` or `degree` changes.
  const [tapped, setTapped] = useState<number>();
  // A tapped grade wins, then the item's `degree` if GoodClassArray has it, else 1000. `Number`
  // lets a degree that arrives as '5' at run time still match the id 5.
  const grade = tapped ?? GoodClassArray.find((one) => one.id === Number(degree))?.id ?? 1000;
  // The order of the two requests matters, as the render function below takes the offers first and
  // the grade prices second.
  const summary = useRecord({
    ask: id
      ? () =>
          together(
            getPriceData({ page: 1, per_page: 10, spu_id: id, sort_type: 3, transaction_status: 2 }),
            getAiSummary({ item_id: id }),
          )
      : undefined,
    of: [id],
  });
  // A maximum price that is missing or 0 shows 暂无 in place of the whole range. Ten offers are
  // asked for, but at most five are listed.
  return (
    <View style={layout.card}>
      <SectionTitle title="AI 参考价" more="相似款式" onMore={onSearch} />
      {id ? (
        <RecordView isSmall record={summary}>
          {([offers, { recycle_price_each_degree: prices } = {}]) => (
            <>
              <Text style={textStyles.value}>{style.title}</Text>
              <View style={chipRow}>
                {GoodClassArray.map((one) => (
                  <Chip
                    key={one.id}
                    role="radio"
                    text={one.name}
                    isChosen={one.id === grade}
                    style={styles.grade}
                    onPress={() => setTapped(one.id)}
                  />
                ))}
              </View>
              <View style={layout.row}>
                <Text style={textStyles.label}>回收参考</Text>
                {prices?.[grade]?.max_recycle_price ? (
                  <>
                    <Price fen={prices[grade].min_recycle_price} />
                    <Text style={textStyles.caption}>~</Text>
                    <Price fen={prices[grade].max_recycle_price} />
                  </>
                ) : (
                  <Text style={textStyles.caption}>暂无</Text>
                )}
              </View>
              {Boolean(offers.data?.length) && <Text style={textStyles.label}>共享仓报价</Text>}
              {offers.data?.slice(0, 5).map((offer, index) => (
                <FactRow
                  key={index}
                  label={`${offer.entry_time?.slice(0, 10) ?? ''} · ${getLevel(offer.degree)}`}
                  value={<Price kind="plain" size={28} fen={offer.price} />}
                />
              ))}
            </>
          )}
        </RecordView>
      ) : (
        <Text style={textStyles.caption}>暂未识别出款式</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ grade: { width: scaleSizeW(206) } });
