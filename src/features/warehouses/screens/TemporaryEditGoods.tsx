/*
 * Edits the name and the count of one goods item in a temporary warehouse. The first values come
 * from the route parameters and are not loaded again, so the opener has to pass fresh ones. Both
 * fields are held as text; changeCount filters every input of the count, and submit refuses blanks
 * before it hands the values to save.
 */
import { useState } from 'react';
import type { ScreenProps } from '@/core/navigation/routes';
import { ToastBox } from '@/core/toast';
import { AreaRow, FormScroll, RowCard } from '@/erp/common/form/FormParts';
import { InputView } from '@/erp/common/form/InputView';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { useSave } from '@/ui/form/useSave';
import { PageFrame } from '@/ui/page/PageFrame';
import { temporaryGoodsEdit } from '../api';
import { Tip } from '../components/Tip';

/** The name and the count that a goods item has in one temporary warehouse only. */
export default function TemporaryEditGoods({ route: { params } }: ScreenProps<'TemporaryEditGoods'>) {
  const { goods_id = 0, temporary_warehouse_id = 0, stock_num = 0 } = params ?? {};
  const [name, setName] = useState(params?.goods_name ?? '');
  // A missing count starts as "0". Submit lets that pass, because it refuses just the empty text.
  const [count, setCount] = useState(String(params?.temp_warehouse_stock_num ?? 0));

  const changeCount = (text: string) => {
    // The 0 that is left of 10 while that becomes 20.
    if (text === '0') return setCount('');
    // Accepts the empty text or one to four digits that don't start with 0. Anything else, such as
    // "05" or "1.5", is dropped and the field keeps its former value.
    if (!/^([1-9]\d{0,3})?$/.test(text)) return;
    if (Number(text) <= stock_num) return setCount(text);
    // Too large a count is cut to the real stock instead of being refused: with a stock_num of 30,
    // typing "300" leaves "30" and shows the toast.
    setCount(String(stock_num));
    ToastBox.show('临时仓库存数不能超过真实库存数');
  };

  const save = useSave({
    lookIn: '临时仓商品列表',
    id: `${temporary_warehouse_id} ${goods_id}`,
    successToast: '编辑成功',
  });
  const submit = () => {
    if (!name.trim()) return ToastBox.show('请输入商品名称');
    if (!count) return ToastBox.show('请输入临时仓库存数');
    return save(temporaryGoodsEdit, {
      temporary_warehouse_id,
      goods_id,
      goods_name: name,
      stock_num: count,
      loading: true,
    });
  };

  return (
    <PageFrame isForm title="临时仓商品编辑">
      <FormScroll>
        <Tip text="编辑后的信息仅在临时仓展示，其他地方商品展示不变" />
        <RowCard>
          <AreaRow
            label="商品名称"
            placeholder="请输入商品名称"
            returnKeyType="done"
            maxLength={150}
            value={name}
            onChangeText={setName}
          />
          <InputView
            mode={3}
            label="临时仓库存数"
            placeholder="请输入"
            keyboardType="number-pad"
            maxLength={4}
            value={count}
            onChangeText={changeCount}
          />
        </RowCard>
      </FormScroll>
      <ButtonBar buttons={[{ title: '保存', onPress: submit }]} />
    </PageFrame>
  );
}
