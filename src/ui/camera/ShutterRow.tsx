import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '../Icon';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';

interface SideButton {
  icon: IconName;
  title: string;
  onPress: () => unknown;
}

interface ShutterRowProps {
  left?: SideButton;
  right?: SideButton;
  /** The row lies over the camera's picture. */
  isOnDark?: boolean;
  onShoot: () => unknown;
}

/** A camera's shutter, with a button on either side. */
export function ShutterRow({ left, right, isOnDark, onShoot }: ShutterRowProps) {
  const side = (button?: SideButton) =>
    button ? (
      <Touch style={styles.side} onPress={() => button.onPress()}>
        <Icon name={button.icon} size={48} color={isOnDark ? colors.inverse : colors.text} />
        <Text style={[textStyles.caption, isOnDark && styles.light]}>{button.title}</Text>
      </Touch>
    ) : (
      <View style={styles.side} />
    );
  const color = isOnDark ? colors.inverse : colors.accent;
  return (
    <View style={styles.row}>
      {side(left)}
      <Touch label="拍照" style={[styles.ring, { borderColor: color }]} onPress={() => onShoot()}>
        <View style={[styles.shutter, { backgroundColor: color }]} />
      </Touch>
      {side(right)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: scaleSizeW(24) },
  side: { flex: 1, alignItems: 'center', gap: scaleSizeW(6) },
  light: { color: colors.inverse },
  ring: { padding: scaleSizeW(8), borderWidth: scaleSizeW(6), borderRadius: scaleSizeW(70) },
  shutter: { width: scaleSizeW(108), height: scaleSizeW(108), borderRadius: scaleSizeW(54) },
});
