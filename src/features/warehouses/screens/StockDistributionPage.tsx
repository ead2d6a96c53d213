/*
 * Loads one goods item and lists its stock by warehouse in a table. The header card, the table
 * rows and the bottom button all draw on the same loaded record inside RecordView. Nothing is
 * changed here: a press on the button hands the goods id to UpdateStock, and the button is drawn
 * just for goods whose in_stock_type is 1.
 */
import { ScrollView } from 'react-native';
import { noPermissionToast, usePermission } from '@/core/account/permission';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { erpGoodsDetail } from '@/erp/common/api';
import { piecesOf } from '@/erp/common/codes/StockUtil';
import { scrolledCards } from '@/erp/common/order/DetailFrame';
import { TradeMark } from '@/erp/common/pick/GoodsTags';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Table } from '../components/Table';
import { HeaderCard } from '../shared/cards';

/** How many pieces of one goods item lie in each warehouse. */
export default function StockDistributionPage({ route }: ScreenProps<'StockDistributionPage'>) {
  const id = route.params?.id;
  const page = usePage();
  const [canEdit] = usePermission('goods_edit_stock');
  // Without an id there is nothing to ask for, so ask stays undefined; an id of 0 counts as
  // missing too.
  const record = useRecord({ ask: id ? () => erpGoodsDetail({ id }) : undefined, of: [id], focus: true });
  return (
    <PageFrame title="库存分布">
      <RecordView record={record}>
        {(goods) => (
          <>
            <ScrollView contentContainerStyle={scrolledCards}>
              <HeaderCard goods={goods} />
              <Table
                rows={goods.stock_distribution ?? []}
                columns={[
                  ['仓库', (row) => row.warehouse_name],
                  ['总库存', (row) => row.stock_num ?? piecesOf(row)],
                  ['锁定库存', (row) => row.locked_stock_num],
                  ['可售库存', (row) => row.available_stock_num],
                  ['已同步', (row) => Boolean(row.is_sync_trade) && <TradeMark key="mark" />],
                ]}
              />
            </ScrollView>
            {goods.in_stock_type === 1 && (
              <ButtonBar
                buttons={[
                  {
                    title: '修改库存',
                    // The permission is tested on the press and not by hiding the button, so a
                    // user without goods_edit_stock still sees it and gets the toast as an answer.
                    onPress: () => (canEdit ? skipPage(page, 'UpdateStock', { id: goods.id }) : noPermissionToast()),
                  },
                ]}
              />
            )}
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}
