/*
 * Describes states of the goods screens for rendering as samples: under each route name stand
 * named cases with the params, the role and the taps that lead to the state. Taps are listed in
 * order, since a later one can need what an earlier one opened.
 */
import type { Samples } from '@test/samples';

/**
 * One tap on 切换布局 gives the tiles, and a second one goes on to the lines.
 */
export const samples: Samples = {
  ErpGoodsList: {
    cards: {},
    tiles: { tap: ['切换布局'] },
    lines: { params: { page_status: 'print_select' }, tap: ['切换布局', '切换布局'] },
    sorting: { as: 'trainee', tap: ['价格隐藏', '价格排序'] },
    filter: { tap: ['筛选'] },
    sharing: { params: { page_status: 'share_select' }, tap: ['全选', '分享'] },
    traced: { as: 'franchisee' },
    listing: { as: 'franchisee', tap: ['前往挂牌'] },
  },
  WarehouseGoodsList: {
    all: { tap: ['操作'] },
    unpaid: {
      params: { filterData: { recover_status: 1 }, selectData: { recover_status: { id: 1, name: '未打款' } } },
    },
    picker: { params: { page_type: 'select', confirmText: '添加至位置', filter_position_id: 1 } },
  },
  PledgeGoodsList: { running: {}, redeemed: { tap: ['已赎回'] } },
  RecycleGoodsList: { deleted: {}, choosing: { tap: ['永久删除', '全选'] } },
  ErpGoodsDetail: {
    standard: { params: { id: 200 } },
    menu: { params: { id: 800 }, as: 'trainee', tap: ['更多'] },
    inbound: { params: { id: 100 }, tap: ['入库信息'], hollow: true },
    log: { params: { id: 100 }, tap: ['操作记录'], hollow: true },
    poster: { params: { id: 100 }, tap: ['下载转发', '海报下载'] },
    pledge: { params: { id: 500 }, tap: ['赎回'] },
    deleted: { params: { id: 171, delete_status: 1 } },
    traced: {
      as: 'franchisee',
      // A function, because the id has to be looked up in the world; 0 stands in if no goods
      // belong to that shop.
      params: ({ world }) => ({ id: world.goods.find(({ shop_id }) => shop_id === 103)?.id ?? 0 }),
    },
  },
  BatchUpdate: { notice: {}, choice: { tap: ['我已知晓', '全选', '更新商品类型'] } },
  ErpGoodsShare: {
    pictures: {
      // Takes the main pictures of up to 12 different goods, while the texts come from the first.
      params: ({ world: { goods } }) => ({
        goods_title: goods[0]?.goods_title,
        word_description: goods[0]?.word_description,
        images: goods.slice(0, 12).map(({ front_pic }) => front_pic),
      }),
    },
  },
  SyncStatusPage: { workbench: { params: { num: 12, source: 'work-bench' } } },
};
