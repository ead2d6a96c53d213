/*
 * Lists the care balance, with a link to top it up, above the shared wallet rows. The wallets' own
 * codes are translated into care codes, so the caller deals only with the latter. The caller also
 * keeps the choice; -1 stands in while there is none.
 */
import { Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { PayWayRows, walletWays } from '@/ui/pay/PayWayRows';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { carePayTypes } from '../codes';
import type { NursePayType } from '../types';

/**
 * Whatever isn't alipay becomes 'wechat', the balance too, so ask this only for wallet payments.
 */
export const careWalletOf = (payType: NursePayType) => (payType === carePayTypes.alipay ? 'alipay' : 'wechat');

/**
 * A balance of 1250 is shown as 12.5, while 0 and an unknown one both read 0.00.
 */
interface CarePayWaysProps {
  /** In fen. */
  balance?: number;
  /** Left out while none is marked. */
  value?: NursePayType;
  onChange: (payType: NursePayType) => void;
  onRecharge: () => void;
}

/** The care balance and the two wallets, by the codes of care orders. */
export const CarePayWays = ({ balance, value, onChange, onRecharge }: CarePayWaysProps) => (
  <PayWayRows
    value={value ?? -1}
    onChange={(code) => onChange(code as NursePayType)}
    ways={[
      {
        code: carePayTypes.balance,
        icon: 'coins',
        color: colors.orange,
        title: '养护余额',
        note: `（余额：￥${balance ? balance / 100 : '0.00'}）`,
        link: (
          <Touch hitSlop={scaleSizeW(20)} onPress={onRecharge}>
            <Text style={{ ...textStyles.caption, color: colors.accent }}>去充值</Text>
          </Touch>
        ),
      },
      ...walletWays.map((way) => ({ ...way, code: way.code === 1 ? carePayTypes.wechat : carePayTypes.alipay })),
    ]}
  />
);
