/*
 * Draws the side drawers that list several filters at once, inside the frame that `RightMask`
 * gives. The selection belongs to the owner: each tap runs through `onTapItem` and goes out by
 * `onChange` at once, before any confirmation. `FilterDrawer` itself keeps the options brought
 * back from the catalogue page and a note of which sections have settled. Each `SelectView` loads
 * its own options and reports when they are there, and the sections after the first unsettled one
 * are held until then.
 */
import { pickBy } from 'es-toolkit/object/pickBy';
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Chip, chipRow } from '@/ui/form/Chip';
import { Held } from '@/ui/Held';
import { Icon } from '@/ui/Icon';
import { RecordView } from '@/ui/page/RecordView';
import { isSettled } from '@/ui/page/useRecord';
import { row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { useLatest } from '@/ui/useLatest';
import type { AttributeOption } from '../types';
import { drawerChip, RightMask } from './RightMask';
import {
  type FilterName,
  filters,
  filtersOf,
  idOf,
  labelOf,
  nameOf,
  onTapItem,
  type PriceFilterSelection,
  toFront,
} from './selection';
import { useConfirmTitle, useOptions } from './useOptions';

/**
 * Both the number of chips in a folded section and the number of series asked for, so changing it
 * also changes the request.
 */
const shortList = 6;

interface DrawerProps {
  visible: boolean;
  selection: PriceFilterSelection;
  onChange: (selection: PriceFilterSelection) => void;
  /**
   * Carries no selection, because the owner already has it from `onChange`.
   */
  handleConfirm: () => void;
  handleClose: () => void;
}

/** The filters of the keyword search, which may also go through all categories. */
export const AttributeFilterMask = (props: DrawerProps) => (
  <FilterDrawer
    {...props}
    cleared={{}}
    sections={filtersOf(props.selection, [categoryIds.clothes, categoryIds.accessories])}
  />
);

/** All filters of the filtered search at once, with the count of what they would find. */
export function RightFilter(props: DrawerProps) {
  // A shut drawer asks for no count, though the selection may go on changing behind it.
  const confirmTitle = useConfirmTitle(props.selection, props.visible);
  return (
    <FilterDrawer
      {...props}
      confirmsBeside
      confirmTitle={confirmTitle}
      cleared={{ category: props.selection.category }}
      sections={filtersOf(props.selection)}
    />
  );
}

/**
 * Holds one option per filter; just brand and series are ever written, by `pick`.
 */
type Picked = Partial<Record<FilterName, AttributeOption>>;

interface FilterDrawerProps extends DrawerProps {
  sections: FilterName[];
  /** What "重置" leaves. */
  cleared: PriceFilterSelection;
  confirmTitle?: string;
  confirmsBeside?: boolean;
}

function FilterDrawer({ visible, selection, onChange, sections, cleared, ...mask }: FilterDrawerProps) {
  const page = usePage();
  // While the catalogue page is open the mask is told that it is not visible. Its `report` then
  // returns early, so this slide shut does not reach the owner as a close by the user.
  const [isPicking, setIsPicking] = useState(false);
  // A picked option may be missing from the loaded list, so it is kept here to be shown in front.
  const [picked, setPicked] = useState<Picked>({});
  const [known, setKnown] = useState<Partial<Record<FilterName, boolean>>>({});
  // A name without an entry counts as unsettled. With category and brand known and series not,
  // series is awaited: it is not held itself, but the sections after it are.
  const awaited = sections.find((name) => !known[name]);
  // While the drawer was shut, the screen's tabs may have changed what a pick belonged to.
  const [wasVisible, setWasVisible] = useState(visible);
  // State is set while drawing, which React allows because the condition ends it: the next pass
  // finds both values equal. On opening, a pick survives if it is still the first chosen option of
  // its filter. A picked brand 9999 goes when the selection now has brand 12 or none.
  if (wasVisible !== visible) {
    setWasVisible(visible);
    if (visible) setPicked(pickBy(picked, (option, name) => Number(option?.id) === idOf(selection, name)));
  }

  // A picked brand stays on offer though it is no longer chosen; a picked series goes with the
  // brand it came under.
  function reset() {
    setPicked(({ brand }) => ({ brand }));
    onChange(cleared);
  }

  // Categories are compared by reference. That works because `onTapItem` returns the same
  // selection for the category already chosen and keeps its array in the other cases. A new
  // category drops both picks, a tap on a brand just the series.
  function tap(name: FilterName, option: AttributeOption) {
    const next = onTapItem(selection, name, option);
    if (next.category !== selection.category) setPicked({});
    else if (name === 'brand') setPicked(({ brand }) => ({ brand }));
    onChange(next);
  }

  // The guard keeps a second tap from opening the page twice.
  function pick(name: 'brand' | 'series') {
    if (isPicking) return;
    setIsPicking(true);
    const picker = {
      c_id: idOf(selection, 'category'),
      // Brings the drawer back; `callBack` alone leaves it hidden.
      close: () => setIsPicking(false),
      // Both updates of the picks work on the queued value. Picking brand B over brand A and
      // series S gives A alone after `tap`, then B; spreading the outer `picked` instead would
      // bring S back.
      callBack(_: number, option: AttributeOption) {
        tap(name, option);
        setPicked((before) => ({ ...before, [name]: option }));
      },
    };
    // A series is looked up under the chosen brand, whose id is undefined when no brand is set.
    openPage(
      page,
      'selectGoodsCat',
      name === 'brand' ? { ...picker, type: 4 } : { ...picker, type: 5, id: idOf(selection, 'brand') },
    );
  }

  // The key holds the category's id, so a new category mounts the other sections afresh, folded
  // and unsettled until their options come. The category's own key stays the same, so that section
  // keeps its state.
  return (
    <RightMask {...mask} visible={visible && !isPicking} handleReset={reset}>
      {sections.map((name, place) => (
        <SelectView
          key={`${name} ${name === 'category' || idOf(selection, 'category')}`}
          name={name}
          selection={selection}
          picked={picked[name]}
          onTap={(option) => tap(name, option)}
          onPick={name === 'brand' || name === 'series' ? () => pick(name) : undefined}
          isHeld={awaited !== undefined && place > sections.indexOf(awaited)}
          onKnown={(isKnown) => setKnown((before) => ({ ...before, [name]: isKnown }))}
        />
      ))}
    </RightMask>
  );
}

interface SelectViewProps {
  name: FilterName;
  selection: PriceFilterSelection;
  picked?: AttributeOption;
  onTap: (option: AttributeOption) => void;
  /** Opens the whole catalogue. */
  onPick?: () => void;
  /** While options above are on their way. */
  isHeld: boolean;
  onKnown: (isKnown: boolean) => void;
}

function SelectView({ name, selection, picked, onTap, onPick, isHeld, onKnown }: SelectViewProps) {
  const { title } = filters[name];
  // The category section starts unfolded and shows all its options.
  const [isExpanded, setIsExpanded] = useState(name === 'category');
  const options = useOptions(name, selection, shortList);
  const isKnown = isSettled(options);
  // Lets the effect call the newest `onKnown` while depending on `isKnown` alone. A layout effect
  // tells the drawer before the screen is painted, so the sections below do not flash as ready.
  const tell = useEffectEvent(onKnown);
  useLayoutEffect(() => tell(isKnown), [isKnown]);
  // With 999 brands loaded and a pick that is not among them, the list becomes the pick and the
  // first 8. A pick that is among them just moves to the front and the length stays.
  const list = toFront(options.data ?? [], picked, name === 'brand' ? 9 : shortList);
  const chosen = selection[name];
  // A brand section can unfold even with few brands, because its link to the catalogue shows only
  // when unfolded.
  const canExpand = list.length > shortList || name === 'brand';
  // Six series were asked for at most, so exactly six may mean more. The loaded data is counted
  // and not `list`, since five loaded series and one pick would also make six.
  const hasMore = name === 'series' ? options.data?.length === shortList : isExpanded;
  // The chips keep one function while it reads the newest `onTap` at the moment of the tap;
  // otherwise a chip could act on an old selection.
  const latest = useLatest(onTap);
  const tapOption = (option: AttributeOption) => latest.current(option);
  return (
    <Held isHeld={isHeld} style={styles.section}>
      <Touch
        label={`${title}选项`}
        disabled={!canExpand}
        hitSlop={scaleSizeW(16)}
        style={styles.head}
        onPress={() => setIsExpanded(!isExpanded)}
      >
        <Text style={styles.title}>{title}</Text>
        <Text numberOfLines={1} style={styles.chosen}>
          {name === 'isDiamond' ? '' : nameOf(chosen)}
        </Text>
        {canExpand && <Icon name={isExpanded ? 'chevron-up' : 'chevron-down'} size={32} color={colors.caption} />}
      </Touch>
      <RecordView isSmall record={options} waiting={<Text style={styles.waiting}>加载中</Text>}>
        <View style={chipRow}>
          {list.slice(0, isExpanded ? undefined : shortList).map((option) => (
            <OptionChip
              key={option.id}
              name={name}
              option={option}
              isChosen={Boolean(chosen?.some(({ id }) => id === option.id))}
              onTap={tapOption}
            />
          ))}
        </View>
      </RecordView>
      {onPick && hasMore && (
        <Touch hitSlop={scaleSizeW(16)} onPress={onPick}>
          <Text style={styles.link}>全部{title}</Text>
        </Touch>
      )}
    </Held>
  );
}

interface OptionChipProps {
  name: FilterName;
  option: AttributeOption;
  isChosen: boolean;
  /** The same function at each drawing, so that a tap among a thousand brands draws only what it changes. */
  onTap: (option: AttributeOption) => void;
}

/**
 * An empty Chinese name falls back to the label too, because of `||`.
 */
const OptionChip = ({ name, option, isChosen, onTap }: OptionChipProps) => (
  <Chip
    role={filters[name].isMulti ? 'checkbox' : 'radio'}
    text={option.chinese_brand_name || labelOf(name, option)}
    isChosen={isChosen}
    style={drawerChip}
    onPress={() => onTap(option)}
  />
);

const styles = StyleSheet.create({
  section: { gap: scaleSizeW(20) },
  head: { ...row, gap: scaleSizeW(12) },
  title: { ...textStyles.value, flex: 1, fontWeight: 'bold' },
  chosen: { ...textStyles.caption, maxWidth: scaleSizeW(350), color: colors.accent },
  // Two rows of options.
  waiting: { ...textStyles.caption, height: scaleSizeW(144), lineHeight: scaleSizeW(64) },
  link: { ...textStyles.value, color: colors.accent, textAlign: 'center' },
});
