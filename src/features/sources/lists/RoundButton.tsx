import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

/** Holds the round buttons that float at the lower right of a screen. */
export const Floating = ({ children }: { children: ReactNode }) => <View style={styles.floating}>{children}</View>;

export const RoundButton = ({ icon, title, onPress }: { icon: IconName; title: string; onPress: () => void }) => (
  <Touch style={styles.round} onPress={onPress}>
    <Icon name={icon} color={colors.accent} />
    <Text style={styles.roundTitle}>{title}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  floating: { position: 'absolute', right: scaleSizeW(24), bottom: scaleSizeW(194), gap: scaleSizeW(20) },
  round: {
    width: scaleSizeW(116),
    height: scaleSizeW(116),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(58),
    backgroundColor: colors.card,
    boxShadow: '0 2px 8px rgba(17,26,52,0.16)',
  },
  roundTitle: { color: colors.body, fontSize: scaleSizeW(20) },
});
