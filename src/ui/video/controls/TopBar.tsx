import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text } from 'react-native';
import { ImageCustom } from '../../image/ImageCustom';
import type { PlayerTheme } from './Controls';
import { ToggleIcon } from './ToggleIcon';

interface TopBarProps {
  title: string;
  logo?: string;
  onMorePress?: () => void;
  theme: PlayerTheme;
}

export const TopBar = ({ title, logo, onMorePress, theme }: TopBarProps) => (
  <LinearGradient colors={['rgba(0,0,0,0.75)', 'rgba(0,0,0,0)']} style={styles.bar}>
    {logo && <ImageCustom url={logo} resizeMode="contain" style={styles.logo} />}
    <Text numberOfLines={1} style={[styles.title, { color: theme.title }]}>
      {title}
    </Text>
    {onMorePress && (
      <ToggleIcon onPress={onMorePress} iconOn="ellipsis" iconOff="ellipsis" label="更多" color={theme.more} />
    )}
  </LinearGradient>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', height: 35 },
  logo: { width: 25, height: 25, marginLeft: 5 },
  title: { flex: 1, paddingLeft: 10, paddingRight: 35, fontSize: 16 },
});
