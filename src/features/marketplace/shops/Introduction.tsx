import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { CustomImage } from '@/ui/image/CustomImage';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

/** What the service does, as one long picture under a floating back button. */
export function Introduction({ children }: { children?: ReactNode }) {
  const page = usePage();
  const { top } = useInsets();
  return (
    <View style={styles.page}>
      <ScrollView>
        <CustomImage src={buildSettings.xianyuIntroPicture} label="闲鱼同步说明" />
      </ScrollView>
      {children}
      <Touch label="返回" style={[styles.back, { top: top + scaleSizeW(16) }]} onPress={() => closePage(page)}>
        <Icon name="chevron-left" size={44} color={colors.inverse} />
      </Touch>
    </View>
  );
}

const side = scaleSizeW(80);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  back: {
    position: 'absolute',
    left: scaleSizeW(24),
    width: side,
    height: side,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: side / 2,
    backgroundColor: colors.mask,
  },
});
