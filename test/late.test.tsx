import { next } from '@platform/answer';
import { act } from '@testing-library/react-native';
import { getUserCertification } from '@/core/api';
import { getWarehouseList } from '@/erp/common/api';
import { consignmentExpressConfig } from '@/features/consignment/api';
import { exhibitionRecommandPeopleList, getHomeBannerList } from '@/features/exhibitions/api';
import { getIdentError, getVipServicePrice } from '@/features/identify/api';
import { requestXianYuCouponStatus } from '@/features/marketplace/api';
import { getVipPriceList } from '@/features/membership/api';
import { saleOrderDetail } from '@/features/sales/api';
import { checkIdentInside, getTradeConfig } from '@/features/trade/api';
import { all, type Name, open, type Place } from './quick';

/** A part that comes late, and what lies below it and would be pushed away under the finger. */
const parts: [place: Place, late: Parameters<typeof next>[0], below: Name][] = [
  ['OrderCreateInsidePage', checkIdentInside, '支付宝支付'],
  ['OrderCreateInsidePage', getVipServicePrice, '支付宝支付'],
  ['OrderCreateInsidePage', getIdentError, '支付宝支付'],
  ['XianyuPayPage', requestXianYuCouponStatus, '支付宝支付'],
  ['XianyuPayPage', getVipPriceList, '支付宝支付'],
  ['ExhibitionPayView:booth', exhibitionRecommandPeopleList, '支付宝支付'],
  ['CompanyPayView', getTradeConfig, '删除凭证1'],
  ['ConsignmentSend', consignmentExpressConfig, '京东物流'],
  ['OpenOrderPage:franchisee', getUserCertification, '需要发货'],
  ['SendOrderPage', saleOrderDetail, /^发货方式/],
  ['SetSyncShopRules', getWarehouseList, '类目'],
  ['ExpositionHomeView', getHomeBannerList, '去购买'],
];

for (const [place, late, below] of parts) {
  test(`on ${place}, "${below}" comes with the answer to ${late.path}, or once that is given up`, async () => {
    next(late, { after: new Promise(() => undefined) });
    await open(place);
    expect(all(below)).toEqual([]);
    await act(() => jest.advanceTimersByTimeAsync(20_000));
    expect(all(below)).not.toEqual([]);
  });
}
