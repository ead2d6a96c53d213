import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ProofPhotos } from '@/erp/common/pictures/ProofPhotos';
import { FactRow } from '@/ui/text/FactRow';

/** A row of a detail whose value is pictures; a tap shows them large. `children` stand under them. */
export function Thumbnails({ label, urls, children }: { label: string; urls: string[]; children?: ReactNode }) {
  const pictures = (
    <View style={styles.column}>
      <ProofPhotos label={label} urls={urls} />
      {children}
    </View>
  );
  return <FactRow label={label} value={urls.length > 0 ? pictures : ''} style={styles.row} />;
}

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start' },
  column: { flex: 1, alignItems: 'flex-end', gap: scaleSizeW(24) },
});
