import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

interface Shortcut {
  title: string;
  icon: IconName;
  tone: 'accent' | 'success' | 'warning' | 'danger';
  onPress: () => unknown;
}

/** A row of round icons with their titles. */
export const Shortcuts = ({ entries }: { entries: Shortcut[] }) => (
  <View style={styles.row}>
    {entries.map(({ title, icon, tone, onPress }) => (
      <Touch key={title} style={styles.entry} onPress={onPress}>
        <View style={[styles.round, { backgroundColor: colors[`${tone}Soft`] }]}>
          <Icon name={icon} size={44} color={colors[tone]} />
        </View>
        <Text style={styles.title}>{title}</Text>
      </Touch>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  entry: { flex: 1, alignItems: 'center', gap: scaleSizeW(14) },
  round: { padding: scaleSizeW(22), borderRadius: scaleSizeW(44) },
  title: { ...textStyles.caption, color: colors.body },
});
