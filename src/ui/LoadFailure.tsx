import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { EmptyPicture } from './list/EmptyUi';
import { MainButton } from './MainButton';

interface LoadFailureProps {
  text?: string;
  onRetry: () => void;
}

/** Where a page or a list should be that could not be loaded. */
export const LoadFailure = ({ text = '页面加载失败，请检查网络后重试', onRetry }: LoadFailureProps) => (
  <View style={styles.page}>
    <View style={styles.picture}>
      <EmptyPicture picture="wifi-off" />
    </View>
    <Text style={styles.text}>{text}</Text>
    <MainButton title="重新加载" kind="outlined" style={styles.button} onPress={onRetry} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingTop: scaleSizeW(240) },
  picture: { width: scaleSizeW(376), height: scaleSizeW(300) },
  text: { marginTop: scaleSizeW(16), color: '#858B9C', fontSize: scaleSizeW(28) },
  button: { width: scaleSizeW(300), marginTop: scaleSizeW(48) },
});
