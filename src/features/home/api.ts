import { get, post } from '@/core/request/endpoint';
import type { BannerItem } from './types';

export const getHomeBanners = get<object, BannerItem[]>('api/v1/home-page/banner-list');

/** Which verifications have a gift waiting. */
export const identityCheckUserNew = get<object, { student?: boolean; merchant?: boolean }>('api/v1/users/new-identity');
/** `type`: 1 the student's gift, 2 the peer's. */
export const drawUserProfile = post<{ type: 1 | 2 }>('api/v1/users/draw-gift');

export const isUpdateVersion = get<object, { is_update?: number; is_force?: number }>('api/v1/app/version');
