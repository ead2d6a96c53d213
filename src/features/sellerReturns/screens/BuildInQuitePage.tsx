/*
 * Builds a batch of returns for one customer and sends it. Goods come from the route's `id` or
 * from the picker, become rows whose refund follows their cost, and the first source also sets the
 * customer and the goods type that later picks are limited by. `submit` checks the form and asks
 * the user, `save` sends the batch, and refusals by the server go back onto the rows they belong
 * to. Amounts are typed in yuan and turned into fen for the totals and the request.
 */
import { sumBy } from 'es-toolkit/math/sumBy';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { usePermission } from '@/core/account/permission';
import { goodsTypes } from '@/core/codes/goods';
import { cleanYuan, followYuan, typedFen } from '@/core/format/price';
import { closePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { asRefusal, isOk } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { type ErpGoodsRecord, erpGoodsDetail } from '@/erp/common/api';
import { StockUtil } from '@/erp/common/codes/StockUtil';
import { FormScroll, PicturesRow, RowCard } from '@/erp/common/form/FormParts';
import { InputView } from '@/erp/common/form/InputView';
import { InputView3 } from '@/erp/common/form/InputView3';
import { useGoodsRows } from '@/erp/common/useGoodsRows';
import { PriceText } from '@/features/warehouses/shared/cards';
import { AmountRow, GoodsSection, InputBox, TotalsBar } from '@/features/warehouses/shared/formParts';
import { askForOrders, type PickedRow, pickedRows, stepped } from '@/features/warehouses/shared/stock';
import { askUser } from '@/ui/dialog/askUser';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { SelectModal } from '@/ui/sheet/SelectModal';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { useSendOnce } from '@/ui/useSendOnce';
import { inOutBatchCreate } from '../api';
import type { InboundReturnBatch } from '../types';

/** `refund_amount_c` is yuan, as its field holds it. */
type Row = PickedRow & { refund_amount_c: string };

/**
 * The name doubles as the id, so the chosen `reason` can be handed to the sheet as its selection
 * and to the server as text.
 */
const reasons = ['鉴定不通过', '客户要求退回', '此商品不回收', '其他原因'].map((name) => ({ id: name, name }));

/** Where the cost isn't for this viewer, the amount starts at 0, and a typed one stays. */
const atCost = (row: PickedRow & Partial<Row>): Row => ({
  ...row,
  refund_amount_c: followYuan(row.refund_amount_c ?? '0', row.cost_price, row.goods_num),
});

/** Gives goods back to the customer who sold them to the shop, one order for each row. */
export default function BuildInQuitePage({ route }: ScreenProps<'BuildInQuitePage'>) {
  const { id, stocks, callback } = route.params ?? {};
  const page = usePage();
  const [canSeeCost] = usePermission('is_show_cost');
  // `goods_type` and `is_refunded` are also the positions of their tabs further down, so the order
  // of those tabs can't change without changing what is sent.
  const [fields, setFields] = useSetState({
    customer: null as ErpGoodsRecord['customer'],
    goods_type: goodsTypes.boughtIn as number,
    reason: '',
    is_refunded: 0,
    vouchers: [] as string[],
  });
  const { customer, goods_type, reason, is_refunded, vouchers } = fields;
  const [isChoosingReason, setIsChoosingReason] = useState(false);
  const [isUploading, setIsUploading] = useState(false);
  const goods = useGoodsRows<Row>();
  const { rows, setRows, scroller } = goods;
  const send = useSendOnce();
  const goBack = useLeaveQuestion(rows.some((row) => row.id !== id));

  // Merges two fields only; the reason, the refund state and the vouchers stay as they were filled
  // in.
  const follow = (source: ErpGoodsRecord) => setFields({ customer: source.customer, goods_type: source.goods_type });
  // Without an `id` nothing is asked for, and the form starts with no rows.
  const record = useRecord({
    ask: id ? () => erpGoodsDetail({ id }) : undefined,
    onLoaded: (loaded) => {
      // Stock handed over by the route wins over the loaded distribution, so a caller can narrow
      // the return to certain stock.
      goods.start(pickedRows(loaded, stocks ?? loaded.stock_distribution).map(atCost), loaded);
      follow(loaded);
    },
  });

  const addGoods = () => {
    if (!goods.hasRoom()) return;
    // The picker is told which goods are already in, and the customer and type to keep to. While
    // no customer is known, `c_id` is an empty string.
    skipPage(page, 'SelectGoodsSingleListPage', {
      goods_w_ids: goods.goods_w_ids,
      c_id: customer?.id ?? '',
      goods_type,
      callback: (picked) => {
        const offered = picked.goods_warehouse_stocks;
        // The form follows the picked goods only if the rows were taken. Otherwise a rejected pick
        // would change the customer of the rows that are already there.
        if (goods.add(pickedRows(picked, offered).map(atCost), StockUtil.getStockAvaNum(offered))) follow(picked);
      },
    });
  };
  const removeRow = (index: number) => {
    goods.remove(index);
    // `rows` is still the list from before the removal, so a length of 1 means that the last row
    // has just gone. Clearing the customer lets the next pick be of someone else; the goods type
    // stays.
    if (rows.length === 1) setFields({ customer: null });
  };
  const changeType = (next: number) => {
    // Rows and customer go together with the old type, because one batch carries a single
    // `goods_type` for its whole list.
    const change = () => {
      setFields({ goods_type: next, customer: null });
      setRows([]);
    };
    // Tapping the current tab must not clear the rows or raise the question.
    if (next === goods_type) return;
    if (rows.length === 0) change();
    else askUser({ content: '切换后将清空已选商品，确认切换商品类型吗?', handleConfirm: change });
  };

  // A cost that isn't a number counts as 0, so one hidden cost doesn't turn the sum into NaN. Two
  // pieces at 1500 fen and one at 800 make 3800.
  const costTotal = sumBy(rows, (row) => (Number(row.cost_price) || 0) * row.goods_num);
  // Not multiplied by the number of pieces: the amount of a row already covers all of them. A
  // typed 12.5 counts as 1250 fen.
  const refundTotal = sumBy(rows, (row) => typedFen(row.refund_amount_c));

  const save = () => {
    // Amount and vouchers of the refund are left out altogether unless the customer has paid. A
    // row is identified by the id of its first stock entry, which is also what the refusals refer
    // to.
    const batch: InboundReturnBatch = {
      c_id: customer?.id ?? '',
      reason,
      is_refunded,
      goods_type,
      ...(is_refunded === 1 && { refund_amount: refundTotal, refund_voucher: vouchers.join() }),
      goods_list: rows.map((row) => ({
        return_num: row.goods_num,
        w_id: row.w_id,
        goods_warehouse_stock_id: row.goods_warehouse_stocks[0].id,
        refund_amount_c: goods_type === goodsTypes.consigned ? 0 : typedFen(row.refund_amount_c),
      })),
    };
    // Turns a reply that succeeded but lists refused goods into a refusal, so that it doesn't
    // count as done and close the form.
    const create = async () => {
      const reply = await inOutBatchCreate({ ...batch, loading: true });
      const errors = (isOk(reply) && reply.data?.error_data) || [];
      if (!isOk(reply) || errors.length === 0) return reply;
      // Matches errors to rows by stock id: an error for stock 31 puts its message on the row
      // whose first stock entry is 31.
      const isMarked = goods.mark(
        (row) => errors.find((error) => error.goods_warehouse_stock_id === row.goods_warehouse_stocks[0].id)?.message,
      );
      // The message is blank when a row already shows it. If no row matched, the first error's
      // message is passed on, or the refusal would go unexplained.
      return asRefusal({ ...reply, message: isMarked ? '' : errors[0]?.message });
    };
    return send({
      call: create,
      lookIn: '入库退货',
      onDone: () => {
        // The opener hears of the new returns before this page closes.
        callback?.();
        closePage(page);
      },
    });
  };

  // Stops at the first thing missing, so the user gets one message at a time. An empty amount is
  // marked on its row, while a typed 0 passes. The upload is checked before the vouchers are
  // counted, so a picture still on its way asks for patience and isn't reported as missing.
  const submit = () => {
    if (!goods.hasRoom(0)) return;
    if (!reason) return ToastBox.show('请选择退款原因！');
    if (rows.length === 0) return ToastBox.show('请添加商品！');
    if (
      goods_type !== goodsTypes.consigned &&
      goods.mark((row) => (row.refund_amount_c === '' ? '请输入退款金额!' : undefined))
    )
      return;
    if (isUploading) return ToastBox.show('图片上传中，请稍候');
    if (is_refunded === 1 && vouchers.length === 0) return ToastBox.show('请添加退款凭证！');
    // The number of rows is the number of orders that will be made.
    return askForOrders(rows.length, '确定提交', save);
  };

  // A step in the count works the refund out again from the cost: two pieces at 1500 fen stand at
  // 30 yuan, a third makes it 45. Typing changes the amount alone and clears the row's error.
  // Consigned goods have no amount field, which is why `submit` skips the amount check for them.
  const drawRow = (row: Row, index: number) => (
    <AmountRow
      key={`${row.id}-${row.w_id}`}
      ref={goods.viewOf(index)}
      item={row}
      price={canSeeCost && <PriceText label="成本：" fen={row.cost_price} />}
      onStep={(step) => goods.change(index, atCost({ ...row, ...stepped(row, step) }))}
      onTapDel={() => removeRow(index)}
    >
      {goods_type !== goodsTypes.consigned && (
        <InputBox
          label="需退金额"
          value={row.refund_amount_c}
          onChangeText={(text) => goods.change(index, { refund_amount_c: cleanYuan(text), error: '' })}
        />
      )}
    </AmountRow>
  );

  return (
    <PageFrame isForm title="新建入库退货" goBack={goBack}>
      <RecordView record={record}>
        <FormScroll ref={scroller}>
          <RowCard>
            <InputView
              required
              showLine
              mode={1}
              label="客户"
              placeholder={rows.length > 0 ? '无' : '请先添加商品'}
              value={customer?.name}
            />
            <InputView
              required
              showLine
              mode={2}
              label="退货原因"
              placeholder="请选择"
              value={reason}
              onTapMore={() => setIsChoosingReason(true)}
            />
            <InputView3
              required
              label="退货商品类型"
              tabs={['其他', '回收', '寄卖']}
              tabSel={goods_type}
              onTapSel={changeType}
            />
          </RowCard>
          <GoodsSection
            title="退货商品"
            hint="仅支持批量退货同一客户的商品"
            rows={rows.map(drawRow)}
            onAdd={addGoods}
          />
          <RowCard>
            <SectionTitle title="退款信息" style={styles.heading} />
            <InputView3
              required
              label="客户是否退款"
              tabs={['未退款', '已退款']}
              tabSel={is_refunded}
              onTapSel={(index) => setFields({ is_refunded: index })}
            />
            {is_refunded === 1 && (
              <PicturesRow
                required
                label="退款凭证"
                max={3}
                urls={vouchers}
                onChange={(urls) => setFields({ vouchers: urls })}
                onUploading={setIsUploading}
              />
            )}
          </RowCard>
        </FormScroll>
        <TotalsBar
          count={sumBy(rows, (row) => row.goods_num)}
          sums={
            goods_type === goodsTypes.consigned
              ? [['成本合计', costTotal]]
              : [
                  ['成本合计', costTotal],
                  ['需退合计', refundTotal],
                ]
          }
          onSubmit={submit}
        />
      </RecordView>
      <SelectModal
        visible={isChoosingReason}
        title="选择退货原因"
        list={reasons}
        id={reason}
        handleCancel={() => setIsChoosingReason(false)}
        handleConfirm={({ name }) => {
          setFields({ reason: name });
          setIsChoosingReason(false);
        }}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({ heading: { paddingTop: scaleSizeW(24), paddingHorizontal: scaleSizeW(24) } });
