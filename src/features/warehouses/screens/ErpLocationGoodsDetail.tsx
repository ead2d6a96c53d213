/*
 * Shows one goods item and offers to put it on the given position. The item is loaded by its id,
 * and the button places it through usePlacing, then tells the opener and closes the screen.
 */
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { erpGoodsDetail } from '@/erp/common/api';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { useRecord } from '@/ui/page/useRecord';
import { GoodsSheet, listPrices } from '../components/GoodsSheet';
import { usePlacing } from '../positions/usePlacing';
import { RecordDetail } from '../shared/RecordDetail';

/** A goods item that was scanned at a position, to check before it is put there. */
export default function ErpLocationGoodsDetail({ route }: ScreenProps<'ErpLocationGoodsDetail'>) {
  // An id of 0 means that none was passed, and nothing is asked for.
  const { id = 0, position_id = 0, callback } = route.params ?? {};
  const page = usePage();
  const { guarded, place } = usePlacing();
  const record = useRecord({ ask: id ? () => erpGoodsDetail({ id }) : undefined, of: [id] });

  // The permission is checked on the press, so the button shows for everyone. The callback comes
  // before closing and lets the list behind reload.
  const add = guarded(() =>
    place(position_id, [id], '添加成功', () => {
      callback?.();
      closePage(page);
    }),
  );

  return (
    <RecordDetail title="商品详情" record={record}>
      {(goods) => (
        <>
          <GoodsSheet goods={goods} prices={listPrices} />
          <ButtonBar buttons={[{ title: '添加至位置', onPress: add }]} />
        </>
      )}
    </RecordDetail>
  );
}
