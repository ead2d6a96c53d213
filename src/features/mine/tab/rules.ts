import { buildSettings } from '@/core/config';
import type { ShopProfile } from '@/features/shopSettings/types';

export const shortName = (name = '') => (name.length > 6 ? `${name.slice(0, 6)}...` : name);

/** In design units; long numbers get smaller. */
export const getFontSize = ({ length }: string) => (length > 7 ? 20 : length > 5 ? 24 : length > 3 ? 30 : 40);

/** The shop still has the picture or the name that the server gave it. */
export const isUnnamed = ({ new_avatar, nickname }: Partial<ShopProfile>) =>
  !new_avatar || new_avatar === buildSettings.defaultShopAvatar || !nickname || /^店铺.{10}$/.test(nickname);
