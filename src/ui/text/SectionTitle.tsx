import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { layout } from '@/ui/page/layout';
import { Icon } from '../Icon';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';

interface SectionTitleProps {
  title: string;
  /** A red star follows the title. */
  isRequired?: boolean;
  /** In grey, behind the title. */
  note?: string;
  /** The text of the link that `onMore` adds. */
  more?: string;
  onMore?: () => void;
  /** At the end of the line. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The heading of a card or of a part of a page. */
export const SectionTitle = ({
  title,
  isRequired,
  note,
  more = '更多',
  onMore,
  children,
  style,
}: SectionTitleProps) => (
  <View style={[layout.row, style]}>
    <View style={styles.texts}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
        {isRequired && <Text style={styles.star}>*</Text>}
      </Text>
      {Boolean(note) && <Text style={styles.note}>{note}</Text>}
    </View>
    {children}
    {onMore && (
      <Touch hitSlop={scaleSizeW(20)} style={styles.more} onPress={onMore}>
        <Text style={textStyles.caption}>{more}</Text>
        <Icon name="chevron-right" size={28} color={colors.caption} />
      </Touch>
    )}
  </View>
);

const styles = StyleSheet.create({
  texts: { flex: 1, flexDirection: 'row', alignItems: 'baseline', gap: scaleSizeW(16) },
  title: { ...textStyles.title, flexShrink: 1 },
  star: { color: colors.danger },
  note: { ...textStyles.caption, flex: 1 },
  more: { height: scaleSizeW(40), flexDirection: 'row', alignItems: 'center' },
});
