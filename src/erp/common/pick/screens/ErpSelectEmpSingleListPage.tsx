import type { ScreenProps } from '@/core/navigation/routes';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import type { StaffRecord } from '../../api';
import { SearchView2 } from '../../list/SearchView';
import { useSearchedList } from '../../list/useSearchedList';
import { AddButton } from '../AddButton';
import { ErpItemView2 } from '../ErpItemView2';
import { enabledStaff } from '../enabledStaff';
import { useHandBack } from '../useHandBack';

/** Chooses one of the shop's staff. */
export default function ErpSelectEmpSingleListPage({ route }: ScreenProps<'ErpSelectEmpSingleListPage'>) {
  const handBack = useHandBack(route.params?.callback);
  const { pager, search } = useSearchedList<StaffRecord>(enabledStaff);
  return (
    <PageFrame
      title="选择员工"
      rightView={
        <AddButton title="新增员工" right="shop_staff_permission" screen="EmpAddPage" onAdded={pager.reload} />
      }
    >
      <SearchView2 {...search} placeholder="员工搜索" />
      <PagedList
        pager={pager}
        renderItem={({ item }) => <ErpItemView2 item={item} onTapCheck={() => handBack(item)} />}
      />
    </PageFrame>
  );
}
