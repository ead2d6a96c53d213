/*
 * Lists the packages page by page and leads from a tapped one to its payment, passing the whole
 * item along in the route. Two checks stand before that step: membership for restricted packages,
 * then the account gate. The button at the top right only opens the share sheet, whose entries all
 * end in `share`.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { mineInfoAction } from '@/core/api';
import { isDebug } from '@/core/config';
import { ownerOnly } from '@/core/gates/account';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { TintedFrame } from '@/features/wallet/shared/money';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { useRecord } from '@/ui/page/useRecord';
import { copyUnmarked } from '@/ui/share/link';
import { type ShareEntry, ShareSheet } from '@/ui/share/ShareSheet';
import { shareCard } from '@/ui/share/wechat';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getSaleIdenCardList } from '../api';
import { PackageFacts } from '../PackageFacts';
import { cardSaleShare, staffCantBuy } from '../shared/rules';
import type { SaleIdenCard } from '../types';

/**
 * Entry 3 copies the web address and entry 1 sends a web card; what remains, here entry 0, sends
 * the mini program card. A new id in the sheet needs its own branch, or it falls into that last
 * one.
 */
function share({ id }: ShareEntry) {
  // Takes `path` out, so that the web card gets only title, picture and address; the mini program
  // card below gets the full object.
  const { path: _, ...link } = cardSaleShare;
  if (id === 3) copyUnmarked(link.webpageUrl);
  else if (id === 1) shareCard('web', link, { scene: 1 });
  else shareCard('mini', cardSaleShare, { test: isDebug });
}

/** Packages of authentication cards at a lower price. */
export default function SaleIdenCardList() {
  const page = usePage();
  const [sheet, setSheet] = useState({ visible: false });
  // Undefined until the answer is there, which `buy` treats as not being a member.
  const isVip = useRecord({ ask: () => mineInfoAction(), focus: true, isQuiet: true }).data?.is_member;
  const pager = usePager({ ask: (paging) => getSaleIdenCardList(paging), focus: 'quiet' });

  async function buy(item: SaleIdenCard) {
    // Only `purchase_limit` 2 asks for membership, and this check comes first: who fails it sees
    // the toast and never reaches the account gate, which may have to be awaited.
    if (item.purchase_limit === 2 && !isVip) ToastBox.show('该商品仅支持会员下单，请先开通会员');
    else if (await ownerOnly(staffCantBuy)) openPage(page, 'OrderPayment', { item });
  }

  return (
    <TintedFrame
      title="鉴定卡团购"
      rightView={
        <Touch label="分享" style={styles.share} onPress={() => setSheet({ visible: true })}>
          <Icon name="share-2" color={colors.inverse} />
        </Touch>
      }
    >
      <PagedList
        pager={pager}
        renderItem={({ item }) => (
          <Touch style={card} onPress={() => buy(item)}>
            <PackageFacts item={item}>
              <Text style={styles.buy}>去购买</Text>
            </PackageFacts>
          </Touch>
        )}
      />
      <ShareSheet obj={sheet} update={setSheet} ids={[0, 1, 3]} onShare={share} clickMaskClose />
    </TintedFrame>
  );
}

const styles = StyleSheet.create({
  share: { padding: scaleSizeW(24) },
  buy: {
    ...textStyles.value,
    overflow: 'hidden',
    paddingVertical: scaleSizeW(12),
    paddingHorizontal: scaleSizeW(28),
    borderRadius: scaleSizeW(32),
    backgroundColor: colors.price,
    color: colors.inverse,
  },
});
