import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

const [size, gap, fromBottom] = [116, 20, 194];

/** Holds the round buttons that float at the lower right of a screen. */
export const Floating = ({ children }: { children: ReactNode }) => <View style={styles.floating}>{children}</View>;

/** For the list under so many buttons: its last rows scroll clear of them. */
export const clearOf = (buttons: number) => ({ paddingBottom: scaleSizeW(fromBottom + buttons * (size + gap)) });

export const RoundButton = ({ icon, title, onPress }: { icon: IconName; title: string; onPress: () => void }) => (
  <Touch style={styles.round} onPress={onPress}>
    <Icon name={icon} color={colors.accent} />
    <Text style={styles.roundTitle}>{title}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  floating: { position: 'absolute', right: scaleSizeW(24), bottom: scaleSizeW(fromBottom), gap: scaleSizeW(gap) },
  round: {
    width: scaleSizeW(size),
    height: scaleSizeW(size),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(size / 2),
    backgroundColor: colors.card,
    boxShadow: '0 2px 8px rgba(17,26,52,0.16)',
  },
  roundTitle: { color: colors.body, fontSize: scaleSizeW(22) },
});
