import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip, chipRow } from '@/ui/form/Chip';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { textStyles } from '@/ui/theme';
import type { FilterItem, FilterSection, GoodsFilter } from './types';

const folded = 5;

/** The items of a section that starts folded: a long list ends in "查看更多". */
export const withMore = (list: FilterItem[]): FilterItem[] =>
  list.length > folded ? [...list, { id: -1, name: '查看更多', more: true }] : list;

/** The sections after a tap: one choice in each, which a second tap takes back. */
export const afterTap = (data: FilterSection[], { key }: FilterSection, item: FilterItem) =>
  data.map((section) => {
    if (section.key !== key) return section;
    if (item.more) return { ...section, all: !section.all };
    return { ...section, list: section.list.map((one) => ({ ...one, selected: one.id === item.id && !one.selected })) };
  });

const filterOf = (data: FilterSection[]): GoodsFilter =>
  Object.fromEntries(data.flatMap(({ key, list }) => list.filter((item) => item.selected).map(({ id }) => [key, id])));

interface GoodsFilterViewProps {
  visible: boolean;
  data: FilterSection[];
  chooseItem: (section: FilterSection, item: FilterItem) => void;
  doneAction: (filter: GoodsFilter) => void;
  /** Called at the end of every close, also after a choice, so it may only hide the panel. */
  closeAction: () => void;
  /** Gets the sections with nothing chosen. */
  resetAction: (data: FilterSection[]) => void;
}

/** A panel from below that narrows a goods list by category, brand and grade; its owner holds the sections. */
export function GoodsFilterView({ visible, data, chooseItem, doneAction, ...props }: GoodsFilterViewProps) {
  const reset = () =>
    props.resetAction(
      data.map((section) => ({ ...section, list: section.list.map((item) => ({ ...item, selected: false })) })),
    );
  return (
    <CustomModal visible={visible} title="筛选" showClose clickMaskClose onRequestClose={props.closeAction}>
      <ScrollView style={styles.body} contentContainerStyle={styles.sections}>
        {data.map((section) => (
          <View key={section.key} style={styles.section}>
            <Text style={textStyles.label}>{section.name}</Text>
            <View style={chipRow}>
              {section.list
                .filter((item, place) => section.all || place < folded || item.more || item.selected)
                .map((item) => (
                  <Chip
                    key={item.id}
                    role={item.more ? 'button' : 'radio'}
                    text={item.more && section.all ? '收起' : item.name}
                    isChosen={item.selected}
                    style={styles.chip}
                    onPress={() => chooseItem(section, item)}
                  />
                ))}
            </View>
          </View>
        ))}
      </ScrollView>
      <BottomBar style={styles.bar}>
        <MainButton style={styles.button} kind="outlined" title="重置" onPress={reset} />
        <MainButton style={styles.button} title="确定" onPress={() => doneAction(filterOf(data))} />
      </BottomBar>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: scaleSizeW(20) },
  button: { flex: 1 },
  body: { maxHeight: scaleSizeW(900) },
  sections: { gap: scaleSizeW(32), padding: scaleSizeW(32) },
  section: { gap: scaleSizeW(16) },
  chip: { width: scaleSizeW(216) },
});
