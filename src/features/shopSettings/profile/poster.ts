import { sample } from 'es-toolkit/array/sample';
import { getMyShopDetail, getUserCertification, mineInfoAction } from '@/core/api';
import { ShopDetailH5 } from '@/core/constants';
import { together } from '@/core/request/together';
import { useRecord } from '@/ui/page/useRecord';

const shareTexts = [
  '我在Velquor发现了一家宝藏二奢店铺，赶紧来看看~',
  '分享一个在Velquor开店的宝藏卖家，快看看都有什么宝贝吧~',
  '我在Velquor发现了一个不错的卖家，进来看看~',
  '分享一个优质的Velquor入驻商家，点进来看看~',
  '我在Velquor发现了一个宝藏同行，速来围观吧~',
];
export const drawShareText = () => sample(shareTexts);

export interface Sharer {
  shop_id: number;
  avatar: string;
  nickname: string;
  invite_code: string;
}

/** The site reads the values as they stand; only what would end one is escaped. */
const inLink = (value: string) => value.replace(/[&#]/g, encodeURIComponent);

export const shopLink = (encryptionId: string, { avatar, nickname, invite_code }: Sharer) =>
  `${ShopDetailH5}${encryptionId}&avatar=${inLink(avatar)}&username=${inLink(nickname)}&invite_code=${inLink(invite_code)}`;

/** Who shares which shop: staff do it under their own name. */
export function useSharer() {
  return useRecord({
    ask: () => together(getMyShopDetail(), mineInfoAction(), getUserCertification()),
    read: ([shop, mine, certification]) => {
      const staff = mine?.staff_info?.id ? mine.staff_info : undefined;
      return {
        shop_id: shop.id,
        avatar: (staff ?? mine)?.avatar ?? '',
        nickname: (staff ? staff.staff_name : mine?.nickname) ?? '',
        invite_code: certification?.invite_code ?? '',
      };
    },
  });
}
