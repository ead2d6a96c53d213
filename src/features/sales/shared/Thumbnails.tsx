import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { SelectImageView, type SelectImageViewRef } from '@/erp/common/pictures/SelectImageView';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';

/** A row of a detail whose value is pictures; a tap shows them large. `children` stand under them. */
export function Thumbnails({ label, urls, children }: { label: string; urls: string[]; children?: ReactNode }) {
  const viewer = useRef<SelectImageViewRef>(null);
  const list = urls.map((url) => ({ url }));
  const pictures = (
    <View style={styles.column}>
      <View style={styles.pictures}>
        {urls.map((url, index) => (
          <Touch key={index} label={`${label}${index + 1}`} onPress={() => viewer.current?.showPreview(list, index)}>
            <ImagePre url={url} style={styles.picture} />
          </Touch>
        ))}
      </View>
      {children}
      <SelectImageView ref={viewer} />
    </View>
  );
  return <FactRow label={label} value={urls.length > 0 ? pictures : ''} style={styles.row} />;
}

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start' },
  column: { flex: 1, alignItems: 'flex-end', gap: scaleSizeW(24) },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: scaleSizeW(12) },
  picture: { width: scaleSizeW(116), height: scaleSizeW(116), borderRadius: scaleSizeW(12) },
});
