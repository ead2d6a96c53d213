/*
 * Shows one filter at a time: a tab in a row, and a panel that drops down with that filter's
 * options. The panel works on a draft, a state that starts from the caller's selection. Taps and
 * the reset go through the helpers of `selection` and change that draft alone, and the confirm
 * button hands the whole draft back. `DownPanel` knows nothing of filters: it takes a loaded
 * record and a function that draws its data, and keeps the buttons outside the scrolled part.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Overlay } from '@/ui/dialog/Overlay';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { Below } from '@/ui/page/Below';
import { RecordView } from '@/ui/page/RecordView';
import type { LoadedRecord } from '@/ui/page/useRecord';
import { row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { AttributeOption } from '../types';
import { type FilterName, filters, labelOf, onTapItem, type PriceFilterSelection, without } from './selection';
import { useConfirmTitle, useOptions } from './useOptions';

/** A tab that opens a panel under its row; it shows what is chosen there. */
export function FilterTab({
  text,
  isSet,
  isOpen,
  onPress,
}: {
  text: string;
  isSet: boolean;
  isOpen: boolean;
  onPress: () => void;
}) {
  // Open and set share the accent colour, while the soft background follows `isSet` alone, so an
  // open tab with nothing chosen still differs from one with a choice.
  const color = isSet || isOpen ? colors.accent : colors.body;
  return (
    <Touch aria-expanded={isOpen} hitSlop={scaleSizeW(10)} style={[styles.tab, isSet && styles.set]} onPress={onPress}>
      <Text numberOfLines={1} style={[styles.tabText, { color }]}>
        {text}
      </Text>
      <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={26} color={color} />
    </Touch>
  );
}

/**
 * `T` is what the record loads, and `children` draws it, so a panel can show something other than
 * a list of options.
 */
interface DownPanelProps<T> {
  options: LoadedRecord<T>;
  confirmTitle?: string;
  onReset: () => void;
  /**
   * Carries no value: the owner holds the draft and reads it when this is called.
   */
  onConfirm: () => void;
  onClose: () => void;
  children: (options: T) => ReactNode;
}

/** Hangs from the top of the view that it stands in and dims the rest of it. */
export const DownPanel = <T,>({ options, confirmTitle = '确定', children, ...owner }: DownPanelProps<T>) => (
  <Overlay onClose={owner.onClose}>
    <View style={styles.panel}>
      <ScrollView>
        <RecordView isSmall record={options}>
          {children}
        </RecordView>
      </ScrollView>
      <Below parts={[options]}>
        <View style={styles.buttons}>
          <MainButton kind="outlined" title="重置" style={styles.button} onPress={owner.onReset} />
          <MainButton title={confirmTitle} style={styles.button} onPress={owner.onConfirm} />
        </View>
      </Below>
    </View>
  </Overlay>
);

interface DownFilterProps {
  name: FilterName;
  /**
   * Read once, as the first value of the draft. A later change of this prop does not reach a panel
   * that is already mounted, so another selection needs a new mount.
   */
  selectParams: PriceFilterSelection;
  /**
   * Gets the whole selection and not just the options of `name`, since choosing another brand also
   * drops the series and style under it.
   */
  handleConfirm: (selection: PriceFilterSelection) => void;
  handleClose: () => void;
}

/** The options of one filter; nothing changes for the list until they are confirmed. */
export function DownFilter({ name, selectParams, handleConfirm, handleClose }: DownFilterProps) {
  const [selection, setSelection] = useState(selectParams);
  // The request depends on what is chosen above `name`, while a tap changes `name` and what lies
  // below it. So taps in the panel do not ask for its list again.
  const options = useOptions(name, selection);
  // Updates from `current`, so two quick taps on a multiple choice both count. With `keepsSeries`,
  // a second tap on the chosen brand turns brand, series and style into series and style; a tap on
  // another brand still drops both.
  const tap = (option: AttributeOption) =>
    setSelection((current) => onTapItem(current, name, option, { keepsSeries: true }));
  // Resetting the brand takes its series and style off too, unlike a second tap on it, and in the
  // category panel it changes nothing, because `without` keeps the category. The panel stays open
  // after a reset. `useConfirmTitle` is a hook called inside the markup, so it must stay outside
  // any condition.
  return (
    <DownPanel
      options={options}
      confirmTitle={useConfirmTitle(selection)}
      onReset={() => setSelection(without(selection, name))}
      onConfirm={() => handleConfirm(selection)}
      onClose={handleClose}
    >
      {(list) => (
        <View style={styles.options}>
          {list.length === 0 && <Text style={textStyles.caption}>暂无选项</Text>}
          {list.map((option) => (
            <OptionRow
              key={option.id}
              name={name}
              option={option}
              isChosen={Boolean(selection[name]?.some(({ id }) => String(id) === String(option.id)))}
              onTap={tap}
            />
          ))}
        </View>
      )}
    </DownPanel>
  );
}

interface OptionRowProps {
  name: FilterName;
  option: AttributeOption;
  isChosen: boolean;
  /** The same function at each drawing, so that a tap among a thousand brands draws only what it changes. */
  onTap: (option: AttributeOption) => void;
}

/**
 * The role follows `isMulti`, yet a chosen "radio" can be tapped off again, except for the
 * category, where `onTapItem` returns the selection as it was.
 */
const OptionRow = ({ name, option, isChosen, onTap }: OptionRowProps) => (
  <Touch
    accessibilityRole={filters[name].isMulti ? 'checkbox' : 'radio'}
    aria-checked={isChosen}
    style={[styles.option, (name === 'brand' || name === 'style') && styles.wide]}
    onPress={() => onTap(option)}
  >
    {isChosen && <Icon name="check" size={28} color={colors.accent} />}
    <Text numberOfLines={1} style={[styles.name, isChosen && { color: colors.accent }]}>
      {labelOf(name, option)}
    </Text>
  </Touch>
);

/**
 * Order matters where styles are combined: `set` comes after `tab` and `wide` after `option`, so
 * the later background and width win. Three options at 33.3% make 99.9% and fit in a row; at 33.4%
 * they would make 100.2% and the third would wrap.
 */
const styles = StyleSheet.create({
  tab: {
    ...row,
    justifyContent: 'center',
    gap: scaleSizeW(4),
    height: scaleSizeW(60),
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(30),
    backgroundColor: colors.field,
  },
  set: { backgroundColor: colors.accentSoft },
  tabText: { flexShrink: 1, fontSize: scaleSizeW(26) },
  panel: {
    maxHeight: '80%',
    borderBottomLeftRadius: scaleSizeW(24),
    borderBottomRightRadius: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  buttons: { ...row, gap: scaleSizeW(24), padding: scaleSizeW(24) },
  button: { flex: 1 },
  options: { ...row, flexWrap: 'wrap', paddingHorizontal: scaleSizeW(32) },
  option: { ...row, gap: scaleSizeW(8), width: '33.3%', height: scaleSizeW(80), paddingRight: scaleSizeW(12) },
  wide: { width: '50%' },
  name: { ...textStyles.label, flexShrink: 1, fontSize: scaleSizeW(26), fontWeight: '600' },
});
