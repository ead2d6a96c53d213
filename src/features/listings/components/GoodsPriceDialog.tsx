/*
 * Lets a seller pick which authentication comes with goods and works out what remains of the peer
 * price. One request brings the platform's rate; a joined pair brings what the brand supports and
 * what it costs, and becomes the radio rows. The chosen row supplies the fee, from which the net
 * amount is computed at each render. `confirm` checks the same figures before it passes service
 * and fee to the owner. All amounts are in fen.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isHiddenPrice } from '@/core/format/price';
import { together } from '@/core/request/together';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Divider } from '@/erp/common/order/OrderBlocks';
import { getIfBrandSupportIdentify, getVipServicePrice } from '@/features/identify/api';
import { identFee } from '@/features/identify/shared/identFee';
import { Dialog } from '@/ui/dialog/Dialog';
import { RadioRow } from '@/ui/form/RadioRow';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { colors } from '@/ui/theme';
import { shopRate } from '../api';
import type { GivenService, TradeListingItem } from '../types';

interface GoodsPriceDialogProps {
  goods: TradeListingItem;
  onClose: () => void;
  /** `fee` is in fen. The owner closes the dialog. */
  onConfirm: (service: GivenService, fee: number) => unknown;
}

/** A seller chooses the authentication to give with goods, and sees what is left of their price. */
export function GoodsPriceDialog({ goods, onClose, onConfirm }: GoodsPriceDialogProps) {
  const { category_id, brand_id, peer_price } = goods;
  // Starts from the service already saved with the goods, or 0 for none.
  const [service, setService] = useState(goods.give_ident_appraisal ?? 0);
  // Takes the first tier's rate as a percentage. While it is loading, or if it is missing or not a
  // number, it counts as 0.
  const rate = Number(useRecord({ ask: () => shopRate(), isQuiet: true }).data?.[0]?.rate) || 0;
  const options = useRecord({
    ask: () =>
      together(
        getIfBrandSupportIdentify({ category_id, brand_id }),
        getVipServicePrice({ service_id: 0, category_id }),
      ),
    read: ([support, prices]) =>
      [
        { id: 1 as const, title: '图片鉴定', fee: support.result ? identFee(prices, 'image') : undefined },
        { id: 2 as const, title: '实物鉴定', fee: support.result_detection ? identFee(prices, 'physical') : undefined },
        { id: 0 as const, title: '不赠送', fee: 0 },
      ].filter(({ fee }) => fee !== undefined),
  });

  // Undefined while the options load, and also when the saved service isn't offered: goods saved
  // with 2 have no matching row if the brand lacks physical authentication. No net amount is shown
  // then.
  const chosen = options.data?.find(({ id }) => id === service);
  const fee = chosen?.fee ?? 0;
  // A price that isn't a number becomes 0, so `net` means something only when `isHidden` is false.
  const price = Number(peer_price) || 0;
  // Staff who may not see the price leave the checks to the server.
  const isHidden = isHiddenPrice(peer_price);
  // The fee comes off before the percentage is taken. A price of 100000 fen with a fee of 5000 and
  // a rate of 3 leaves 95000 × 0.97 = 92150 fen.
  const net = Math.round((price - fee) * (1 - rate / 100));

  function confirm() {
    // Until the options have loaded, a tap on confirm does nothing; otherwise the next check would
    // ask for a choice among rows not yet shown.
    if (!options.hasLoaded) return;
    if (!chosen) return ToastBox.show('请选择！');
    // Also stops goods without a price: with 0 and no service given, `net` is 0. A hidden price
    // skips this, since its `net` isn't real.
    if (!isHidden && net <= 0) return ToastBox.show('价格不小于等于0，请重新设置');
    if (!isHidden && service && price <= fee) return ToastBox.show('售价需大于鉴定费，请重新设置');
    // Sends the fee shown in the chosen row, 0 when nothing is given, and returns the owner's
    // result to the dialog.
    return onConfirm(service, fee);
  }

  return (
    <Dialog
      visible
      title="赠送鉴定服务"
      cancelText="取消"
      confirmText="确定"
      confirmStyle={styles.confirm}
      onCancel={onClose}
      onConfirm={confirm}
    >
      <View style={styles.body}>
        <RecordView isSmall record={options}>
          {(rows) =>
            rows.map((row) => (
              <RadioRow key={row.id} title={row.title} isChosen={row.id === service} onPress={() => setService(row.id)}>
                {row.id > 0 && <Price fen={row.fee} size={28} kind="plain" />}
              </RadioRow>
            ))
          }
        </RecordView>
        <Divider />
        <FactRow label="同行价" value={<Price fen={peer_price} size={28} kind="plain" />} />
        <FactRow label="平台服务费" value={`${rate}%`} />
        <FactRow label="预计到手" value={<Price fen={isHidden || !chosen ? undefined : net} />} />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  body: { alignSelf: 'stretch', paddingHorizontal: scaleSizeW(20) },
  confirm: { color: colors.accent },
});
