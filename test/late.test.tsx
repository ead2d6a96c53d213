import { next } from '@platform/answer';
import type { SampleAccount } from '@platform/login';
import { act, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { getPriceDataCount, getUserCertification, mineInfoAction } from '@/core/api';
import { getStaffList, getWarehouseList } from '@/erp/common/api';
import { getMyAddressList } from '@/features/address/api';
import { getAdvertisement } from '@/features/care/api';
import { getZoneDetail } from '@/features/community/api';
import { consignmentExpressConfig } from '@/features/consignment/api';
import { exhibitionRecommandPeopleList, getHomeBannerList } from '@/features/exhibitions/api';
import { checkBossIsFranchisee } from '@/features/goods/api';
import { getIdentError, getIdentityCategory, getVipServicePrice } from '@/features/identify/api';
import { liveList } from '@/features/live/api';
import { getShopDetail } from '@/features/market/api';
import { requestXianYuCouponStatus } from '@/features/marketplace/api';
import { getVipPriceList } from '@/features/membership/api';
import { getSearchRecord } from '@/features/prices/api';
import { saleOrderDetail } from '@/features/sales/api';
import { getCourseProcess, getTaskStatus } from '@/features/school/api';
import { stockCheckDetail } from '@/features/stockChecks/api';
import { checkIdentInside, getTradeConfig } from '@/features/trade/api';
import { commonFun } from '@/features/workbench/api';
import { all, type Name, open, type Place, take } from './quick';

/** A part that comes late, and what lies below it and would be pushed away under the finger; `taps` lead there. */
const parts: [place: Place, late: Parameters<typeof next>[0], below: Name, ...taps: Name[]][] = [
  ['OrderCreateInsidePage', checkIdentInside, '支付宝支付'],
  ['OrderCreateInsidePage', getVipServicePrice, '支付宝支付'],
  ['OrderCreateInsidePage', getIdentError, '支付宝支付'],
  ['XianyuPayPage', requestXianYuCouponStatus, '支付宝支付'],
  ['XianyuPayPage', getVipPriceList, '支付宝支付'],
  ['ExhibitionPayView:booth', exhibitionRecommandPeopleList, '支付宝支付'],
  ['XetOrderConfirmPage', getMyAddressList, '支付宝支付'],
  ['CompanyPayView', getTradeConfig, '删除凭证1'],
  ['ConsignmentSend', consignmentExpressConfig, '京东物流'],
  ['SendOrderPage', saleOrderDetail, /^发货方式/],
  ['SetSyncShopRules', getWarehouseList, '类目'],
  ['ExpositionHomeView', getHomeBannerList, '去购买'],
  ['Setting', mineInfoAction, '地址管理'],
  ['Community', getZoneDetail, '热门'],
  ['Web', getTaskStatus, '课程咨询'],
  ['StudyProgressList', getCourseProcess, /^五金刻字/],
  ['StockCheckingList', stockCheckDetail, /^VQ/],
  ['StockCheckingList', getWarehouseList, /^选择品牌/, '筛选'],
  ['ErpTab', commonFun, '帮助手册'],
  ['CreditCard', getShopDetail, /^身份认证/],
];

for (const [place, late, below, ...taps] of parts) {
  test(`on ${place}, "${below}" comes with the answer to ${late.path}, or after 5 s without it`, async () => {
    next(late, { after: new Promise(() => undefined) });
    await open(place);
    await take(taps);
    expect(all(below)).toEqual([]);
    await act(() => jest.advanceTimersByTimeAsync(5000));
    expect(all(below)).not.toEqual([]);
  });
}

/** What is waited for another while: the terms of a sale, and a list to choose from, until the request is given up. */
const extras: [place: Place, late: Parameters<typeof next>[0], below: Name, patience: number, as?: SampleAccount][] = [
  ['Tabbar:market', liveList, '我的议价', 3000],
  ['ConservationHome', getAdvertisement, '去充值', 1500],
  ['IdentificationConfirmView', getIdentityCategory, '在线支付', 3000],
  ['CheckPriceSearch', getSearchRecord, /^01/, 3000],
  ['CheckPriceDetail', getPriceDataCount, '共享仓', 5000],
  ['OpenOrderPage:franchisee', getUserCertification, '需要发货', 20_000],
  ['XianyuShopDetail', getStaffList, '开单销售', 20_000],
  ['SyncRecordList', getStaffList, '操作人', 20_000],
  ['ErpGoodsList', checkBossIsFranchisee, /^编码：/, 3000, 'admin'],
];

for (const [place, late, below, patience, as] of extras) {
  test(`${place} waits for ${late.path}, but no longer than ${patience} ms`, async () => {
    next(late, { after: new Promise(() => undefined) });
    await open(place, as);
    expect(all(below)).toEqual([]);
    await act(() => jest.advanceTimersByTimeAsync(patience));
    expect(all(below)).not.toEqual([]);
  });
}

test('a letter whose photo never ends can be saved after a minute', async () => {
  jest.spyOn(Image, 'prefetch').mockReturnValue(new Promise(() => undefined));
  await open('Pricetificationresult');
  const save = () => screen.getByRole('button', { name: /^保存/ });
  expect(save()).toBeDisabled();
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(save()).toBeEnabled();
});
