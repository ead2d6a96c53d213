import { useRef } from 'react';
import { ScrollView } from 'react-native';
import { closePage, swapPage } from '@/core/navigation/navigation';
import type { RouteName, ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSelectionSet } from '@/core/useSelectionSet';
import { erpGoodsDetail } from '@/erp/common/api';
import type { GoodsWarehouseStock } from '@/erp/common/codes/types';
import { scrolledCards } from '@/erp/common/order/DetailFrame';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { CheckMark } from '@/ui/form/CheckMark';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { Table } from '../components/Table';
import { HeaderCard } from '../shared/cards';

interface Kind {
  title: string;
  button?: string;
  /** Also the warehouses without sellable pieces are offered. */
  hasAllRows?: boolean;
  multiple?: boolean;
  /** The form that takes the screen's place; without one the choice is handed back. */
  form?: RouteName;
}

const picker: Kind = { title: '选择仓库' };
const kinds: Record<string, Kind> = {
  InQuitStockSelectPage: { title: '入库退货', form: 'BuildInQuitePage' },
  GoodsMove: { title: '商品移库', button: '确认提交', hasAllRows: true, form: 'ErpBuildMoveStockPage' },
  PreGoodsStockSelectPage: { title: '预定商品', hasAllRows: true, multiple: true, form: 'PreGoodsPage' },
};

/** Chooses among the warehouses that one goods item lies in, before it is moved, locked, returned or sold. */
export default function StockChoice({ route }: ScreenProps<'StockSelectReturn'>) {
  const { id, callback } = route.params ?? {};
  const {
    title,
    button = '确认选择',
    hasAllRows,
    multiple = route.params?.multiple,
    form,
  } = kinds[route.name] ?? picker;
  const page = usePage();
  const record = useRecord({ ask: id ? () => erpGoodsDetail({ id }) : undefined, of: [id] });
  const chosen = useSelectionSet();
  const isDone = useRef(false);
  const rows = (record.data?.stock_distribution ?? []).filter((row) => hasAllRows || row.available_stock_num !== 0);

  const confirm = () => {
    const stocks = rows.filter(({ warehouse_id }) => chosen.has(warehouse_id));
    if (stocks.length === 0) return ToastBox.show('请选择仓库');
    if (isDone.current) return;
    isDone.current = true;
    if (form) return swapPage(page, form, form === 'ErpBuildMoveStockPage' ? { id, stock: stocks[0] } : { id, stocks });
    // This screen closes first, so that a form which the callback opens doesn't lie above it.
    closePage(page);
    callback?.(stocks);
  };

  const checkBox = ({ warehouse_id, warehouse_name }: GoodsWarehouseStock) => (
    <Touch
      accessibilityRole={multiple ? 'checkbox' : 'radio'}
      aria-checked={chosen.has(warehouse_id)}
      label={`勾选${warehouse_name}`}
      hitSlop={scaleSizeW(26)}
      onPress={() => (multiple ? chosen.toggleItem(warehouse_id) : chosen.setValue([warehouse_id]))}
    >
      <CheckMark isChecked={chosen.has(warehouse_id)} />
    </Touch>
  );

  return (
    <PageFrame title={title}>
      <RecordView record={record}>
        {(goods) => (
          <>
            <ScrollView contentContainerStyle={scrolledCards}>
              <HeaderCard goods={goods} />
              <Table
                rows={rows}
                emptyText="没有可售库存"
                columns={[
                  [`勾选（${multiple ? '多' : '单'}选）`, checkBox],
                  ['仓库', (row) => row.warehouse_name],
                  ['可售库存', (row) => row.available_stock_num],
                ]}
              />
            </ScrollView>
            <ButtonBar buttons={[{ title: button, onPress: confirm }]} />
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}
