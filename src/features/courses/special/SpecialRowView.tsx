import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { ImagePre } from '@/ui/image/ImagePre';
import { RemoteImage } from '@/ui/image/RemoteImage';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import type { SpecialRow } from './packages';

function PriceMark({ row: { type, free, price } }: { row: SpecialRow }) {
  if (type === 3 && free === false) return <Price yuan={price} sign="￥" />;
  return type === 3 || free ? <Text style={styles.free}>{type === 3 ? '免费' : '免费试看'}</Text> : null;
}

interface SpecialRowProps {
  row: SpecialRow;
  isCatalogue: boolean;
  onOpen: (url: string) => void;
}

/** A banner, a long picture, or a lesson of the catalogue. */
export function SpecialRowView({ row, isCatalogue, onOpen }: SpecialRowProps) {
  const { image, url, title, height = 162 } = row;
  if (row.header) {
    return (
      <Touch style={[styles.banner, { height: scaleSizeW(height) }]} onPress={() => url && onOpen(url)}>
        <RemoteImage url={image} style={StyleSheet.absoluteFill} />
        <Text style={[textStyles.title, styles.light]}>{title}</Text>
        <Text style={[textStyles.caption, styles.light]}>{row.detail}</Text>
      </Touch>
    );
  }
  if (!isCatalogue) {
    return (
      <Touch label="课程介绍图" disabled={!url} onPress={() => url && onOpen(url)}>
        <RemoteImage url={image} style={{ height: scaleSizeW(height) }} />
      </Touch>
    );
  }
  if (row.updating) return null;
  return (
    <Touch style={styles.lesson} onPress={() => (url ? onOpen(url) : ToastBox.show('课程正在准备，敬请期待'))}>
      <ImagePre key={image} url={image} style={[styles.cover, row.type === 0 && styles.narrow]} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        <View style={styles.marks}>
          <PriceMark row={row} />
          {row.type !== 3 && (
            <Text numberOfLines={1} style={textStyles.caption}>
              {row.detail}
            </Text>
          )}
        </View>
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  banner: {
    justifyContent: 'center',
    gap: scaleSizeW(8),
    overflow: 'hidden',
    marginTop: scaleSizeW(20),
    marginHorizontal: scaleSizeW(24),
    paddingHorizontal: scaleSizeW(32),
    borderRadius: scaleSizeW(16),
  },
  light: { color: colors.inverse },
  lesson: {
    flexDirection: 'row',
    gap: scaleSizeW(20),
    marginHorizontal: scaleSizeW(24),
    paddingVertical: scaleSizeW(23),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  cover: { width: scaleSizeW(222), height: scaleSizeW(166), borderRadius: scaleSizeW(12) },
  narrow: { width: scaleSizeW(130) },
  texts: { flex: 1, justifyContent: 'space-between' },
  title: { ...textStyles.title, fontSize: scaleSizeW(30) },
  marks: { flexDirection: 'row', alignItems: 'baseline', gap: scaleSizeW(12) },
  free: { ...textStyles.caption, color: colors.success },
});
