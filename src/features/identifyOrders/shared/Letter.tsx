import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Divider } from '@/erp/common/order/OrderBlocks';
import { Avatar } from '@/ui/image/Avatar';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { layout } from '@/ui/page/layout';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { colors, textStyles } from '@/ui/theme';
import { pointPhotos } from '../image/pointPhotos';
import { OrderItem } from './OrderParts';
import { SavedSheet } from './SavedSheet';
import { VerdictStamp, verdictLook } from './Verdict';

export interface LetterProps {
  title: string;
  result: number;
  verdict?: string;
  image?: string;
  brand?: string;
  category: string;
  note?: string;
  photos: { name?: string; image?: string }[];
  /** Rows without a value are left out; a person may have a face. */
  facts: [label: string, value?: string, face?: string][];
  /** The small print. */
  lines?: (string | undefined)[];
}

/** A verdict as one card, which can be saved. */
export function Letter({
  title,
  result,
  verdict,
  image,
  brand,
  category,
  note,
  photos,
  facts,
  lines = [],
}: LetterProps) {
  const { color, ground } = verdictLook(result);
  const hasVerdict = [1, 2, 3].includes(result);
  return (
    <SavedSheet
      canSave={hasVerdict}
      pictures={[image, ...photos.map((photo) => photo.image), ...facts.map(([, , face]) => face)]}
    >
      <View style={styles.card}>
        <View style={[styles.head, { backgroundColor: ground }]}>
          <View style={styles.titles}>
            <Text style={textStyles.label}>{title}</Text>
            <Text style={[styles.verdict, { color }]}>{hasVerdict ? verdict : '暂无结果'}</Text>
          </View>
          {hasVerdict && <VerdictStamp result={result} size={132} />}
        </View>
        <OrderItem image={image} brand={brand} category={category} note={note} />
        <PhotoGrid {...pointPhotos(photos)} columns={Math.max(3, photos.length)} />
        <View>
          {facts.map(([label, value, face], index) =>
            value || face ? (
              <FactRow key={index} label={label} value={face ? <Person name={value} face={face} /> : value} />
            ) : null,
          )}
        </View>
        {lines.some(Boolean) && <Divider />}
        {lines.map((line) =>
          line ? (
            <Text key={line} style={styles.small}>
              {line}
            </Text>
          ) : null,
        )}
      </View>
    </SavedSheet>
  );
}

const Person = ({ name, face }: { name?: string; face: string }) => (
  <View style={layout.row}>
    <Avatar url={face} size={48} />
    {name ? <Text style={textStyles.value}>{name}</Text> : null}
  </View>
);

const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20) },
  head: { flexDirection: 'row', alignItems: 'center', padding: scaleSizeW(32), borderRadius: scaleSizeW(16) },
  titles: { flex: 1, gap: scaleSizeW(12) },
  verdict: { fontSize: scaleSizeW(46), fontWeight: 'bold' },
  small: { color: colors.body, fontSize: scaleSizeW(22), lineHeight: scaleSizeW(34) },
});

export const appR: Record<number, string> = { 1: '符合品牌工艺', 2: '不符品牌工艺', 3: '检测无结果' };
