import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { cleanYuan, formatPrice, yuanToFen } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { Input } from '@/ui/form/Input';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { tradeOffer } from '../api';
import { coverOf } from '../shared/goods';
import type { TradeGoodsItem } from '../types';

export const allowedOffers = 5;

/** The user's earlier offers on the goods; `max_price` in fen. */
export interface BidDetail {
  count: number;
  max_price: number;
}

interface MyBidModalProps {
  goods: TradeGoodsItem;
  /** The panel shows while it is there. */
  bidDetail?: BidDetail;
  onClose: () => void;
  /** After a successful offer, with its price in yuan. */
  goChat: (price: string) => void;
}

/** Takes the buyer's offer on a goods item. */
export function MyBidModal({ goods, bidDetail, onClose, goChat }: MyBidModalProps) {
  const [text, setText] = useState('');
  const [hint, setHint] = useState('');
  const send = useSendOnce(goods.stock_code);
  // `bidDetail` is gone while the panel slides away, which still shows the last one.
  const [{ count, max_price }, setShown] = useState({ count: 0, max_price: 0 });
  if (bidDetail && (bidDetail.count !== count || bidDetail.max_price !== max_price)) setShown(bidDetail);

  const submit = () => {
    const report_price = yuanToFen(text);
    if (!report_price) return setHint('请输入您的出价');
    return send({
      call() {
        eventWithUserId('Bid.Detail.Submit');
        return tradeOffer({ report_price, stock_code: goods.stock_code, loading: true });
      },
      lookIn: '议价记录',
      successToast: '出价成功',
      onDone() {
        setText('');
        onClose();
        goChat(formatPrice(report_price / 100));
      },
    });
  };

  return (
    <CustomModal isForm visible={bidDetail !== undefined} title="我要议价" onRequestClose={onClose}>
      <View style={styles.panel}>
        <View style={styles.goods}>
          <ImagePre url={coverOf(goods)} style={styles.picture} />
          <View style={styles.facts}>
            <Text numberOfLines={2} style={textStyles.value}>
              {goods.goods_title}
            </Text>
            <Text style={textStyles.caption}>
              同行价 <Price fen={goods.peer_price} />
            </Text>
          </View>
        </View>
        <View style={styles.entry}>
          <Text style={textStyles.title}>¥</Text>
          <Input
            value={text}
            placeholder="输入出价"
            accessibilityLabel="出价金额"
            keyboardType="decimal-pad"
            maxLength={11}
            style={[styles.input, !text && textStyles.hint]}
            onChangeText={(typed) => {
              setText(cleanYuan(typed));
              setHint('');
            }}
          />
        </View>
        <View style={styles.notes}>
          <Text style={[textStyles.caption, Boolean(hint) && styles.hint]}>
            {hint || (max_price > 0 ? `您的最高出价 ¥${formatPrice(max_price / 100)}` : '出价将发送给卖家')}
          </Text>
          <Text style={styles.left}>还可出价{allowedOffers - count}次</Text>
        </View>
        <MainButton title="提交出价" onPress={submit} />
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  panel: { gap: scaleSizeW(24), padding: scaleSizeW(32) },
  goods: { flexDirection: 'row', gap: scaleSizeW(20) },
  picture: { width: scaleSizeW(136), height: scaleSizeW(136), borderRadius: scaleSizeW(12) },
  facts: { flex: 1, justifyContent: 'space-between' },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(12),
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.field,
  },
  input: { ...textStyles.title, flex: 1, minWidth: 0, height: scaleSizeW(112), fontSize: scaleSizeW(48) },
  notes: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: scaleSizeW(8) },
  hint: { color: colors.danger },
  left: { ...textStyles.caption, color: colors.accent },
});
