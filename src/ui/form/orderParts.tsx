import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '../bottom/BottomBar';
import { ImagePre } from '../image/ImagePre';
import { MainButton } from '../MainButton';
import { layout } from '../page/layout';
import { Tag } from '../text/Tag';
import { colors, textStyles } from '../theme';
import { Input } from './Input';

interface BrandCardProps {
  name?: string;
  logo?: string;
  category?: string;
  /** Says how far the form has come. */
  note?: string;
}

/** What an order is about. */
export const BrandCard = ({ name, logo, category, note }: BrandCardProps) => (
  <View style={[layout.card, layout.row]}>
    {Boolean(logo) && <ImagePre key={logo} url={logo} resizeMode="contain" style={styles.logo} />}
    <Text numberOfLines={2} style={styles.brand}>
      {name}
    </Text>
    {note && <Text style={textStyles.caption}>{note}</Text>}
    <Tag text={category} />
  </View>
);

/** A field of several lines, which grows with its text. */
export const NoteField = (props: { value: string; placeholder: string; onChangeText: (text: string) => void }) => (
  <Input multiline maxLength={500} style={styles.note} {...props} />
);

/** How far a form has come, from 0 to 1. */
export const ProgressLine = ({ share }: { share: number }) => (
  <View style={styles.track}>
    <View style={[styles.done, { width: `${Math.round(share * 100)}%` }]} />
  </View>
);

/** The one button below a form. */
export const SubmitBar = (props: { title: string; disabled?: boolean; onPress: () => unknown }) => (
  <BottomBar style={layout.row}>
    <MainButton {...props} style={layout.fill} />
  </BottomBar>
);

const styles = StyleSheet.create({
  logo: { width: scaleSizeW(88), height: scaleSizeW(88), borderRadius: scaleSizeW(12) },
  brand: { ...textStyles.title, flex: 1 },
  note: {
    ...textStyles.value,
    minHeight: scaleSizeW(160),
    maxHeight: scaleSizeW(260),
    padding: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    textAlignVertical: 'top',
    backgroundColor: colors.field,
  },
  track: { height: scaleSizeW(8), borderRadius: scaleSizeW(4), overflow: 'hidden', backgroundColor: colors.line },
  done: { height: '100%', backgroundColor: colors.accent },
});
