import { StyleSheet, Text, View } from 'react-native';
import { mineInfoAction } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { together } from '@/core/request/together';
import { scaleSizeW } from '@/core/screen';
import { getIfBrandSupportIdentify, getVipServicePrice } from '@/features/identify/api';
import { Switch } from '@/ui/form/Switch';
import { useRecord } from '@/ui/page/useRecord';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import type { IdentChoice } from '../types';

/** By category: the catalogue's entry for all brands that it doesn't list. */
const otherBrands: Record<number, number> = {
  [categoryIds.bags]: 9001,
  [categoryIds.watches]: 9157,
  [categoryIds.clothes]: 9158,
  [categoryIds.jewellery]: 9159,
  [categoryIds.shoes]: 9160,
  [categoryIds.accessories]: 9161,
};

const services = [
  { id: 1, key: 'ident_type', offered: 'result', name: '图片鉴定', text: '售出后由鉴定师看图出具结果' },
  { id: 7, key: 'ident_type_detection', offered: 'result_detection', name: '实物鉴定', text: '售出后先寄到平台检测' },
] as const;

export const noIdent: IdentChoice = { ident_type: 0, ident_type_detection: 0 };

interface InboundIdentServiceProps {
  category_id: number;
  brand_id?: number;
  erp_brand_id?: number;
  value: IdentChoice;
  /** `fee` is that of the switch that was tapped, in fen. */
  onChange: (choice: IdentChoice, fee?: number) => void;
}

/** The authentications that a seller can give with a goods item, with their fees; one of them at most. */
export function InboundIdentService({
  category_id,
  erp_brand_id,
  value,
  onChange,
  ...props
}: InboundIdentServiceProps) {
  const brand_id = erp_brand_id ? otherBrands[category_id] : props.brand_id;
  const { data: offers = [], loading } = useRecord({
    isQuiet: true,
    of: [category_id, brand_id],
    ask: () =>
      together(
        getIfBrandSupportIdentify({ category_id, brand_id }),
        getVipServicePrice({ service_id: 0, category_id }),
        mineInfoAction(),
      ),
    read: ([support, prices, mine]) =>
      services
        .filter(({ offered }) => support[offered])
        .map((service) => {
          const price = prices?.find(({ id }) => id === service.id);
          return { ...service, fee: mine?.is_member === 1 ? price?.member_price : price?.appraisal };
        }),
  });

  return (
    <View style={styles.block}>
      <Text style={textStyles.caption}>
        {offers.length > 0
          ? '赠送买家鉴定服务（选填，费用由卖家承担）'
          : loading
            ? '加载中...'
            : '该商品暂无可赠送的鉴定服务'}
      </Text>
      {offers.map(({ key, name, text, fee }) => (
        <View key={key} style={styles.offer}>
          <View style={styles.texts}>
            <Text style={textStyles.value}>{name}</Text>
            <Text style={textStyles.caption}>{text}</Text>
          </View>
          <Price fen={fee} size={28} />
          <Switch
            accessibilityLabel={name}
            value={value[key] === 1}
            onValueChange={(isOn) => onChange({ ...noIdent, [key]: Number(isOn) }, fee)}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: scaleSizeW(16) },
  offer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  texts: { flex: 1, gap: scaleSizeW(6) },
});
