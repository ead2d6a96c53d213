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
  /** A further choice between the two sorts, such as the warehouse. */
  middle?: { chosen: string; names: string[]; onChosen: (index: number) => void };
  /** The list itself, which the choices lie over. */
  children: ReactNode;
}

/** A goods list under the strip that sorts it by time or by price. */
export function SortedList({ sort, onSorted, middle, children }: SortedListProps) {
  const { chosen, setChosen, openHalf, setOpenHalf } = sort;
  const close = () => setOpenHalf(-1);
  const parts = halves.map(({ idle, sorts }) => ({
    label: sorts.includes(chosen) ? chosen.name : idle,
    isCurrent: sorts.includes(chosen),
    names: sorts.map(({ name }) => name),
    onChosen(index: number) {
      setChosen(sorts[index] ?? chosen);
      onSorted();
    },
  }));
  if (middle) parts.splice(1, 0, { ...middle, label: middle.chosen, isCurrent: true });
  const open = parts[openHalf];
  return (
    <>
      <View style={styles.strip}>
        {parts.map(({ label, isCurrent }, place) => {
          const isOpen = place === openHalf;
          const color = isCurrent ? colors.accent : colors.caption;
          return (
            <Touch
              key={place}
              aria-selected={isCurrent}
              aria-expanded={isOpen}
              style={styles.half}
              onPress={() => setOpenHalf(isOpen ? -1 : place)}
            >
              <Text numberOfLines={1} style={[styles.label, { color }]}>
                {label}
              </Text>
              <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={28} color={color} />
            </Touch>
          );
        })}
      </View>
      <View style={styles.list}>
        {children}
        <SortView
          visible={Boolean(open)}
          listData={open?.names ?? []}
          sortSel={open?.label ?? ''}
          onTapSe={(_, index) => {
            close();
            open?.onChosen(index);
          }}
          onTapHide={close}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  strip: { height: scaleSizeW(80), flexDirection: 'row', backgroundColor: colors.card },
  half: { flex: 1, flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: scaleSizeW(8) },
  label: { flexShrink: 1, fontSize: scaleSizeW(28) },
  list: { flex: 1 },
});
