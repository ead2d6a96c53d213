import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { layout } from '../page/layout';
import { Touch } from '../Touch';
import { RemoveMark } from '../upload/RemoveMark';
import { ImagePre } from './ImagePre';
import { usePreview } from './usePreview';

export interface PhotoGridProps {
  urls: string[];
  /** The name of each photo, on a band across it. */
  names?: (string | undefined)[];
  /** What a photo without a name is called, before its number. */
  label?: string;
  /** How many photos share the width; left out, four, or five where a fifth would stand alone. */
  columns?: number;
  /** The side of a photo in design units, in the place of `columns`. */
  side?: number;
  /** How many photos have a tile; the viewer shows all. */
  most?: number;
  /** The last tile says how many there are. */
  isCounted?: boolean;
  /** The tiles' variant of the image service. */
  variant?: string;
  /** The address that is shown large. */
  largeOf?: (url: string) => string;
  canSave?: boolean;
  /** The photos answer no tap. */
  isStill?: boolean;
  /** In the place of showing the photo large. */
  onPress?: (index: number) => void;
  onRemove?: (url: string) => void;
  style?: StyleProp<ViewStyle>;
  /** After the last photo: the tile that adds one. */
  children?: ReactNode;
}

/** Square photos in rows; a tap shows them large. */
export function PhotoGrid({
  urls,
  names,
  label = '图片',
  side,
  largeOf,
  onRemove,
  children,
  ...props
}: PhotoGridProps) {
  const { overlay, showPreview } = usePreview({ saveImg: props.canSave });
  const shown = urls.slice(0, props.most);
  if (shown.length === 0 && !children) return null;
  const columns = props.columns ?? (shown.length === 5 ? 5 : 4);
  const cell: StyleProp<ViewStyle> = [styles.cell, !side && { width: `${100 / columns}%` }];
  const tile = [styles.tile, side ? { width: scaleSizeW(side) } : undefined];
  const show = props.onPress ?? ((index: number) => showPreview(largeOf ? urls.map(largeOf) : urls, index));

  return (
    <View style={[styles.grid, props.style]}>
      {shown.map((url, index) => {
        const name = names?.[index] || `${label}${index + 1}`;
        const band = props.isCounted && index === shown.length - 1 ? `共${urls.length}张` : names?.[index];
        const photo = (
          <>
            <ImagePre url={url} params={props.variant} style={StyleSheet.absoluteFill} />
            {Boolean(band) && (
              <Text numberOfLines={1} style={layout.band}>
                {band}
              </Text>
            )}
          </>
        );
        return (
          <View key={`${index} ${url}`} style={cell}>
            {props.isStill ? (
              <View style={tile}>{photo}</View>
            ) : (
              <Touch label={name} style={tile} onPress={() => show(index)}>
                {photo}
              </Touch>
            )}
            {onRemove && <RemoveMark label={`删除${name}`} style={styles.remove} onPress={() => onRemove(url)} />}
          </View>
        );
      })}
      {Boolean(children) && <View style={cell}>{children}</View>}
      {!props.isStill && !props.onPress && overlay}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', margin: scaleSizeW(-6) },
  cell: { padding: scaleSizeW(6) },
  tile: { aspectRatio: 1, overflow: 'hidden', borderRadius: scaleSizeW(12) },
  remove: { top: scaleSizeW(-5), right: scaleSizeW(-5) },
});
