import { StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';

export const FlatFooterView1 = () => <Text style={styles.text}>已经到底了~</Text>;
export const FlatFooterView2 = () => <Text style={styles.text}>加载中...</Text>;

/** Says under a list whether more rows are coming; `self` is the owning screen. */
export function FlatFooterView({ self }: { self: { state: { listData: unknown[] }; is_last_page: boolean } }) {
  if (self.state.listData.length === 0) return null;
  return self.is_last_page ? <FlatFooterView1 /> : <FlatFooterView2 />;
}

const styles = StyleSheet.create({
  text: {
    marginTop: scaleSizeW(20),
    marginBottom: scaleSizeW(10),
    color: '#808C98',
    fontSize: scaleSizeW(20),
    textAlign: 'center',
  },
});
