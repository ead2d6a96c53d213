import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Spinner } from '../Spinner';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';
import { EmptyUi } from './EmptyUi';

interface ListFooterProps {
  list: unknown[];
  /** The first page is on its way. */
  loading: boolean;
  loadingMore: boolean;
  noMore: boolean;
  emptyStyle?: StyleProp<ViewStyle>;
}

/** Under the rows that are there, when the next page could not be loaded or is asked only on demand. */
export const RetryFooter = ({ text = '加载失败，点击重试', onPress }: { text?: string; onPress: () => void }) => (
  <Touch style={styles.retry} onPress={onPress}>
    <Text style={styles.retryText}>{text}</Text>
  </Touch>
);

/** Under a list: what is loading, that there is no more, or that there is nothing at all. */
export function ListFooter({ list, loading, loadingMore, noMore, emptyStyle }: ListFooterProps) {
  if (loading || loadingMore) {
    return (
      <View style={[styles.loading, loading && emptyStyle]}>
        <Spinner size={32} color={colors.caption} />
        <Text style={styles.text}>加载中</Text>
      </View>
    );
  }
  if (list.length === 0) {
    return (
      <View style={emptyStyle}>
        <EmptyUi />
      </View>
    );
  }
  return <View style={styles.end}>{noMore && <Text style={styles.text}>已经到底了~</Text>}</View>;
}

const styles = StyleSheet.create({
  loading: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    gap: scaleSizeW(12),
    height: scaleSizeW(100),
  },
  end: { alignItems: 'center', minHeight: scaleSizeW(100), paddingTop: scaleSizeW(42) },
  text: textStyles.caption,
  retry: { alignItems: 'center', justifyContent: 'center', height: scaleSizeW(100) },
  retryText: { ...textStyles.caption, color: colors.accent },
});
