import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { textStyles } from '@/ui/theme';
import { onlineKind } from '../shared/content';
import type { ContentItem } from '../types';
import { Bone } from './Bone';
import { Cover } from './Cover';

interface ContentTileProps {
  item: ContentItem;
  /** Of the cover, in design units. */
  width: number;
  height: number;
  level?: number;
  onPress: () => void;
}

/** A content by its cover, with its name below. */
export const ContentTile = ({ item, onPress, ...cover }: ContentTileProps) => (
  <Touch style={{ width: scaleSizeW(cover.width) }} onPress={onPress}>
    <Cover {...cover} url={item.image} radius={20} kind={onlineKind(item.type)} />
    <Text numberOfLines={2} style={styles.title}>
      {item.title}
    </Text>
  </Touch>
);

export const TileBones = ({ width, height }: { width: number; height: number }) => (
  <View style={styles.bones}>
    <Bone width={width} height={height} radius={20} />
    <Bone width={width} height={68} />
  </View>
);

const styles = StyleSheet.create({
  title: { ...textStyles.value, marginTop: scaleSizeW(12), fontSize: scaleSizeW(26), lineHeight: scaleSizeW(36) },
  bones: { gap: scaleSizeW(16) },
});
