/*
 * Lists sample openings of the consignment screens: for each route name, named cases with the
 * parameters to open it with, the role to act as and the labels to tap. The cases lean on fixed
 * ids and visible texts, so a change to the sample data or to a button's wording has to be
 * followed here.
 */
import type { Samples, Stage } from '@test/samples';
import { salesCustomerListApi } from '@/erp/common/api';

/**
 * The ids of goods lines count up from here: `firstLine + 13` is 9000014, the line that both the
 * detail and the edit case open.
 */
const firstLine = 9_000_001;
/**
 * The customer screens take a whole record, so it is asked for when the case runs. It is the first
 * of the list; an empty list would leave `info` undefined. `as never` lets it pass for whatever
 * type the parameters want.
 */
const customer = async ({ ask }: Stage) => ({ info: (await ask(salesCustomerListApi, {})).data[0] as never });
const title = '克莱蒙 经典翻盖 中号 黑色';

/**
 * Labels in `tap` have to match the screen exactly, count included: 已结款 1 is a tab's name and its
 * number as `tabLabel` joins them, so it holds only while one item is settled.
 */
export const samples: Samples = {
  GoodsDeliveryList: { all: {}, trace: { tap: ['查看物流'] }, noAccount: { as: 'peer', tap: ['新建寄出单'] } },
  ConsignmentSend: { unsent: { params: { id: 5 } } },
  DeliveryGoodsList: {
    unsent: { params: { id: 5, title: '新到箱包' } },
    prices: { params: { id: 5, title: '新到箱包' }, tap: ['操作', '修改价格'] },
    deleting: { params: { id: 4, title: '年末清仓第一批' }, tap: ['操作', '删除商品'] },
    signed: { params: { id: 3, title: '小包补货' }, tap: ['签收凭证'] },
    stored: { params: { id: 1, title: '秋季中古包袋' } },
  },
  DeliveryGoodsDetail: { unsent: { params: { consignment_id: 5, id: firstLine + 13 } } },
  DeliveryGoodsEdit: { filled: { params: { id: firstLine + 13, goods_name: title, settle_price: 28800 } } },
  ConsignmentAccount: { two: {}, adding: { tap: ['新增收款账号'] } },
  ConsignmentGoodsList: { onSale: {}, settled: { tap: ['已结款 1'] } },
  ConsignmentGoodsDetail: { settled: { params: { id: firstLine + 3 }, tap: ['结算价'] } },
  ConsignmentRefundGoodsList: { toConfirm: { params: { id: 3 } }, returned: { params: { id: 1 } } },
  SalesGoodsIn: { all: { as: 'desk' } },
  SalesGoodsInDetail: {
    toSign: { as: 'desk', params: { id: 4 } },
    toStore: { as: 'desk', params: { id: 3 } },
    stored: { as: 'desk', params: { id: 1 } },
  },
  SalesGoods: { onSale: { as: 'desk' } },
  SalesDetail: { onSale: { as: 'desk', params: { id: firstLine, isBase: 1 } } },
  SalesCustomer: { all: { as: 'desk' } },
  SalesCustomerDetail: { onSale: { as: 'desk', params: customer } },
  SalesReturn: { all: { as: 'desk' } },
  SalesReturnAdd: { empty: { as: 'desk', params: customer } },
  SalesReturnDetail: {
    toConfirm: { as: 'desk', params: { id: 3 } },
    toShip: { as: 'desk', params: { id: 2 } },
    returned: { as: 'desk', params: { id: 1 }, tap: ['修改单号'] },
  },
  SendToSale: { sent: {}, received: { tap: ['接收'] }, creating: { tap: ['创建寄卖传送'] } },
  SendToSaleGoods: {
    filling: { params: { transfer_id: 4, transfer_type: 0, transfer_status: 0, page_title: '同城调货' } },
    checking: { params: { transfer_id: 3, transfer_type: 1, transfer_status: 1, page_title: '手袋联卖' } },
    confirmed: { params: { transfer_id: 1, transfer_type: 0, transfer_status: 2, page_title: '拾光代售' } },
  },
  SendToSaleGoodsDetail: { sender: { params: { transfer_id: 4, transfer_detail_id: 20, transfer_type: 0 } } },
  SendToSaleEditGoods: {
    filled: { params: { transfer_id: 4, goods_id: 2026, goods_name: title, settle_price: 12.5 } },
  },
  SendToSaleSelectGoods: { stock: {}, returnable: { as: 'desk', params: { is_allow_return: 1 } } },
};
