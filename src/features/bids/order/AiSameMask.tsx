/*
 * Lists candidate styles in a sheet, each with its picture, title and market price, below the
 * photo that was searched. Choosing one passes the whole style to `onSelected`. The sheet keeps no
 * state: the parent holds the list, the chosen id and the visibility, and closes the sheet itself
 * after a choice, since `handleClose` is tied only to the modal's close request.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { frontOf, type PlatformItem } from '@/core/api';
import { fenToYuan, formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ImagePre } from '@/ui/image/ImagePre';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { textStyles } from '@/ui/theme';

interface AiSameMaskProps {
  visible: boolean;
  list: PlatformItem[];
  /** The photo that was searched. */
  url?: string;
  /**
   * The style taken already: its button reads 已选择 and is disabled. Left undefined, it leaves all
   * styles with an id open to choice.
   */
  spu_id?: number;
  /**
   * Called through `OnceTap` with 1000, not directly from the press.
   */
  onSelected: (style: PlatformItem) => void;
  handleClose: () => void;
}

/** The styles that an order's photo may show, of which the merchant takes one for reference. */
export const AiSameMask = ({ visible, list, url, spu_id, onSelected, handleClose }: AiSameMaskProps) => (
  <CustomModal visible={visible} title="识别出以下款式" style={styles.sheet} onRequestClose={handleClose}>
    <ScrollView contentContainerStyle={layout.sheet}>
      <PhotoGrid urls={url ? [url] : []} />
      <View style={layout.grid}>
        {list.map((style) => (
          <View key={style.id} style={styles.card}>
            <ImagePre url={frontOf(style)} style={styles.picture} />
            <Text numberOfLines={3} style={styles.title}>
              {style.title}
            </Text>
            <Text style={textStyles.caption}>
              行情价{' '}
              {style.average_market_price?.average_market_price
                ? `¥ ${formatPrice(fenToYuan(style.average_market_price.average_market_price))}`
                : '-'}
            </Text>
            <MainButton
              isSmall
              title={style.id === spu_id ? '已选择' : '选择'}
              disabled={style.id === spu_id}
              onPress={() => OnceTap(() => onSelected(style), 1000)}
            />
          </View>
        ))}
      </View>
    </ScrollView>
  </CustomModal>
);

/**
 * Card width and picture height share the figure 334, which keeps the picture square. The title
 * grows to fill spare height, so prices and buttons line up at the bottom where cards of a row are
 * equally tall.
 */
const styles = StyleSheet.create({
  sheet: { height: scaleSizeW(1150) },
  card: { width: scaleSizeW(334), gap: scaleSizeW(12), paddingBottom: scaleSizeW(20) },
  picture: { height: scaleSizeW(334), borderRadius: scaleSizeW(12) },
  title: { ...textStyles.value, flexGrow: 1 },
});
