/*
 * Turns the tag of a tapped function into an action: a sheet, the sharing of a partner shop, or
 * the press handler listed in `permissionRoute`. `open` changes the state and `overlay` draws the
 * sheets from it, so a screen that uses one without the other shows no sheet.
 */
import { useState } from 'react';
import { eventWithUserId } from '@/core/analytics';
import { useLockFn } from '@/core/lock';
import { frontPage, isInFront } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { permissionRoute } from '@/erp/common/codes/erpCommonConstants';
import { openInbound } from '@/erp/common/openInbound';
import { InBoundTypeModal } from '@/features/inbound/shared/InBoundTypeModal';
import { AppletShareModal } from '@/features/shopCard/shared/AppletShareModal';
import { getPartnerShopDetail } from '../api';
import { mayShareShop } from '../shared/mayShareShop';
import { ShareActionShop } from '../shared/ShareActionShop';
import type { PartnerShop } from '../types';
import { ConsignmentTypeModal } from './ConsignmentTypeModal';
import { OpenOrderModal } from './OpenOrderModal';

/**
 * Each tag here needs a sheet in `overlay` that compares `shown` with it; otherwise a tap does
 * nothing visible.
 */
const sheetTags = ['goods_in', 'plessa_consignment', 'mini_app_shop_share', 'order_sale_create'];

/** What a tap on a function does, by its tag. Draw `overlay` in the screen. */
export function useFunctions() {
  const page = usePage();
  // One tag for four sheets, so at most one of them is visible; an empty string means none.
  const [shown, setShown] = useState('');
  const [partner, setPartner] = useState<PartnerShop>();
  // A sheet also reports its close when another one has opened since.
  const hide = (tag: string) => () => setShown((current) => (current === tag ? '' : current));

  const shareStore = useLockFn(async () => {
    const shop = await dataOf(getPartnerShopDetail({ loading: true }));
    // The answer may arrive after the user has moved on, so the page must still be in front before
    // the sheet opens.
    if (shop && isInFront(page) && mayShareShop(shop)) setPartner(shop);
  });

  function open(tag: string) {
    if (sheetTags.includes(tag)) return setShown(tag);
    if (tag === 'franchise_share_store') return shareStore();
    eventWithUserId(`Erp.App.${tag}`);
    // A tag without a route, or a route without `press`, is passed over silently.
    permissionRoute[tag]?.press?.();
  }

  // Closes the sheet first and opens the inbound form 200 ms later; `frontPage()` is asked then,
  // not at the tap.
  const bookIn = (goods_type: number) => {
    setShown('');
    setTimeout(() => openInbound(frontPage(), { goods_type, type: 'in' }), 200);
  };

  const overlay = (
    <>
      <InBoundTypeModal visible={shown === 'goods_in'} handleConfirm={bookIn} handleCancel={hide('goods_in')} />
      <OpenOrderModal visible={shown === 'order_sale_create'} onClose={hide('order_sale_create')} />
      <ConsignmentTypeModal visible={shown === 'plessa_consignment'} onClose={hide('plessa_consignment')} />
      <AppletShareModal
        visible={shown === 'mini_app_shop_share'}
        handleCancel={hide('mini_app_shop_share')}
        handleShow={() => setShown('mini_app_shop_share')}
      />
      <ShareActionShop visible={partner !== undefined} shareItem={partner} onClose={() => setPartner(undefined)} />
    </>
  );
  return { open, overlay };
}
