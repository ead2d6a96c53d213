import type { ScreenProps } from '@/core/navigation/routes';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { type Customer, getCustomerList } from '../../api';
import { SearchView3 } from '../../list/SearchView';
import { useSearchedList } from '../../list/useSearchedList';
import { AddButton } from '../AddButton';
import { CustomerFilter } from '../filters';
import { SelectCustomItemView } from '../SelectCustomItemView';
import { useHandBack } from '../useHandBack';

/** Chooses one of the shop's customers. */
export default function SelectCustomPage({ route }: ScreenProps<'SelectCustomPage'>) {
  const handBack = useHandBack(route.params?.callback);
  const { pager, search, drawer } = useSearchedList<Customer>({
    ask: (paging, filter, keyword) => getCustomerList({ ...paging, ...filter, keyword }),
  });
  return (
    <PageFrame
      title="选择客户"
      rightView={<AddButton title="新增客户" right="customer_manage" screen="BuildCustomPage" onAdded={pager.reload} />}
    >
      <SearchView3 {...search} placeholder="客户搜索" />
      <PagedList
        recycles
        pager={pager}
        renderItem={({ item }) => <SelectCustomItemView item={item} onTapDetail={() => handBack(item)} />}
      />
      <CustomerFilter {...drawer} />
    </PageFrame>
  );
}
