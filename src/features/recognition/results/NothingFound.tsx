import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { EmptyPicture } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { textStyles } from '@/ui/theme';

export const NothingFound = ({ onRetake }: { onRetake: () => void }) => (
  <View style={styles.nothing}>
    <View style={styles.picture}>
      <EmptyPicture picture="scan-search" />
    </View>
    <Text style={textStyles.label}>暂未找到</Text>
    <MainButton title="重新拍摄" style={styles.retake} onPress={onRetake} />
  </View>
);

const styles = StyleSheet.create({
  nothing: { alignItems: 'center', paddingTop: scaleSizeW(160) },
  picture: { width: scaleSizeW(374), height: scaleSizeW(342), marginBottom: -scaleSizeW(40) },
  retake: { width: scaleSizeW(320), marginTop: scaleSizeW(48) },
});
