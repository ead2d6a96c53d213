import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { Icon } from '@/ui/Icon';
import { Picture } from '@/ui/image/Picture';
import { colors } from '@/ui/theme';

/** Blue for a man, rose for everybody else. */
export function GenderAvatar({ gender, size = 80 }: { gender?: number; size?: number }) {
  const [color, backgroundColor] = gender === 1 ? [colors.accent, colors.accentSoft] : ['#F0609A', '#FEEDF4'];
  const side = scaleSizeW(size);
  return (
    <View style={[styles.avatar, { width: side, height: side, borderRadius: side / 2, backgroundColor }]}>
      <Icon name="user-round" size={size * 0.55} color={color} />
    </View>
  );
}

export function AccountIcon({ type, size = 36 }: { type?: number; size?: number }) {
  const icon = ErpUtil.getPayImage(type);
  return icon ? <Picture {...icon} size={size} /> : null;
}

const styles = StyleSheet.create({
  avatar: { alignItems: 'center', justifyContent: 'center' },
});
