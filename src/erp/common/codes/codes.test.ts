import { renderScreen, shownScreen } from '@test/render';
import { act, waitFor } from '@testing-library/react-native';
import { ToastBox } from '@/core/toast';
import { ErpUtil } from './ErpUtil';
import { consignmentSales, permissionRoute } from './erpCommonConstants';
import { degreeObj, goodsTypeArr } from './erpGoodsConstants';
import { getDegree } from './getDegree';
import { StockUtil } from './StockUtil';

test.each([
  // Only the number itself counts.
  [ErpUtil.getStatus(1), '待付款'],
  [ErpUtil.getStatus('1'), '未设置'],
  [ErpUtil.getGoodsType(0), '其他'],
  [ErpUtil.getGoodsType(3), '未设置'],
  [ErpUtil.getSource(7), '其他途径'],
  [ErpUtil.getGoodsStatus(0), '其它'],
  [getDegree(0), '级别缺失'],
  [getDegree('990'), ''],
  [getDegree(800), ''],
  // Its text does as well.
  [ErpUtil.getGoodsSource('1'), '同行'],
  [ErpUtil.getGoodsSource(7), '其他'],
  [ErpUtil.getInOutStatus('2'), '已完成'],
  [ErpUtil.getInOutStatus(null), '已取消'],
  [ErpUtil.getCustomerType(''), '未知'],
  [ErpUtil.getCustomerType(3), undefined],
  [ErpUtil.getGender(null), undefined],
  [ErpUtil.getPayImage(4), undefined],
  [ErpUtil.getPayName({ account_type: '3', bank_name: '招商银行' }), '招商银行'],
  [ErpUtil.getPayName({ account_type: 3, bank_name: '' }), '银行卡'],
  [ErpUtil.getPayName({ account_type: 4, bank_name: '招商银行' }), '其它'],
  // Texts of records.
  [
    ErpUtil.getAddress({ express_area: '浙江省-杭州市-上城区', express_address: '湖滨路 2-8 号' }),
    '浙江省杭州市上城区湖滨路 2-8 号',
  ],
  [ErpUtil.getAddress({ express_area: '', express_address: '湖滨路' }), ''],
  [ErpUtil.getFontImage({ front_pic: 'a.jpg,b.jpg' }), 'a.jpg'],
  [ErpUtil.getFontImage(null), undefined],
  [ErpUtil.getDayFromTime('2026-03-18 10:00:00'), '2026-03-18'],
  [ErpUtil.getDayFromTime('2026-03-18'), '2026-03-18'],
  [[123456, 1234567].map((fen) => ErpUtil.isHideLabel(fen)), [false, true]],
  [ErpUtil.isHideLabel(12345678, 9), false],
  [ErpUtil.isHideLabel(undefined), false],
  // Tables: what isn't there has no tag and no label.
  [
    [goodsTypeArr[-1], goodsTypeArr[3]?.name],
    [undefined, '质押'],
  ],
  [
    [degreeObj[0], degreeObj[800]],
    ['级别缺失', undefined],
  ],
])('code text %#: %j', (text, expected) => {
  expect(text).toEqual(expected);
});

test('a warehouse with locked pieces only still counts', () => {
  const stock = (available_stock_num: number, locked_stock_num?: number) => ({
    id: 1,
    warehouse_id: 1,
    warehouse_name: '',
    warehouse_code: '',
    available_stock_num,
    locked_stock_num,
  });
  const [none, some, locked] = [stock(0, 0), stock(2), stock(0, 1)];
  expect([StockUtil.isMulStock([locked, some]), StockUtil.isMulStock([none, some])]).toEqual([true, false]);
  expect(StockUtil.getStockAva([none, locked, some])).toBe(locked);
  expect(StockUtil.getStockAvaNum([none, locked, some])).toBe(2);
  expect([StockUtil.getStockAva(undefined), StockUtil.getStockAvaNum(null)]).toEqual(['', 0]);
});

test('a function opens its screen only for those who may use it', async () => {
  await renderScreen('Tabbar', undefined, { as: 'trainee' });
  await act(async () => permissionRoute.warehouse_manage?.press());
  await waitFor(() => expect(ToastBox.toast?.text).toBe('暂无此功能权限，请联系管理员开通权限'));
  expect(shownScreen()?.name).not.toBe('ErpStockListPage');
  await act(async () => permissionRoute.order_sale?.press());
  await waitFor(() => expect(shownScreen()?.name).toBe('SaleOrderListPage'));
  expect(consignmentSales.children.map(({ front_end_tag }) => front_end_tag in permissionRoute)).not.toContain(false);
});
