/*
 * Sample cases for the warehouse screens, keyed by route name and then by a name for the case. A
 * case can give the route params, the role it is seen as, and the labels to tap to reach a certain
 * state. The ids and labels must agree with the sample data and the screens' texts: a label such
 * as '人员维度(2)' holds a count and changes with the data.
 */
import type { Samples } from '@test/samples';

/**
 * Shared by the screens that need no more than a goods id.
 */
const standard = { params: { id: 200 } };
/**
 * Fits TemporaryGoodsList, which takes a title; the detail and edit cases write out their own
 * params.
 */
const temporary = { temporary_warehouse_id: 1, page_title: '周末直播专场' };

/**
 * Order matters within `tap`: the WearhouseOutStock case opens the goods picker, marks all and
 * then confirms, and each label exists only after the tap before it.
 */
export const samples: Samples = {
  ErpStockListPage: { enabled: {}, stopped: { tap: ['已停用'] } },
  ErpBuildStockPage: { edit: { params: { stockId: 2 } } },
  ErpStockGoodsListPage: {
    shop: { params: { stockId: 2, title: '湖滨门店' } },
    trainee: { as: 'trainee', tap: ['价格排序'] },
  },
  ErpBuildMoveStockPage: { goods: standard },
  ErpMoveStockDetailPage: { booked: { params: { id: 1 } } },
  WearhouseInStock: { empty: { params: { w_id: 2 } } },
  WearhouseOutStock: { filled: { params: { w_id: 2 }, tap: ['选择商品', '全选', '确认选择'] } },
  WearhouseTransit: {
    goods: { params: { w_id: 2, w_name: '湖滨门店' } },
    staff: { params: { w_id: 2, w_name: '湖滨门店' }, tap: ['人员维度(2)'] },
  },
  WearhouseTransitStaff: {
    two: { params: { w_id: 2, staff: { staff_id: 11, staff_name: '林小满', in_transit_count: 2 } } },
  },
  GoodsMoveRecord: {
    out: {
      // Params can be a function of the sample world. The goods item found there is copied with
      // its retail price replaced, so the world itself stays unchanged; `as never` is needed
      // because the copy lacks the declared GoodsDetail type.
      params: ({ world }) => ({
        goods_detail: { ...world.goods.find(({ id }) => id === 1222), retail_price: 23_800 } as never,
      }),
    },
  },
  StockSelectReturn: { several: { params: { id: 200, multiple: true }, tap: ['勾选湖滨门店'] } },
  InQuitStockSelectPage: { standard },
  GoodsMove: { standard },
  PreGoodsStockSelectPage: { standard },
  StockDistributionPage: { standard },
  UpdateStock: { standard },
  GoodsLocationList: {
    all: {},
    deleting: { params: { page_status: 'delete' }, tap: ['全选'] },
    adding: { tap: ['添加位置'] },
  },
  SelectGoodsLocation: { chosen: { params: { default_id: 2 } } },
  ErpLocationGoodsList: {
    window: { params: { position_id: 1, page_title: '橱窗 A1' } },
    batch: { params: { position_id: 1, page_title: '橱窗 A1' }, tap: ['批量操作', '批量转移', '全选'] },
  },
  ErpLocationGoodsDetail: { scanned: { params: { id: 100, position_id: 2 } } },
  SelectTemporaryStock: { picker: { params: { page_type: 'select', confirmTitle: '确认转移' }, tap: ['春节备货'] } },
  TemporaryGoodsList: {
    goods: { params: temporary },
    operating: { params: temporary, tap: ['操作', '全选'] },
    settlement: { params: temporary, tap: ['结算价'] },
    sharing: { params: temporary, tap: ['分享临时仓'] },
  },
  TemporaryGoodsDetail: {
    held: { params: { id: 200, temporary_warehouse_id: 1 } },
    soldOut: { params: { id: 400, temporary_warehouse_id: 1 } },
    scanned: { as: 'trainee', params: { id: 800, temporary_warehouse_id: 1, page_type: 'add_goods' } },
  },
  TemporaryEditGoods: {
    filled: {
      params: {
        goods_id: 200,
        goods_name: '直播专享 经典手袋',
        temp_warehouse_stock_num: 4,
        stock_num: 8,
        temporary_warehouse_id: 1,
      },
    },
  },
};
