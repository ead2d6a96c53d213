import { sortBy } from 'es-toolkit/array/sortBy';
import { StyleSheet, Text } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import type { StaffRecord } from '@/erp/common/api';
import { askStaff } from '@/erp/common/catalogue/requests';
import { StaffCard } from '@/erp/common/catalogue/rows';
import { useSearchedRows } from '@/erp/common/catalogue/useSearchedRows';
import { SearchView5 } from '@/erp/common/list/SearchView';
import { AddButton } from '@/erp/common/pick/AddButton';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { Icon } from '@/ui/Icon';
import { EmptyUi } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { DraggableGrid, GridScroll } from '@/ui/picker/DraggableGrid';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getStaffOrder, saveStaffOrder } from '../api';

/** Chooses somebody of the staff; who is often chosen can be dragged to the top. */
export default function SelectStaffSortList({ route }: ScreenProps<'SelectStaffSortList'>) {
  const handBack = useHandBack(route.params?.callback);
  const { rows, search } = useSearchedRows(askStaff);
  const order = useRecord({ ask: () => getStaffOrder(), blank: [], isQuiet: true });
  const canSort = order.hasLoaded && !search.value;

  const itemsOf = (staff: StaffRecord[]) =>
    sortBy(staff, [({ id }) => (order.data?.indexOf(id) ?? -1) + 1 || Number.MAX_SAFE_INTEGER]).map((member) => ({
      key: String(member.id),
      disabledReSorted: !canSort,
      member,
    }));
  const sort = async (items: { member: StaffRecord }[]) => {
    const before = order.data ?? [];
    const ids = items.map(({ member }) => member.id);
    order.change(() => ids);
    if (!(await succeed(saveStaffOrder({ ids })))) order.change(() => before);
  };

  return (
    <PageFrame
      title="选择员工"
      rightView={<AddButton title="新增员工" right="shop_staff_permission" screen="EmpAddPage" />}
    >
      <SearchView5 {...search} />
      <RecordView record={rows}>
        {(staff) => (
          <GridScroll keyboardShouldPersistTaps="handled">
            <DraggableGrid
              numColumns={1}
              width={scaleSizeW(750)}
              itemHeight={scaleSizeW(164)}
              data={itemsOf(staff)}
              onDragRelease={sort}
              renderItem={({ member }) => (
                <Touch onPress={() => handBack(member)}>
                  <StaffCard
                    staff={member}
                    handle={canSort && <Icon name="grip-vertical" size={36} color={colors.hint} />}
                  />
                </Touch>
              )}
            />
            {staff.length === 0 && <EmptyUi />}
            {canSort && staff.length > 1 && <Text style={styles.hint}>长按员工可拖动排序</Text>}
          </GridScroll>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({ hint: { ...textStyles.caption, margin: scaleSizeW(32), textAlign: 'center' } });
