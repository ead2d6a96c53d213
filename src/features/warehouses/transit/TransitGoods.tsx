import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Caption, cardStyles } from '@/erp/common/list/cardParts';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { inTransitGoodsList } from '../api';
import { RetailCard, TypeTag } from '../shared/cards';
import type { TransitGoodsRow } from '../types';

interface TransitGoodsProps {
  w_id?: number;
  apply_staff_id?: number;
  /** At the left of the bar; gets the number of goods once it is known. */
  renderNote?: (total?: number) => ReactNode;
  onCountChange?: (total: number) => void;
}

/** The goods that are out of a warehouse, under the switch that sorts them by when they left. */
export function TransitGoods({ w_id, apply_staff_id, renderNote, onCountChange }: TransitGoodsProps) {
  const page = usePage();
  const [isNewestFirst, setIsNewestFirst] = useState(true);
  const pager = usePager<TransitGoodsRow>({
    // Pieces of one item may have been taken out at different times.
    idOf: ({ goods_id, created_at }) => `${goods_id} ${created_at}`,
    ask: (paging) =>
      inTransitGoodsList({
        ...paging,
        w_id,
        apply_staff_id,
        sort_order: isNewestFirst ? 'desc' : 'asc',
        sort_field: 'created_at',
      }),
  });
  useEffect(() => onCountChange?.(pager.total), [onCountChange, pager.total]);

  const onSortChange = () => {
    setIsNewestFirst(!isNewestFirst);
    pager.reload();
  };
  const open = (id: number) => skipPage(page, 'ErpGoodsDetail', { id, delGoods: () => void pager.refresh() });

  return (
    <>
      <View style={styles.bar}>
        {renderNote?.(pager.answered && !pager.hasFailed ? pager.total : undefined)}
        <Touch hitSlop={scaleSizeW(20)} style={cardStyles.end} onPress={onSortChange}>
          <Text style={styles.sort}>{isNewestFirst ? '最新出库' : '最早出库'}</Text>
          <Icon name={isNewestFirst ? 'arrow-down' : 'arrow-up'} size={26} color={colors.accent} />
        </Touch>
      </View>
      <PagedList
        recycles
        pager={pager}
        renderItem={({ item }) => (
          <RetailCard
            goods={item}
            corner={
              <>
                <TypeTag hasPledge type={item.goods_type} />
                <Tag text={String(item.transit_days || '')} tone="accent" />
              </>
            }
            onPress={() => open(item.goods_id)}
          >
            <View style={cardStyles.line}>
              <Caption>申请人：{item.apply_staff?.staff_name}</Caption>
              <Text style={[textStyles.caption, styles.time]}>出库时间：{item.created_at}</Text>
            </View>
          </RetailCard>
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  bar: { ...cardStyles.line, height: scaleSizeW(80), paddingHorizontal: scaleSizeW(32), backgroundColor: colors.card },
  sort: { ...textStyles.caption, color: colors.accent },
  time: { marginLeft: 'auto' },
});
