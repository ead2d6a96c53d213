/*
 * Loads the staff through enabledStaff, narrows the rows on the device as text is typed, and hands
 * the ticked records back through useHandBack. The ticks are kept as ids apart from the rows, so
 * the shown rows and the chosen members are two separate views of the same loaded list.
 */
import { useState } from 'react';
import type { ScreenProps } from '@/core/navigation/routes';
import { useSelectionSet } from '@/core/useSelectionSet';
import { BottomView } from '@/ui/bottom/BottomView';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import type { StaffRecord } from '../../api';
import { SearchView2 } from '../../list/SearchView';
import { ErpItemView2 } from '../ErpItemView2';
import { enabledStaff } from '../enabledStaff';
import { useHandBack } from '../useHandBack';

/** Chooses any number of the shop's staff; a search hides the others without forgetting who is chosen. */
export default function ErpSelectEmpListPage({ route }: ScreenProps<'ErpSelectEmpListPage'>) {
  const { ids = [], callback } = route.params ?? {};
  const handBack = useHandBack(callback);
  const staff = usePager<StaffRecord>(enabledStaff);
  const chosen = useSelectionSet(ids);
  const [text, setText] = useState('');
  // Name and phone are searched as one string. An empty text is contained in every string, so it
  // shows everybody.
  const shown = staff.rows.filter(({ staff_name, staff_phone }) => `${staff_name}${staff_phone}`.includes(text));
  // Filters all loaded rows and not the shown ones, so ticks hidden by a search still count. The
  // result follows the order of the list, and an id that no row has drops out.
  const members = staff.rows.filter(({ id }) => chosen.has(id));
  return (
    <PageFrame title="选择员工">
      <SearchView2 value={text} placeholder="员工搜索" onChangeText={setText} onTapClear={() => setText('')} />
      <PagedList
        pager={{ ...staff, rows: shown }}
        renderItem={({ item }) => (
          <ErpItemView2 item={item} isChecked={chosen.has(item.id)} onTapCheck={() => chosen.toggleItem(item.id)} />
        )}
      />
      {/* A list that failed to load must not look like an empty choice. */}
      {staff.rows.length > 0 && (
        <BottomView visible msg={`确认选择（${members.length}）`} onTap={() => handBack(members)} />
      )}
    </PageFrame>
  );
}
