import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { smallText, square } from '../cards/styles';

interface PictureTileProps {
  image?: string;
  name: string;
  /** A second name. */
  note?: string;
  isChosen: boolean;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** A brand or a series to choose, with its picture. */
export const PictureTile = ({ image, name, note, isChosen, style, onPress }: PictureTileProps) => (
  <Touch
    accessibilityRole="radio"
    aria-checked={isChosen}
    style={[styles.tile, isChosen && styles.chosen, style]}
    onPress={onPress}
  >
    <ImagePre key={image} url={image} resizeMode="contain" style={square(note ? 96 : 56, 8)} />
    <View style={styles.names}>
      <Text numberOfLines={1} style={[textStyles.value, isChosen && { color: colors.accent }]}>
        {name}
      </Text>
      {Boolean(note) && (
        <Text numberOfLines={1} style={smallText}>
          {note}
        </Text>
      )}
    </View>
  </Touch>
);

const styles = StyleSheet.create({
  tile: {
    ...row,
    gap: scaleSizeW(12),
    padding: scaleSizeW(12),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: scaleSizeW(12),
  },
  chosen: { borderColor: colors.accent },
  names: { flexShrink: 1 },
});
