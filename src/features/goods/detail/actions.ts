import { hasPermisson, noPermissionToast, type Right } from '@/core/account/permission';
import { eventWithUserId } from '@/core/analytics';
import { goodsTypes, shelfStatus } from '@/core/codes/goods';
import { verifyGate } from '@/core/gates';
import { closePage, openPage } from '@/core/navigation/navigation';
import type { PageRef, RouteName } from '@/core/navigation/routes';
import type { Reply } from '@/core/request/endpoint';
import { dataOf, isOk } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { erpGoodsDetail } from '@/erp/common/api';
import { StockUtil } from '@/erp/common/codes/StockUtil';
import type { GoodsWarehouseStock } from '@/erp/common/codes/types';
import { isOutOfSight } from '@/erp/common/outOfSight';
import { tradeBatchSync } from '@/features/listings/api';
import { checkGoodsIsChecking } from '@/features/stockChecks/api';
import { addGoodsPosition } from '@/features/warehouses/api';
import { askUser } from '@/ui/dialog/askUser';
import type { useSendOnce } from '@/ui/useSendOnce';
import { batchUpdateGoodsStatus, erpDelGoods, requestPermanentDelete, requestRecycleGoodsList } from '../api';
import type { GoodsDetail, GoodsDetailParams } from '../types';
import { inYuan } from './record';

/** The detail screen, as its actions need it. */
export interface Detail {
  page: PageRef;
  params: GoodsDetailParams;
  goods: GoodsDetail;
  reload: () => unknown;
  change: (fields: Partial<GoodsDetail>) => void;
  send: ReturnType<typeof useSendOnce>;
}

/** False ends the action; the user has then been told why. */
type Step = (detail: Detail) => unknown;

const action =
  (...steps: Step[]) =>
  async (detail: Detail) => {
    for (const step of steps) if ((await step(detail)) === false) return;
  };

const needs =
  (isMet: (goods: GoodsDetail) => unknown, text: string): Step =>
  ({ goods }) => {
    if (!isMet(goods)) ToastBox.show(text);
    return Boolean(isMet(goods));
  };

const right =
  (tag: Right, text?: string): Step =>
  async () => {
    const isHeld = await hasPermisson(tag);
    if (!isHeld) noPermissionToast(text);
    return isHeld;
  };

const verifyCheckStatus: Step = async ({ page, goods }) =>
  Boolean(await succeed(checkGoodsIsChecking({ goods_ids: goods.id, loading: true }), page));

const checkGoodsType = needs(
  ({ goods_type }) => goods_type !== goodsTypes.notSet,
  '该商品无商品类型，请去编辑商品补充信息',
);
const sellable = (text: string) => needs(({ available_stock_num }) => available_stock_num, text);
const event = (tag: string) => () => void eventWithUserId(`Erp.App.${tag}`);

/** Opens a form for the goods item; where it lies in several warehouses, the user first chooses among them. */
const openForm =
  (name: RouteName, multiple = true): Step =>
  ({ page, goods }) => {
    const { id, stock_distribution } = goods;
    if (isOutOfSight(goods)) return;
    if (!StockUtil.isMulStock(stock_distribution)) return openPage(page, name, { id });
    const callback = (stocks: GoodsWarehouseStock[]) =>
      openPage(page, name, multiple ? { id, stocks } : { id, stock: stocks[0] });
    openPage(page, 'StockSelectReturn', { id, multiple, callback });
  };

/** `staysInBin`: whether the recycle bin holds the goods afterwards. */
const askToDelete =
  (
    question: { title?: string; content: string },
    call: (id: number) => Promise<Reply<unknown>>,
    staysInBin: boolean,
  ): Step =>
  ({ page, params, goods: { id, stock_code }, send }) =>
    askUser({
      ...question,
      handleConfirm: () =>
        send({
          call: () => call(id),
          isHarmless: true,
          form: 'delete',
          async find() {
            const bin = (await dataOf(requestRecycleGoodsList({ page: 1, keyword: stock_code })))?.data;
            return bin && bin.some((one) => one.id === id) === staysInBin;
          },
          successToast: '删除成功',
          onDone() {
            params.delGoods?.();
            closePage(page);
          },
        }),
    });

export const move = action(
  needs((goods) => (goods.locked_stock_num ?? 0) + (goods.available_stock_num ?? 0) > 0, '商品总库存为0，不可移库'),
  right('warehouse_move'),
  checkGoodsType,
  event('warehouse_move'),
  openForm('ErpBuildMoveStockPage', false),
);

export const giveBack = action(
  verifyCheckStatus,
  sellable('该商品库存已空，无法退货'),
  right('goods_in_return'),
  checkGoodsType,
  event('goods_in_return'),
  openForm('BuildInQuitePage'),
);

export const editStock = action(verifyCheckStatus, right('goods_edit_stock'), ({ page, goods }) =>
  openPage(page, 'UpdateStock', { id: goods.id }),
);

