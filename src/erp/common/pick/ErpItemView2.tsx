/*
 * Draws one row of a picker and reports taps on it. Which parts appear follows from the fields
 * that are present: `staff_phone` decides about the picture, `isChecked` about the check mark. The
 * row keeps no state, so a tap changes nothing until the owner passes a new `isChecked`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { maskNumber } from '@/core/format/text';
import { scaleSizeW } from '@/core/screen';
import { CheckMark } from '@/ui/form/CheckMark';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

export interface Entry {
  id: number;
  staff_name: string;
  /** People have one, positions don't. */
  staff_phone?: string;
  /**
   * Empty or missing, a drawn figure takes its place, though only for entries with a
   * `staff_phone`. An empty phone still counts as having one: the figure shows and just the phone
   * line is left out.
   */
  avatar?: string;
  /** Chooses the figure for people without a picture. */
  gender?: number;
}

interface ErpItemViewProps {
  item: Entry;
  /** Given where several can be chosen. */
  isChecked?: boolean;
  onTapCheck: () => void;
}

/** Somebody of the staff, or whoever else is chosen like them. */
export function ErpItemView2({ item, isChecked, onTapCheck }: ErpItemViewProps) {
  const { staff_name, staff_phone, avatar, gender } = item;
  // False and undefined differ: false gives an empty check mark and the checkbox role, undefined a
  // plain button without a mark.
  const hasMark = isChecked !== undefined;
  // Any other value, a missing one too, gets the second pair of colours.
  const isMan = gender === 1;
  return (
    <Touch
      accessibilityRole={hasMark ? 'checkbox' : 'button'}
      aria-checked={isChecked}
      style={styles.row}
      onPress={onTapCheck}
    >
      {staff_phone !== undefined &&
        (avatar ? (
          <ImagePre url={avatar} style={styles.avatar} />
        ) : (
          <View style={[styles.avatar, isMan ? styles.man : styles.woman]}>
            <Icon name="user-round" size={40} color={isMan ? colors.accent : '#FF7D9C'} />
          </View>
        ))}
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {staff_name}
        </Text>
        {Boolean(staff_phone) && <Text style={styles.phone}>{maskNumber(staff_phone, 3, 4)}</Text>}
      </View>
      {hasMark && <CheckMark isChecked={isChecked} />}
    </Touch>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: scaleSizeW(112),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: scaleSizeW(28),
    backgroundColor: colors.card,
  },
  avatar: {
    width: scaleSizeW(76),
    height: scaleSizeW(76),
    alignItems: 'center',
    justifyContent: 'center',
    marginRight: scaleSizeW(20),
    borderRadius: scaleSizeW(38),
  },
  man: { backgroundColor: colors.accentSoft },
  woman: { backgroundColor: '#FFF0F3' },
  texts: { flex: 1, gap: scaleSizeW(6), marginRight: scaleSizeW(20) },
  name: textStyles.value,
  phone: textStyles.caption,
});
