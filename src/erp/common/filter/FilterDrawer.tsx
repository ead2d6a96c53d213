import { type ComponentRef, type ReactNode, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { Held } from '@/ui/Held';
import { MainButton } from '@/ui/MainButton';
import { useInsets } from '@/ui/page/useInsets';
import { SliderModal } from '@/ui/sheet/SliderModal';
import { barEdge } from '@/ui/styles';
import { toResult, turnedRanges } from './result';
import {
  AwaitedSection,
  ChipSection,
  DateRangeSection,
  QuickDateSection,
  RangeSection,
  type SectionProps,
  StaffSection,
} from './sections';
import type { FilterConfig, FilterDrawerConfigItem, FilterDrawerResult, FilterOption, FilterType } from './types';
import { type FilterListsOptions, useFilterLists } from './useFilterLists';

interface FilterDrawerProps extends Omit<FilterListsOptions, 'config'> {
  visible: boolean;
  config: FilterConfig | null;
  resetSelected: () => void;
  /** Doesn't close the drawer: the owner does. */
  handleConfirm: (result: FilterDrawerResult) => void;
  /** Called at the end of every close, also when the owner closes it. */
  handleCancel: () => void;
  handleReset?: () => void;
  /** Replaces the titles that the sections give their sheets. */
  staffTitle?: string;
}

const kinds: Partial<Record<FilterType, (props: SectionProps) => ReactNode>> = {
  staff: StaffSection,
  inputRange: RangeSection,
  select_time_list: QuickDateSection,
  dateRange: DateRangeSection,
};

/** The conditions of a workbench list, in a drawer; the owner keeps what is chosen. */
export function FilterDrawer(props: FilterDrawerProps) {
  const { visible, selected, setSelected, resetSelected, staffTitle, handleCancel, handleReset } = props;
  const config = props.config ?? [];
  const lists: Partial<Record<FilterType, FilterOption[]>> = useFilterLists({ ...props, config });
  const optionsOf = ({ options, type }: FilterDrawerConfigItem) => options ?? (type && lists[type]);
  const awaited = config.findIndex((item) => item?.isAwaited || (item?.type && item.type in lists && !optionsOf(item)));
  const [quick, setQuick] = useState<Record<string, FilterOption | undefined>>({});
  const [unfolded, setUnfolded] = useState<Record<string, boolean>>({});
  const { top } = useInsets();
  const paddingBottom = useBottomGap();

  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const places = useRef<Record<string, number>>({});
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const unfold = (key: string) => {
    setUnfolded({ ...unfolded, [key]: !unfolded[key] });
    const scroll = () => scroller.current?.scrollTo({ y: (places.current[key] ?? 0) - 30 });
    if (!unfolded[key]) timer.current = setTimeout(scroll, 100);
  };

  const reset = () => {
    resetSelected();
    setQuick({});
    handleReset?.();
  };
  const confirm = () => {
    const turned = turnedRanges(config, selected);
    setSelected(turned);
    props.handleConfirm(toResult(config, { ...selected, ...turned }));
  };

  return (
    <SliderModal visible={visible} onRequestClose={handleCancel}>
      <ScrollView
        ref={scroller}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={{ marginTop: top }}
        contentContainerStyle={styles.sections}
      >
        {config.map((item, place) => {
          if (!item) return null;
          const key = String(item.key);
          const Section = place === awaited ? AwaitedSection : (kinds[item.type ?? 'category'] ?? ChipSection);
          return (
            <Held
              key={key}
              isHeld={awaited >= 0 && place > awaited}
              onLayout={({ nativeEvent }) => {
                places.current[key] = nativeEvent.layout.y;
              }}
            >
              <Section
                item={{
                  ...item,
                  options: optionsOf(item),
                  staffTitle: staffTitle || item.staffTitle,
                }}
                selected={selected}
                setSelected={setSelected}
                isUnfolded={Boolean(unfolded[key])}
                onUnfold={() => unfold(key)}
                quick={quick[key]}
                setQuick={(option) => setQuick({ ...quick, [key]: option })}
              />
            </Held>
          );
        })}
      </ScrollView>
      <View style={[styles.bar, { paddingBottom }]}>
        <MainButton kind="outlined" title="重置" style={styles.button} onPress={reset} />
        <MainButton title="确定" style={styles.button} onPress={confirm} />
      </View>
    </SliderModal>
  );
}

const styles = StyleSheet.create({
  sections: { paddingHorizontal: scaleSizeW(28), paddingBottom: scaleSizeW(40) },
  bar: {
    ...barEdge,
    flexDirection: 'row',
    gap: scaleSizeW(20),
    paddingTop: scaleSizeW(14),
    paddingHorizontal: scaleSizeW(28),
  },
  button: { flex: 1 },
});
