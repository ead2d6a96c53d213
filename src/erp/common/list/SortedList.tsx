import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { SortView } from './SortView';

interface GoodsSort {
  name: string;
  sort_type: number;
  sort_rule: number;
}

const newest: GoodsSort = { name: '最新入库', sort_type: 1, sort_rule: 2 };

/** The halves of the strip; `idle` is what one says while the list follows the other. */
const halves: { idle: string; sorts: GoodsSort[] }[] = [
  {
    idle: '入库排序',
    sorts: [
      newest,
      { name: '最早入库', sort_type: 1, sort_rule: 1 },
      { name: '最新创建', sort_type: 4, sort_rule: 2 },
      { name: '最早创建', sort_type: 4, sort_rule: 1 },
    ],
  },
  {
    idle: '价格排序',
    sorts: [
      { name: '零售价从低到高', sort_type: 2, sort_rule: 1 },
      { name: '零售价从高到低', sort_type: 2, sort_rule: 2 },
      { name: '同行价从低到高', sort_type: 3, sort_rule: 1 },
      { name: '同行价从高到低', sort_type: 3, sort_rule: 2 },
    ],
  },
];

/** How a goods list is sorted; `fields` belong into its request. */
export function useGoodsSort() {
  const [chosen, setChosen] = useState(newest);
  const [openHalf, setOpenHalf] = useState(-1);
  const { name, ...fields } = chosen;
  return { chosen, setChosen, openHalf, setOpenHalf, fields, isOpen: openHalf >= 0 };
}

interface SortedListProps {
  sort: ReturnType<typeof useGoodsSort>;
  onSorted: () => void;
  /** The list itself, which the choices lie over. */
  children: ReactNode;
}

/** A goods list under the strip that sorts it by time or by price. */
export function SortedList({ sort, onSorted, children }: SortedListProps) {
  const { chosen, setChosen, openHalf, setOpenHalf } = sort;
  const close = () => setOpenHalf(-1);
  const choose = (next?: GoodsSort) => {
    if (next) setChosen(next);
    close();
    onSorted();
  };
  return (
    <>
      <View style={styles.strip}>
        {halves.map(({ idle, sorts }, half) => {
          const isCurrent = sorts.includes(chosen);
          const isOpen = half === openHalf;
          const color = isCurrent ? colors.accent : colors.caption;
          return (
            <Touch
              key={idle}
              aria-selected={isCurrent}
              aria-expanded={isOpen}
              style={styles.half}
              onPress={() => setOpenHalf(isOpen ? -1 : half)}
            >
              <Text style={[styles.label, { color }]}>{isCurrent ? chosen.name : idle}</Text>
              <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={28} color={color} />
            </Touch>
          );
        })}
      </View>
      <View style={styles.list}>
        {children}
        {halves.map(({ idle, sorts }, half) => (
          <SortView
            key={idle}
            visible={half === openHalf}
            listData={sorts.map(({ name }) => name)}
            sortSel={chosen.name}
            onTapSe={(_, index) => choose(sorts[index])}
            onTapHide={close}
          />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  strip: { height: scaleSizeW(80), flexDirection: 'row', backgroundColor: colors.card },
  half: { flex: 1, flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: scaleSizeW(8) },
  label: { fontSize: scaleSizeW(28) },
  list: { flex: 1 },
});
