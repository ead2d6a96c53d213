import { Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { getStockList, type Warehouse } from '@/erp/common/api';
import { Caption, cardStyles } from '@/erp/common/list/cardParts';
import { SearchView2 } from '@/erp/common/list/SearchView';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { warehouseStatus } from '../types';

/** Hands one of the shop's warehouses to the form that asked. */
export default function ErpSelectStockPage({ route: { params } }: ScreenProps<'ErpSelectStockPage'>) {
  const handBack = useHandBack(params?.callback);
  const { pager, search } = useSearchedList<Warehouse>({
    ask: (paging, _, keyword) => getStockList({ ...paging, status: params?.status, keyword }),
  });
  return (
    <PageFrame title="选择仓库">
      <SearchView2 {...search} placeholder="编码、名称" />
      <PagedList
        pager={pager}
        renderItem={({ item }) => (
          <Touch label={`选择${item.name}`} style={[cardStyles.card, cardStyles.line]} onPress={() => handBack(item)}>
            <Text style={textStyles.title}>{item.name}</Text>
            <Tag text={item.status === warehouseStatus.stopped ? '已停用' : item.code} tone="grey" />
            <View style={cardStyles.end}>
              <Caption>库存数 {item.goods_count ?? 0}</Caption>
            </View>
          </Touch>
        )}
      />
    </PageFrame>
  );
}
