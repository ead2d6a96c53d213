import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { ImagePre } from '../image/ImagePre';
import { colors } from '../theme';
import { FormLine } from './FormRow';

interface PictureLineProps {
  label: string;
  url?: string;
  isRound?: boolean;
  onPress: () => void;
}

/** A line of a form with one small picture; a tap chooses another. */
export const PictureLine = ({ label, url, isRound, onPress }: PictureLineProps) => (
  <FormLine label={label} onPress={onPress}>
    {url ? (
      <ImagePre key={url} url={url} style={[styles.picture, isRound && styles.round]} />
    ) : (
      <View style={[styles.picture, isRound && styles.round]}>
        <Icon name="camera" size={40} color={colors.caption} />
      </View>
    )}
  </FormLine>
);

const styles = StyleSheet.create({
  picture: {
    width: scaleSizeW(96),
    height: scaleSizeW(96),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  round: { borderRadius: scaleSizeW(48) },
});
