import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors } from '@/ui/theme';

/** The white row of a search field, under the header. */
export const SearchRow = ({ children }: { children: ReactNode }) => <View style={styles.search}>{children}</View>;

/** For a `PageFrame`: the share button at the right of its header. */
export const shareButton = (rightAction: () => unknown) => ({ rightIcon: 'share-2', rightTxt: '分享', rightAction });

const styles = StyleSheet.create({
  search: {
    flexDirection: 'row',
    paddingHorizontal: scaleSizeW(24),
    paddingVertical: scaleSizeW(12),
    backgroundColor: colors.card,
  },
});
