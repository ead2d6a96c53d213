import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors } from '@/ui/theme';

const Steps = ({ names, step }: { names: string[]; step: number }) => (
  <View style={styles.strip}>
    {names.map((name, index) => (
      <View key={name} aria-selected={index === step} style={styles.step}>
        <View style={styles.track}>
          <View style={[styles.line, index <= step && styles.reached, index === 0 && styles.end]} />
          <View style={[styles.dot, index <= step && styles.reached]}>
            <Text style={styles.number}>{index + 1}</Text>
          </View>
          <View style={[styles.line, index < step && styles.reached, index === names.length - 1 && styles.end]} />
        </View>
        <Text style={[styles.name, index === step && styles.current]}>{name}</Text>
      </View>
    ))}
  </View>
);

export const StudentProgressUi = (step: number) => <Steps names={['填写信息', '教务审核', '认证完成']} step={step} />;

export const WxProgressUi = (step: number) => (
  <Steps names={['填写微信号', '提交审核', '客服加您微信', '验证口令', '成功']} step={step} />
);

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', marginHorizontal: scaleSizeW(-16) },
  step: { flex: 1, alignItems: 'center', gap: scaleSizeW(12) },
  track: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' },
  line: { flex: 1, height: scaleSizeW(4), backgroundColor: colors.line },
  end: { opacity: 0 },
  dot: {
    width: scaleSizeW(44),
    height: scaleSizeW(44),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(22),
    backgroundColor: colors.hint,
  },
  reached: { backgroundColor: colors.accent },
  number: { color: colors.inverse, fontSize: scaleSizeW(24), fontWeight: 'bold' },
  name: { color: colors.caption, fontSize: scaleSizeW(22) },
  current: { color: colors.accent, fontWeight: 'bold' },
});
