/*
 * Loads one goods item by its `stock_code` and shows it as `GoodsPage`. Until there is data, and
 * when the goods are missing or deleted, a plain frame with a placeholder or an empty note stands
 * in. On the way it accepts an invitation named in the params, and on leaving it tells the opener.
 */
import { useEffect, useEffectEvent } from 'react';
import { usePermission } from '@/core/account/permission';
import { inviteCertification } from '@/core/api';
import type { ScreenProps } from '@/core/navigation/routes';
import { replyCodes } from '@/core/request/codes';
import { dataOf } from '@/core/request/outcome';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { nonePSAGoodsDetail } from '../api';
import { GoodsDetailHolderPage } from '../detail/GoodsDetailHolderPage';
import { GoodsPage } from '../detail/GoodsPage';
import type { GoodsDetailViewParams } from '../types';

async function askGoods({ stock_code, live_broadcast_id }: GoodsDetailViewParams) {
  // A `live_broadcast_id` makes the source 2 and is sent along; without one the source is 1 and no
  // id is sent.
  const source = live_broadcast_id ? { source: 2 as const, live_broadcast_id } : { source: 1 as const };
  const reply = await nonePSAGoodsDetail({ stock_code, ...source });
  // Deleted goods are turned into a success without data, so the screen says that they don't exist
  // instead of showing a failed request.
  return reply?.code === replyCodes.goodsDeleted ? { code: 0, data: null as never } : reply;
}

/** One goods item of the market: look at it, collect, share, bargain, write to the seller, buy. */
export default function MyGoodsDetailView({ route }: ScreenProps<'MyGoodsDetailView'>) {
  const params = route.params ?? { stock_code: '' };
  const { stock_code, invite_code } = params;
  const [maySeePeer] = usePermission('goods_peer_price');
  const goods = useRecord({ ask: stock_code ? () => askGoods(params) : undefined, of: [stock_code], focus: true });

  // An effect event sees the params of the latest render, though the effect below is set up once
  // and its cleanup runs on unmount.
  const leave = useEffectEvent(() => void params.whenBack?.());
  useEffect(() => () => leave(), []);
  useEffect(() => {
    if (invite_code) dataOf(inviteCertification({ invite_code }));
  }, [invite_code]);

  if (goods.data) {
    // As on the card in the mini-shop that led here.
    const hidden = params.is_france === 1 && !maySeePeer && { peer_price: '***' };
    // `hidden` is spread last to cover the real price; when it is false it adds nothing. The key
    // gives other goods a fresh page without the former one's state.
    return <GoodsPage key={stock_code} goods={{ ...goods.data, ...hidden }} record={goods} params={params} />;
  }
  // The child draws nothing because loaded goods have already returned above.
  return (
    <PageFrame title="商品详情">
      <RecordView record={goods} waiting={<GoodsDetailHolderPage />} empty={<EmptyUi3 msg="商品不存在或已删除" />}>
        {() => null}
      </RecordView>
    </PageFrame>
  );
}
