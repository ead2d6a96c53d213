/*
 * Lets the user add or take away sellable pieces for each warehouse and sends the changes
 * together. The loaded record supplies the rows, and the edits lie beside it in a map by warehouse
 * id, so the loaded counts are never altered. The table shows the current count, the input and the
 * resulting count of each row, all worked out from these two sources. Submit collects the rows
 * that really change and closes the page when the request is done.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { erpGoodsDetail } from '@/erp/common/api';
import type { GoodsWarehouseStock } from '@/erp/common/codes/types';
import { FormScroll } from '@/erp/common/form/FormParts';
import { Caption } from '@/erp/common/list/cardParts';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { Chip } from '@/ui/form/Chip';
import { Input } from '@/ui/form/Input';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { updateStock } from '../api';
import { Table } from '../components/Table';
import { Tip } from '../components/Tip';
import { HeaderCard } from '../shared/cards';
import { differenceOf, editedStock, noEdit, type StockEdit } from '../stockEdit';
import { warehouseStatus } from '../types';

/** A warehouse that never held these goods has no count. */
const availableIn = ({ available_stock_num = 0 }: GoodsWarehouseStock) => available_stock_num;
/**
 * Stopped warehouses stay in the table, but without inputs and with a notice in place of the
 * resulting count.
 */
const isStopped = ({ warehouse_status }: GoodsWarehouseStock) => warehouse_status === warehouseStatus.stopped;

/** Corrects the sellable pieces of a standard goods item, warehouse by warehouse. */
export default function UpdateStock({ route }: ScreenProps<'UpdateStock'>) {
  const id = route.params?.id ?? 0;
  const page = usePage();
  // Keyed by warehouse_id. A warehouse without an entry is untouched, and editOf answers noEdit
  // for it.
  const [edits, setEdits] = useState<Record<number, StockEdit>>({});
  const record = useRecord({
    ask: id ? () => erpGoodsDetail({ id, show_all_warehouse: 1 }) : undefined,
    of: [id],
    // Edits are made against the counts on show, so newly loaded counts throw them away. That
    // includes the reload from the title bar: whatever was typed is lost.
    onLoaded: () => setEdits({}),
  });
  const send = useSendOnce(id);
  // Taken from the record outside RecordView, because submit needs the same rows as the table.
  // Before loading it is an empty list.
  const rows = record.data?.stock_distribution ?? [];

  const editOf = ({ warehouse_id }: GoodsWarehouseStock) => edits[warehouse_id] ?? noEdit;
  // The difference carries its sign: 5 available pieces and a difference of -2 give 3.
  const countAfter = (row: GoodsWarehouseStock) => availableIn(row) + differenceOf(editOf(row));
  // One handler serves the mode chips and the input, each passing just the field it changes. The
  // map is copied, so edits of other warehouses remain.
  const change = (row: GoodsWarehouseStock, fields: Partial<StockEdit>) =>
    setEdits({ ...edits, [row.warehouse_id]: editedStock(editOf(row), fields, availableIn(row)) });

  const submit = () => {
    // Rows with a difference of 0 are left out. If none remain, nothing is sent and the page stays
    // open.
    const changed = rows.filter((row) => differenceOf(editOf(row)) !== 0);
    if (changed.length === 0) return ToastBox.show('暂无需要修改的库存');
    const warehouse_list = changed.map((row) => {
      const edit = editOf(row);
      // The two directions are sent differently: taking away sends the signed number from
      // differenceOf, adding sends the text as it stands in the field.
      return { w_id: row.warehouse_id, goods_id: id, change_num: edit.isTakingAway ? differenceOf(edit) : edit.text };
    });
    return send({
      call: () => updateStock({ warehouse_list, loading: true }),
      lookIn: '商品详情的流转记录',
      successToast: '修改成功',
      onDone: () => closePage(page),
    });
  };

  // Yields false for a stopped warehouse, which React draws as nothing. The position of a chip
  // gives its meaning: index 0 adds and index 1 takes away, so the order of the two texts must not
  // change.
  const fieldsOf = (row: GoodsWarehouseStock) =>
    !isStopped(row) && (
      <>
        <View style={styles.modes}>
          {['加库存', '减库存'].map((text, index) => (
            <Chip
              key={text}
              role="radio"
              text={text}
              isChosen={editOf(row).isTakingAway === (index === 1)}
              onPress={() => change(row, { isTakingAway: index === 1 })}
            />
          ))}
        </View>
        <Input
          accessibilityLabel={`${row.warehouse_name}数量`}
          placeholder="请输入数量"
          keyboardType="number-pad"
          value={editOf(row).text}
          style={styles.field}
          onChangeText={(text) => change(row, { text })}
        />
      </>
    );

  return (
    <PageFrame isForm title="修改库存" rightTitle="更新库存" rightStyle={styles.reload} rightAction={record.reload}>
      <RecordView record={record}>
        {(goods) => (
          <>
            <FormScroll>
              <HeaderCard goods={goods} />
              <Tip text="标品修改库存必须要对应到仓库修改，只能修改可售库存" />
              <Table
                rows={rows}
                columns={[
                  ['仓库', (row) => row.warehouse_name],
                  ['可售库存', availableIn, 0.8],
                  ['加减库存', fieldsOf, 2.2],
                  [
                    '修改后数量',
                    (row) => (isStopped(row) ? <Caption key="stopped">仓库被禁用</Caption> : countAfter(row)),
                  ],
                ]}
              />
            </FormScroll>
            <ButtonBar buttons={[{ title: '确认提交', onPress: submit }]} />
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  reload: { color: colors.accent },
  modes: { flexDirection: 'row', gap: scaleSizeW(8) },
  field: {
    ...textStyles.value,
    width: scaleSizeW(272),
    height: scaleSizeW(72),
    padding: 0,
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
    textAlign: 'center',
  },
});
