/*
 * Draws one row for a case: a round icon in place of a portrait, a fixed caption with the creation
 * time beneath it, and the verdict mark at the end. Of the whole case only `created_at` and
 * `result` are read, and the time is printed as it arrives, without formatting.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { colors, textStyles } from '@/ui/theme';
import type { IdentCase } from '../api';
import { VerdictMark } from './VerdictMark';

/** Whose item was judged, when, and how it ended. */
export const CaseHead = ({ created_at, result }: IdentCase) => (
  <View style={styles.head}>
    <View style={styles.avatar}>
      <Icon name="user-round" size={40} color={colors.inverse} />
    </View>
    <View style={styles.texts}>
      <Text style={styles.name}>鉴定用户</Text>
      <Text style={styles.date}>{created_at}</Text>
    </View>
    <VerdictMark result={result} />
  </View>
);

/**
 * `texts` takes the free width, which pushes the mark to the far edge. The avatar is a circle
 * because its radius, 36, is half its side, 72.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  avatar: {
    width: scaleSizeW(72),
    height: scaleSizeW(72),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(36),
    backgroundColor: '#A9C4E4',
  },
  texts: { flex: 1, gap: scaleSizeW(6) },
  name: { ...textStyles.value, fontWeight: '500' },
  date: textStyles.caption,
});
