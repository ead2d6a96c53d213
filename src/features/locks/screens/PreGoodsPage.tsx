/*
 * Draws and submits the form for locking goods, in two modes: with type 'edit' and an order it
 * changes that lock, otherwise it creates locks from rows the user collects. `useGoodsRows` owns
 * the rows, while staff, customer, days and remark are local state. New rows come from the goods
 * named by the route or from the picker, and an edited lock supplies its own. Submitting runs
 * through `submit`, which checks the form, then a confirmation, then `save`, which sends the
 * request and, once done, calls the opener back and closes the page.
 */
import { sumBy } from 'es-toolkit/math/sumBy';
import { pick } from 'es-toolkit/object/pick';
import { useEffect, useState } from 'react';
import { cleanYuan, typedFen } from '@/core/format/price';
import { closePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { erpGoodsDetail, getStaffList } from '@/erp/common/api';
import { StockUtil } from '@/erp/common/codes/StockUtil';
import { AreaRow, FormScroll, RowCard } from '@/erp/common/form/FormParts';
import { InputView } from '@/erp/common/form/InputView';
import { InputView6 } from '@/erp/common/form/InputView3';
import { useGoodsRows } from '@/erp/common/useGoodsRows';
import { PriceText } from '@/features/warehouses/shared/cards';
import { AmountRow, GoodsSection, InputBox, TotalsBar } from '@/features/warehouses/shared/formParts';
import { askForOrders, stepped } from '@/features/warehouses/shared/stock';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useSendOnce } from '@/ui/useSendOnce';
import { preEditGoods, preGoods } from '../api';
import { amountsOf, type LockGoodsRow, newLockRows, priced, rowsOfLock, unitPriceOf } from '../rows';
import type { LockTerms } from '../types';

/**
 * The terms on offer, in days; a tab's position is its index here, so tapping index 2 sets 5 days.
 * An edited lock with 7 days gives index -1 and keeps its 7 until a tab is tapped.
 */
const durations = [1, 3, 5, 10, 15];
const depositTooHigh = '总定金金额不能大于成交总价';
const noTotal = '请输入成交总价';

