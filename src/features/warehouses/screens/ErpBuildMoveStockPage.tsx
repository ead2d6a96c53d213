/*
 * Builds a transfer order: a source warehouse, a target, goods from the source, and a memo. Opened
 * with a goods id, it loads that item, takes the source from its stock and locks it; otherwise the
 * user picks the source first, as the goods picker depends on it. Rows belong to the current
 * source, so choosing another empties them. On submit the form is checked, the user confirms, and
 * the order is sent; goods that the server refuses are marked in their rows.
 */
import { pick } from 'es-toolkit/object/pick';
import { useState } from 'react';
import { closePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { asRefusal, isOk } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { type ErpGoodsRecord, erpGoodsDetail, type Warehouse } from '@/erp/common/api';
import { piecesOf, StockUtil } from '@/erp/common/codes/StockUtil';
import { AreaRow, FormBar, FormScroll, RowCard } from '@/erp/common/form/FormParts';
import { InputView } from '@/erp/common/form/InputView';
import { useGoodsRows } from '@/erp/common/useGoodsRows';
import { askUser } from '@/ui/dialog/askUser';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { transferStockBuild } from '../api';
import { FormGoodsRow, GoodsSection } from '../shared/formParts';

type House = Pick<Warehouse, 'id' | 'name'>;
/**
 * `w_id` is the warehouse the goods were taken from; `error` is the server's reason for refusing
 * the row.
 */
type Row = Omit<ErpGoodsRecord, 'goods_warehouse_stocks'> & { w_id: number; error?: string };

/**
 * Drops the stock list by warehouse, since a row stands for the goods in one warehouse only.
 */
const rowOf = ({ goods_warehouse_stocks: _, ...goods }: ErpGoodsRecord, w_id: number): Row => ({ ...goods, w_id });

/** Moves goods, each with all its pieces, from one warehouse to another. */
export default function ErpBuildMoveStockPage({ route }: ScreenProps<'ErpBuildMoveStockPage'>) {
  const { id, stock, stock_info, callback } = route.params ?? {};
  const page = usePage();
  const [source, setSource] = useState<House | undefined>(stock_info);
  const [target, setTarget] = useState<House>();
  const [memo, setMemo] = useState('');
  // True once a goods item from the params has set the source; the source field then can't be
  // tapped.
  const [isFixed, setIsFixed] = useState(false);
  const { rows, setRows, scroller, viewOf, hasRoom, mark, add, remove, goods_w_ids } = useGoodsRows<Row>({
    appends: true,
  });
  const send = useSendOnce();

  // Without an id there is nothing to ask, and the form starts empty.
  const record = useRecord({
    ask: id ? () => erpGoodsDetail({ id }) : undefined,
    onLoaded: (goods) => {
      // The freshly loaded row for the requested warehouse comes first, then the row passed in,
      // whose figures may be older, and last the one StockUtil picks.
      const stocks = goods.stock_distribution;
      const row =
        stocks?.find(({ warehouse_id }) => warehouse_id === stock?.warehouse_id) ??
        stock ??
        StockUtil.getStockAva(stocks);
      // Who may not see its warehouse is told so, and can still move other goods.
      if (!row) return void add([]);
      // The single row gets the available and locked numbers of this warehouse in place of those
      // on the goods item, as piecesOf works out the quantity from the row.
      setIsFixed(true);
      setSource({ id: row.warehouse_id, name: row.warehouse_name });
      setRows([rowOf({ ...goods, ...pick(row, ['available_stock_num', 'locked_stock_num']) }, row.warehouse_id)]);
    },
  });

  // Picks one side of the move, where `other` is the opposite side.
  const choose = (other: House | undefined, take: (house: House) => void, status?: 1) =>
    skipPage(page, 'ErpSelectStockPage', {
      status,
      // Equal ids are refused and the former choice stays: with source 2, picking 2 as the target
      // only shows the toast.
      callback: (house) =>
        house.id === other?.id ? ToastBox.show('移库仓库不能和目标仓库相同，请重新选择') : take(house),
    });
  const chooseSource = () =>
    choose(target, (house) => {
      // The rows hold stock of the former source, so they go when it changes; kept, they would be
      // sent with the wrong `from_w_id`.
      setSource(house);
      setRows([]);
    });

  const addGoods = () => {
    if (!hasRoom()) return;
    // The picker lists goods of one warehouse, so the source has to be known first.
    if (!source) return ToastBox.show('请选择移库仓库！');
    skipPage(page, 'SelectGoodsListPage', {
      title: '选择移库商品',
      goods_w_ids,
      w_id: source.id,
      request_params: { filter_no_goods_type: 1 },
      callback: (picked) => add(picked.map((goods) => rowOf(goods, source.id))),
    });
  };

  // Takes the ids as arguments because both states may be undefined; submit has checked them by
  // then.
  const createOrder = (from_w_id: number, to_w_id: number) => {
    // The quantity is not typed in: each row moves with all the pieces it shows.
    const goods_list = rows.map((row) => ({ id: row.id, goods_stock_code: row.stock_code, num: piecesOf(row) }));
    const move = async () => {
      const reply = await transferStockBuild({ from_w_id, to_w_id, memo, goods_list, loading: true });
      // An ok reply can still carry a refused order, told by a falsy `data.status`. Failed
      // requests and accepted orders pass through unchanged.
      if (!isOk(reply) || reply.data?.status) return reply;
      const errors = reply.data?.error ?? [];
      // Matches errors to rows by stock code: an error whose `goods_code` is 'A1' puts its
      // `err_msg` on the row with stock code 'A1'. If a row was marked, the general message is
      // left empty, as the row already tells the reason; if none matched, '移库失败' is given instead.
      const isMarked = mark((row) => errors.find(({ goods_code }) => goods_code === row.stock_code)?.err_msg);
      return asRefusal({ ...reply, message: isMarked ? '' : '移库失败' });
    };
    return send({
      call: move,
      lookIn: '商品详情的流转记录（移库）',
      successToast: '创建成功！',
      // The opener is told first, then the form closes.
      onDone: () => {
        callback?.();
        closePage(page);
      },
    });
  };

  // The checks run from top to bottom of the form and stop at the first that fails, so one toast
  // shows at a time; nothing is sent before the dialog is confirmed.
  const submit = () => {
    if (!hasRoom(0)) return;
    if (!source) return ToastBox.show('请选择移库仓库！');
    if (!target) return ToastBox.show('请选择目标仓库！');
    if (rows.length === 0) return ToastBox.show('请选择商品！');
    askUser({
      content: '是否确认移库？',
      confirmColor: colors.accent,
      handleConfirm: () => createOrder(source.id, target.id),
    });
  };

  return (
    <PageFrame hasKeyboard title="新建移库">
      <RecordView record={record}>
        <FormScroll ref={scroller}>
          <RowCard>
            <InputView
              required
              showLine
              label="移库仓库"
              mode={isFixed ? 1 : 2}
              placeholder="请选择需要移库的仓库"
              value={source?.name}
              onTapMore={isFixed ? undefined : chooseSource}
            />
            <InputView
              required
              label="目标仓库"
              mode={2}
              placeholder="请选择需要移至的仓库"
              value={target?.name}
              onTapMore={() => choose(source, setTarget, 1)}
            />
          </RowCard>
          <GoodsSection
            title="移库商品"
            hint="只能添加非目标仓库的商品至目标仓库"
            rows={rows.map((row, index) => (
              <FormGoodsRow
                key={row.id}
                ref={viewOf(index)}
                goods={row}
                place={`原仓库：${source?.name ?? ''}`}
                note={`数量：${piecesOf(row)}`}
                onTapDel={() => remove(index)}
              />
            ))}
            onAdd={addGoods}
          />
          <RowCard>
            <AreaRow label="移库备注" maxLength={100} value={memo} onChangeText={setMemo} />
          </RowCard>
        </FormScroll>
        <FormBar>
          <MainButton title="确认移库" onPress={submit} />
        </FormBar>
      </RecordView>
    </PageFrame>
  );
}
