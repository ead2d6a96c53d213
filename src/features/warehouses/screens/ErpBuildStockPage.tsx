/*
 * A form for one warehouse, used both to create and to edit. All its values live in one `fields`
 * object: it starts with defaults, is overwritten by the loaded detail when there is a `stockId`,
 * and is changed field by field through setFields. Submit checks the name and the staff and asks
 * for confirmation; save then sends the values, tells the opener and closes the page.
 */
import { closePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { AreaRow, FormBar, FormScroll, RowCard } from '@/erp/common/form/FormParts';
import { InputView } from '@/erp/common/form/InputView';
import { InputView4 } from '@/erp/common/form/InputView3';
import { askUser } from '@/ui/dialog/askUser';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { detailStock, saveStock } from '../api';
import type { WarehouseDetail } from '../types';

/** Creates a warehouse or edits one: its name, who may see it, and whether it is in use. */
export default function ErpBuildStockPage({ route }: ScreenProps<'ErpBuildStockPage'>) {
  const { stockId, callback } = route.params ?? {};
  const page = usePage();
  // A new warehouse starts in use. Status counts from 1 and the tabs from 0, hence the -1 and +1
  // below: status 2 selects tab 1, '停用', and tapping tab 0 stores status 1.
  const [fields, setFields] = useSetState<WarehouseDetail>({ name: '', status: 1 });
  // Asks only when editing; the reply goes straight into the fields, so the form shows the stored
  // values.
  const record = useRecord({ ask: stockId ? () => detailStock({ id: stockId }) : undefined, onLoaded: setFields });
  const { name = '', status } = fields;
  // Staff and memo are absent on a new warehouse, so they fall back to an empty list and an empty
  // text.
  const [staff, memo] = [fields.staff ?? [], fields.memo ?? ''];
  // Just the ids go to the server and to the staff picker; the whole members stay in `fields`
  // because their names are shown.
  const staffs = staff.map(({ id }) => id);

  const send = useSendOnce(stockId);
  const save = () =>
    send({
      // `id` is undefined for a new warehouse. The name is sent without outer spaces, though the
      // field keeps them as typed.
      call: () => saveStock({ id: stockId, name: name.trim(), status, memo, staffs, loading: true }),
      lookIn: '仓库列表',
      isEdit: Boolean(stockId),
      form: [name, status, memo, staffs],
      successToast: stockId ? '修改成功！' : '创建成功！',
      // Runs the opener's callback before this page closes.
      onDone() {
        callback?.();
        closePage(page);
      },
    });
  // A name of spaces alone counts as empty, and at least one member of staff must be able to see
  // the warehouse.
  const submit = () => {
    if (!name.trim()) return ToastBox.show('请输入仓库名称');
    if (staffs.length === 0) return ToastBox.show('请输选择可见员工');
    askUser({ content: '是否确认保存？', confirmColor: colors.accent, handleConfirm: save });
  };
  // The picker opens with the present ids marked for it, and its answer replaces the whole staff
  // list rather than adding to it.
  const chooseStaff = () =>
    skipPage(page, 'ErpSelectEmpListPage', { ids: staffs, callback: (chosen) => setFields({ staff: chosen }) });

  return (
    <PageFrame isForm title={stockId ? '编辑仓库' : '新增仓库'}>
      <RecordView record={record}>
        <FormScroll>
          <RowCard>
            <InputView
              required
              showLine
              mode={3}
              label="仓库名称"
              placeholder="请输入仓库名称"
              maxLength={10}
              value={name}
              onChangeText={(text) => setFields({ name: text })}
            />
            <InputView
              required
              showLine
              mode={2}
              label="可见员工"
              placeholder="请选择可见员工"
              value={staff.map((member) => member.staff_name || member.name).join()}
              onTapMore={chooseStaff}
            />
            <InputView4
              required
              showLine
              label="仓库状态"
              labelNote="停用后该仓库不可新增商品"
              tabs={['启用', '停用']}
              tabSel={status - 1}
              onTapSel={(index) => setFields({ status: index + 1 })}
            />
            <AreaRow
              label="仓库备注"
              placeholder="输入备注信息"
              value={memo}
              onChangeText={(text) => setFields({ memo: text })}
            />
          </RowCard>
        </FormScroll>
        <FormBar>
          <MainButton title={stockId ? '确认修改' : '确认创建'} onPress={submit} />
        </FormBar>
      </RecordView>
    </PageFrame>
  );
}
