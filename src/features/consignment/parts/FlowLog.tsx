import { StyleSheet, Text, View } from 'react-native';
import { commaList } from '@/core/format/text';
import { scaleSizeW } from '@/core/screen';
import { cardStyles } from '@/erp/common/list/cardParts';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { getConsignmentGoodsFlowLog } from '../api';
import type { FlowLogEntry } from '../types';
import { ImageUploadModal } from './vouchers';

/** What has happened to a consigned item, the latest first. */
export function FlowLog({ id }: { id: number }) {
  const log = useRecord({
    ask: () => getConsignmentGoodsFlowLog({ goods_id: id, page: 1, page_size: 100 }),
    of: [id],
    focus: true,
    read: ({ data }) => (data?.length ? data : undefined),
  });
  return (
    <View style={cardStyles.card}>
      <SectionTitle title="寄卖流转" />
      <RecordView isSmall record={log} empty={<EmptyUi3 msg="暂无流转记录" top={1} />}>
        {(entries) => (
          <View>
            {entries.map((entry, index) => (
              <Entry key={index} entry={entry} isFirst={index === 0} isLast={index === entries.length - 1} />
            ))}
          </View>
        )}
      </RecordView>
    </View>
  );
}

function Entry({ entry, isFirst, isLast }: { entry: FlowLogEntry; isFirst: boolean; isLast: boolean }) {
  const tint = { backgroundColor: isFirst ? colors.accent : colors.hint };
  const images = commaList(entry.images);
  return (
    <View style={styles.entry}>
      <View style={styles.rail}>
        <View style={[styles.dot, tint]}>
          <Text style={styles.dotText}>{entry.dot}</Text>
        </View>
        {!isLast && <View style={[styles.line, tint]} />}
      </View>
      <View style={[styles.texts, !isLast && styles.spaced]}>
        <View style={cardStyles.line}>
          <Text style={[styles.title, isFirst && styles.blue]}>{entry.title}</Text>
          <Text style={textStyles.caption}>{entry.created_at}</Text>
        </View>
        <Text style={textStyles.caption}>{entry.message}</Text>
        {images.length > 0 && <ImageUploadModal canSave imgList={images} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', gap: scaleSizeW(20) },
  rail: { alignItems: 'center' },
  dot: {
    width: scaleSizeW(44),
    height: scaleSizeW(44),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(22),
  },
  dotText: { color: colors.inverse, fontSize: scaleSizeW(22) },
  line: { flex: 1, width: 1 },
  texts: { flex: 1, gap: scaleSizeW(10) },
  spaced: { paddingBottom: scaleSizeW(32) },
  title: { ...textStyles.value, flex: 1, fontWeight: 'bold' },
  blue: { color: colors.accent },
});
