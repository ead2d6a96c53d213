import { type ComponentRef, useEffect, useRef, useState } from 'react';
import type { ScrollView, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { replyCodes } from '@/core/request/codes';
import type { Reply } from '@/core/request/endpoint';
import { refusalText } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useLatest } from '@/ui/useLatest';
import type { ErpGoodsRecord } from './api';
import { isOutOfSight } from './outOfSight';

/** A goods item from one warehouse, on a form. */
export interface GoodsRow {
  stock_code: string;
  w_id: number | string;
  goods_warehouse_stocks?: { id?: number }[];
  /** Shown in red on the row. */
  error?: string;
}

interface GoodsRowsOptions {
  /** Said when there would be more than 20 rows. */
  fullText?: string;
  /** What is picked again is added again, not put in the place of the first rows. */
  appends?: boolean;
}

const most = 20;
const noneLeft = '可售库存为0，该商品不能选择！';

/** Why the server can't take the pieces of a row, by `type`. */
const stockErrors: Record<number, string> = { 1: '商品已删除', 2: '库存不足', 3: '商品不存在', 4: '商品已下架' };

/**
 * The goods of a form: at most 20 rows, which a picker adds to and the server may refuse one by one. The form's
 * `ScrollView` takes `scroller`, the view of each row `viewOf(index)`, its sending button `submit`.
 */
export function useGoodsRows<R extends GoodsRow>(options: GoodsRowsOptions = {}) {
  const { fullText = '一次最多选择20个商品！', appends = false } = options;
  const [rows, setRows] = useState<R[]>([]);
  const latest = useLatest(rows);
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const views = useRef<(ComponentRef<typeof View> | null)[]>([]);

  const [target, setTarget] = useState<{ index: number }>();
  useEffect(() => {
    const content = scroller.current?.getInnerViewRef();
    if (!target || !content) return;
    const goTo = (top: number) => scroller.current?.scrollTo({ y: top - scaleSizeW(20) });
    views.current[target.index]?.measureLayout(content, (_, top) => goTo(top));
  }, [target]);

  /** False, after a toast, when `count` more rows are too many. */
  const hasRoom = (count = 1) => {
    const fits = latest.current.length + count <= most;
    if (!fits) ToastBox.show(fullText);
    return fits;
  };

  /** Puts a text on every row that `textOf` has one for, and goes to the first of them. */
  const mark = (textOf: (row: R) => string | undefined) => {
    const texts = latest.current.map(textOf);
    setRows(latest.current.map((row, index) => ({ ...row, error: texts[index] ?? row.error })));
    const index = texts.findIndex((text) => text !== undefined);
    if (index >= 0) setTarget({ index });
    return texts.some(Boolean);
  };

  return {
    rows,
    setRows,
    /** The rows that the form opens with: a colleague may have taken the last piece since the item was shown. */
    start(first: R[], goods: ErpGoodsRecord) {
      if (first.length === 0 && !isOutOfSight(goods)) ToastBox.show(noneLeft);
      setRows(first);
    },
    scroller,
    viewOf: (index: number) => (view: ComponentRef<typeof View> | null) => {
      views.current[index] = view;
    },
    hasRoom,
    mark,
    /** What the goods pickers leave out or tick. */
    goods_w_ids: rows.map(({ stock_code, w_id }) => `${stock_code}-${w_id}`),

    /** `count`: the warehouses that the picked goods lie in, where that is more than there are new rows. */
    add(picked: R[], count = picked.length) {
      // Its pieces are gone, or lie in warehouses that the user may not see.
      if (picked.length === 0) {
        ToastBox.show(noneLeft);
        return false;
      }
      if (!hasRoom(count)) return false;
      const isPicked = (row: R) => picked.some(({ stock_code }) => stock_code === row.stock_code);
      setRows([...latest.current.filter((row) => appends || !isPicked(row)), ...picked]);
      return true;
    },
    change: (index: number, fields: Partial<R>) =>
      setRows((current) => current.map((row, at) => (at === index ? { ...row, ...fields } : row))),
    remove: (index: number) => setRows((current) => current.filter((_, at) => at !== index)),

    /** Checks and sends, one press at a time. */
    submit: useLockFn((send: () => Promise<unknown>) => send()),

    /** True when the answer refuses goods that are no longer in stock; their rows then say why. */
    isRefused(reply: Reply<unknown>) {
      if (reply?.code !== replyCodes.piecesLacking) return false;
      const { error_data = [] } = (reply.data ?? {}) as { error_data?: { stock_id: number; type: number }[] };
      const isMarked = mark(({ goods_warehouse_stocks: stocks = [] }) => {
        const error = stocks.length === 1 && error_data.find(({ stock_id }) => stock_id === stocks[0]?.id);
        return error ? (stockErrors[error.type] ?? '') : undefined;
      });
      if (!isMarked) ToastBox.show(refusalText(reply));
      return true;
    },
  };
}
