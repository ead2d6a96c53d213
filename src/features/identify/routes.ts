import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { IdentCase } from './home/api';
import type { IdentificationConfirmParams, IdentificationPayDoneParams } from './order/types';
import type { IdentificationActionParams, IdentificationViewParams } from './photos/types';
import type { IdentBrand } from './types';

/** Opens the series of a brand; what belongs to a goods item or a trade order travels on to its photos. */
interface IdentifyChooseSerialParams
  extends Pick<IdentificationActionParams, 'goods_code' | 'codeInfo' | 'order_sn' | 'stock_code' | 'callback'> {
  /** The brand. */
  id: number;
  category_id?: number;
  category_name?: string;
  name?: string;
  brand?: IdentBrand;
}

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    /** `show` and `showimagecategory`: begins at once, with the category. */
    IdentifyADView: { show?: boolean | number; showimagecategory?: boolean } | undefined;
    IdentifyChooseSerialView: IdentifyChooseSerialParams | undefined;
    IdentifyCaseDetail: { data: IdentCase } | undefined;
    IdentifyGuideView: undefined;
    IdentifyDescribe: undefined;
    QuorIntroduce: undefined;
    IdentifyChoosePackageView: undefined;
    IdentificationActionView: IdentificationActionParams | undefined;
    IdentificationView: IdentificationViewParams | undefined;
    IdentificationAddPhotoView: { order_num: string } | undefined;
    IdentificationConfirmView: IdentificationConfirmParams | undefined;
    IdentificationPayDoneView: IdentificationPayDoneParams | undefined;
    IdentifyPayResultView: undefined;
    /** `type` 1: for items that are traced by a listing code. */
    IdentificationProtocolView: { type?: 1 } | undefined;
    /** `show`: begins at once, with the category. */
    QORealIdentityADView: { show?: boolean | number } | undefined;
    TakePhotoMustKnowView: { category_id?: number } | undefined;
    RealIdentityADView: { type?: 0 | 1 | 2 } | undefined;
    IdentifyChooseBrandView:
      | { type?: 0 | 1 | 2; category_id: number; category_name: string; zj_c_id?: number }
      | undefined;
  }
}

export const identifyScreens = {
  IdentifyADView: { screen: lazy(() => import('./screens/IdentifyADView')), link: true },
  IdentifyChooseSerialView: { screen: lazy(() => import('./screens/IdentifyChooseSerialView')) },
  IdentifyCaseDetail: { screen: lazy(() => import('./screens/IdentifyCaseDetail')) },
  IdentifyGuideView: { screen: lazy(() => import('./screens/IdentifyGuideView')) },
  IdentifyDescribe: { screen: lazy(() => import('./screens/IdentifyDescribe')) },
  QuorIntroduce: { screen: lazy(() => import('./screens/QuorIntroduce')) },
  RealIdentityADView: { screen: lazy(() => import('./screens/RealIdentityADView')), link: true },
  QORealIdentityADView: { screen: lazy(() => import('./screens/QORealIdentityADView')) },
  TakePhotoMustKnowView: { screen: lazy(() => import('./screens/TakePhotoMustKnowView')) },
  IdentifyChooseBrandView: { screen: lazy(() => import('./screens/IdentifyChooseBrandView')) },
  IdentifyChoosePackageView: { screen: lazy(() => import('./screens/IdentifyChoosePackageView')) },
  IdentificationActionView: { screen: lazy(() => import('./screens/IdentificationActionView')) },
  IdentificationView: { screen: lazy(() => import('./screens/IdentificationView')) },
  IdentificationAddPhotoView: { screen: lazy(() => import('./screens/IdentificationAddPhotoView')) },
  IdentificationConfirmView: { screen: lazy(() => import('./screens/IdentificationConfirmView')) },
  IdentificationProtocolView: { screen: lazy(() => import('./screens/IdentificationProtocolView')) },
  IdentificationPayDoneView: { screen: lazy(() => import('./screens/IdentificationPayDoneView')) },
  IdentifyPayResultView: { screen: lazy(() => import('./screens/IdentifyPayResultView')) },
} satisfies ScreenTable;
