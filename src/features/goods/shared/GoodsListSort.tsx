/*
 * Draws a bar of sort groups over a list, and lays the choices of the open group over that list.
 * It keeps no state: the current sort, the open group and the price flag come in as props, and
 * taps go back through callbacks. The buttons for prices and layout appear only if their callbacks
 * are given.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { SortView } from '@/erp/common/list/SortView';
import { Icon, type IconName } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { SortGroup } from '../list/sorts';
import type { GoodsSortCode } from '../types';

interface GoodsListSortProps {
  groups: SortGroup[];
  /**
   * Must be the same object as the one in `groups`, since a group finds it with `includes`, which
   * compares objects by identity.
   */
  sortData: GoodsSortCode;
  /**
   * Undefined means that no choices are shown. Compared by identity too, to pick the button whose
   * arrow points up.
   */
  openGroup?: SortGroup;
  /**
   * Called without a group to close the choices. A tap on the open group's button passes that
   * group again, so whether this closes it is up to the owner.
   */
  setOpenGroup: (group?: SortGroup) => void;
  onSortSubmit: (sort: GoodsSortCode) => void;
  hidePrice: boolean;
  /** Without it the bar has no "价格隐藏". */
  toggleHidePrice?: () => void;
  /** What that button says instead. */
  hideText?: string;
  /**
   * Left out, the bar has no layout button, as when a screen fixes the look of its rows.
   */
  onSwitchLayout?: () => void;
  /** The list, which the choices lie over. */
  children: ReactNode;
}

/** The bar over a goods list that sorts it, hides its prices and changes its layout. */
export function GoodsListSort({ groups, sortData, openGroup, setOpenGroup, hidePrice, ...props }: GoodsListSortProps) {
  // Empty while no group is open. A chosen index is looked up here, and one without an entry
  // submits the current sort again.
  const sorts = openGroup?.sorts ?? [];
  // The buttons are spread evenly only if there are two or more groups and no price button;
  // otherwise the first and last sit at the edges.
  return (
    <>
      <View style={[styles.bar, groups.length > 1 && !props.toggleHidePrice && styles.halves]}>
        {groups.map((group) => {
          // The group that holds the current sort shows that sort's title in blue. With the second
          // sort of the first group current, the first button bears that sort's title and the
          // others keep their group titles.
          const isCurrent = group.sorts.includes(sortData);
          return (
            <BarButton
              key={group.title}
              text={isCurrent ? sortData.title : group.title}
              icon={group === openGroup ? 'chevron-up' : 'chevron-down'}
              isOn={isCurrent}
              onPress={() => setOpenGroup(group)}
            />
          );
        })}
        {props.toggleHidePrice && (
          <BarButton
            text={props.hideText ?? '价格隐藏'}
            icon={hidePrice ? 'eye-off' : 'eye'}
            isOn={hidePrice}
            onPress={props.toggleHidePrice}
          />
        )}
        {props.onSwitchLayout && <BarButton text="切换布局" icon="layout-grid" onPress={props.onSwitchLayout} />}
      </View>
      <View style={styles.list}>
        {props.children}
        <SortView
          visible={Boolean(openGroup)}
          dim="rgba(0,0,0,0.2)"
          listData={sorts.map(({ title }) => title)}
          sortSel={sortData.title}
          onTapSe={(_, index) => props.onSortSubmit(sorts[index] ?? sortData)}
          onTapHide={() => setOpenGroup(undefined)}
        />
      </View>
    </>
  );
}

interface BarButtonProps {
  text: string;
  icon: IconName;
  /**
   * Left out, it counts as false, so the button is reported as not selected instead of having no
   * state.
   */
  isOn?: boolean;
  onPress: () => void;
}

function BarButton({ text, icon, isOn = false, onPress }: BarButtonProps) {
  // Text and icon take the same colour, which is why it is worked out here and not in the styles.
  const color = isOn ? '#1989FA' : '#666F83';
  return (
    <Touch aria-selected={isOn} style={styles.button} onPress={onPress}>
      <Text style={[styles.text, { color }]}>{text}</Text>
      <Icon name={icon} size={26} color={color} />
    </Touch>
  );
}

/**
 * `halves` comes after `bar` in the style array, so its `justifyContent` replaces the one there.
 */
const styles = StyleSheet.create({
  bar: {
    height: scaleSizeW(88),
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: scaleSizeW(16),
    backgroundColor: colors.card,
  },
  button: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(6), paddingHorizontal: scaleSizeW(12) },
  text: { fontSize: scaleSizeW(24) },
  halves: { justifyContent: 'space-around' },
  list: { flex: 1 },
});
