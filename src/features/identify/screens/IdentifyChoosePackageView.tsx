import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { PageFrame } from '@/ui/page/PageFrame';
import { Price } from '@/ui/text/Price';
import { colors } from '@/ui/theme';

const cards = [1, 2, 3, 4, 5];
// Three of them stand beside each other, on narrow phones too.
const width = Math.min(120, (scaleSizeW(750) - 40) / 3);
const gap = (scaleSizeW(750) - 3 * width) / 4;

/** The packages of an authentication; they can be looked at, not yet bought. */
export default function IdentifyChoosePackageView() {
  return (
    <PageFrame title="选择套餐">
      <ScrollView contentContainerStyle={styles.cards}>
        {cards.map((card) => (
          <View key={card} style={styles.card}>
            <Icon name="scan-line" size={44} color={colors.accent} />
            <Text style={styles.title}>AI鉴定</Text>
            <Text style={styles.text}>AI智能鉴定，适合快速获得结果，附标准电子鉴定书</Text>
            <Price yuan={9.9} sign="￥" format={formatPrice} />
            <Text style={styles.button}>选这个</Text>
          </View>
        ))}
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', columnGap: gap, rowGap: 12, paddingVertical: 12, paddingLeft: gap },
  card: {
    width,
    minHeight: 200,
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: 10,
    borderRadius: 10,
    backgroundColor: colors.card,
  },
  title: { color: colors.text, fontSize: 15, fontWeight: 'bold' },
  text: { color: colors.caption, fontSize: 11, lineHeight: 16, textAlign: 'center' },
  button: {
    overflow: 'hidden',
    paddingVertical: 5,
    paddingHorizontal: 16,
    borderRadius: 13,
    color: colors.inverse,
    fontSize: 12,
    backgroundColor: colors.accent,
  },
});
