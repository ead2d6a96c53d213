import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { textStyles } from '@/ui/theme';

/** The number of goods at the end of a row: on one line, or from 99 on in a column. */
export function GoodsNumView({ num }: { num?: number }) {
  if (Number(num) < 99) return <Text style={[styles.text, styles.line]}>共{num}件</Text>;
  return (
    <View style={styles.column}>
      {['共', num, '件'].map((part, index) => (
        <Text key={index} style={styles.text}>
          {part}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  text: { ...textStyles.caption, lineHeight: scaleSizeW(32) },
  line: { marginLeft: 'auto', paddingTop: scaleSizeW(4) },
  column: { marginLeft: 'auto', alignItems: 'center' },
});
