import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ColorPalette } from '../colors';
import { EmptyPicture } from '../list/EmptyUi';
import { MainButton } from '../MainButton';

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
  // Its picture and text stand where those of an empty list do.
  page: { flex: 1, alignItems: 'center', paddingTop: scaleSizeW(310) },
  picture: { width: scaleSizeW(374), height: scaleSizeW(342) },
  text: { marginTop: -scaleSizeW(32), color: ColorPalette.color_6, fontSize: scaleSizeW(28) },
  button: { width: scaleSizeW(300), marginTop: scaleSizeW(48) },
});
