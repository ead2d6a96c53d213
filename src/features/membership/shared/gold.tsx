import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';

/** The colours of the membership. */
export const gold = { dark: '#2B2622', deep: '#682200', main: '#E9BE7C', light: '#FFEBB2', pale: '#FFF8EA' } as const;

/** An icon on a golden ground, `size` design units wide. */
export function GoldIcon({ name, size }: { name: IconName; size: number }) {
  const side = scaleSizeW(size);
  return (
    <View style={[styles.icon, { width: side, height: side, borderRadius: side / 4 }]}>
      <Icon name={name} size={size / 2} color={gold.deep} strokeWidth={1.6} />
    </View>
  );
}

const styles = StyleSheet.create({
  icon: { alignItems: 'center', justifyContent: 'center', backgroundColor: gold.light },
});
