import { type Ref, useImperativeHandle, useState } from 'react';
import { useSetState } from '@/core/useSetState';
import { FilterDrawer } from './FilterDrawer';
import type { FilterConfig, FilterDrawerResult, FilterSelection } from './types';

export interface FilterRef {
  /** Shows what was chosen outside the drawer, such as a tab of the list. */
  setSelected: (partial: FilterSelection) => void;
  /** Renames the sections of people. */
  setEmpTitle: (title: string) => void;
  /** Renames the sections of amounts. */
  setPriceTitle: (title: string) => void;
}

export interface FilterProps {
  ref?: Ref<FilterRef>;
  visible: boolean;
  /** Hears the choices; the owner then hides the drawer. */
  handleConfirm: (result: FilterDrawerResult) => void;
  /** Called at the end of every close and once at the start: it may only hide the drawer. */
  handleCancel: () => void;
  handleReset?: () => void;
  /** What is marked from the start, until a reset. */
  selectData?: FilterSelection;
}

interface FilterOptions {
  /** What is chosen at first and after a reset. */
  start?: FilterSelection;
  boolShopList?: boolean;
  noErpBrand?: boolean;
  staffTitle?: string;
}

const nothing = {};

function Filter({
  ref,
  start = nothing,
  selectData,
  config,
  ...props
}: FilterProps & FilterOptions & { config: FilterConfig }) {
  const [selected, setSelected, , replaceSelected] = useSetState<FilterSelection>({ ...start, ...selectData });
  const [titles, setTitles] = useState<{ staff?: string; inputRange?: string }>({});
  useImperativeHandle(ref, () => ({
    setSelected,
    setEmpTitle: (staff) => setTitles((current) => ({ ...current, staff })),
    setPriceTitle: (inputRange) => setTitles((current) => ({ ...current, inputRange })),
  }));
  return (
    <FilterDrawer
      {...props}
      config={config.map((item) => item && { ...item, title: titles[item.type as 'staff'] ?? item.title })}
      selected={selected}
      setSelected={setSelected}
      resetSelected={() => replaceSelected(start)}
    />
  );
}

/**
 * A list's filter drawer from its sections: `const CustomerFilter = makeFilter([{ title, key, options }, …])`. It keeps
 * the choices while the screen lives. A function gives sections that depend on the properties.
 */
export const makeFilter =
  <P extends object = object>(sections: FilterConfig | ((props: P) => FilterConfig), options?: FilterOptions) =>
  (props: P & FilterProps) => (
    <Filter {...props} {...options} config={typeof sections === 'function' ? sections(props) : sections} />
  );
