import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

const dataCategorys: { id: number; title: string; icon: IconName }[] = [
  { id: 1, title: '鉴定教学', icon: 'microscope' },
  { id: 2, title: '养护教学', icon: 'sparkles' },
  { id: 3, title: '维修教学', icon: 'wrench' },
  { id: 4, title: '二奢运营', icon: 'store' },
];

/** The school's four subjects. */
export const SubjectTabs = ({ chosen, onChoose }: { chosen: number; onChoose: (subject: number) => void }) => (
  <View style={styles.row}>
    {dataCategorys.map(({ id, title, icon }) => {
      const color = id === chosen ? colors.accent : colors.body;
      return (
        <Touch
          key={id}
          aria-selected={id === chosen}
          style={[styles.tab, id === chosen && styles.chosen]}
          onPress={() => onChoose(id)}
        >
          <Icon name={icon} size={32} color={color} />
          <Text style={[styles.title, { color }]}>{title}</Text>
        </Touch>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: scaleSizeW(12), paddingHorizontal: scaleSizeW(24) },
  tab: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(6),
    height: scaleSizeW(80),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.card,
  },
  chosen: { borderColor: colors.accent, backgroundColor: colors.accentSoft },
  title: { fontSize: scaleSizeW(24), fontWeight: '600' },
});
