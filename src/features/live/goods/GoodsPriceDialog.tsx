/*
 * Lets the seller type a price in yuan, choose an authentication to give with it, and see what
 * would be left after fees. Service rate, brand support and fees load separately, and the estimate
 * is worked out again at each render from whatever has arrived. Both buttons that submit go
 * through `hand`, which checks the price and then passes it in fen, with the option, to the
 * caller's action. Saving and closing after a success are left to that caller.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import type { LiveGoodsRow } from '@/core/api';
import { isDebug } from '@/core/config';
import { fenToYuan, yuanToFen } from '@/core/format/price';
import { useLockFn } from '@/core/lock';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { getIfBrandSupportIdentify, getVipServicePrice } from '@/features/identify/api';
import { identFee } from '@/features/identify/shared/identFee';
import { shopRate } from '@/features/listings/api';
import { Dialog } from '@/ui/dialog/Dialog';
import { CheckMark } from '@/ui/form/CheckMark';
import { SmallWait } from '@/ui/page/Skeleton';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { textStyles } from '@/ui/theme';
import { DialogClose } from '../room/DialogClose';
import { dialogForm, NumberField } from './dialogForm';
import { cleanPrice, finalPrice, priceFault } from './pricing';

/**
 * Only the fields the dialog reads, plus the stock code by which the caller knows the goods; rows
 * from the stock can thus be given as well as rows of a room.
 */
export type PricedGoods = Pick<
  LiveGoodsRow,
  'stock_code' | 'goods_title' | 'peer_price' | 'ident_type' | 'ident_type_detection' | 'category_id' | 'brand_id'
>;

/**
 * Gets the price in fen. The result is awaited, so an action that returns its promise keeps `hand`
 * busy until the request is over.
 */
type Action = (peer_price: number, option: number) => unknown;

interface GoodsPriceDialogProps {
  goods: PricedGoods;
  /** Given when the price of an order is changed: its present option, and its service rate in percent. */
  order?: { option: number; rate?: number };
  /** Given when goods are being added: the left button only adds them, the right one also puts them on sale. */
  onTapLeft?: Action;
  /** Has to close the dialog itself, once it has succeeded: after a refusal what was typed stays. */
  onTapRight: Action;
  /**
   * Used by the back action, and by the left button when there is no `onTapLeft`; otherwise that
   * button adds, and a corner cross does the closing.
   */
  onClose: () => void;
}

/** Sets a price and the authentication that goes with it. Draw it only while it is open: each opening starts anew. */
export function GoodsPriceDialog({ goods, order, onTapLeft, onTapRight, onClose }: GoodsPriceDialogProps) {
  const { category_id, brand_id } = goods;
  const [text, setText] = useState(String(fenToYuan(goods.peer_price) || ''));
  // An order's option wins, even 0. Without an order the goods' flags decide, and photos come
  // before physical if both are set.
  const [option, setOption] = useState(
    order?.option ?? (goods.ident_type === 1 ? 1 : goods.ident_type_detection === 1 ? 2 : 0),
  );
  const tiers = useRecord({ ask: () => shopRate(), isQuiet: true });
  const support = useRecord({ ask: () => getIfBrandSupportIdentify({ category_id, brand_id }), isQuiet: true });
  const fees = useRecord({
    ask: () => getVipServicePrice({ service_id: 0, category_id }),
    read: (prices) => ({ image: identFee(prices, 'image') ?? 0, physical: identFee(prices, 'physical') ?? 0 }),
  });
  // Zeros stand in while the fees load, so the estimate can be drawn at once; `hand` won't submit
  // a chosen option on the strength of them.
  const known = fees.data ?? { image: 0, physical: 0 };
  // A rate of 0 given with an order is kept; only a missing one falls back to the first tier, and
  // then to 0.
  const rate = order?.rate ?? (Number(tiers.data?.[0]?.rate) || 0);
  const price = yuanToFen(text) ?? 0;

  // For 1000 yuan with option 1, a photo fee of 2000 fen and a rate of 5, the check works on
  // (100000 - 2000) * 0.95 = 93100 fen and lets the price through.
  const hand = useLockFn(async (action: Action) => {
    Keyboard.dismiss();
    // Without an option no fee matters, so the price can go at once. Otherwise fees that failed to
    // load are asked for again, unless a request is still running.
    if (option !== 0 && !(fees.data && isSettled(support))) {
      if (!fees.data && !fees.loading) fees.reload();
      return ToastBox.show('正在获取鉴定费，请稍后再试');
    }
    const fault = priceFault(price, option, known, rate);
    if (fault) ToastBox.show(fault);
    else await action(price, option);
  });

  // The chosen service stays listed even if the brand doesn't support it, so that it can be
  // unticked; after that it disappears. Options 3 and 4 were paid for by the buyer and leave
  // nothing to choose.
  const services = [
    { id: 1, title: '赠送图片鉴定', fee: fees.data?.image, isOffered: support.data?.result },
    { id: 2, title: '赠送实物鉴定', fee: fees.data?.physical, isOffered: support.data?.result_detection },
  ].filter(({ id, isOffered }) => option <= 2 && (isOffered || id === option));

  return (
    <Dialog
      visible
      title={onTapLeft ? '设置直播价' : '修改价格'}
      cancelText={onTapLeft ? '仅添加' : '取消'}
      confirmText={onTapLeft ? '添加并上架' : '确定'}
      confirmStyle={dialogForm.confirm}
      bodyStyle={dialogForm.body}
      corner={onTapLeft && <DialogClose onPress={onClose} />}
      onBack={onClose}
      onCancel={onTapLeft ? () => hand(onTapLeft) : onClose}
      onConfirm={() => hand(onTapRight)}
    >
      <Text numberOfLines={1} style={styles.goods}>
        {goods.goods_title}
      </Text>
      <NumberField
        label="售价(元)"
        placeholder="请输入售价"
        hasDecimals={isDebug}
        value={text}
        onChangeText={(typed) => setText(cleanPrice(typed, isDebug))}
      />
      {option <= 2 && !isSettled(support) ? (
        <SmallWait style={styles.services} />
      ) : (
        services.map(({ id, title, fee }) => (
          <Touch
            key={id}
            accessibilityRole="checkbox"
            aria-checked={option === id}
            style={dialogForm.row}
            onPress={() => setOption(option === id ? 0 : id)}
          >
            <Text style={dialogForm.label}>{title}</Text>
            <Price fen={fee} kind="plain" size={28} />
            <CheckMark isChecked={option === id} />
          </Touch>
        ))
      )}
      {option > 2 && <Text style={styles.goods}>买家已购买{option === 3 ? '图片鉴定' : '实物鉴定'}</Text>}
      <View style={dialogForm.row}>
        <Text style={dialogForm.label}>
          预计到手{rate > 0 && <Text style={textStyles.caption}>（服务费{rate}%）</Text>}
        </Text>
        <Price fen={Math.max(0, Math.round(finalPrice(price, option, known, rate)))} />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  goods: { ...textStyles.caption, marginVertical: scaleSizeW(16) },
  // Both rows: one that came late would lie where the price was.
  services: { height: scaleSizeW(168) },
});