/** Holds goods for a customer against a deposit, one lock for each row; or edits one lock. */
export default function PreGoodsPage({ route }: ScreenProps<'PreGoodsPage'>) {
  const { id, stocks, type, order_info, callback } = route.params ?? {};
  // Whether this is set decides the mode everywhere below; an order passed without type 'edit' is
  // ignored.
  const lock = type === 'edit' ? order_info : undefined;
  const page = usePage();
  const [chosenStaff, setStaff] = useState(lock?.reserve_user);
  const [customer, setCustomer] = useState(lock && { id: lock.c_id, name: lock.c_name, type: lock.customer?.type });
  const [days, setDays] = useState(lock?.reserve_date ?? 1);
  const [remark, setRemark] = useState(lock?.remark ?? '');
  const goods = useGoodsRows<LockGoodsRow>();
  const { rows, setRows, scroller } = goods;
  const send = useSendOnce(lock?.order_no);
  // A new lock has input once there is a row for goods other than those the page was opened with,
  // a total typed by hand, or a deposit other than '0'. This is what the question on leaving
  // depends on.
  const hasInput = !lock && rows.some((row) => row.id !== id || row.isTyped || row.pre_money !== '0');
  const goBack = useLeaveQuestion(hasInput);

  // The preselected employee is the last one marked as default among the first 100. An edit
  // doesn't ask for the list, since the lock brings its own employee.
  const owner = useRecord({
    ask: lock ? undefined : () => getStaffList({ page: 1, per_page: 100 }),
    isQuiet: true,
  }).data?.findLast(({ is_default }) => is_default === 1);
  // A choice by the user wins over the default, even if the list arrives later, because the
  // default is never copied into the state.
  const staff = chosenStaff ?? owner;
  const record = useRecord({
    ask: id && !lock ? () => erpGoodsDetail({ id }) : undefined,
    // Stocks handed over by the opener take precedence over the distribution that comes with the
    // goods. No customer type is passed here; choosing a customer prices the rows again.
    onLoaded: (loaded) => goods.start(newLockRows(loaded, stocks ?? loaded.stock_distribution), loaded),
  });
  useEffect(() => {
    if (lock) setRows(rowsOfLock(lock));
  }, [lock, setRows]);

  const chooseCustomer = () =>
    skipPage(page, 'SelectCustomPage', {
      callback: (chosen) => {
        setCustomer(chosen);
        // The unit price can depend on the customer's type, so the rows of a new lock are priced
        // again. An edited lock keeps its agreed amounts when the customer changes.
        if (!lock) setRows((current) => current.map((row) => priced(row, chosen.type)));
      },
    });
  const addGoods = () => {
    if (!goods.hasRoom()) return;
    skipPage(page, 'SelectGoodsSingleListPage', {
      goods_w_ids: goods.goods_w_ids,
      filter_no_goods_type: 1,
      // Uses the type of the customer chosen so far, so rows added after the customer start with
      // the matching price.
      callback: (picked) =>
        goods.add(
          newLockRows(picked, picked.goods_warehouse_stocks, customer?.type),
          StockUtil.getStockAvaNum(picked.goods_warehouse_stocks),
        ),
    });
  };
  // The limit is the smaller of 0 and what the row has left to pay now. With 2000 fen left the
  // limit is 0, so a deposit that leaves -500 is refused. With -5000 left, one that leaves -3000
  // is accepted and one that leaves -6000 is not. After a refusal the row keeps its former
  // deposit.
  const typeDeposit = (row: LockGoodsRow, index: number) => (text: string) => {
    const typed = { ...row, pre_money: cleanYuan(text), error: '' };
    // A row that a new price has left with too high a deposit may be corrected digit by digit.
    if (amountsOf(typed).after_money < Math.min(0, amountsOf(row).after_money)) ToastBox.show(depositTooHigh);
    else goods.change(index, typed);
  };

  // Expects a form that `submit` has checked. `first` is handed over separately because an edit
  // concerns a single lock and sends the amounts of that row.
  const save = (terms: LockTerms, first: LockGoodsRow) => {
    // The stock id comes from the first stock entry of the row, so a row has to carry at least
    // one. The amounts are worked out from the typed texts here, at the moment of sending.
    const goods_data = rows.map((row) => ({
      ...pick(row, ['goods_num', 'goods_code', 'w_id']),
      ...amountsOf(row),
      stock_id: row.goods_warehouse_stocks[0].id,
    }));
    return send({
      call: () =>
        lock
          ? preEditGoods({ ...terms, ...amountsOf(first), order_no: lock.order_no })
          : preGoods({ ...terms, goods_data, loading: true }),
      lookIn: '锁单商品',
      isEdit: Boolean(lock),
      form: [terms, goods_data],
      onRefused: goods.isRefused,
      // The opener is told before the page closes, so that it can already reload its data.
      onDone: () => {
        callback?.();
        ToastBox.show(lock ? '编辑成功' : '添加成功');
        closePage(page);
      },
    });
  };

  // The checks run in a fixed order and the first failure ends the attempt with its own message.
  // Blank totals are looked for before deposits are compared, so a row without a total is reported
  // as such and not as one with too high a deposit.
  const submit = () => {
    const [first] = rows;
    if (!goods.hasRoom(0)) return;
    if (!staff) return ToastBox.show('请选择员工！');
    if (!customer) return ToastBox.show('请选择客户！');
    if (!first) return ToastBox.show('请选择添加商品！');
    if (goods.mark((row) => (row.total_money === '' ? noTotal : undefined))) return ToastBox.show(noTotal);
    if (goods.mark((row) => (amountsOf(row).after_money < 0 ? depositTooHigh : undefined)))
      return ToastBox.show(depositTooHigh);
    const terms = { reserve_staff_id: staff.id, c_id: customer.id, reserve_date: days, remark };
    return askForOrders(rows.length, '确定锁单', () => save(terms, first));
  };

  // The key joins goods and warehouse, so the same goods from two warehouses make two separate
  // rows. Stepping the number and deleting are offered for a new lock only.
  const drawRow = (row: LockGoodsRow, index: number) => (
    <AmountRow
      key={`${row.id}-${row.w_id}`}
      ref={goods.viewOf(index)}
      item={row}
      price={<PriceText label="单价：" fen={unitPriceOf(row, customer?.type)} />}
      {...(!lock && {
        // Another number of pieces changes what the row costs, so it is priced again in the same
        // change and the two never show out of step.
        onStep: (step) => goods.change(index, priced({ ...row, ...stepped(row, step) }, customer?.type)),
        onTapDel: () => goods.remove(index),
      })}
    >
      <InputBox
        label="成交总价"
        value={row.total_money}
        onChangeText={(text) => goods.change(index, { total_money: cleanYuan(text), isTyped: true, error: '' })}
        // Not while it is typed: the first digits of a new total are always less than the deposit.
        onBlur={() => amountsOf(row).after_money < 0 && ToastBox.show('成交总价金额不能小于总定金金额')}
      />
      <InputBox label="总定金" value={row.pre_money} onChangeText={typeDeposit(row, index)} />
    </AmountRow>
  );

  return (
    <PageFrame isForm title={lock ? '编辑锁单' : '商品锁单'} goBack={goBack}>
      <RecordView record={record}>
        <FormScroll ref={scroller}>
          <RowCard>
            <InputView
              required
              showLine
              mode={2}
              label="锁单员工"
              placeholder="请选择"
              value={staff?.staff_name}
              onTapMore={() => skipPage(page, 'ErpSelectEmpSingleListPage', { callback: setStaff })}
            />
            <InputView
              required
              showLine
              mode={2}
              label="锁单客户"
              placeholder="请选择"
              value={customer?.name}
              onTapMore={chooseCustomer}
            />
            <InputView6
              required
              label="锁单时长"
              tabs={durations.map((count) => `${count}天`)}
              tabSel={durations.indexOf(days)}
              onTapSel={(index) => setDays(durations[index] ?? days)}
            />
          </RowCard>
          <GoodsSection
            title="锁单商品"
            hint="商品锁单后需要及时去开单，避免影响商品动销"
            rows={rows.map(drawRow)}
            onAdd={lock ? undefined : addGoods}
          />
          <RowCard>
            <AreaRow label="锁单备注" maxLength={100} value={remark} onChangeText={setRemark} />
          </RowCard>
        </FormScroll>
        <TotalsBar
          count={sumBy(rows, (row) => row.goods_num)}
          sums={[['定金合计', sumBy(rows, (row) => typedFen(row.pre_money))]]}
          onSubmit={submit}
        />
      </RecordView>
    </PageFrame>
  );
}
