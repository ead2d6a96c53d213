import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { CopyMark, cardStyles } from '@/erp/common/list/cardParts';
import { Picture } from '@/ui/image/Picture';
import { colors } from '@/ui/theme';
import type { Payee } from './types';

/** The account that money goes to; `name` stands in the place of its holder and kind. */
export function PayeeView({ payee, name }: { payee?: Payee | null; name?: string }) {
  const icon = ErpUtil.getPayImage(payee?.account_type);
  return (
    <View style={styles.payee}>
      {Boolean(payee?.account_type) && payee && (
        <View style={cardStyles.line}>
          {icon && <Picture {...icon} size={30} />}
          <Text numberOfLines={1} style={styles.holder}>
            {name ?? `${payee.account_name ?? ''} ${ErpUtil.getPayName(payee)}`}
          </Text>
        </View>
      )}
      <View style={cardStyles.line}>
        <Text style={styles.number}>{(payee?.account_type && payee.account_number) || '暂无账户信息'}</Text>
        {Boolean(payee?.account_type) && <CopyMark text={payee?.account_number} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  payee: { flexGrow: 1, flexShrink: 1, gap: scaleSizeW(6) },
  // A long e-mail address breaks, so that it can be read whole.
  number: { ...cardStyles.caption, minWidth: 0 },
  holder: { flexShrink: 1, color: colors.text, fontSize: scaleSizeW(26) },
});
