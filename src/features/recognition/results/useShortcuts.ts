import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { eventWithUserId } from '@/core/analytics';
import { idenVerifyBrand } from '@/core/api';
import { goodsTypes } from '@/core/codes/goods';
import { generateUniqueId } from '@/core/format/text';
import { useLockFn } from '@/core/lock';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isOk } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { openInbound } from '@/erp/common/openInbound';
import { getAuthenSerialListData } from '@/features/identify/api';
import type { IconName } from '@/ui/Icon';
import type { PlatformItem } from '../types';

export interface Shortcut {
  title: string;
  note: string;
  icon: IconName;
  go: (style: PlatformItem) => unknown;
}

const unsupported = () => ToastBox.show('不支持该品牌');

/** What can be done with a recognised style. Each takes the user's picture along, and stops when that can't be had. */
export function useShortcuts(getNetUrl: () => Promise<string | undefined>): Shortcut[] {
  const page = usePage();

  async function goGu({ category, category_configure, brand }: PlatformItem) {
    const front_pic = await getNetUrl();
    if (!front_pic) return;
    openPage(page, 'AddBid', {
      category: { category_configure_id: category_configure?.id, id: category?.id, name: category?.name },
      brand,
      front_pic,
    });
  }

  async function goIden({ brand, brand_id = brand?.id, category, category_id }: PlatformItem) {
    if (!brand || !brand_id || !category_id) return unsupported();
    const check = await idenVerifyBrand({ brand_id, loading: true }).catch(() => 'failed' as const);
    if (check === 'failed') return;
    if (!isOk(check) || !check.data?.is_merchant_ident) return unsupported();
    const reply = await succeed(
      getAuthenSerialListData({ page: 1, per_page: 2, brand_id, category_id, loading: true }),
    );
    if (!reply) return;
    const [series] = reply.data?.data ?? [];
    if (!series) return unsupported();
    const front_pic = await getNetUrl();
    if (!front_pic) return;
    openPage(page, 'IdentificationActionView', {
      brandid: brand_id,
      name: brand.name,
      brand: { logo: '', ...brand },
      sid: series.id,
      sname: series.name,
      image: series.image_url,
      category_name: category?.name ?? '',
      category_id,
      front_pic,
    });
  }

  async function goInbound(style: PlatformItem) {
    if (!(await hasPermisson('goods_in'))) return noPermissionToast();
    const img = await getNetUrl();
    if (!img) return;
    const brand = style.brand ? { id: style.brand.id, name: style.brand.name } : undefined;
    const params = {
      goods_type: goodsTypes.boughtIn,
      type: 'in' as const,
      category_id: style.category_id,
      defaultValue: { brand, goods_pic_list: [{ img, key: generateUniqueId() }] },
      ai_data: style,
    };
    await openInbound(page, params, style.category);
  }

  async function goFind({ category_id }: PlatformItem) {
    const searchImg = await getNetUrl();
    if (!searchImg) return;
    openPage(page, 'TradeSearchCamera', { searchImg, category_id, fromPage: 'checkPriceScan' });
    eventWithUserId('Trade.Photo.Click');
  }

  const run = useLockFn((action: Shortcut['go'], style: PlatformItem) => action(style));
  return [
    { title: '去估价', note: '快速商品估价', icon: 'calculator', go: (style) => run(goGu, style) },
    { title: '去鉴定', note: '快速商品鉴定', icon: 'shield-check', go: (style) => run(goIden, style) },
    { title: '去入库', note: '快速商品入库', icon: 'package-plus', go: (style) => run(goInbound, style) },
    { title: '去找货', note: '快速商品找货', icon: 'package-search', go: (style) => run(goFind, style) },
  ];
}
