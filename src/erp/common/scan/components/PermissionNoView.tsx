import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { hostModule } from '@/host/hostModule';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

/** In the place of something that the user has not allowed; `msg` names the permission. */
export const PermissionNoView = ({ msg }: { msg: string }) => (
  <View style={styles.view}>
    <Text style={styles.text}>请允许Velquor使用您的{msg}</Text>
    <Touch style={styles.button} onPress={() => hostModule('RNPermissions').openSettings?.()}>
      <Text style={styles.caption}>去开启权限</Text>
    </Touch>
  </View>
);

const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(40) },
  text: { color: colors.inverse, fontSize: scaleSizeW(30) },
  button: {
    paddingVertical: scaleSizeW(22),
    paddingHorizontal: scaleSizeW(56),
    borderRadius: scaleSizeW(44),
    backgroundColor: colors.accent,
  },
  caption: { color: colors.inverse, fontSize: scaleSizeW(30), fontWeight: '600' },
});
