import { useState } from 'react';
import { eventWithUserId } from '@/core/analytics';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { useSetState } from '@/core/useSetState';
import { usualShareDays } from '@/erp/common/goodsList/shareOptions';
import { getScene } from '@/features/goods/api';
import { isDevServer, sendMiniCard } from '@/ui/share/wechat';
import { getShopShareQrcode } from '../api';
import type { ShopShareData } from '../types';
import { allCategories, codeParams, problemOf, type ShareChoices } from './choices';
import { GoodsRange } from './GoodsRange';
import { ShopPoster } from './ShopPoster';
import { sharedEvent, showTip } from './tip';

type Brands = ShareChoices['brands'];

const start: ShareChoices = { mode: 1, categories: [allCategories], brands: [], show_price: null, day: usualShareDays };

/** What a sheet that shares the shop knows of it. */
export interface SharedShop {
  encryption_id?: string;
  name: string;
  cover: string;
}

/** Shares a range of the shop's goods, as a card or as a poster with their code. `pickBrands` gets the chosen brands. */
export function useGoodsShare(
  shop: SharedShop,
  pickBrands: (brands: Brands, onPicked: (brands: Brands) => void) => void,
) {
  const page = usePage();
  const { name, cover } = shop;
  const [choices, choose] = useSetState(start);
  const [poster, setPoster] = useState<ShopShareData>();

  /** The code must carry the choices as they are now. */
  const askCode = (encryption_id = shop.encryption_id) =>
    succeed(getShopShareQrcode({ code_params: codeParams(choices, encryption_id), loading: true }), page);

  return {
    askCode,
    problem: problemOf(choices),
    body: (
      <GoodsRange
        choices={choices}
        choose={choose}
        pickBrands={() => pickBrands(choices.brands, (brands) => choose({ brands }))}
      />
    ),
    overlay: <ShopPoster data={poster} cover={cover} onClose={() => setPoster(undefined)} />,

    async sendCard() {
      const code_params = codeParams(choices, shop.encryption_id);
      const scene = (await dataOf(getScene({ loading: true, code_params, share_type: 1 })))?.scene;
      const path = `/pages/shop/shop-home?from=app_share&scene=${scene}`;
      const card = { title: name, path, thumbImageUrl: cover, webpageUrl: cover };
      if (scene && (await sendMiniCard(card, isDevServer))) eventWithUserId(sharedEvent);
      else showTip('分享失败');
    },
    async makeImage() {
      setPoster((await askCode())?.data);
    },
  };
}
