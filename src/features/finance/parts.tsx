/*
 * Small pieces that finance cards and sheets share: a tag for due or done, the account that money
 * goes to, voucher pictures and a label with a red star. They hold no state and draw from their
 * props. PayeeView treats a payee without an `account_type` as having no account, so the holder
 * line, the number and the copy mark all hang on that one field.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { commaList } from '@/core/format/text';
import { scaleSizeW } from '@/core/screen';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { Caption, CopyMark, cardStyles } from '@/erp/common/list/cardParts';
import { ProofPhotos } from '@/erp/common/pictures/ProofPhotos';
import { Picture } from '@/ui/image/Picture';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import type { Payee } from './types';

/**
 * With the verb 打款 the tag reads 待打款 in the warning tone while `isDue`, and 已打款 in grey otherwise.
 */
export const DueTag = ({ isDue, verb }: { isDue: boolean; verb: string }) => (
  <Tag text={`${isDue ? '待' : '已'}${verb}`} tone={isDue ? 'warning' : 'grey'} />
);

/** The account that money goes to; `name` stands in the place of its holder and kind. */
export function PayeeView({ payee, name }: { payee?: Payee | null; name?: string }) {
  // The lookup runs before the payee is known to exist, hence the optional chaining; without an
  // icon the holder stands alone. A number that comes without an `account_type` isn't shown: the
  // fallback text takes its place, as it does for an empty number.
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
        <Caption>{(payee?.account_type && payee.account_number) || '暂无账户信息'}</Caption>
        {Boolean(payee?.account_type) && <CopyMark text={payee?.account_number} />}
      </View>
    </View>
  );
}

/** The pictures that prove a payment; a tap enlarges one, unless they stand on a card that is a button itself. */
export const Vouchers = ({ joined, isStill }: { joined?: string; isStill?: boolean }) => (
  <ProofPhotos label="凭证" urls={commaList(joined)} isStill={isStill} />
);

/**
 * The star is nested in the label's own Text, so it flows on directly after the last word.
 */
export const RequiredLabel = ({ text }: { text: ReactNode }) => (
  <Text style={textStyles.label}>
    {text}
    <Text style={{ color: colors.danger }}>*</Text>
  </Text>
);

/**
 * `flexShrink` lets the block and the holder give way, so a long name is cut to its one line and
 * doesn't push its neighbours out of the row.
 */
const styles = StyleSheet.create({
  payee: { flexGrow: 1, flexShrink: 1, gap: scaleSizeW(6) },
  holder: { flexShrink: 1, color: colors.text, fontSize: scaleSizeW(26) },
});
