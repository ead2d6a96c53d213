import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { fullAddress } from '@/features/address/shared/fullAddress';
import type { UserAddress } from '@/features/address/types';
import { getContentType } from '@/features/school/shared/content';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { FormCard } from '@/ui/form/FormCard';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { KeptRoom } from '@/ui/page/KeptRoom';
import { RecordView } from '@/ui/page/RecordView';
import { OutcomeMark } from '@/ui/page/ResultPage';
import type { LoadedRecord } from '@/ui/page/useRecord';
import { useSeenTerms } from '@/ui/pay/useSeenTerms';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { CourseGoods, Presents } from '../CourseGoods';
import type { CourseGoodsDetail } from '../types';
import { presentsOf } from './rules';

/** The goods of a checkout with their presents. */
export const GoodsCard = ({ goods }: { goods: CourseGoodsDetail }) => (
  <FormCard>
    <View style={styles.goods}>
      <CourseGoods
        image={goods.cover_img_url}
        kind={getContentType(goods.type)}
        name={goods.name}
        text={goods.introduction}
        price={goods.sell_price ?? 0}
      />
      <Presents presents={presentsOf(goods)} />
    </View>
  </FormCard>
);

interface AddressCardProps {
  address?: UserAddress;
  /** Until it has loaded, nobody knows whether there is an address. */
  book: LoadedRecord<unknown>;
  onPress: () => void;
}

export function AddressCard({ address, book, onPress }: AddressCardProps) {
  const row = (
    <Touch style={styles.address} onPress={onPress}>
      <Icon name="map-pin" color={colors.accent} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={textStyles.value}>
          {address ? fullAddress(address) : '订单中包含实物，请填写收货信息'}
        </Text>
        {address && <Text style={textStyles.caption}>{`${address.name}  ${address.phone}`}</Text>}
      </View>
      <Icon name="chevron-right" size={32} color={colors.hint} />
    </Touch>
  );
  return (
    <FormCard>
      <KeptRoom>
        {address ? (
          row
        ) : (
          <RecordView isSmall record={book}>
            {row}
          </RecordView>
        )}
      </KeptRoom>
    </FormCard>
  );
}

interface CheckoutBarProps {
  /** In fen; left out while it isn't known. */
  total?: number;
  checkout: { isBusy: boolean; isUnsure: boolean };
  disabled?: boolean;
  onPay: () => unknown;
  /** How the total comes about. */
  details?: ReactNode;
  /** Above the total. */
  children?: ReactNode;
}

export function CheckoutBar({ total, checkout, disabled, onPay, details, children }: CheckoutBarProps) {
  const [showDetail, setShowDetail] = useState(false);
  useSeenTerms(total !== undefined);
  return (
    <BottomBar style={styles.bar}>
      {showDetail && <View>{details}</View>}
      {children}
      <View style={styles.line}>
        <View style={styles.texts}>
          <Text style={textStyles.value}>
            合计
            <Price fen={total} size={40} sign="￥" />
          </Text>
          {details && (
            <Touch hitSlop={scaleSizeW(20)} style={styles.toggle} onPress={() => setShowDetail(!showDetail)}>
              <Text style={textStyles.caption}>查看明细</Text>
              <Icon name={showDetail ? 'chevron-down' : 'chevron-up'} size={26} color={colors.caption} />
            </Touch>
          )}
        </View>
        <MainButton
          title={checkout.isUnsure ? '查看订单' : '确认支付'}
          disabled={checkout.isBusy || disabled}
          style={styles.pay}
          onPress={onPay}
        />
      </View>
    </BottomBar>
  );
}

export const PaidHead = ({ isPaid, text }: { isPaid: boolean; text: string }) => (
  <View style={styles.head}>
    <OutcomeMark outcome={isPaid ? 'success' : 'failed'} />
    <Text style={styles.result}>{isPaid ? '支付成功' : '支付未完成'}</Text>
    <Text style={styles.next}>{isPaid ? text : '请在我的学习中查看订单'}</Text>
  </View>
);

const styles = StyleSheet.create({
  goods: { gap: scaleSizeW(20), paddingVertical: scaleSizeW(28) },
  address: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20), paddingVertical: scaleSizeW(28) },
  texts: { flex: 1, gap: scaleSizeW(4) },
  bar: { gap: scaleSizeW(12) },
  line: { flexDirection: 'row', alignItems: 'center' },
  toggle: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start' },
  pay: { width: scaleSizeW(280) },
  head: { alignItems: 'center', gap: scaleSizeW(16), padding: scaleSizeW(48) },
  result: { ...textStyles.title, fontSize: scaleSizeW(40) },
  next: { ...textStyles.label, textAlign: 'center' },
});
