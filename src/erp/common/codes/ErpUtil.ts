import { type ErpGoodsType, goodsTypes, type StockState, stockStatus } from '@/core/codes/goods';
import {
  type AfterSaleOrderStatus,
  type AfterSaleType,
  afterSaleStatus,
  afterSaleTypes,
  type RefundWay,
  refundWays,
  type SaleOrderStatus,
  saleStatus,
} from '@/core/codes/sales';
import { colors } from '@/ui/theme';
import type { ErpGoodsSource, InboundReturnStatus } from './types';

type Text = string | null | undefined;
type Code = number | Text;

/** Only the number itself has a text, "1" has none. */
const exact =
  <C extends number>(texts: Partial<Record<C, string>>, otherwise = '未设置') =>
  (code: Code) =>
    (typeof code === 'number' && (texts as Record<number, string>)[code]) || otherwise;

/** "1" means the same as 1. */
function loose<C extends number, T>(table: Partial<Record<C, T>>): (code: Code) => T | undefined;
function loose<C extends number, T>(table: Partial<Record<C, T>>, otherwise: T): (code: Code) => T;
function loose<T>(table: Record<number, T>, otherwise?: T) {
  return (code: Code) => (code == null ? undefined : table[Number(code)]) ?? otherwise;
}

const accountName = loose({ 1: '微信', 2: '支付宝', 3: '银行卡' }, '其它');

/** What the workbench says for the server's codes. */
export const ErpUtil = {
  getStatus: exact<SaleOrderStatus>({
    [saleStatus.unpaid]: '待付款',
    [saleStatus.toShip]: '待发货',
    [saleStatus.shipped]: '已发货',
    [saleStatus.closed]: '已关闭',
  }),
  getAfterStatus: exact<AfterSaleOrderStatus>({
    [afterSaleStatus.awaitsGoods]: '待退货',
    [afterSaleStatus.awaitsRefund]: '待退款',
    [afterSaleStatus.completed]: '售后完成',
    [afterSaleStatus.closed]: '售后关闭',
  }),
  getAfterType: exact<AfterSaleType>({
    [afterSaleTypes.refundOnly]: '仅退款',
    [afterSaleTypes.returnAndRefund]: '退货退款',
  }),
  getAfterQuiteType: exact<RefundWay>({ [refundWays.byFinance]: '财务退款单', [refundWays.bySeller]: '自行确认退款' }),
  getGoodsType: exact<ErpGoodsType>({
    [goodsTypes.other]: '其他',
    [goodsTypes.boughtIn]: '回收',
    [goodsTypes.consigned]: '寄卖',
  }),
  getGoodsSource: loose<ErpGoodsSource, string>({ 1: '同行', 2: '散客' }, '其他'),
  getInOutStatus: loose<InboundReturnStatus, string>({ 1: '待退款', 2: '已完成' }, '已取消'),
  getCustomerType: loose({ 0: '未知', 1: '同行', 2: '散客' }),
  getGender: loose({ 0: '保密', 1: '男', 2: '女' }),
  getSource: exact({ 1: '微信', 2: '抖音', 3: '闲鱼', 4: '到店', 5: '小红书', 6: 'Quor贸易', 8: '淘宝' }, '其他途径'),
  getExpressName: exact({ 1: '顺丰快递', 2: '其他快递', 3: '客户自取', 4: '他人代取', 5: '其他方式' }, '无快递'),
  getGoodsStatus: exact<StockState>(
    {
      [stockStatus.sellable]: '可售',
      [stockStatus.locked]: '锁定',
      [stockStatus.soldOut]: '售罄',
      [stockStatus.sellableAndLocked]: '可售+锁定',
    },
    '其它',
  ),

  /** The icon of a payee account, for `Picture`. */
  getPayImage: loose({
    1: { name: 'message-circle', color: '#07C160' },
    2: { name: 'wallet', color: '#1677FF' },
    3: { name: 'credit-card', color: colors.warning },
  }),
  getPayName: ({ account_type, bank_name }: { account_type?: Code; bank_name?: Text }) =>
    (Number(account_type) === 3 && bank_name) || accountName(account_type),

  getAddress: ({ express_area, express_address }: { express_area?: Text; express_address?: Text }) =>
    express_area ? express_area.replaceAll('-', '') + (express_address ?? '') : '',
  getFontImage: (record?: { front_pic?: Text } | null) => record?.front_pic?.split(',')[0],
  getDayFromTime: (text: Text) => text?.split(' ')[0] ?? '',
  /** Is a figure so long that the label beside it has to give way? */
  isHideLabel: (value: Code, limit = 7) => value != null && String(value).length >= limit,
};
