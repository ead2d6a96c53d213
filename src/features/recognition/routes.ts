import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';

export interface PhotoCameraParams {
  /** An uploaded picture, which is searched at once in the category `cid`. */
  resultImage?: string;
  cid?: number;
  fetchData?: (url: string, category_id: number) => void;
}

type RecognitionRoutes = {
  LiveIdentPage: undefined;
  LiveIdentificationView: undefined;
  PriceQueryAICameraView: PhotoCameraParams | undefined;
  /** `callBack` opens the camera again that this screen took the place of. */
  AiResult: { url?: string; category_id?: number; callBack?: () => void } | undefined;
  PriceQueryDetailAi: { spu_id?: number; resultImage?: string; cid?: number } | undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends RecognitionRoutes {}
}

export const recognitionScreens = {
  LiveIdentPage: { screen: lazy(() => import('./screens/CombinedCameraView')) },
  LiveIdentificationView: { screen: lazy(() => import('./screens/LiveIdentificationView')) },
  PriceQueryAICameraView: { screen: lazy(() => import('./screens/PriceQueryAICameraView')) },
  AiResult: { screen: lazy(() => import('./screens/AiResult')) },
  PriceQueryDetailAi: { screen: lazy(() => import('./screens/PriceQueryDetailAi')) },
} satisfies ScreenTable;
