/*
 * Lays out a top bar as one row: a back button, unless `hasBack` is false, and after it whatever
 * the caller passes as children, such as a search field that fills the rest.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { goBack } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

/** The header of a screen whose title is its search field. */
export function SearchHeader({ hasBack = true, children }: { hasBack?: boolean; children: ReactNode }) {
  // The top inset goes into the bar's padding, so its card colour also fills that strip while the
  // row itself starts below it.
  const { top } = useInsets();
  return (
    <View style={[styles.bar, { paddingTop: top + scaleSizeW(12) }]}>
      {hasBack && (
        <Touch label="返回" hitSlop={scaleSizeW(16)} onPress={() => goBack()}>
          <Icon name="chevron-left" size={48} color={colors.text} />
        </Touch>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(16),
    paddingBottom: scaleSizeW(12),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.card,
  },
});
