import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { expireStatus, type XianYuShop } from '../types';
import type { Service } from './useService';

const words: Record<number, string> = { [expireStatus.endsSoon]: '即将过期', [expireStatus.expired]: '已过期' };

/** A bound shop with what is about to run out, and the ways to mend that. */
export function ShopCard({ shop, service, onPress }: { shop: XianYuShop; service: Service; onPress?: () => void }) {
  const authorisation = words[shop.authorize_expire_status];
  const subscription = shop.authorize_expire_status === expireStatus.valid && words[shop.valid_expire_status];
  const warning = authorisation
    ? `授权${authorisation}，请重新授权！`
    : subscription && `订阅${subscription}，请续期！`;
  return (
    <View style={styles.card}>
      {Boolean(warning) && (
        <View style={styles.banner}>
          <Text style={styles.warning}>{warning}</Text>
          {Boolean(authorisation) && (
            <Touch hitSlop={scaleSizeW(20)} style={styles.again} onPress={service.bind}>
              <Icon name="refresh-cw" size={26} color={colors.accent} />
              <Text style={styles.small}>重新授权</Text>
            </Touch>
          )}
        </View>
      )}
      {onPress ? (
        <Touch style={styles.head} onPress={onPress}>
          <ShopName shop={shop} />
          <Icon name="chevron-right" size={36} color={colors.hint} />
        </Touch>
      ) : (
        <View style={styles.head}>
          <ShopName shop={shop} />
        </View>
      )}
      <View style={styles.foot}>
        <Text style={styles.until}>有效期：{shop.valid_end_time || '已过期'}</Text>
        <Touch style={styles.renew} onPress={() => service.renew(shop)}>
          <Text style={styles.link}>{service.isFree ? '免费续期' : '去续期'}</Text>
        </Touch>
      </View>
    </View>
  );
}

/** The logo and the names, for a row. */
export const ShopName = ({ shop }: { shop: Partial<XianYuShop> }) => (
  <>
    <View style={styles.logo}>
      <Icon name="store" size={48} color={colors.text} />
    </View>
    <View style={styles.names}>
      <Text numberOfLines={1} style={textStyles.title}>
        {shop.shop_name}
      </Text>
      <Text numberOfLines={1} style={textStyles.caption}>
        {shop.user_name}
      </Text>
    </View>
  </>
);

const gap = scaleSizeW(24);
const row = { flexDirection: 'row', alignItems: 'center' } as const;

const styles = StyleSheet.create({
  card: { ...card, marginTop: 0, marginBottom: gap, padding: 0, overflow: 'hidden' },
  banner: { ...row, height: scaleSizeW(68), paddingHorizontal: gap, backgroundColor: colors.dangerSoft },
  warning: { ...textStyles.caption, flex: 1, color: colors.danger },
  again: { ...row, gap: scaleSizeW(8) },
  small: { ...textStyles.caption, color: colors.accent },
  head: { ...row, gap, padding: gap },
  logo: {
    width: scaleSizeW(96),
    height: scaleSizeW(96),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: gap,
    backgroundColor: '#FFE14D',
  },
  names: { flex: 1, gap: scaleSizeW(8) },
  foot: { ...row, marginHorizontal: gap, borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
  until: { ...textStyles.caption, flex: 1 },
  renew: { height: scaleSizeW(88), justifyContent: 'center', paddingLeft: gap },
  link: { ...textStyles.value, color: colors.accent },
});
