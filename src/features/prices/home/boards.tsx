import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CatalogueEntry } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { scaleSizeW } from '@/core/screen';
import { getCheckBrand } from '@/features/inbound/api';
import { Chip } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { useRecord } from '@/ui/page/useRecord';
import { row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Strip } from '@/ui/tabs/Strip';
import { colors } from '@/ui/theme';
import { LineTab } from '../cards/LineTab';

interface PriceBoard {
  type: number;
  name: string;
  category_id: number;
  isNew?: boolean;
  /** What its rows tell the price detail; without it they don't open. */
  path?: number;
}

export const bagBoard: PriceBoard = { type: 1, name: '箱包榜', category_id: categoryIds.bags, path: 6 };
export const watchBoard: PriceBoard = {
  type: 6,
  name: '腕表榜',
  category_id: categoryIds.watches,
  isNew: true,
  path: 17,
};
export const releaseBoard: PriceBoard = { type: 4, name: '新品榜', category_id: categoryIds.bags, path: 9 };

const tabs: PriceBoard[] = [
  bagBoard,
  { type: 8, name: '鞋靴榜', category_id: categoryIds.shoes, isNew: true, path: 19 },
  { type: 7, name: '首饰榜', category_id: categoryIds.jewellery, isNew: true, path: 18 },
  watchBoard,
  { type: 2, name: '涨幅榜', category_id: categoryIds.bags, path: 7 },
  { type: 3, name: '跌幅榜', category_id: categoryIds.bags, path: 8 },
  releaseBoard,
  { type: 5, name: '滞销榜', category_id: categoryIds.bags },
];

export const boardExplanations = [
  {
    key: '箱包、腕表、首饰、鞋靴榜',
    value: '热度指数：根据近一个月内各商品在市场交易活跃情况综合计算得出。榜单根据热度指数由大到小排序',
  },
  { key: '涨幅榜', value: '根据商品近一个月行情均价涨幅由大到小排序' },
  { key: '跌幅榜', value: '根据商品近一个月行情均价跌幅由大到小排序' },
  { key: '新品榜', value: '收录各品牌近期发布新品，按照发布时间由近到远排序' },
  { key: '滞销榜', value: '滞销指数：根据各商品的成交与库存周转时间等数据综合计算得出。榜单根据滞销指数由大到小排序' },
];

export interface BoardChoice {
  board: PriceBoard;
  /** 0: all brands. */
  brand_id: number;
}

type Brand = CatalogueEntry & { english_brand_name?: string };

/** The brands of a board's category. They stay known, as a switch that fails leads back to the board before. */
export function useBrands(category_id: number) {
  const [known, setKnown] = useState<Record<number, Brand[]>>({});
  const record = useRecord({
    ask: () => getCheckBrand({ page: 1, per_page: 1000, category_id }),
    of: [category_id],
    focus: true,
    isQuiet: true,
  });
  const list = record.data?.data;
  if (list && list !== known[category_id]) setKnown({ ...known, [category_id]: list });
  return { list: known[category_id], reload: record.reload };
}

interface BoardBlockProps extends BoardChoice {
  brands?: Brand[];
  onChoose: (choice: Partial<BoardChoice>) => void;
  onExplain: () => void;
}

/** The boards, and the brands of the one that is shown. */
export function BoardBlock({ board, brand_id, brands = [], onChoose, onExplain }: BoardBlockProps) {
  const brandList: Brand[] = [{ id: 0, name: '总榜' }, ...brands];
  return (
    <View style={styles.block}>
      <View style={row}>
        <View style={styles.boards}>
          <Strip gap={40} chosen={tabs.indexOf(board)}>
            {tabs.map((tab) => (
              <LineTab
                key={tab.type}
                name={tab.name}
                isNew={tab.isNew}
                isChosen={tab === board}
                onPress={() => tab !== board && onChoose({ board: tab, brand_id: 0 })}
              />
            ))}
          </Strip>
        </View>
        <Touch label="榜单说明" style={styles.explain} onPress={onExplain}>
          <Icon name="circle-question-mark" size={34} color={colors.caption} />
        </Touch>
      </View>
      <Strip chosen={brandList.findIndex(({ id }) => id === brand_id)}>
        {brandList.map(({ id, name, english_brand_name }) => (
          <Chip
            key={id}
            role="radio"
            text={english_brand_name || name}
            isChosen={id === brand_id}
            onPress={() => id !== brand_id && onChoose({ brand_id: id })}
          />
        ))}
      </Strip>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: scaleSizeW(8), paddingBottom: scaleSizeW(16), backgroundColor: colors.card },
  boards: { flex: 1 },
  explain: { padding: scaleSizeW(24) },
});
