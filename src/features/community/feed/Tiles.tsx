/*
 * Lays out pictures as wrapping tiles whose size depends on the layout and on how many there are.
 * Pictures first turns post materials into urls, with null for what may not be seen, and passes
 * them to Tiles. A tap reports an index into the full url list, and Pictures uses it to open the
 * viewer at the same position. Both lists must therefore keep the same length and order.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ownPicture } from '@/core/links/hosts';
import { backZipImage } from '@/core/media/backZipImage';
import { SkipHelper } from '@/core/navigation/skipHelper';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { RemoteImage } from '@/ui/image/RemoteImage';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { isWithheld, type PictureOwner } from '../rules';
import type { PostMaterial } from '../types';

/** `strip`: the first three. `grid`: all, three to a row. `large` and `pair`: fewer pictures get more room. */
type Layout = 'strip' | 'grid' | 'large' | 'pair';

interface TilesProps {
  /** Null for a picture that is withheld. */
  urls: (string | undefined | null)[];
  /**
   * Decides how many urls are shown, and together with their count also the size of each tile.
   */
  layout: Layout;
  /** Of a small tile, in design units. */
  height?: number;
  label: string;
  /**
   * Receives the position in `urls`. It holds for a strip too, since the strip is cut from the
   * start of the list.
   */
  onPress: (index: number) => void;
}

const whole = { width: '100%', height: scaleSizeW(662) } as const;
const half = { width: '50%', height: scaleSizeW(326) } as const;

/**
 * Gives the box of an enlarged tile, or undefined for a small one in three columns. Three pictures
 * in `large` give one whole tile above two halves, whereas in `pair` they stay small. Two are
 * halves in both layouts, and four or more are small.
 */
function shapeOf(layout: Layout, count: number, index: number) {
  if (layout !== 'large' && layout !== 'pair') return undefined;
  if (count === 1) return whole;
  if (count === 3 && layout === 'large') return index === 0 ? whole : half;
  return count === 2 ? half : undefined;
}

/** The pictures or goods of a post or a comment. */
export function Tiles({ urls, layout, height = 210, label, onPress }: TilesProps) {
  if (urls.length === 0) return null;
  const shown = layout === 'strip' ? urls.slice(0, 3) : urls;
  // Nine urls in a strip leave 3 shown and 6 over, so the third tile carries a "+6" veil. In the
  // other layouts this is 0 and no veil appears.
  const more = urls.length - shown.length;
  return (
    <View style={styles.tiles}>
      {shown.map((url, index) => {
        // Uses the full count rather than the shown one; a strip gets no shape either way.
        const shape = shapeOf(layout, urls.length, index);
        // The box has a padding of 4 on each side, so 8 is added to keep the tile itself at the
        // asked height: 210 needs a box of 218. The key includes the index because the same url
        // may occur twice. A null url shows the withheld notice, while undefined or an empty one
        // leaves a plain tile.
        return (
          <View key={`${index} ${url}`} style={[styles.place, shape ?? { height: scaleSizeW(height + 8) }]}>
            <Touch label={`${label}${index + 1}`} style={styles.tile} onPress={() => onPress(index)}>
              {url === null && <Withheld text="图片无法查看" />}
              {url ? (
                <RemoteImage
                  url={shape ? url : backZipImage(url, 2)}
                  resizeMode={shape && urls.length === 1 && layout === 'large' ? 'contain' : 'cover'}
                  style={styles.picture}
                />
              ) : null}
              {more > 0 && index === 2 && (
                <View style={styles.veil}>
                  <Text style={styles.more}>+{more}</Text>
                </View>
              )}
            </Touch>
          </View>
        );
      })}
    </View>
  );
}

/** Stands in the place of a picture or a video that the platform holds back. */
export const Withheld = ({ text }: { text: string }) => (
  <View style={styles.withheld}>
    <Icon name="eye-off" size={48} color={colors.hint} />
    <Text style={textStyles.caption}>{text}</Text>
  </View>
);

/**
 * Built once when the module loads, as an inline image that needs no request. The viewer takes
 * urls and not components, so Withheld can't be used there. The markup must stay within Latin-1,
 * as btoa throws on other characters.
 */
const withheldPicture = `data:image/svg+xml;base64,${btoa(
  '<svg xmlns="http://www.w3.org/2000/svg" width="600" height="600"><path d="M0 0h600v600H0z" fill="#F6F7F9"/>' +
    '<g fill="none" stroke="#C5CAD5" stroke-width="14"><circle cx="300" cy="300" r="80"/><path d="M243 243l114 114"/></g></svg>',
)}`;

interface PicturesProps extends Pick<TilesProps, 'layout' | 'height'> {
  list?: Pick<PostMaterial, 'material_url' | 'machine_result'>[];
  owner: PictureOwner;
}

/** Pictures that open in the viewer; what is withheld stays so there too. */
export function Pictures({ list, owner, ...look }: PicturesProps) {
  // A picture for which ownPicture gives nothing also becomes null, so it shows the same notice as
  // a withheld one. A missing list becomes an empty one, and Tiles then renders nothing.
  const urls = (list ?? []).map((picture) =>
    isWithheld(picture, owner) ? null : (ownPicture(picture.material_url) ?? null),
  );
  // Every position gets an entry, with the placeholder where the url is null; dropping those would
  // shift the index. Tapping the third tile of a strip cut from nine opens all nine at index 2.
  const handlePreview = (index: number) =>
    SkipHelper.toSelectImage(
      urls.map((url) => ({ url: url ? backZipImage(url, 1) : withheldPicture })),
      index,
    );
  return <Tiles {...look} urls={urls} label="图片" onPress={handlePreview} />;
}

/**
 * The negative margin of the container cancels the outer padding of the tiles, so they line up
 * with its edges while neighbours stay 8 apart.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', margin: scaleSizeW(-4) },
  place: { width: '33.33%', padding: scaleSizeW(4) },
  tile: { flex: 1, borderRadius: scaleSizeW(8), backgroundColor: colors.field, overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.4)',
    pointerEvents: 'none',
  },
  more: { ...textStyles.title, color: colors.inverse },
  withheld: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(12),
    backgroundColor: colors.field,
  },
});