export const lock = action(
  sellable('商品可售库存为0，不可预定'),
  right('goods_reserve'),
  checkGoodsType,
  event('goods_reserve'),
  openForm('PreGoodsPage'),
);

export const sell = action(
  verifyCheckStatus,
  right('order_sale_create'),
  checkGoodsType,
  sellable('可售库存不足'),
  event('order_sale_create'),
  openForm('OpenOrderPage'),
);

export const edit = action(
  verifyCheckStatus,
  right('goods_edit'),
  needs(({ is_inner_stock_sync }) => !is_inner_stock_sync, '内部同步商品，不支持编辑'),
  // The form sends the whole item: begun with what the screen has shown for a while, it would undo newer changes.
  async ({ page, params }) => {
    const goods = (await succeed(erpGoodsDetail({ id: params.id, loading: true })))?.data;
    if (!goods) return;
    openPage(page, 'Inbound', {
      type: 'edit',
      id: params.id,
      category_id: goods.category_id,
      detail: inYuan(goods),
      renderList: () => params.renderList?.(),
    });
  },
);

export const copy = action(right('goods_in'), ({ page, params, goods }) =>
  askUser({
    content: '商品复制会新建一个商品入库，并将该商品信息带入，确认复制？',
    handleConfirm: () =>
      openPage(page, 'Inbound', {
        type: 'copy',
        category_id: goods.category_id,
        detail: { ...goods, available_stock_num: params.delete_status === 1 ? 1 : goods.available_stock_num },
      }),
  }),
);

export const shelve = action(
  right('goods_on_sale_off', '暂无上下架权限，请联系管理员添加'),
  ({ goods, send, change }) => {
    const [status, word] =
      goods.goods_status_v2 === shelfStatus.off
        ? ([shelfStatus.on, '上架'] as const)
        : ([shelfStatus.off, '下架'] as const);
    askUser({
      content: `确认是否要${word}?`,
      handleConfirm: () =>
        send({
          call: () => batchUpdateGoodsStatus({ loading: true, status, goods_ids: [goods.id] }),
          isHarmless: true,
          successToast: `${word}成功`,
          onDone: () => change({ goods_status_v2: status }),
        }),
    });
  },
);

export const printLabel = action(({ page, goods }) =>
  openPage(page, 'PrintLabel', {
    id: goods.id,
    printParams: {
      title: goods.goods_title,
      accessories: (goods.accessories ?? []).map(({ name }) => name).join('、'),
      peer_price: goods.peer_price,
      retail_price: goods.retail_price,
      degree: goods.degree ?? 0,
      stock_code: goods.stock_code,
      customer: goods.customer,
    },
  }),
);

export const place = action(right('goods_position_modify', '暂无商品位置编辑权限'), ({ page, goods, send, reload }) =>
  openPage(page, 'SelectGoodsLocation', {
    default_id: goods.position_id ?? undefined,
    callback: (position_id: number) =>
      send({
        call: () => addGoodsPosition({ position_id, goods_ids: String(goods.id), loading: true }),
        isHarmless: true,
        successToast: '操作成功',
        onDone: reload,
      }),
  }),
);

export const syncToTrade = action(
  ({ page }) =>
    verifyGate(page, { ask: 'dialog', message: '仅同行或学员支持将商品同步至贸易，认证审核通过后可再次同步' }),
  needs(({ peer_price }) => peer_price !== 0, '同行价为0不可同步'),
  ({ goods, send, reload }) => {
    const stock_distribution = goods.stock_distribution?.filter((stock) => stock.available_stock_num > 0);
    if (isOutOfSight({ ...goods, stock_distribution })) return;
    askUser({
      title: '同步贸易',
      content: '同步后该商品将以同行价在贸易市场出售，确认同步？',
      handleConfirm() {
        const [first, ...others] = stock_distribution ?? [];
        if (!first) return ToastBox.show('可售库存不足');
        // The server takes the pieces of one warehouse at a time.
        const sync = ({ id, warehouse_id: w_id }: GoodsWarehouseStock) =>
          tradeBatchSync({ loading: true, goods_warehouse_stock_ids: [id], w_id });
        return send({
          async call() {
            let reply = await sync(first);
            for (const stock of others) if (isOk(reply)) reply = await sync(stock);
            return reply;
          },
          isHarmless: true,
          successToast: '同步成功！',
          onDone: reload,
          onRefused: reload,
        });
      },
    });
  },
);

export const remove = action(
  verifyCheckStatus,
  right('goods_delete'),
  askToDelete({ content: '删除后不可恢复，是否确认删除该商品？' }, (id) => erpDelGoods({ id, loading: true }), true),
);

export const removeForGood = action(
  right('goods_delete'),
  askToDelete(
    { title: '删除商品', content: '删除后数据不可恢复，是否确认删除' },
    (id) => requestPermanentDelete({ ids: [id], loading: true }),
    false,
  ),
);
