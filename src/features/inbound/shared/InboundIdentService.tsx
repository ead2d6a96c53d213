import { StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { together } from '@/core/request/together';
import { scaleSizeW } from '@/core/screen';
import { getIfBrandSupportIdentify, getVipServicePrice } from '@/features/identify/api';
import { identFee } from '@/features/identify/shared/identFee';
import { Switch } from '@/ui/form/Switch';
import { RecordView } from '@/ui/page/RecordView';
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
  { kind: 'image', key: 'ident_type', offered: 'result', name: '图片鉴定', text: '售出后由鉴定师看图出具结果' },
  {
    kind: 'physical',
    key: 'ident_type_detection',
    offered: 'result_detection',
    name: '实物鉴定',
    text: '售出后先寄到平台检测',
  },
] as const;

export const noIdent: IdentChoice = { ident_type: 0, ident_type_detection: 0 };

interface IdentGoods {
  category_id: number;
  brand_id?: number;
  erp_brand_id?: number;
}

/** The authentications that a seller can give with a goods item, and what each costs the shop, in fen. */
export function useIdentOffers({ category_id, erp_brand_id, ...goods }: IdentGoods) {
  const brand_id = erp_brand_id ? otherBrands[category_id] : goods.brand_id;
  return useRecord({
    isQuiet: true,
    of: [category_id, brand_id],
    ask: () =>
      together(
        getIfBrandSupportIdentify({ category_id, brand_id }),
        getVipServicePrice({ service_id: 0, category_id }),
      ),
    read: ([support, prices]) =>
      services
        .filter(({ offered }) => support[offered])
        .map((service) => ({ ...service, fee: identFee(prices, service.kind) })),
    blank: [],
  });
}

interface InboundIdentServiceProps {
  offers: ReturnType<typeof useIdentOffers>;
  value: IdentChoice;
  /** `fee` is that of the switch that was tapped. */
  onChange: (choice: IdentChoice, fee?: number) => void;
}

/** Switches for what can be given with a goods item; one of them at most is on. */
export const InboundIdentService = ({ offers, value, onChange }: InboundIdentServiceProps) => (
  <RecordView isSmall record={offers}>
    {(offered) => (
      <View style={styles.block}>
        <Text style={textStyles.caption}>
          {offered.length > 0 ? '赠送买家鉴定服务（选填，费用由卖家承担）' : '该商品暂无可赠送的鉴定服务'}
        </Text>
        {offered.map(({ key, name, text, fee }) => (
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
    )}
  </RecordView>
);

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
