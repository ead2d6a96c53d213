/*
 * Asks for the edit log of a goods item and draws it as a timeline. The hook builds a request only
 * for an id that isn't 0 or undefined, and names an empty list as its blank value. The component
 * fetches nothing itself: the screen takes the entries from the hook and passes them in, and an
 * empty list turns into a notice.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { EmptyPicture } from '@/ui/list/EmptyUi';
import { useRecord } from '@/ui/page/useRecord';
import { thread } from '@/ui/styles';
import { colors } from '@/ui/theme';
import { erpEditLog, type GoodsEditLogEntry } from '../api';

/** What has been done to the goods item with this id. */
export const useOperationLog = (id?: number) =>
  useRecord({
    ask: id ? () => erpEditLog({ module: 1, id }) : undefined,
    of: [id],
    blank: [],
    focus: true,
    isQuiet: true,
  });

/** The log as a line of time. */
export function OperationLog({ entries }: { entries: GoodsEditLogEntry[] }) {
  // Only the length is looked at, so a screen that passes an empty list before the answer has come
  // shows this notice as well.
  if (entries.length === 0) {
    return (
      <View style={styles.empty}>
        <View style={styles.picture}>
          <EmptyPicture picture="package-open" />
        </View>
        <Text style={styles.grey}>暂无操作记录</Text>
      </View>
    );
  }
  // Entries appear in the order given, with no sorting here. All but the last get a line below
  // their dot and space under their texts: of three entries, indexes 0 and 1 have both and index 2
  // ends with its dot. The changes are joined below the word 内容, one to a line, so two changes
  // make three lines, and a missing list leaves just the heading.
  return (
    <View style={styles.card}>
      {entries.map(({ record_date, operation_user_name, operation_entry, parsed_change_data }, index) => (
        <View key={index} style={styles.entry}>
          <View style={styles.time}>
            <View style={styles.dot} />
            {index < entries.length - 1 && <View style={styles.line} />}
          </View>
          <View style={[styles.texts, index < entries.length - 1 && styles.spaced]}>
            <View style={styles.head}>
              <Text style={styles.grey}>{record_date}</Text>
              <Icon name="user-round" size={28} color={colors.caption} />
              <Text numberOfLines={1} style={styles.name}>
                {operation_user_name}
              </Text>
            </View>
            <View style={styles.box}>
              <View style={styles.head}>
                <Text style={[styles.text, styles.half]}>模块：商品</Text>
                <Text style={[styles.text, styles.half]}>操作：{operation_entry}</Text>
              </View>
              <Text style={styles.text}>{['内容：', ...(parsed_change_data ?? [])].join('\n')}</Text>
            </View>
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * The dot sits 12 below the top of its entry, and the line's bottom margin of -12 bridges that
 * same distance in the next one, so the two numbers must change together. The space of 32 between
 * entries is padding inside the texts, which makes the entry itself higher and lets the line run
 * through; a gap between the entries would interrupt it.
 */
const styles = StyleSheet.create({
  empty: {
    alignItems: 'center',
    paddingBottom: scaleSizeW(60),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  picture: { width: scaleSizeW(374), height: scaleSizeW(450) },
  card: { padding: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  entry: { flexDirection: 'row', gap: scaleSizeW(20) },
  time: { width: scaleSizeW(20), alignItems: 'center', paddingTop: scaleSizeW(12) },
  dot: { width: scaleSizeW(16), height: scaleSizeW(16), borderRadius: scaleSizeW(8), backgroundColor: colors.accent },
  // The line reaches down to the next dot.
  line: { ...thread, marginBottom: scaleSizeW(-12) },
  texts: { flex: 1, gap: scaleSizeW(12) },
  spaced: { paddingBottom: scaleSizeW(32) },
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  grey: { color: colors.caption, fontSize: scaleSizeW(26) },
  name: { flexShrink: 1, color: colors.body, fontSize: scaleSizeW(26) },
  box: { gap: scaleSizeW(12), padding: scaleSizeW(20), borderRadius: scaleSizeW(12), backgroundColor: colors.page },
  half: { flex: 1 },
  text: { color: colors.body, fontSize: scaleSizeW(26), lineHeight: scaleSizeW(38) },
});
