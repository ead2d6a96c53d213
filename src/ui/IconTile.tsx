import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Picture, type PictureName } from './image/Picture';
import { Touch } from './Touch';
import { colors, textStyles } from './theme';

const tones = {
  blue: [colors.accent, colors.accentSoft],
  green: [colors.success, colors.successSoft],
  orange: [colors.warning, colors.warningSoft],
  red: [colors.danger, colors.dangerSoft],
  violet: ['#7A5AF8', '#F1EDFF'],
  gold: ['#C08A1E', '#FFF5DC'],
} as const;

export type TileTone = keyof typeof tones;

interface IconTileProps {
  title?: string;
  icon?: PictureName;
  tone?: TileTone;
  onPress?: () => void;
  /** On the upper right corner of the icon. */
  mark?: ReactNode;
  /** Another width than a quarter of the row. */
  style?: StyleProp<ViewStyle>;
}

/** An entry of a grid: an icon on a tinted ground, over its name. Several stand in `tileGrid`. */
export function IconTile({ title, icon, tone = 'blue', onPress, mark, style }: IconTileProps) {
  const [color, backgroundColor] = tones[tone] ?? tones.blue;
  const face = (
    <>
      <View style={[styles.ground, { backgroundColor }]}>
        {icon ? <Picture name={icon} size={46} color={color} style={styles.picture} /> : null}
        {mark ? <View style={styles.mark}>{mark}</View> : null}
      </View>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
    </>
  );
  if (!onPress) return <View style={[styles.tile, style]}>{face}</View>;
  return (
    <Touch style={[styles.tile, style]} onPress={onPress}>
      {face}
    </Touch>
  );
}

export const tileGrid = { flexDirection: 'row', flexWrap: 'wrap' } as const;
export const tileHeight = scaleSizeW(166);

const side = scaleSizeW(88);

const styles = StyleSheet.create({
  tile: { width: '25%', height: tileHeight, alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(12) },
  ground: { width: side, height: side, alignItems: 'center', justifyContent: 'center', borderRadius: scaleSizeW(26) },
  picture: { width: side, height: side },
  mark: { position: 'absolute', top: scaleSizeW(-10), right: scaleSizeW(-14) },
  title: { ...textStyles.caption, color: colors.body },
});
