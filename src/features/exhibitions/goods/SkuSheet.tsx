/*
 * Draws the sheet from the selection it is given and keeps no choice of its own. A tap on a chip
 * or the stepper computes a new list with chooseSku or chooseOption and hands it to onChange; the
 * sheet shows the tap only once the owner passes that list back. The confirm button just calls
 * onBuy, so what is still lacking has to be checked by whoever supplies it. The variant picture
 * opens a preview, whose overlay is drawn inside the same modal.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Chip, chipRow } from '@/ui/form/Chip';
import { Stepper } from '@/ui/form/Stepper';
import { ImagePre } from '@/ui/image/ImagePre';
import { usePreview } from '@/ui/image/usePreview';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { textStyles } from '@/ui/theme';
import type { ExhibitionGoods } from '../types';
import { bannersOf, chooseOption, chooseSku, isOffered, kindOf, lowestPrice, type Selection } from './rules';

interface SkuSheetProps {
  visible: boolean;
  goods: ExhibitionGoods;
  selection: Selection;
  /**
   * Carries only the list that changed, skus or subskus, so the receiver must merge it into the
   * selection and keep the other list.
   */
  onChange: (changes: Partial<Selection>) => void;
  onBuy: () => void;
  onClose: () => void;
}

/** The buyer chooses a variant and its count, and a booth or dates where the goods have them. */
export function SkuSheet({ visible, goods, selection: { skus, subskus }, onChange, onBuy, onClose }: SkuSheetProps) {
  const { showPreview, overlay } = usePreview();
  // Undefined while no variant is chosen. The head then shows the lowest price and a request to
  // choose, and the stepper is left out because there is no variant to count.
  const current = skus.find(({ selected }) => selected);
  // Without a choice the first variant's picture stands in.
  const position = current ? skus.indexOf(current) : 0;
  // One entry for each variant, in the same order, so that position indexes both lists. Variants
  // without a picture borrow the first banner; leaving them out instead would shift the later
  // pictures onto the wrong variants.
  const pictures = skus.map(({ spec_pic }) => spec_pic || (bannersOf(goods)[0] ?? ''));
  // Infinity for kinds without a limit of their own. The note is then hidden, and Math.min leaves
  // the stock as the only bound: a limit of 5 with 3 in stock allows 3, no limit with 8 in stock
  // allows 8.
  const { limit } = kindOf(goods.exh_type);

  // Prices are in fen. Price takes them as they are, while the chips divide by 100 themselves, so
  // 1250 reads ￥12.5. The picture's key is its URL, which mounts a new image when another variant
  // brings another picture.
  return (
    <CustomModal visible={visible} clickMaskClose onRequestClose={onClose}>
      <View style={styles.body}>
        <View style={styles.head}>
          <Touch label="规格图片" onPress={() => showPreview(pictures, position)}>
            <ImagePre key={pictures[position]} url={pictures[position]} style={styles.picture} />
          </Touch>
          <View style={styles.texts}>
            <Price fen={current?.price ?? lowestPrice(goods)} sign="￥" size={44} />
            <Text style={textStyles.caption}>
              {current ? `已选：${current.spec_value ?? ''}，库存${current.sku_count}` : '请选择规格'}
            </Text>
          </View>
        </View>
        <ScrollView style={styles.options} contentContainerStyle={styles.section}>
          <SectionTitle title="规格" />
          <View style={chipRow}>
            {skus.map((sku) => (
              <Chip
                key={sku.id}
                role="radio"
                text={`${sku.spec_value ?? ''} ￥${sku.price / 100}`}
                isChosen={sku.selected}
                disabled={!isOffered(sku)}
                onPress={() => onChange({ skus: chooseSku(skus, sku.id) })}
              />
            ))}
          </View>
          {[0, 1].map((type) => {
            // Type 0 holds the booths and type 1 the dates. A type without options gives no
            // section, and the heading comes from the first option because all options of a type
            // share one title.
            const options = subskus.filter((option) => option.type === type);
            return (
              options[0] && (
                <View key={type} style={styles.section}>
                  <SectionTitle title={options[0].title} note={type === 1 ? '可多选' : undefined} />
                  <View style={chipRow}>
                    {options.map((option) => (
                      <Chip
                        key={option.id}
                        role={option.multichoosed ? 'checkbox' : 'radio'}
                        text={option.name}
                        isChosen={option.selected}
                        disabled={!option.enabled}
                        onPress={() => onChange({ subskus: chooseOption(subskus, option) })}
                      />
                    ))}
                  </View>
                </View>
              )
            );
          })}
          {current && (
            <SectionTitle title="数量" note={Number.isFinite(limit) ? `每单限购${limit}份` : undefined}>
              <Stepper
                value={current.selectedcount ?? 1}
                max={Math.min(limit, current.sku_count)}
                onChange={(count) => onChange({ skus: chooseSku(skus, current.id, count) })}
              />
            </SectionTitle>
          )}
        </ScrollView>
        <MainButton title="确定" onPress={onBuy} />
      </View>
      {overlay}
    </CustomModal>
  );
}

/**
 * The maxHeight of the options makes a long list scroll inside the sheet, with the head above it
 * and the button below it staying in place.
 */
const styles = StyleSheet.create({
  body: { gap: scaleSizeW(32), padding: scaleSizeW(32) },
  head: { flexDirection: 'row', alignItems: 'flex-end', gap: scaleSizeW(24) },
  picture: { width: scaleSizeW(160), height: scaleSizeW(160), overflow: 'hidden', borderRadius: scaleSizeW(12) },
  texts: { flex: 1, gap: scaleSizeW(8) },
  options: { maxHeight: scaleSizeW(720) },
  section: { gap: scaleSizeW(24) },
});
